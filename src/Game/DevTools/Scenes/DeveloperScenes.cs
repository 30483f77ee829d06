/*
 * Maps scene names to the builders of the developers' scenes. A builder puts a manager and a
 * screen on one new object; DeveloperSceneManager later finds the screen there and calls its Show.
 * The root scene is the exception: it runs the content's own builder and then adds the overlays,
 * which the logo scene switches on.
 */
using Menu;
using Vantrel.Logo;
using Vantrel.Net;

namespace Vantrel.DevTools;

/// <summary>The scenes of ./play --dev. They are in no bundle, so a game that was not handed them cannot be led there.</summary>
public static class DeveloperScenes
{
    /// <summary>
    /// These names are the keys of the table in All and also what GoTo is given, so both must use
    /// the constants.
    /// </summary>
    public const string DebugMenu = "MenuQuestGvG";
    public const string BattleViewer = "QuestBattleViewer";
    public const string GvgLobby = "MenuGvg";
    public const string StoryViewer = "SceneAdventureViewer";
    public const string ErrorPopups = "SceneErrorPopupTest";
    public const string WebView = "SceneWebViewTest";
    public const string WebViewPopup = "TestWebView";

    public static SceneTable All() =>
        new()
        {
            [RootScene.Name] = BuildRoot,
            [LoadingManager.SceneLogoName] = BuildLogo,
            [DebugMenu] = Build<DebugMenuManager>,
            [BattleViewer] = Build<QuestBattleViewer_SceneManager, QuestBattleViewer_Controller>,
            [GvgLobby] = Build<MenuGvgManager>,
            [StoryViewer] = Build<AdventureViewerManager, AdventureViewer>,
            [ErrorPopups] = Build<ErrorPopupTestManager>,
            [WebView] = Build<WebViewTest>,
            [WebViewPopup] = Build<WebViewPopupTest>,
        };

    private static void BuildRoot()
    {
        App.Content.Scene(RootScene.Name)!();
        DebugInfo.Build();
    }

    private static void BuildLogo() => Build<LogoSceneManager, Logo>();

    /// <summary>
    /// For screens that need no manager of their own; the constraint to DeveloperScreen matters
    /// because DeveloperSceneManager looks for that type.
    /// </summary>
    private static void Build<TScreen>()
        where TScreen : DeveloperScreen, new() => Build<DeveloperSceneManager, TScreen>();

    private static void Build<TManager, TScreen>()
        where TManager : VantrelSceneManager, new()
        where TScreen : Component, new()
    {
        var root = new SceneObject(typeof(TScreen).Name) { Tag = "SceneManager" };
        root.Add<TManager>();
        root.Add<TScreen>();
    }

    /// <summary>Signs in as ever, and leads to the menu wherever the player stands in the tutorial.</summary>
    private sealed class Logo : LogoManager
    {
        /// <summary>
        /// SwitchOn needs the object that DebugInfo.Build stores, so the root scene must have been
        /// built before this one.
        /// </summary>
        protected override void Wake() => DebugInfo.SwitchOn();

        protected override void SendOn()
        {
            TutorialProgressUtility.UpdateSpecialKeyEnable(TutorialProgressUtility.GetProgress());
            HttpRequest_Vantrel.SetVersionCheckError(true);
            Menu.CommonUtility.GoTo(DebugMenu);
        }
    }
}
