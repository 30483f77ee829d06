namespace Vantrel.DevTools;

/// <summary>Runs the scene of the battle viewer, which has nothing to wait for.</summary>
public class QuestBattleViewer_SceneManager : DeveloperSceneManager
{
    public override bool IsLoadingFinished() => true;
}
