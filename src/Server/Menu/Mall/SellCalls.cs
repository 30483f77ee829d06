/*
 * Lists what an account can sell with its prices, and carries out a sale for money. List and Sell
 * both take their prices from the world's descriptions and both ask Equipped which pieces are in
 * use, so the screen and the sale follow the same rules. Sell works in order: it checks the chosen
 * clothes, resolves the materials, takes the materials, totals the prices, then removes the
 * clothes and grants the money. A broken rule ends the request with a Refused.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Selling clothes and what they are made of.</summary>
internal sealed class SellCalls : ICalls
{
    /// <summary>
    /// Both the list and the sale look up goods by this kind, so an id of another kind of goods is
    /// not accepted as a material.
    /// </summary>
    private const GenericItemType Material = GenericItemType.Ico_Ingrediemt_Avater;

    public void Register(Api api)
    {
        api.On(Calls.GetSellItems, List);
        api.On(Calls.Sell, Sell).Once();
    }

    /// <summary>
    /// The price hangs on the quality as well as the clothes id, so two pieces of the same clothes
    /// can differ in price.
    /// </summary>
    private static int PriceOf(World world, OwnedClothes piece) =>
        world.Describe(Item.Clothes(piece.ClothesId, piece.Quality)).Price;

    /// <summary>The numbers of the pieces that are worn or stand in a team.</summary>
    private static HashSet<int> Equipped(Account account)
    {
        var worn = account.Get<Wardrobe>().Worn;
        return [worn.TopNumber, worn.BottomNumber, .. account.Get<Teams>().All.SelectMany(team => team.Clothes)];
    }

    private static UserSellItemDetailsGenerator List(Account account)
    {
        var world = account.World;
        var equipped = Equipped(account);
        // Goods of which the account holds none are left out.
        var materials = world.All<Goods>().Where(goods => goods.Kind == Material && account.Count(goods.Times(1)) > 0);
        return new()
        {
            Gold = account.Count(Item.Money(1)),
            AvatarList =
            [
                .. account
                    .Get<Wardrobe>()
                    .Clothes.Select(piece => new SellAvatarDataGenerator
                    {
                        Id = piece.Number,
                        AvatarId = piece.ClothesId,
                        Quality = $"{piece.Quality}",
                        EquipFlag = equipped.Contains(piece.Number) ? MallDefine.EQUIPPED_MODE : MallDefine.NOT_EQUIPPED_MODE,
                        Price = PriceOf(world, piece),
                        Rarity = world.Get<Clothes>(piece.ClothesId).Rarity,
                        CreatedAt = piece.Date,
                    }),
            ],
            MaterialList =
            [
                .. materials.Select(goods => new SellMaterialDataGenerator
                {
                    MaterialId = goods.Id,
                    Price = goods.Price,
                    Count = account.Count(goods.Times(1)),
                    IconPath = AvatarRecords.MaterialIcon(goods.Id),
                }),
            ],
        };
    }

    private static void Sell(Account account, UpLink_Sell asked)
    {
        var world = account.World;
        var wardrobe = account.Get<Wardrobe>();
        var numbers = asked.AvatarIdListList;
        // The limit counts clothes only, and a request with exactly that many passes.
        if (numbers.Count > MallDefine.MostPiecesSold)
            throw new Refused($"一度に売却できる衣装は{MallDefine.MostPiecesSold}着までです。");
        // A number given twice would be paid for twice, while the piece can leave the wardrobe
        // only once.
        if (numbers.Distinct().Count() < numbers.Count)
            throw new Refused("同じ衣装が2回選ばれています。");
        var pieces = numbers.Select(number => wardrobe[number]).ToList();
        if (Equipped(account).Overlaps(numbers))
            throw new Refused("装備中アバターは売却できません");
        var materials = asked
            .MaterialListList.Select(one =>
                (world.FindGoods(Material, one.Id) ?? throw Refused.NotOwned("素材")).Times(one.Count)
            )
            .ToList();
        if (pieces.Count + materials.Count == 0)
            throw Refused.BadCount();

        account.Pay(materials);
        // Summed as long because price times count can pass the int range: 3 at 1,000,000,000 make
        // 3,000,000,000, above 2,147,483,647. The cast back to int comes only after the comparison
        // with the room left for money.
        long sum =
            pieces.Sum(piece => (long)PriceOf(world, piece)) + materials.Sum(one => (long)world.Describe(one).Price * one.Count);
        if (sum > account.Room(Item.Money(1)))
            throw new Refused("ジェニーの所持上限を超えるため売却できません。");
        wardrobe.Clothes.RemoveAll(pieces.Contains);
        account.Grant(Item.Money((int)sum));
    }
}
