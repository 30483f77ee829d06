using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.ActionCommand;

/// <summary>At the start of a turn: lets the passive rules act whose conditions hold, and shows them all in one scene.</summary>
public class Command_ConditionalArt(Command_ConditionalArt.InitialData initialData)
    : SceneCommand<Command_ConditionalArt.InitialData>(initialData)
{
    private const string Family = "ConditionalArtEffectTarget";

    private readonly List<TargetResultData> mResultList = [];

    /// <summary>One result for each target, in the order in which they were met. The given ones stay as they are.</summary>
    public static List<TargetResultData> MergeResultData(List<TargetResultData> results)
    {
        return [.. results.GroupBy(result => result.Target).Select(Merge)];

        static TargetResultData Merge(IEnumerable<TargetResultData> same)
        {
            var first = same.First();
            var nothing = new TargetResultData(first.Attacker, first.Target, first.BattleType);
            return same.Aggregate(nothing, (sum, result) => sum.MergeWithTarget(result));
        }
    }

    /// <summary>Carries the command out once more.</summary>
    public void RunCutSceneScript() => OnEnterExecute();

    protected virtual List<BattleCharacter> GetTargets() =>
        [.. Battle.RequireTeam(ETeamId.TeamSelf).CharacterList, .. Battle.RequireTeam(ETeamId.TeamOpponent).CharacterList];

    protected override void OnEnterCommandList() => Battle.PushCanAcceptInput(false);

    protected override void OnEnterExecute()
    {
        if (!RunInvokeOnConditionAttackerCutSceneScript())
            Complete();
    }

    protected override void OnExitExecute()
    {
        Battle.PopCanAcceptInput();
        // A battle that is left meanwhile does not go on to its next phase.
        if (OnUpdateExcute())
            _InitialData.OnCommandFinishedCallback?.Invoke();
    }

    /// <summary>False when no condition holds, and so nothing is shown.</summary>
    private bool RunInvokeOnConditionAttackerCutSceneScript()
    {
        foreach (var character in GetTargets())
            if (character.GetComponent<CharacterEnableComponent>().IsEnable)
                mResultList.AddRange(character.GetComponent<StatusComponent>().InvokeOnPhaseBegin().GetTargetResultDataList());
        if (mResultList.Count == 0)
            return false;
        RunArtEffectCutSceneScript();
        return true;
    }

    private void RunArtEffectCutSceneScript()
    {
        var scene = new BattleScene(new(Family, 0));
        foreach (var (i, result) in MergeResultData(mResultList).Index())
            scene.Cast(Type_Defender | i, new(Family, ScriptName.Dolls), result.Target).Shows(Type_Defender | i, [result]);
        scene.Play(() =>
        {
            Complete();
            mResultList.ForEach(result => result.Apply());
        });
    }

    /// <summary>What follows the command.</summary>
    public class InitialData(Action? onCommandFinishedCallback) : InitialDataBase
    {
        public Action? OnCommandFinishedCallback => onCommandFinishedCallback;

        public override Command Create() => new Command_ConditionalArt(this);
    }
}
