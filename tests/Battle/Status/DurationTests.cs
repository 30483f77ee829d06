/*
 * Checks when limited effects end and in which order they are kept. The first test walks through
 * the phases with EndFlipPhase and BeginFlipPhase and notes the first step at which the effect is
 * gone. The second gives QuestStatusComponent the time left and the update mode directly and reads
 * its list and save data.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class DurationTests
{
    /// <summary>When an effect on a doll ends; phases are counted from the one in which it came.</summary>
    [Theory]
    [InlineData("enemy phase", "enemy", 1, "player phase 1 ends")]
    [InlineData("player phase", "enemy", 1, "player phase 2 ends")]
    [InlineData("player phase", "doll", 2, "player phase 4 begins")]
    [InlineData("player phase", "doll", 1, "player phase 2 begins")]
    public void AnEffectLastsForItsTurns(string phase, string caster, int turns, string end)
    {
        using var battle = new BattleGame();
        var phases = ServiceLocator.Require<PhaseProviderBase>();
        var status = battle.Dolls[0].GetComponent<StatusComponent>();
        // A phase has to be running before the effect comes, since the caster's side and the
        // current phase decide when it ends. The player's phase is the first.
        phases.BeginFlipPhase();
        if (phase == "enemy phase")
            Next();
        status.AddStatusEffect(caster == "enemy" ? battle.Enemies[0] : battle.Dolls[1], Effect(EArtEffectId.AttackRateUp, turns));

        string ended = "";
        // Count 0 is the phase in which the effect came. From a doll for one turn, it outlives
        // player phase 0 and enemy phase 1 and is gone when player phase 2 begins.
        for (int count = 0; ended == ""; count++)
        {
            phases.EndFlipPhase();
            // Looked at before the next phase begins, while CurrentPhase still names the one that
            // has just ended.
            if (!IsOn())
                ended = $"{Side()} phase {count} ends";
            phases.BeginFlipPhase();
            if (ended == "" && !IsOn())
                ended = $"{Side()} phase {count + 1} begins";
        }
        Assert.Equal(end, ended);

        void Next()
        {
            phases.EndFlipPhase();
            phases.BeginFlipPhase();
        }

        bool IsOn() => status.GetEffectedParameter().UpDownParameter.AttackRate != 0;

        string Side() => phases.CurrentPhase is QuestBattleManager.PlayerPhase ? "player" : "enemy";
    }

    [Fact]
    public void EffectsAreKeptByTheirTimeAndCanBeSaved()
    {
        using var battle = new BattleGame();
        var status = (QuestStatusComponent)battle.Dolls[0].GetComponent<StatusComponent>();
        status.AddStatusEffect(Effect(EArtEffectId.AttackRateUp, 3), QuestStatusComponent.EUpdateMode.PhaseEnd);
        // This overload takes the time left apart from the full time, so 5 and 4 are saved side by
        // side.
        status.AddStatusEffect(Effect(EArtEffectId.DefenseRateDown, 5), 4, QuestStatusComponent.EUpdateMode.PhaseStart);
        status.AddStatusEffect(Effect(EArtEffectId.SkillRateUp, 3), QuestStatusComponent.EUpdateMode.PhaseEnd);
        // The effect with 4 left stands first. Of the two with 3 left, the one added later goes
        // ahead.
        Assert.Equal(
            [(201, 5, 4, 0), (102, 3, 3, 1), (100, 3, 3, 1)],
            status.GenerateSaveData().Select(saved => (saved.Id, (int)saved.Time, (int)saved.LimiteTime, saved.UpdateMode))
        );

        Assert.True(status.RemoveStatusEffectByEffectType(EStatusEffectType.StatusDown));
        Assert.Equal(
            [EArtEffectId.SkillRateUp, EArtEffectId.AttackRateUp],
            status.LimitedInfoList.Select(info => info.StatusEffect.ArtEffectId)
        );
        // Falling to 0 HP clears the effects by itself, both from the timed list and from the
        // whole one.
        battle.Dolls[0].GetComponent<DamageableComponent>().Hp = 0;
        Assert.Empty(status.LimitedInfoList);
        Assert.Empty(status.GetStatusEffectList());
    }

    private static StatusEffectBase Effect(EArtEffectId id, float turns) =>
        ArtEffectInfo.CreateStatusEffect(id, [.2f], EEnableType.Limited, turns)!;
}
