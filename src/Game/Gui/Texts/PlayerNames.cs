using GameEngine.SharedData;
using Vantrel.Localize;

namespace Vantrel.Gui;

/// <summary>What texts call the player and his club.</summary>
public static class PlayerNames
{
    /// <param name="club">Empty without a club: letters then go to himself.</param>
    public static void Set(string player, string club)
    {
        string name = player != "" ? player : DisplayText.Of(AdventureLocalizeKey.DefaultUserName);
        var data = ServiceLocator.Require<SharedDataManager>().RuntimeData;
        data.Set(SharedDataKey.UserName, name);
        data.Set(SharedDataKey.GuildName, club != "" ? club : name);
    }
}
