/*
 * Checks how results of hits, heals and revivals change a character's HP, and which events and
 * messages go out with them. The theory builds a result with Result, applies it part by part and
 * compares the notes of two Listeners; the facts cover HP set without a show, merging of results
 * and message texts. A BattleGame has to exist first, since it supplies the characters, and
 * Listener registers with the running game's event system.
 */
using Vantrel.Battle;

namespace Vantrel.Tests.Battle;

public class ApplyTests
{
    /// <summary>Hits on a doll with 2500 HP at most, shown in parts.</summary>
    [Theory]
    [InlineData("damage", 1200, new[] { 700 }, 500, "ApplyDamage 1200")]
    [InlineData("guts", 1200, new[] { 5000 }, 1, "ApplyDamage 1200, message 11111, spent")]
    [InlineData(
        "guts",
        1200,
        new[] { 1000, 1000, 1000 },
        1,
        "ApplyDamage 1200, ApplyDamage 200, ApplyDamage 1, message 11111, spent"
    )]
    [InlineData("guts", 1, new[] { 300 }, 1, "ApplyDamage 1, message 11111, spent")]
    [InlineData("heal", 2300, new[] { -300 }, 2500, "HealHp 2300")]
    [InlineData("revive", 0, new[] { -300 }, 300, "CharacterRevived 0")]
    [InlineData("avoided", 1200, new[] { 999999 }, 1200, "message 11112")]
    public void AResultChangesTheHpWhenItIsShown(string kind, int hp, int[] parts, int expected, string told)
    {
        using var battle = new BattleGame();
        var target = battle.Dolls[2];
        var damageable = target.GetComponent<DamageableComponent>();
        // Set before the listeners exist, so that nothing sent by this step gets into the notes.
        damageable.Hp = hp;
        // Notes the HP at the moment of the event, which is before the change: the plain hit of
        // 700 on 1200 is told as "ApplyDamage 1200" and leaves 500.
        var log = new Listener(
            BattleEventConstant.EventTag,
            happened => $"{(EBattleEventType)happened.EventCode} {damageable.Hp}"
        );
        var messages = new Listener(
            MiniWindowMessageEvent.TagConstant,
            happened => $"message {string.Join("+", ((MiniWindowMessageEvent.ArgumentType)happened.Argument!).MessageIdList)}"
        );

        // The result knows the whole sum, while Apply gets the single parts and is told which is
        // the last. With guts and three parts of 1000, 1200 HP become 200, then 1, and stay at 1.
        var result = Result(kind, battle.Enemies[0], target, parts.Sum());
        for (int i = 0; i < parts.Length; i++)
            DamageResultDataApplyer.Apply(result, i == parts.Length - 1, parts[i]);

        // Events are listed before messages, whatever their true order was.
        List<string> notes = [.. log.Notes, .. messages.Notes];
        if (target.GetComponent<StatusComponent>().UsedGutsCount == 1)
            notes.Add("spent");
        Assert.Equal((expected, told), (damageable.Hp, string.Join(", ", notes)));
    }

    [Fact]
    public void ASavedDeathIsNotShownAgain()
    {
        using var battle = new BattleGame();
        var doll = battle.Dolls[0];
        int told = 0;
        var damageable = doll.GetComponent<DamageableComponent>();
        // Added before the HP is set, so that the test can see it being switched off.
        var renderer = doll.gameObject!.Add<MeshRenderer>();
        damageable.OnHpChangedCallback += _ => told++;
        // Setting 0 leaves the doll dead, hidden and disabled without calling the callback; the
        // later 50 does call it, once.
        damageable.QuickSetHp(0);
        Assert.Equal(
            (true, false, false, 0),
            (damageable.IsDead, renderer.Enabled, doll.GetComponent<CharacterEnableComponent>().IsEnable, told)
        );
        damageable.QuickSetHp(50);
        Assert.Equal((50, 1), (damageable.Hp, told));
    }

    [Fact]
    public void ResultsOfOneTargetBecomeOne()
    {
        using var battle = new BattleGame();
        var doll = battle.Dolls[0];
        var other = battle.Dolls[1];
        var result = new TargetResultData(doll, doll, EBattleTriggerType.Buff);
        result.PushArtSuccessedFlag(false);
        Assert.True(result.IsMiss);
        // Another attacker but the same target, which is what counts for merging: the result made
        // afterwards for the other doll changes nothing.
        var more = new TargetResultData(other, doll, EBattleTriggerType.Buff);
        more.AddDamage(100);
        more.AddHealHp(30);
        more.AddBurstGaugeUpRate(.5f);
        more.SetChange(12);
        Assert.Same(result, result.MergeWithTarget(more));
        result.MergeWithTarget(new TargetResultData(doll, other, EBattleTriggerType.Buff));
        // Healing is set against damage, 100 - 30 = 70, so no heal remains, and the miss is
        // lifted. The gauge rate and the enemy's number are not taken over, though the change flag
        // is.
        Assert.Equal((70, true, false, false), (result.Damage, result.HasDamage, result.HasHeal, result.IsMiss));
        Assert.Equal((0f, 0, true), (result.BurstGaugeUpRate, result.ChangeEnemyId, result.IsChange));
    }

    [Fact]
    public void AMessageIsFoundByItsNumber()
    {
        using var battle = new BattleGame();
        // 5 belongs to no message and gives the fallback text.
        Assert.Equal(["毒", "データなし"], new[] { 11129, 5 }.Select(MiniWindowMessageUtility.GetMessage));
    }

    /// <summary>
    /// Healing kinds come with negative parts, so their sign is turned here: -300 adds 300 HP.
    /// "guts" takes the default branch for its damage and is marked afterwards.
    /// </summary>
    private static IDamageResultData Result(string kind, BattleCharacter attacker, BattleCharacter target, int damage)
    {
        var result = new DamageResultData_NormalAttack(attacker, target, EBattleTriggerType.Normal);
        switch (kind)
        {
            case "heal":
                result.AddHealHp(-damage);
                break;
            case "revive":
                result.AddReviveHp(-damage);
                break;
            case "avoided":
                result.SetAvoid();
                result.SetBurstGaugeUpWhenWeakForce();
                break;
            default:
                result.AddDamage(damage);
                break;
        }
        if (kind != "guts")
            return result;
        result.SetGuts();
        result.UseGuts();
        return result;
    }

    private sealed class Listener : EventListenerBase
    {
        private readonly Func<EventBase, string> mNote;

        /// <summary>
        /// Tag and note function are set before registering, so that the event system never meets a
        /// half-built listener.
        /// </summary>
        public Listener(int tag, Func<EventBase, string> note)
        {
            Tag = tag;
            mNote = note;
            GameManager.Instance._EventSystem.AddListener(this, 0);
        }

        public override int Tag { get; }
        public List<string> Notes { get; } = [];

        public override void CatchEvent(EventBase caught) => Notes.Add(mNote(caught));
    }
}
