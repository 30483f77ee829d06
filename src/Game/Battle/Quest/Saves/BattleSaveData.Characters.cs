/*
 * Copies the state of dolls and enemies out of their components and puts it back when a battle is
 * resumed. Of reads what is special to the kind, then Filled adds the shared part; ApplyTo
 * likewise restores the special part first and leaves HP and status effects to the base method.
 * The serialiser includes public fields under their own names, so renaming one loses its value in
 * snapshots already stored.
 */
namespace Vantrel.Battle.Quest;

public partial class BattleSaveData
{
    /// <summary>What is saved of dolls and enemies alike.</summary>
    public abstract class CharacterData
    {
        /// <summary>
        /// Only recorded here: ApplyTo does not compare it, so the caller must pair each record
        /// with the right character.
        /// </summary>
        public int characterId;
        public int Hp;
        public int UsedGutsCount;
        public int[] AttackCounts = [];
        public StatusBase[] StatusList = [];

        // The HP arm some effects anew, so what these had counted comes after them.
        public virtual void ApplyTo(BattleCharacter character)
        {
            character.GetComponent<DamageableComponent>().QuickSetHp(Hp);
            var status = character.GetComponent<QuestStatusComponent>();
            status.UseGutsCount(UsedGutsCount);
            status.AddAttackCounts(AttackCounts);
            status.ApplySaveData(StatusList);
        }

        /// <summary>
        /// Returns the same object under its own type, so Of needs no cast. The subclass fields are
        /// already filled, as the argument is evaluated before the call.
        /// </summary>
        protected static T Filled<T>(BattleCharacter character, T data)
            where T : CharacterData
        {
            var status = character.GetComponent<QuestStatusComponent>();
            data.characterId = character._CharacterId.Id;
            data.Hp = character.GetComponent<DamageableComponent>().Hp;
            data.UsedGutsCount = status.UsedGutsCount;
            data.AttackCounts = status.GetAttackCounts();
            data.StatusList = status.GenerateSaveData();
            return data;
        }
    }

    /// <summary>One doll.</summary>
    public class DollData : CharacterData
    {
        public float BurstPoint;
        /// <summary>
        /// Of spreads the recast list into a new array, so turns counted later do not alter the
        /// snapshot.
        /// </summary>
        public int[] SkillTurn = [];

        public static DollData Of(BattleCharacter doll) =>
            Filled(
                doll,
                new DollData
                {
                    BurstPoint = doll.GetComponent<BurstPointComponent>().BurstPoint,
                    SkillTurn = [.. doll.GetComponent<SkillComponent>().GetRecastList()],
                }
            );

        /// <summary>
        /// The base call stays last, so burst points and recasts are in place before HP and status
        /// effects are restored.
        /// </summary>
        public override void ApplyTo(BattleCharacter doll)
        {
            doll.GetComponent<BurstPointComponent>().BurstPoint = BurstPoint;
            doll.GetComponent<SkillComponent>().ApplyRecastList(SkillTurn);
            base.ApplyTo(doll);
        }
    }

    /// <summary>One enemy of the current wave.</summary>
    public class EnemyData : CharacterData
    {
        public float[] SkillRate = [];
        /// <summary>
        /// Saved beside Hp because QuestCharacterEnableComponent counts an escaped enemy as out
        /// even with HP left.
        /// </summary>
        public bool IsEscaped;

        /// <summary>Of an enemy that can be stunned.</summary>
        public int StunPoint;
        public int StunCount;

        /// <inheritdoc cref="ChangeableComponent_Enemy.Forms"/>
        public int[] Forms = [];

        /// <summary>The enemy has turned into another.</summary>
        public bool IsChanged => Forms.Length > 0;
        /// <summary>
        /// The last form is the present one: Forms of 12, 15 give 15. Without a change this is 0,
        /// so check IsChanged first.
        /// </summary>
        public int ChangedEnemyId => Forms.LastOrDefault();

        public static EnemyData Of(BattleCharacter enemy) =>
            Filled(
                enemy,
                new EnemyData
                {
                    SkillRate = [.. enemy.GetComponent<EnemySkillComponent>().GetRateList()],
                    IsEscaped = enemy.GetComponent<EscapeableComponent>().IsEscaped,
                    Forms = enemy.GetComponent<ChangeableComponent_Enemy>().Forms,
                    StunPoint = enemy.GetComponent<StunnableComponent>().StunPoint,
                    StunCount = enemy.GetComponent<StunnableComponent>().StunCount,
                }
            );

        public override void ApplyTo(BattleCharacter enemy)
        {
            enemy.GetComponent<EnemySkillComponent>().ApplyRateList(SkillRate);
            enemy.GetComponent<EscapeableComponent>().IsEscaped = IsEscaped;
            enemy.GetComponent<ChangeableComponent_Enemy>().Forms = Forms;
            // An enemy without this component skips the step, and its saved stun values go unused.
            enemy.FindComponent<StunnableComponent_Enemy>()?.ApplySaveData(StunPoint, StunCount);
            base.ApplyTo(enemy);
        }
    }
}
