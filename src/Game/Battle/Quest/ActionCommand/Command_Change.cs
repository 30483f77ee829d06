using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>An enemy turns into another. The command lasts until the new one is there.</summary>
public class Command_Change(Command_Change.InitialData initialData) : SceneCommand<Command_Change.InitialData>(initialData)
{
    protected override void OnEnterExecute()
    {
        Battle.PushCanAcceptInput(false);
        QuestStaging.EnemyAction(_InitialData.Attacker, EEnemyActionActorIndex.Change).Play(OnScriptCompleted);
    }

    protected override void OnExitExecute() => Battle.PopCanAcceptInput();

    private void OnScriptCompleted() =>
        Battle
            .GetTeam<Team_Quest>(_InitialData.Attacker.TeamId)!
            .ChangeEnemy(
                _InitialData.Attacker,
                QuestBattleManager.Instance.CurrentWaveData,
                _InitialData.ChangeEnemyId,
                null,
                Complete
            );

    /// <summary>Who changes, and into which of the wave's extra enemies.</summary>
    public class InitialData(BattleCharacter attacker, int changeEnemyId) : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;
        public int ChangeEnemyId => changeEnemyId;

        public override Command Create() => new Command_Change(this);
    }
}
