using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>
/// Stands for a skill of the player in the queue and ends at once. His skills are shown by
/// <see cref="Command_SkillAttack_Vantrel"/>.
/// </summary>
public class Command_PlayerSkillAttack(Command_PlayerSkillAttack.InitialData initialData)
    : Command<Command_PlayerSkillAttack.InitialData>(initialData)
{
    /// <summary>Who uses which skill on whom.</summary>
    public class InitialData(BattleCharacter attacker, List<BattleCharacter> defender, SkillBase skill, int randomSeed)
        : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;
        public List<BattleCharacter> Defender => defender;
        public SkillBase Skill => skill;
        public int RandomSeed => randomSeed;

        public override Command Create() => new Command_PlayerSkillAttack(this);
    }
}
