using Vantrel.Battle.ActionCommand;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>An enemy turns into another. The command lasts until the new one has been seen.</summary>
public class Command_Change(Command_Change.InitialData initialData) : SceneCommand<Command_Change.InitialData>(initialData)
{
    private readonly CharacterId mPlace = initialData.Attacker._CharacterId;
    private bool mIsThere;
    private bool mIsOver;

    protected override void OnEnterExecute()
    {
        Battle.PushCanAcceptInput(false);
        QuestStaging
            .EnemyAction(_InitialData.Attacker, EEnemyActionActorIndex.Change)
            .Calls(Type_Camera, Type_Camera | (int)ECallbackHashId.WhiteOut, Change)
            .Play(() => ShowNewForm(ref mIsOver));
    }

    protected override void OnExitExecute() => Battle.PopCanAcceptInput();

    private void Change() =>
        Battle
            .RequireTeam<Team_Quest>(mPlace.TeamId)
            .ChangeEnemy(
                _InitialData.Attacker,
                QuestBattleManager.Instance.CurrentWaveData,
                _InitialData.ChangeEnemyId,
                null,
                () => ShowNewForm(ref mIsThere)
            );

    /// <summary>Once it is there and the scene of the old one is over: the picture stays white in between.</summary>
    private void ShowNewForm(ref bool isReady)
    {
        isReady = true;
        if (mIsThere && mIsOver)
            QuestStaging.EnemyAction(Battle.RequireBattleCharacter(mPlace), EEnemyActionActorIndex.Changed).Play(Complete);
    }

    /// <summary>Who changes, and into which of the wave's extra enemies.</summary>
    public class InitialData(BattleCharacter attacker, int changeEnemyId) : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;
        public int ChangeEnemyId => changeEnemyId;

        public override Command Create() => new Command_Change(this);
    }
}
