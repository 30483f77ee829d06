using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.ActionCommand;

/// <summary>Shows on several characters at once what arts have done to them, where they stand.</summary>
public class ArtEffectCutSceneScriptPlayer(ArtEffectCutSceneScriptPlayer.InitialData initialData)
{
    public Action? OnScriptCompletedCallback;

    /// <summary>Shows what a burst or the player's skill does to its own side, if anything.</summary>
    public static void ShowAttackerSide(CombatResultData_SkillBurst result, Action onCompleted)
    {
        if (!result.IsEffectToAttacker)
            onCompleted();
        else
            new ArtEffectCutSceneScriptPlayer(new("Quest/Quest", result.AttackerResultDataList.Values))
            {
                OnScriptCompletedCallback = onCompleted,
            }.Execute();
    }

    public void Execute()
    {
        var script = new ScriptName("ArtEffect", 0);
        var scene = new BattleScene(script);
        foreach (var (i, result) in initialData.TargetResultDataList.Index())
            scene.Cast(Type_AttackerOwner | i, script, result.Target).Shows(Type_AttackerOwner | i, [result]);
        scene.Play(() => OnScriptCompletedCallback?.Invoke());
    }

    /// <summary>What is to be shown.</summary>
    public record InitialData(string Prefix, IReadOnlyList<ITargetResultData> TargetResultDataList);
}
