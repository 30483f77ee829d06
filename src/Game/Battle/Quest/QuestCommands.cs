/*
 * Wraps those who take part in a battle event in the initial data of its command and hands that to
 * the command manager. Events go either through InTurn, which names no character, or through
 * Beside, which files them under one character's id. The manager is looked up on each call, so it
 * must be registered as a service before the first event.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest.ActionCommand;

namespace Vantrel.Battle.Quest;

/// <summary>
/// Queues the command of each thing that happens in a quest battle: in turn, or beside the others on a character's list.
/// </summary>
internal static class QuestCommands
{
    private static ActionCommandManager Queue => ServiceLocator.Require<ActionCommandManager>();

    public static void ConditionalArts(Action onFinished) => InTurn(new Command_ConditionalArt.InitialData(onFinished));

    public static void NormalAttack(BattleCharacter enemy, BattleCharacter target) =>
        InTurn(new Command_NormalAttack.InitialData(enemy, target));

    /// <summary>
    /// Calls the queue itself because InTurn passes false: a chain is the one command here that
    /// asks for the current one to be skipped.
    /// </summary>
    public static void Chain(List<NormalAttackInformation2> attacks, DriveEffectCutinId cutin) =>
        Queue.GenerateCommand(new Command_NormalAttack_List_Quest.InitialData(attacks, cutin), isCurrentCommandNeedSkip: true);

    public static void Skill(BattleCharacter user, BattleCharacter? target, Skill_Active skill, RandomValue random) =>
        InTurn(new Command_SkillAttack_Quest.InitialData(user, target, skill, random));

    public static void PlayerSkill(BattleCharacter player, BattleCharacter? target, Skill_Player skill, RandomValue random) =>
        InTurn(new Command_SkillAttack_Vantrel.InitialData(player, target, skill, random));

    public static void Escape(BattleCharacter enemy) => InTurn(new Command_Escape.InitialData(enemy));

    public static void Change(BattleCharacter enemy, int enemyId) => InTurn(new Command_Change.InitialData(enemy, enemyId));

    public static void Burst(BattleCharacter doll, BattleCharacter? target, Skill_Burst skill, RandomValue random) =>
        Beside(doll, new Command_BurstAttack_Quest.InitialData(doll, target, skill, random));

    /// <summary>
    /// Filed under the player's id although a doll takes part too, so it does not join the list
    /// that Burst uses for that doll.
    /// </summary>
    public static void Prepare(BattleCharacter player, BattleCharacter doll, BattleCharacter? target) =>
        Beside(player, new Command_PrepareAttack_Quest.InitialData(player, doll, target));

    public static void Dead(BattleCharacter character) => Beside(character, new Command_Dead.InitialData(character));

    public static void Revive(BattleCharacter character) => Beside(character, new Command_Revive.InitialData(character));

    private static void InTurn(Command.InitialDataBase command) => Queue.GenerateCommand(command, false);

    /// <summary>
    /// The id picks the list: Burst and Dead for the character with id 3 go to the same one, Dead
    /// for id 4 to another.
    /// </summary>
    private static void Beside(BattleCharacter character, Command.InitialDataBase command) =>
        Queue.GenerateCommand(character._CharacterId.Id, command, false);
}
