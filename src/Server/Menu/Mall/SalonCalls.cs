/*
 * Runs the salon, where clothes are made from recipes and the avatar is dressed. Recipes come from
 * the account's RecipeBook, whose indexer refuses an id that is unknown or still locked, so
 * Details and Make only see open ones. Row describes a recipe for the list, the details and the
 * finished piece alike. DressUp checks the requested clothes and parts against the Wardrobe before
 * wearing them.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Making clothes and dressing the avatar.</summary>
internal sealed class SalonCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetSalonTop, Top).Entered(Guide.MallSalon);
        api.On(Calls.GetSalonRecipeList, List);
        api.On(
            Calls.GetSalonRecipeDetails,
            (account, asked) => Details(account, account.Get<RecipeBook>()[asked.SalonProductionRecipeId])
        );
        api.On(Calls.MakeAvatar, (account, asked) => Make(account, account.Get<RecipeBook>()[asked.SalonProductionRecipeId]))
            .Once();
        api.On(Calls.GetDressUpItemData, account => new WardrobeRecords(account).Everything());
        api.On(Calls.DressUp, (account, asked) => DressUp(account, asked.CommonViewDressedAvatarItem)).Once();
    }

    private static int Money(Account account) => account.Count(Item.Money(1));

    private static SalonTopGenerator Top(Account account)
    {
        // Makeable looks at room and materials but not at the price, so the greeting may come up
        // while money is short.
        var book = account.Get<RecipeBook>();
        return new()
        {
            Message = Greetings.Draw(
                account,
                MallArea.Salon,
                (GreetingTopic.NewRecipe, book.Open.Any(book.IsNew)),
                (GreetingTopic.Makeable, book.HasRoom && book.Open.Any(book.HasMaterials))
            ),
        };
    }

    private static SalonProductionRecipeListGenerator List(Account account) =>
        new()
        {
            Gold = Money(account),
            SalonProductionList = [.. account.Get<RecipeBook>().Open.Select(recipe => Row(account, recipe))],
            IsCanMakeAvatar = account.Get<RecipeBook>().HasRoom ? 1 : 0,
        };

    private static SalonProductionRecipeDetailsGenerator Details(Account account, Recipe recipe)
    {
        // Marked as read before Row is called, so this answer already shows the recipe as no
        // longer new.
        account.Get<RecipeBook>().Read.Add(recipe.Id);
        return new()
        {
            Gold = Money(account),
            SalonProductionRecipeData = Row(account, recipe),
            MaterialCostList =
            [
                .. recipe.Materials.Select(material => new MaterialCostDataGenerator
                {
                    Id = material.Id,
                    Cost = material.Count,
                    Count = account.Count(material),
                    IconPath = AvatarRecords.MaterialIcon(material.Id),
                }),
            ],
            CommonViewDressedAvatarItem = new WardrobeRecords(account).Outfit(),
        };
    }

    private static MakeSalonProductionGenerator Make(Account account, Recipe recipe)
    {
        // Has to come before the answer is built: money, room and material shortage are all read
        // afterwards and show what is left once this piece is paid for. If it used up the last
        // materials, the shortage flag is 1.
        var piece = account.Get<RecipeBook>().Make(recipe);
        return new()
        {
            Gold = Money(account),
            CommonViewDressedAvatarItem = new WardrobeRecords(account).Outfit(),
            SalonProductionRecipeData = Row(account, recipe, piece),
            Quality = $"{piece.Quality}",
            IsCanMakeAvatar = account.Get<RecipeBook>().HasRoom ? 1 : 0,
        };
    }

    /// <param name="made">Without one, the values are those of the plainest quality.</param>
    private static SalonProductionRecipeDataGenerator Row(Account account, Recipe recipe, OwnedClothes? made = null)
    {
        var book = account.Get<RecipeBook>();
        // For a recipe not yet made, an unowned piece with nothing but its clothes id stands in,
        // so the values come from the default quality.
        var values = Values.Of(account.World, made ?? new OwnedClothes { ClothesId = recipe.Piece.Id });
        // The shortage flag is the reverse of HasMaterials: 1 means that at least one material is
        // short. Money is not part of it.
        return new()
        {
            SalonProductionRecipeId = recipe.Id,
            Price = recipe.Price,
            IsNew = book.IsNew(recipe) ? 1 : 0,
            MaterialShortageFlg = book.HasMaterials(recipe) ? 0 : 1,
            CommonViewAvatarItem = WardrobeRecords.Piece(recipe.Piece),
            AvatarSkillDescription = recipe.Piece.Text,
            AvatarAtk = values.Atk,
            AvatarDef = values.Def,
        };
    }

    private static void DressUp(Account account, CommonViewDressedAvatarItem asked)
    {
        var world = account.World;
        var wardrobe = account.Get<Wardrobe>();
        // Both pieces are checked while the arguments are worked out, so a wrong bottom also keeps
        // the top from being put on.
        wardrobe.Wear(
            Piece(asked.TopsUserAvatarId, asked.TopsId, EquipablePlaceType.TOPS),
            Piece(asked.BottomsUserAvatarId, asked.BottomsId, EquipablePlaceType.BOTTOMS)
        );
        wardrobe.Wear(
            Part<Hair>(GenericItemType.Ico_Head, asked.HairPartsId, "ヘアスタイル"),
            Part<Face>(GenericItemType.Ico_Face, asked.FacePartsId, "フェイス"),
            Part<Voice>(GenericItemType.Ico_Voice, asked.VoicePartsId, "ボイス")
        );
        // Reached only when no check has refused, so the happening stands for a complete change of
        // outfit.
        account.Announce(Happened.DressedUp);

        OwnedClothes Piece(int number, int id, EquipablePlaceType place)
        {
            var piece = wardrobe[number];
            // The request names a piece twice, by its number in the wardrobe and by its clothes
            // id, and the two must agree. The place is compared as well, so a top cannot be worn
            // as a bottom.
            return piece.ClothesId == id && world.Get<Clothes>(id).Place == place
                ? piece
                : throw new Refused("その衣装はそこには着られません。");
        }

        // The part must exist in the world's table and be owned. Either failure gives the same
        // refusal, in which name tells the player which part is meant.
        T Part<T>(GenericItemType kind, int id, string name)
            where T : class =>
            world.Find<T>(id) is { } row && wardrobe.Has(new Item(kind, id)) ? row : throw Refused.NotOwned(name);
    }
}
