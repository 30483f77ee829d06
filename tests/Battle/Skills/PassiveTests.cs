/*
 * Checks passive effects that wait for a condition: low HP, a count of attacks or the death of
 * their bearer. StatusComponent is asked at the right moment, by InvokeOnPhaseBegin or
 * InvokeOnDead, and answers with results that change nothing until they are applied. Add lays such
 * a rule on a character, aimed at all allies, and Apply carries the results out.
 */
using Vantrel.Battle;
using Vantrel.Records;
using Id = Vantrel.Records.EArtEffectId;

namespace Vantrel.Tests.Battle;

public class PassiveTests
{
    /// <summary>
    /// Role and priority share one number, the priority shifted above the role. The shift binds
    /// tighter than the |, so no brackets are needed.
    /// </summary>
    private const int AllAllies =
        (int)ETargetRoleType.Common_AllyAll | (int)ETargetPriorityType.GreaterHp << TargetTypeId.TargetPriorityTypeOffset;

    /// <summary>The training ground's enemies bring guts and sleeplessness, or a last will and strength when wounded.</summary>
    [Fact]
    public void PassiveSkillsLieOnTheCharacterFromTheStart()
    {
        using var battle = new BattleGame(BattleGame.TrainingGround);
        var first = battle.Enemies[0].GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter;
        Assert.Equal((1, true), (first.GutsCount, first.IgnoreStatusBadFlagList[(int)EStatusBadType.Sleep]));
        var second = battle.Enemies[1].GetComponent<StatusComponent>().GetStatusEffectList();
        Assert.Equal([Id.InvokeAttackRateUpOnDead, Id.InvokeDamageUpOnRestHp], second.Select(effect => effect.ArtEffectId));
    }

    [Fact]
    public void ARuleForTheWoundedHoldsUntilTheWoundHeals()
    {
        using var battle = new BattleGame(BattleGame.TrainingGround);
        var enemy = battle.Enemies[1];
        var status = enemy.GetComponent<StatusComponent>();
        var damageable = enemy.GetComponent<DamageableComponent>();
        Assert.Equal(0, DamageUp());
        // The limit lies at 2500 HP and belongs to the wounded side: 2501 gives nothing, 2500
        // gives 0.2.
        damageable.Hp = 2501;
        Assert.Equal(0, DamageUp());
        damageable.Hp = 2500;
        Assert.Equal(0.2f, DamageUp());
        // Asked a second time, the rule must not stack to 0.4.
        Assert.Equal(0.2f, DamageUp());
        damageable.Hp = 2600;
        // Read without a new phase, because the rise in HP alone has to end the effect. DamageUp
        // would call InvokeOnPhaseBegin first and hide that.
        Assert.Equal(0, status.GetEffectedParameter().GoodBadParameter.DamageUpRate);
        damageable.Hp = 1;
        Assert.Equal(0.2f, DamageUp());

        float DamageUp()
        {
            // Asking for the results is not enough; the rate changes once they are applied.
            Apply(status.InvokeOnPhaseBegin());
            return status.GetEffectedParameter().GoodBadParameter.DamageUpRate;
        }
    }

    [Fact]
    public void ARuleForAttacksWaitsForItsCountEveryTime()
    {
        using var battle = new BattleGame();
        var status = battle.Dolls[0].GetComponent<StatusComponent>();
        Add(status, Id.InvokeAttackRateUpOnAttackCount, 0.3f, 3);
        // The rule needs three attacks, so the third and the sixth give five results, one for each
        // doll. After each time the count starts again from nothing.
        Assert.Equal(
            [0, 0, 5, 0, 0, 5],
            Enumerable
                .Range(0, 6)
                .Select(_ =>
                {
                    status.OnNormalAttackTriggerd();
                    var invoked = status.InvokeOnPhaseBegin().GetTargetResultDataList();
                    Assert.All(
                        invoked,
                        result => Assert.Equal([(int)EMiniWindowMessageId.AttackRateUp], result.MiniWindowMessageIdList)
                    );
                    return invoked.Count(result =>
                        result.StatusEffectList is [{ EnableType: EEnableType.Limited, EnableTime: 1, Quantity: 0.3f }]
                    );
                })
        );
    }

    [Fact]
    public void AFallenCharacterLeavesItsWillOnceUntilItIsRevived()
    {
        using var battle = new BattleGame();
        var status = battle.Dolls[0].GetComponent<StatusComponent>();
        var damageable = battle.Dolls[0].GetComponent<DamageableComponent>();
        Add(status, Id.InvokeDefenseRateUpOnDead, 0.2f, 2);
        Add(status, Id.InvokeSkillCountOnDead, 1.9f);
        Add(status, Id.InvokeBurstGaugeUpOnDead, 0.5f);
        Add(status, Id.InvokePoisonOnDead, 1, 0.1f);
        // The heir uses its skill first, so that there is a rest for the will to shorten.
        battle.Dolls[1].GetComponent<SkillComponent>().Trigger(null, 0, RandomValue.Create(1));
        damageable.Hp = 0;
        Apply(status.InvokeOnDead());
        // The same death answers once. A second question brings nothing, or the gifts would be
        // handed out twice.
        Assert.Empty(status.InvokeOnDead().GetTargetResultDataList());

        var heir = battle.Dolls[1];
        // The heir carries the defence of 0.2 and also the poison of 0.1, since both were aimed at
        // all allies.
        var left = heir.GetComponent<StatusComponent>().GetEffectedParameter();
        Assert.Equal((0.2f, 0.1f), (left.UpDownParameter.DefenseRate, left.GoodBadParameter.PoisonDamageRate));
        Assert.Equal(500, heir.GetComponent<BurstPointComponent>().BurstPoint);
        Assert.Equal([3], heir.GetComponent<SkillComponent>().GetRecastList());

        // The callback is called by hand in place of a real revival. It makes all four rules ready
        // again.
        damageable.OnCharacterReviveCallback!(damageable);
        Assert.Equal(4, status.InvokeOnDead().GetTargetResultDataList().Count);
    }

    private static void Add(StatusComponent status, Id id, params float[] values)
    {
        // The cast lets in just those effects that wait for a condition, because the target type
        // set next belongs to them.
        var effect = (StatusEffect_InvokeOnConditionBase)ArtEffectInfo.CreateStatusEffect(id, values, EEnableType.Static, 0)!;
        effect._TargetTypeId = (TargetTypeId)AllAllies;
        status.AddStatusEffect(null, effect);
    }

    private static void Apply(StatusComponent.InvokeData invoked)
    {
        foreach (var result in invoked.GetTargetResultDataList())
            result.Apply();
    }
}
