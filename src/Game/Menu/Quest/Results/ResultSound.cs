namespace Menu;

/// <summary>The sounds and the voices of rewards, by their numbers in their sheets.</summary>
internal static class ResultSound
{
    public const int LevelPassed = 113;
    public const int GetItem = 116;
    public const int MissionAchieved = 121;
    public const int DropsShown = 122;
    public const int MissionComplete = 129;
    public const int GaugeFilling = 130;

    public const int LevelUpVoice = 33;
    public const int FirstFriendshipVoice = 35;
    public const int SecondFriendshipVoice = 36;
}
