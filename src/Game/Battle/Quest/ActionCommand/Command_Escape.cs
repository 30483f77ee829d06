using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>An enemy runs away. It is out of the battle as soon as that begins.</summary>
public class Command_Escape(Command_Escape.InitialData initialData) : SceneCommand<Command_Escape.InitialData>(initialData)
{
    protected override void OnEnterExecute()
    {
        Battle.PushCanAcceptInput(false);
        QuestStaging.EnemyAction(_InitialData.Attacker, EEnemyActionActorIndex.Escape).Play(Complete);
        _InitialData.Attacker.GetComponent<EscapeableComponent>().IsEscaped = true;
    }

    protected override void OnExitExecute() => Battle.PopCanAcceptInput();

    /// <summary>Who runs.</summary>
    public class InitialData(BattleCharacter attacker) : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;

        public override Command Create() => new Command_Escape(this);
    }
}
