using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.ActionCommand;

/// <summary>Shows on several characters at once what arts have done to them, where they stand.</summary>
public class ArtEffectCutSceneScriptPlayer(ArtEffectCutSceneScriptPlayer.InitialData initialData)
{
    private const int AfterBurst = 0;
    private const int AfterPlayersSkill = 1;

    public Action? OnScriptCompletedCallback;

    /// <summary>
    /// Which camera looks the player's dolls in the face, who are glad of what they get. Without one it stays where it is.
    /// </summary>
    public int? CameraIndex { get; init; }

    /// <summary>Shows what a burst or the player's skill does to its own side, if anything.</summary>
    public static void ShowAttackerSide(CombatResultData_SkillBurst result, Action onCompleted)
    {
        if (!result.IsEffectToAttacker)
            onCompleted();
        else
            new ArtEffectCutSceneScriptPlayer(new("Quest/Quest", result.AttackerResultDataList.Values))
            {
                OnScriptCompletedCallback = onCompleted,
                CameraIndex =
                    result.Attacker.TeamId != ETeamId.TeamSelf ? null
                    : result.Attacker.Owner == null ? AfterPlayersSkill
                    : AfterBurst,
            }.Execute();
    }

    public void Execute()
    {
        var script = new ScriptName("ArtEffect", 0);
        var scene = new BattleScene(script);
        if (CameraIndex is { } camera)
        {
            script = script with { Id = ScriptName.Dolls };
            scene.CastCamera(script with { Index = camera }).Hides(Bystanders.SideOf(ETeamId.TeamOpponent));
        }
        foreach (var (i, result) in initialData.TargetResultDataList.Index())
            scene.Cast(Type_AttackerOwner | i, script, result.Target).Shows(Type_AttackerOwner | i, [result]);
        scene.Play(() => OnScriptCompletedCallback?.Invoke());
    }

    /// <summary>What is to be shown.</summary>
    public record InitialData(string Prefix, IReadOnlyList<ITargetResultData> TargetResultDataList);
}
