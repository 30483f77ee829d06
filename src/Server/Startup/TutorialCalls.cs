using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;

namespace Vantrel.Server.Startup;

/// <summary>The player's way through the first steps of the game.</summary>
internal sealed class TutorialCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetProgress, account => new() { Progress = account.Get<Player>().Progress });
        api.On(Calls.UpdateProgress, (account, data) => Advance(account, data.Progress));
        api.On(Calls.UpdateLoginName, (account, info) => Rename(account, info.RegisterUserName));
    }

    // A step that comes again would lead a player who is through back to where quests cost nothing.
    private static void Advance(Account account, int progress)
    {
        if (account.Get<Player>().Progress == Player.TutorialEnd && !account.Realm.HasDevTools)
            return;
        account.Get<Player>().Progress = progress;
        account.Announce(Happened.TutorialAdvanced, progress);
    }

    // The title screen sends no name when it leads a player who is between two steps to the first quest, and reports no step.
    private static DownLink_RegisterInfoGenerator Rename(Account account, string name)
    {
        var player = account.Get<Player>();
        if (name.Length > 0 || Tutorial.AsksForName(player.Progress))
            player.Name = PlayerText.Name(name);
        else
            player.Progress = Math.Max(player.Progress, Tutorial.FirstQuest);
        return new DownLink_RegisterInfoGenerator { QuerinGameUserId = "" };
    }
}
