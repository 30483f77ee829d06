/*
 * Loads a scene whose only root is tagged SceneManager and carries a CharacterViewerManager, and
 * checks that LoadingManager finishes within the limit given to RunUntil and leaves that scene
 * active.
 */
using Vantrel.Tests.Assets;

namespace Vantrel.Tests.DevTools;

public class DeveloperSceneTests
{
    [Fact]
    public void ASceneWhoseManagerStandsAloneComesToo()
    {
        using var game = new AssetGame(
            """
            {"scenes": {"Figures": {"roots": [{"name": "Figures", "tag": "SceneManager", "comps": ["CharacterViewerManager"]}]}}}
            """
        );
        var loading = ServiceLocator.Require<LoadingManager>();
        loading.StartLoading("Figures", ELoadingEffectType.Type0);
        Assert.True(game.RunUntil(() => !loading.IsLoading, 200));
        Assert.Equal("Figures", App.Scenes.Active.Name);
    }
}
