using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>The steps of a new player that the server has a part in.</summary>
internal static class Tutorial
{
    /// <summary>The prologue is over.</summary>
    public const int Beginning = 100;

    public const int FirstQuest = 1010;

    /// <summary>Nothing is set up for the game but the quest that the step is about.</summary>
    public static bool Offers(int progress, MainQuest step) =>
        step.IsTale ? progress is 90 or Beginning : progress is FirstQuest or 1020;

    public static bool AsksForName(int progress) => progress is 1040 or 1050;

    /// <summary>
    /// The game reports the next step only some seconds later. Killed in between, it would be a quest ahead of its lesson.
    /// </summary>
    public static int AfterClear(int progress, MainQuest step) =>
        progress switch
        {
            Beginning => FirstQuest,
            FirstQuest or 1020 when !step.IsTale => 1030,
            1120 or 1130 => 1140,
            1140 or 1150 => 1160,
            1160 or 1170 => 1180,
            _ => progress,
        };
}
