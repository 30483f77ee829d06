/*
 * Follows a menu screen through loading and leaving, and the shared menu widgets across scene
 * changes. The scenes come from a small JSON text, Go changes between them, and PlainScreen notes
 * each of its callbacks in a list. One test goes from club to lobby to an empty scene and compares
 * the notes with the expected order.
 */
using System.Collections;
using Menu;
using Vantrel.Tests.Assets;

namespace Vantrel.Tests.Menu;

public class MenuSceneTests
{
    /// <summary>
    /// MenuLobby asks for Fie_404, which has no scene here, and must still get through its start.
    /// Empty has a manager but no screen.
    /// </summary>
    private const string Content = """
        {"scenes": {
          "MenuClub": {"roots": [{"name": "MenuClub", "tag": "SceneManager", "comps": ["MenuSceneManager",
            {"t": "PlainScreen", "field": "Fie_1"}]}]},
          "MenuLobby": {"roots": [{"name": "MenuLobby", "tag": "SceneManager", "comps": ["MenuSceneManager",
            {"t": "PlainScreen", "field": "Fie_404"}]}]},
          "Empty": {"roots": [{"name": "Empty", "tag": "SceneManager", "comps": ["MenuSceneManager"]}]},
          "Fie_1": {"roots": [{"name": "Field"}, {"name": "Main Camera"}]}, "Fie_6002": {"roots": [{"name": "Field"}]}}}
        """;

    private static void Go(AssetGame game, string scene)
    {
        // Starts the change and runs the game until loading ends; after 200 tries the test fails
        // with the scene's name.
        CommonUtility.StartPreloadChangeScene(scene, true, ELoadingEffectType.Type0);
        Assert.True(game.RunUntil(() => !ServiceLocator.Require<LoadingManager>().IsLoading, 200), $"{scene} does not come.");
    }

    [Fact]
    public void AScreenLivesFromItsStartBeforeItsFieldToTheNextScene()
    {
        using var game = new AssetGame(Content);
        PlainScreen.Heard.Value = [];
        Go(game, "MenuClub");
        Assert.Equal("Fie_1", App.Scenes.Active.Name);
        // Of the field's two roots, its Main Camera must be switched off.
        Assert.Equal([true, false], App.Scenes.Get("Fie_1")!.Roots.Select(root => root.ActiveSelf));
        var header = ServiceLocator.Get<MenuCommonWidgetManager>();
        Assert.NotNull(header);
        Go(game, "MenuLobby");
        // The shared widgets survive from one menu screen to the next and go only with a scene
        // that has none.
        Assert.Same(header, ServiceLocator.Get<MenuCommonWidgetManager>());
        Go(game, "Empty");
        Assert.Null(ServiceLocator.Get<MenuCommonWidgetManager>());
        // The same six notes for each screen, the first one's complete before the second starts.
        Assert.Equal(
            "start field seen leaves ends gone start field seen leaves ends gone",
            string.Join(' ', PlainScreen.Heard.Value)
        );
    }

    /// <summary>Notes what happens to it, and asks for a moment before it goes.</summary>
    public sealed class PlainScreen : FrontScreen
    {
        public static readonly PerGame<List<string>> Heard = new();

        /// <summary>
        /// Filled from the "field" entry in the scene's content.
        /// </summary>
        [Authored]
        private string mField = "";

        protected override IEnumerator MenuStart()
        {
            Heard.Value.Add("start");
            yield return StartFieldInitialize(mField);
            Heard.Value.Add("field");
        }

        public override void LoadingFadeOutFinished() => Heard.Value.Add("seen");

        public override void LoadingFadeInStarted()
        {
            Heard.Value.Add("leaves");
            // Holds the scene change back for half a second; "ends" may only follow once this is
            // true again.
            IsReadyFinishedProcess = false;
            After(() => IsReadyFinishedProcess = true, 0.5f);
        }

        public override void MenuUnloadingFinished()
        {
            base.MenuUnloadingFinished();
            Heard.Value.Add("ends");
        }

        protected override void MenuOnDestroy() => Heard.Value.Add("gone");
    }
}
