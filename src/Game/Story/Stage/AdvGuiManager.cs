/*
 * Builds the widget tree of a story on one root and hangs it on the adventure layer of the GUI
 * while the service is registered. The constructor binds the layers from parts of BaseRoot, so
 * registering only attaches a finished tree; unregistering takes it off and unloads the light
 * scene too. That scene is held apart from the widgets and replaced by name, one at a time.
 */
using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>Owns the screen of one story with its layers, and the scene that lights it.</summary>
public sealed class AdvGuiManager : IService
{
    private const int FaderSide = 2;
    private const float FaderMargin = 1.1f;

    private AdditiveScene? mAdditiveScene;

    public AdvGuiManager()
    {
        BackgroundRoot = BaseRoot.Bind<AdvBackgroundRootWidget>("mcShake");
        CharacterRoot = BaseRoot.Bind<AdvCharacterRootWidget>("mcCharaAll");
        TalkRoot = BaseRoot.Bind<AdvTalkRootWidget>("mcTalk");
        ArchivePosition = BaseRoot.Bind<FrameImage>("mcArchivePosition");
        // Index 0 puts the movie behind the bound layers; the fader goes in last so that it covers
        // them.
        BaseRoot.AddChildAt(VideoPlayer, 0);
        BaseRoot.AddChild(ScreenFader);
    }

    public static AdvGuiManager Current => ServiceLocator.Require<AdvGuiManager>();

    public AdvBaseRootWidget BaseRoot { get; } = new();
    public AdvBackgroundRootWidget BackgroundRoot { get; }
    public AdvCharacterRootWidget CharacterRoot { get; }
    public AdvTalkRootWidget TalkRoot { get; }
    public FrameImage ArchivePosition { get; }
    public AdvVideoPlayerWidget VideoPlayer { get; } = new();

    /// <summary>A white plate over everything, which fades and flashes colour.</summary>
    public TextureWidget ScreenFader { get; } = CreateFader();

    public string? AdditiveSceneName => mAdditiveScene?.Name;

    private static Widget Layer => ServiceLocator.Require<GuiManager>().Root_Adventure;

    public void OnRegisteredByServiceLocator() => Layer.AddChild(BaseRoot);

    public void OnUnregisteredByServiceLocator()
    {
        Layer.RemoveChild(BaseRoot, true);
        UnloadAdditiveScene();
    }

    /// <summary>Replaces the scene that gives the light; "" leaves none.</summary>
    public void LoadAndActivateAdditiveSceneAsync(string sceneName)
    {
        // With no scene held the name is null, so "" gets past this test, but then there is
        // nothing to unload or load.
        if (sceneName == AdditiveSceneName)
            return;
        UnloadAdditiveScene();
        if (sceneName != "")
            mAdditiveScene = new AdditiveScene(sceneName, scene => scene.MakeActive());
    }

    public void UnloadAdditiveScene()
    {
        mAdditiveScene?.Unload();
        mAdditiveScene = null;
    }

    private static TextureWidget CreateFader()
    {
        var screen = MovieClipOverlayCameraBehaviour.ScreenRectToUi();
        var size = new Vector2(screen.Width, screen.Height);
        // The scale stretches a plate of 2 units to 1.1 times the screen: a width of 1000 gives
        // 1000 * 1.1 / 2 = 550, and so 1100 units.
        return new TextureWidget(ResourceManager.Instance.CreateTexture2D(FaderSide, FaderSide, Colour.White, false), true)
        {
            Position = new Vector2(screen.X, screen.Y) + size / 2,
            Scale = size * FaderMargin / FaderSide,
            IsVisible = false,
        };
    }
}
