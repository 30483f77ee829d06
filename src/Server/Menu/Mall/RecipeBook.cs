using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The recipes that an account's quests have opened, and the making of clothes by them.</summary>
internal sealed class RecipeBook(Account account) : ISubject
{
    /// <summary>The ids of those whose details were read.</summary>
    public HashSet<int> Read { get; } = [];

    public IEnumerable<Recipe> Open =>
        account
            .World.All<Recipe>()
            .Where(recipe => recipe.After == null || account.Get<QuestProgress>().HasCleared(recipe.After.Id));

    public bool HasRoom => account.Get<Wardrobe>().Clothes.Count < Wardrobe.Limit;

    /// <summary>By an id from a request: an unknown or locked one is refused.</summary>
    public Recipe this[int id] =>
        Open.FirstOrDefault(recipe => recipe.Id == id) ?? throw new Refused("このレシピはまだ使えません。");

    public bool IsNew(Recipe recipe) => !Read.Contains(recipe.Id);

    public bool HasMaterials(Recipe recipe) => recipe.Materials.All(material => account.Count(material) >= material.Count);

    public OwnedClothes Make(Recipe recipe)
    {
        if (!HasRoom)
            throw new Refused("所持数上限のため生産できません。");
        account.Pay([Item.Money(recipe.Price), .. recipe.Materials]);
        var made = account.Grant(Item.Clothes(recipe.Piece.Id, DrawQuality()))[0];
        account.Announce(Happened.ClothesMade, recipe.Piece.Id);
        return account.Get<Wardrobe>()[made.Number];
    }

    private char DrawQuality()
    {
        var qualities = account.World.All<Quality>();
        return qualities[account.Random.Weighted([.. qualities.Select(quality => quality.Chance)])].Letter;
    }
}
