/*
 * Serves the figures in the header and records which guides and prompts the player has been
 * through. GetPlayer and GetMoneyCount only read, and the remaining calls set flags on Player or
 * Review. Two of them build on each other: EndGvgTutorial raises the message about team editing,
 * and OpenGvgEdit takes it down and enables the button.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>What the header shows of the player, and the guides and questions that he has been through.</summary>
internal sealed class HeaderCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetPlayer, Header);
        api.On(
            Calls.GetMoneyCount,
            account => new MoneyInfoGenerator { InGameCoinCount = Money(account), ChageItemCount = Gems(account) }
        );
        // The handler itself does nothing; the call is there for the guide entry attached to it.
        api.On(Calls.ShowNaviMall, _ => { }).Entered(Guide.Mall);
        api.On(Calls.ShowMessageMall, account => account.Get<Player>().ShowMessageMall = false);
        api.On(Calls.ShowMessageGvgEdit, OpenGvgEdit);
        api.On(Calls.ClearGvgTutorial, EndGvgTutorial);
        // Writing a review and closing the popup set the same flag, since either way the player
        // has been asked.
        api.On(Calls.WriteReview, account => account.Get<Review>().WasAsked = true);
        api.On(Calls.CloseReviewPopup, account => account.Get<Review>().WasAsked = true);
    }

    private static int Gems(Account account) => account.Count(Item.Gems(1));

    private static int Money(Account account) => account.Count(Item.Money(1));

    private static MenuMainPlayerViewDataGenerator Header(Account account)
    {
        var player = account.Get<Player>();
        var ap = account.Get<Ap>();
        // At the top level the current experience equals the maximum, so the bar shows full. AP is
        // capped for display only: 40,000 would show as 32,767 while the stored value stays.
        return new()
        {
            UserName = player.Name,
            UserLevel = player.Level,
            UserExpCurrentValue = player.IsAtTopLevel ? player.LevelRow.Exp : player.Exp,
            UserExpMaxValue = player.LevelRow.Exp,
            UserApCurrentValue = Math.Min(ap.Value, short.MaxValue),
            UserApMaxValue = ap.Max,
            ChageItemCount = Gems(account),
            InGameCoinCount = Money(account),
            ClubInfo = ClubRecords.Info(account, account.Club),
        };
    }

    private static void OpenGvgEdit(Account account)
    {
        var player = account.Get<Player>();
        player.ShowMessageGvgEdit = false;
        player.EnableButtonGvgEdit = true;
    }

    /// <summary>
    /// A repeated call must stop at the check, or it would raise the message again after
    /// OpenGvgEdit has taken it down. The progress set here is also what Scouting.CanBeInvited asks
    /// for.
    /// </summary>
    private static void EndGvgTutorial(Account account)
    {
        var player = account.Get<Player>();
        if (player.GvgTutorialProgress == Player.GvgTutorialEnd)
            return;
        player.GvgTutorialProgress = Player.GvgTutorialEnd;
        player.ShowMessageGvgEdit = true;
    }
}
