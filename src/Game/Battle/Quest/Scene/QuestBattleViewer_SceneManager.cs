namespace Vantrel.Battle.Quest;

/// <summary>Runs the scene in which developers put a battle together; it has nothing to wait for.</summary>
public class QuestBattleViewer_SceneManager : VantrelSceneManager
{
    public override void OnLoaded() { }

    public override bool IsLoadingFinished() => true;

    public override bool IsUnloadingFinished() => true;
}
