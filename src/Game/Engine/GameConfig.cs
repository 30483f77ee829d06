namespace Vantrel.Engine;

/// <summary>The fixed values of the game.</summary>
public class GameConfig
{
    private static readonly PerGame<Vector2> sScreenSize = new();

    /// <summary>The size of the game's picture; the start-up sets it once.</summary>
    public static Vector2 ScreenSize
    {
        get => sScreenSize.Value;
        set => sScreenSize.Value = value;
    }
}
