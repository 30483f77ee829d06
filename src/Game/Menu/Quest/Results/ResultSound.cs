namespace Menu;

/// <summary>The sounds and the voices of rewards, by their numbers in their sheets.</summary>
internal static class ResultSound
{
    public const int GageSound = 113;
    public const int Get_Item = 116;
    public const int Lobby_SmalHlit = 121;
    public const int Lobby_MediumHit = 122;
    public const int Quest_Mission_Complete = 129;
    public const int Mall_LevelUp = 130;

    public const int LevelUpVoice = 33;
    public const int FirstFriendshipVoice = 35;
    public const int SecondFriendshipVoice = 36;
}
