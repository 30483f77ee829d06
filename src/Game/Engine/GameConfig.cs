namespace Vantrel.Engine;

/// <summary>The fixed values of the game.</summary>
public class GameConfig
{
    public const float BASE_SCREEN_WIDTH = Screen.ReferenceWidth;
    public const float BASE_SCREEN_HEIGHT = Screen.ReferenceHeight;
    public const int BASE_FRAME_RATE = 30;
    public const int HTTPTimeOutSeconds = 30;
    public const int AssetDownLoadTimeOutSeconds = 60;
    public const float DefaultMusicVolume = 1;
    public const float DefaultVoiceVolume = 1;
    public const float DefaultSfxVolume = 1;

    /// <summary>The layout of a saved quest battle.</summary>
    public const int CurrentQuestSaveDataVersion = 1;

    /// <summary>The size for which every screen is drawn.</summary>
    public static readonly Vector2 BASE_SCREEN_RESOLUSION = new(BASE_SCREEN_WIDTH, BASE_SCREEN_HEIGHT);

    /// <summary>Where the parts of avatars lie, and how their names begin.</summary>
    public static readonly string AvatarConfigHierarchyPath = "Characters/Avatar/";
    public static readonly string AvatarConfigHead = "Ava_";

    /// <summary>Whether sounds take the way of the shortest delay instead of the one that mixes them.</summary>
    public static readonly bool AndroidUseLowLatencyVoicePool = false;

    /// <summary>How many frames each loading effect takes to cover the screen, to wait and to uncover it.</summary>
    public static readonly int[] FadeInFrames = [8, 10, 30];
    public static readonly int[] FadeOutWaitFrames = [0, 10, 30];
    public static readonly int[] FadeOutFrames = [8, 30, 15];

    private static readonly PerGame<Vector2> sScreenSize = new(() => BASE_SCREEN_RESOLUSION);

    /// <summary>The size of the game's picture; the start-up sets it once.</summary>
    public static Vector2 ScreenSize
    {
        get => sScreenSize.Value;
        set => sScreenSize.Value = value;
    }

    public enum GraphicQualityType
    {
        High = 0,
        Middle = 1,
        Low = 2,
    }

    /// <summary>How much detail shaders draw; the glow of a burst adds to it.</summary>
    public enum ShaderLODType
    {
        HighBurst = 450,
        High = 400,
        MiddleBurst = 350,
        Middle = 300,
        LowBurst = 250,
        Low = 200,
    }

    /// <summary>The sets of animations that a character can carry.</summary>
    public enum AnimatorType
    {
        None = -1,
        Battle = 0,
        Event = 1,
        FreeRun = 2,
        GvG = 3,
        Mypage = 4,
    }
}
