namespace Vantrel.Battle.ActionCommand;

/// <summary>Shows how an attack is prepared, until that scene ends or is stopped.</summary>
public abstract class Command_PrepareAttack(Command_PrepareAttack.InitialData initialData)
    : SceneCommand<Command_PrepareAttack.InitialData>(initialData)
{
    protected override void OnEnterExecute() => RunCutSceneScript();

    protected abstract void RunCutSceneScript();

    /// <summary>Who is going to attack whom.</summary>
    public abstract class InitialData(BattleCharacter attacker, BattleCharacter? defender) : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;
        public BattleCharacter? Defender => defender;
    }
}
