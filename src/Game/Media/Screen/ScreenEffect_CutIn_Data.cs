namespace Vantrel.Media;

/// <summary>The pictures of a screen cut-in and how they move while its progress runs from 0 to 1.</summary>
public sealed class ScreenEffect_CutIn_Data : Component
{
    [Authored]
    public float Progress
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    }

    [Authored]
    public Curve MainTextureIntensityCurve { get; set; } = Rising();

    [Authored]
    public Texture? BackgroundTexture { get; set; }

    /// <summary>Where the edges of the band meet the top and the bottom of the screen, in shares of its width.</summary>
    [Authored]
    public Curve BackgroundVertexLeftTopCurve { get; set; } = Rising();

    [Authored]
    public Curve BackgroundVertexLeftBottomCurve { get; set; } = Rising();

    [Authored]
    public Curve BackgroundVertexRightTopCurve { get; set; } = Rising();

    [Authored]
    public Curve BackgroundVertexRightBottomCurve { get; set; } = Rising();

    [Authored]
    public Curve BackgroundPositionXCurve { get; set; } = Rising();

    [Authored]
    public Curve BackgroundPositionYCurve { get; set; } = Rising();

    [Authored]
    public Curve BackgroundScaleCurve { get; set; } = Rising();

    [Authored]
    public Texture? CharacterTexture { get; set; }

    [Authored]
    public Curve CharacterPositionXCurve { get; set; } = Rising();

    [Authored]
    public Curve CharacterPositionYCurve { get; set; } = Rising();

    [Authored]
    public Curve CharacterRotationCurve { get; set; } = Rising();

    /// <summary>Scales the label too.</summary>
    [Authored]
    public Curve CharacterScaleCurve { get; set; } = Rising();

    [Authored]
    public Texture? SkillLabelTexture { get; set; }

    [Authored]
    public Curve SkillLabelPositionXCurve { get; set; } = Rising();

    [Authored]
    public Curve SkillLabelPositionYCurve { get; set; } = Rising();

    /// <summary>The frames of the border, side by side.</summary>
    [Authored]
    public Texture? BorderTexture { get; set; }

    [Authored]
    public int BorderAnimationFrameCount { get; set; } = 4;

    [Authored]
    public Curve BorderWidthCurve { get; set; } = Curve.Linear(0, 0, 1, 0.1f);

    [Authored]
    public Shader? CutInShader { get; set; }

    private static Curve Rising() => Curve.Linear(0, 0, 1, 1);
}
