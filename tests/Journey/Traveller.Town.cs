/*
 * Visits the shop, the salon and the archive from the home screen. GoesToThe is the shared way
 * into the mall, and Exchanges trades for a prize once an exchange is open. HasClothesMade joins
 * the town to the quests: it passes Clears a local method that finds the quest through the recipe,
 * and repeats this until the account holds the materials.
 */
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Menu;

namespace Vantrel.Tests.Journey;

// The mall and the archive.
internal sealed partial class Traveller
{
    private const int PagesToRead = 6;

    public void GoesShopping()
    {
        GoesHome();
        TakesHisRewards();
        GoesToThe("mcShopIconTop", "アイテム購入");
        player.Tap("アイテム購入");
        player.Picture("shop");
        player.ScrollTo("虹のしずく×10");
        player.Tap("虹のしずく×10");
        player.Tap("mc02Btn00_Plus");
        player.Tap("購入");
        // 購入 is tapped twice: the count must read -15 after the first tap, and the message of the
        // purchase follows the second.
        player.Sees("txtCounts01", "-15");
        player.Tap("購入");
        player.Sees("アイテムを購入しました");
        GoesHome();
        Notes("has been shopping");
    }

    /// <summary>The recipe tells him where its cloth is found.</summary>
    public void HasClothesMade()
    {
        // With a single material, the first item position is the only one to look up in
        // FindsTheCloth.
        var recipe = World.All<Recipe>().First(recipe => recipe is { After: null, Materials.Length: 1, Piece.Id: >= 40_000 });
        var quest = World.All<Vantrel.Server.Worlds.Place>().First(place => place.Search != null).Search!;
        // A win need not bring enough cloth, so the account is asked after each one. If it already
        // has the materials, no battle is fought.
        while (!Knows(account => account.Get<RecipeBook>().HasMaterials(recipe)))
            Clears(quest, FindsTheCloth, quest.Title);
        OpensTheRecipe();
        player.Tap("生産する");
        player.Tap(HomeSteps.Yes);
        player.Sees("mcProductionResultWin");
        player.Idles(2);
        player.Picture("made");
        GoesToThe("mcSalonIconTop", "着せ替え");
        player.Tap("着せ替え");
        player.Tap("mcDressUpIcons/mcDressUpIcons");
        player.Tap("mcPartsIcon01");
        player.Picture("dressed");
        player.Tap("mcDecisionBtn2");
        player.Sees("着せ替え完了しました");
        GoesHome();
        Notes($"has had {recipe.Piece.Name} made");

        // Starts from home, so it works wherever he is, which matters because Clears calls for the
        // panel again after a defeat.
        void OpensTheRecipe()
        {
            GoesToThe("mcSalonIconTop", "生産");
            player.Tap("生産");
            player.Tap("ボトムス");
            player.ScrollTo(recipe.Piece.Name);
            player.Tap(recipe.Piece.Name);
            SeesForTheFirstTime("recipe");
        }

        void FindsTheCloth()
        {
            OpensTheRecipe();
            player.Tap("mcItemPosition0");
            // Only brings the quest into view: Fights taps the title that was passed to Clears.
            player.ScrollTo(quest.Title);
            SeesForTheFirstTime("where the cloth is");
        }
    }

    /// <summary>Each page that he opens pays coins, and for those the exchange has stamps.</summary>
    public void ReadsInTheArchive()
    {
        GoesHome();
        player.Tap("mcFooter/mcMenuBtn");
        player.Tap("アーカイブ");
        ReadsOnTo("mc01Btn00_Doll");
        player.Picture("archive");
        player.Tap("mc01Btn00_Doll");
        player.Picture("archive dolls");
        player.Tap("未読");
        // Each round needs an entry marked NEW, and Escape returns to the list for the next one.
        for (int page = 0; page < PagesToRead; page++)
        {
            player.Tap("NEW");
            player.Sees("txtDollName");
            SeesForTheFirstTime("archive page");
            player.Escape();
        }
        GoesToThe("mcExchangeIconTop", "アーカイブコインで交換");
        player.Tap("アーカイブコインで交換");
        Exchanges("夜の仮面舞踏会");
        GoesHome();
        Notes("has read in the archive");
    }

    /// <summary>
    /// The signboard is tapped only once it can be reached, and the method returns when the second
    /// button shows that the place is open.
    /// </summary>
    private void GoesToThe(string signboard, string within)
    {
        GoesHome();
        player.Tap("mcFooter/mcMallBtn");
        ReadsOnTo(signboard);
        player.Tap(signboard);
        ReadsOnTo(within);
    }

    /// <summary>
    /// Expects the exchange to be open already, and leaves it open once the trade is acknowledged.
    /// </summary>
    private void Exchanges(string prize)
    {
        player.Picture("exchange");
        player.ScrollTo(prize);
        player.Tap(prize);
        player.Tap("交換");
        player.Sees("交換しました");
        player.Tap(HomeSteps.Enter);
    }
}
