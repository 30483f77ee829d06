/*
 * Plays the waiting scene after the first pick and clears it away when that pick is withdrawn, the
 * chain starts or auto play takes over.
 */
using Vantrel.Media;

namespace Vantrel.Battle.Quest;

// The doll of the first pick steps forward while the player makes up his mind.
public partial class PlayerDriveComponent_Quest
{
    /// <summary>Raised by every write, also when nothing changes.</summary>
    public Action<bool>? OnPlayingPrepareCutsceneStateChangedCallback;

    public bool IsPlayingPrepareCutscene
    {
        get;
        private set
        {
            // Stored before the callback, so listeners that read the property get the new value.
            field = value;
            OnPlayingPrepareCutsceneStateChangedCallback?.Invoke(value);
        }
    }

    private void PlayPrepareCommand(int driveIndex)
    {
        IsPlayingPrepareCutscene = true;
        QuestBattleManager.Instance.QuestCamera.ForceChangeState(EQuestCameraState.Wait);
        QuestCommands.Prepare(_BattleCharacter, DollOf(driveIndex), Target);
    }

    private void StopPrepareCommand()
    {
        IsPlayingPrepareCutscene = false;
        var scene = GetComponent<CutSceneProcessComponent>();
        // Callers also stop when nothing plays; the flag is still reported, but camera and dolls
        // are left alone.
        if (scene.PlayerCutSceneProcess == null)
            return;
        var battle = QuestBattleManager.Instance;
        _BattleCharacter._Animator?.SetBool(AnimatorKey.WaitAttack, false);
        battle.QuestCamera.ForceChangeState(EQuestCameraState.LookAt);
        scene.Stop();
        // Fallen dolls are passed over, so they are neither shown again nor moved.
        foreach (var doll in Dolls.Where(QuestBattleManager.IsStanding))
        {
            doll.GetComponent<CharacterInfoComponent>().IsVisible = true;
            doll.MoveToSpawnPoint();
            doll.SetVisible(true);
        }
        _BattleCharacter.MoveToSpawnPoint();
        battle.MoveCameraToWait();
    }
}
