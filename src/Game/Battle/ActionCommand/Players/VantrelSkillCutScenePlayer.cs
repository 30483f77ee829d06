using Vantrel.Assets;

namespace Vantrel.Battle.ActionCommand;

/// <summary>Plays the player's own skill like a burst.</summary>
/// <param name="onStageClosed">Runs when the field is back, before it is shown what the skill does to the dolls.</param>
public class VantrelSkillCutScenePlayer(CombatResultData_SkillBurst resultData, Action onStageClosed) : CutSceneScriptPlayer
{
    private readonly BurstStage mStage = new(resultData);

    public override void Play()
    {
        mStage.Open();
        if (BattleScene.IsShown && BattleManager.Instance.CameraCharacter?.transform is { } eye)
        {
            eye.Position = Vector3.Zero;
            eye.Rotation = Quaternion.Identity;
        }
        if (BattleScene.IsShown && ResourceManager.Instance.GetCameramanAnimatorController("player") is { } moves)
            BattleManager.Instance.InitializeCameraMan(moves, (int)ECharacterAnimationState.BurstAttack);
        mStage.CreateScene(new("BurstPlayer", ScriptName.Dolls)).Play(OnCutSceneCompleted);
        mStage.Targets.ForEach(Staging.RunSPReaction);
    }

    private void OnCutSceneCompleted()
    {
        mStage.Close();
        onStageClosed();
        ArtEffectCutSceneScriptPlayer.ShowAttackerSide(
            resultData,
            () =>
            {
                OnScriptCompletedCallback?.Invoke();
                mStage.Targets.ForEach(Staging.RunBackCutscene);
            }
        );
    }
}
