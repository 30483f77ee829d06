/*
 * Replaces an enemy in mid-battle by an extra enemy of the same wave, so that the fight goes on as
 * if it were the same one. ChangeEnemy finds the record, reads the old enemy's state, destroys it
 * and makes the new one; the rest waits until that one is initialized. The record carries over
 * identity, formation, maximum HP and passive skills. InheritInformation carries what has changed
 * during the battle, such as HP, attack count and status effects.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

// How an enemy turns into another one.
public partial class Team_Quest
{
    /// <summary>Told the enemy that has taken the place of another.</summary>
    public Action<BattleCharacter>? OnCharacterChangedCallback;

    /// <summary>The record of what an enemy turns into; none when the wave has no such extra enemy.</summary>
    public static StaticBattleCharacter_EnemyData? FindChangedForm(
        StaticBattleCharacter_EnemyData old,
        WaveData wave,
        int enemyId
    ) =>
        wave.ExtraEnemyDataList.FirstOrDefault(extra => extra.EnemyId == enemyId) is { } form
            ? ChangeCharacterId(form, old)
            : null;

    /// <summary>
    /// Replaces an enemy by an extra enemy of its wave. It always calls back, also when there is none to turn into.
    /// </summary>
    public void ChangeEnemy(BattleCharacter old, WaveData wave, int enemyId, SceneObject? model, Action? onChanged)
    {
        // The old character must be a BattleCharacter_Enemy, or the cast throws. Nothing has been
        // changed yet when no form is found.
        if (FindChangedForm(((BattleCharacter_Enemy)old).StaticEnemyData, wave, enemyId) is not { } data)
        {
            GDebug.Log($"{old.Name} cannot change: its wave has no enemy {enemyId}.", isForceLog: true);
            onChanged?.Invoke();
            return;
        }
        var battle = QuestBattleManager.Instance;
        // Must be read before the old enemy is destroyed, because it takes its values from that
        // enemy's components.
        var inherited = new InheritInformation(old, enemyId);
        battle.DestroyBattleCharacter(old);
        // The old form leaves the team before the new one joins, since both have the same
        // character id.
        CharacterList.Remove(old);
        var enemy = battle.RequireNewCharacter<BattleCharacter_Enemy>(data, null, model);
        CharacterList.Add(enemy);
        // The new enemy's components can take over values only once it is initialized, so the rest
        // waits here.
        WhenInitialized(
            enemy,
            _ =>
            {
                enemy.MoveToSpawnPoint();
                TakePlace(enemy);
                // Done while the renderers are still to be enabled and before the display is
                // refreshed, so that neither shows the new form with its starting values.
                inherited.PassOn(enemy);
                enemy.EnableRenderers(true);
                battle.RefreshBattleInformation();
                // Both callbacks come last and find the change complete, the team's listeners
                // before the caller.
                OnCharacterChangedCallback?.Invoke(enemy);
                onChanged?.Invoke();
            }
        );
    }

    // The old form's passive skills go into the record, so that a resumed battle finds them again.
    private static StaticBattleCharacter_EnemyData ChangeCharacterId(
        StaticBattleCharacter_EnemyData extra,
        StaticBattleCharacter_EnemyData old
    )
    {
        // Copies the extra enemy's record part by part into one that can be changed. Parts keep
        // their type, except the voice, for which the old enemy's is chosen.
        var form = (StaticBattleCharacter_EnemyDataGenerator)
            BinarizedGeneratorUtility.CreateFromData(
                extra,
                part => part is EnemyVoiceBase ? QuestDataChanger.VoiceOf(old) : part.GetType()
            );
        // With the old id and formation, the new form stands for the same enemy in the battle.
        form._CharacterId = old._CharacterId;
        form.FormationId = old.FormationId;
        // The current HP is carried over as a plain number, so the maximum must match: 300 of 1000
        // stays 300 of 1000.
        form.StaticDamageableComponentData.MaxHp = old.StaticDamageableComponentData.MaxHp;
        // The new form's own skills come first and the old ones after them; a skill that both have
        // is listed twice.
        form.StaticStatusComponentData = new()
        {
            SkillData =
            [
                .. extra
                    .StaticStatusComponentData.SkillDataList.Concat(old.StaticStatusComponentData.SkillDataList)
                    .Select(passive => new PassiveSkillDataGenerator
                    {
                        SkillId = passive.SkillId,
                        PassiveType = passive.PassiveType,
                    }),
            ],
        };
        return form.ToView<StaticBattleCharacter_EnemyData>();
    }

    /// <summary>What an enemy passes on to the one that it turns into.</summary>
    private sealed class InheritInformation(BattleCharacter old, int enemyId)
    {
        /// <summary>
        /// The fields are filled when the object is made, so later changes to the old enemy do not
        /// reach these numbers.
        /// </summary>
        private readonly int mAttackCount = old.GetComponent<AiComponent_Enemy>().AttackCount;
        private readonly int mUsedGutsCount = old.GetComponent<StatusComponent>().UsedGutsCount;
        private readonly int mHp = old.GetComponent<DamageableComponent>().Hp;
        private readonly bool mIsVisible = old.GetComponent<CharacterInfoComponent>().IsVisible;
        /// <summary>
        /// The list of forms grows with each change: an enemy with forms 3 and 5 that turns into 8
        /// passes on 3, 5 and 8.
        /// </summary>
        private readonly int[] mForms = [.. old.GetComponent<ChangeableComponent_Enemy>().Forms, enemyId];
        /// <summary>
        /// The effect planned for the next turn, or null if the old enemy had none; PassOn then
        /// adds nothing for it.
        /// </summary>
        private readonly StatusEffectBase? mPlanned =
            old.GetComponent<StatusComponent_Enemy>()._EnemyActionNextTurnInfo?.StatusEffect;

        /// <summary>
        /// Copied into an array, so the list can still be walked after the old enemy is gone.
        /// </summary>
        private readonly QuestStatusComponent.LimitedStatusEffectInfo[] mLimited =
        [
            .. old.GetComponent<QuestStatusComponent>().LimitedInfoList,
        ];

        public void PassOn(BattleCharacter enemy)
        {
            enemy.GetComponent<AiComponent_Enemy>().SetAttackCount(mAttackCount);
            enemy.GetComponent<CharacterInfoComponent>().IsVisible = mIsVisible;
            enemy.GetComponent<DamageableComponent>().Hp = mHp;
            enemy.GetComponent<ChangeableComponent_Enemy>().Forms = mForms;
            var status = enemy.GetComponent<QuestStatusComponent>();
            if (mPlanned != null)
                status.AddStatusEffect(enemy, mPlanned);
            // Each effect goes in with its own update mode, so that it keeps running by the same
            // rule as before.
            foreach (var info in mLimited)
                status.AddStatusEffect(info.StatusEffect, info.UpdateMode);
            // Guts already spent on the old form count as spent on the new one, so changing does
            // not refill them.
            status.UseGutsCount(mUsedGutsCount);
        }
    }
}
