using Vantrel.Gui;
using Vantrel.Runtime.Audio;

namespace Vantrel.Tests;

/// <summary>What a player's game has in place of its own first scenes, if anything.</summary>
/// <param name="Clips">The text of a clip library that only this game has.</param>
internal sealed record Opening(SceneTable Scenes, string? Clips = null)
{
    public const string OwnLibrary = "Test";

    /// <summary>As in the real window: an exception is logged, and the game goes on.</summary>
    public bool SurvivesErrors { get; init; }

    /// <summary>The real devices of a game that is measured. Such a game shares nothing with others.</summary>
    public (IGraphicsDevice Graphics, IAudioOutput Audio)? Devices { get; init; }

    public static Opening Usual => new([]);

    public static Opening Of(Func<Widget> screen, string? clips) =>
        new(new() { [LoadingManager.SceneLogoName] = () => new SceneObject("Screen").Add<OneScreen>().Make = screen }, clips);

    private sealed class OneScreen : Component
    {
        public Func<Widget> Make { get; set; } = null!;

        protected override void Start() => ServiceLocator.Require<GuiManager>().Root_Hud.AddChild(Make());
    }
}
