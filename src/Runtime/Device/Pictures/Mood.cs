namespace Vantrel.Runtime.Device;

internal enum EyeKind
{
    Open,
    Wide,
    Closed,
    Smiling,
    Squeezed,
}

internal enum MouthKind
{
    Calm,
    Smile,
    Frown,
    Open,
    Laugh,
    Clenched,
}

/// <summary>One expression of a face.</summary>
/// <param name="BrowTurn">Degrees by which the inner ends of the brows sink.</param>
/// <param name="BrowLift">How much higher the brows are, as a share of the face.</param>
internal sealed record Mood(EyeKind Eyes, MouthKind Mouth, float BrowTurn = 0, float BrowLift = 0, float Blush = 0.6f)
{
    public static readonly Mood[] All =
    [
        new(EyeKind.Open, MouthKind.Calm),
        new(EyeKind.Closed, MouthKind.Calm, BrowLift: -0.012f),
        new(EyeKind.Smiling, MouthKind.Smile, BrowTurn: -4, BrowLift: 0.01f, Blush: 0.8f),
        new(EyeKind.Open, MouthKind.Frown, BrowTurn: 17, BrowLift: -0.022f, Blush: 0.2f),
        new(EyeKind.Open, MouthKind.Frown, BrowTurn: -16, BrowLift: 0.005f),
        new(EyeKind.Wide, MouthKind.Open, BrowTurn: -6, BrowLift: 0.035f),
        new(EyeKind.Squeezed, MouthKind.Clenched, BrowTurn: 12, BrowLift: -0.02f, Blush: 0.6f),
        new(EyeKind.Open, MouthKind.Laugh, BrowTurn: -5, BrowLift: 0.012f, Blush: 0.8f),
    ];
}
