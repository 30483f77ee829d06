using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>
/// The tuning values of battles: what a battle scene sets, and what only the game adds to <see cref="BattleFormulas"/>.
/// </summary>
public partial class BattleConfig : Component
{
    private static readonly PerGame<BattleConfig?> sInstance = new();

    [Authored]
    public int PlayerPhaseCount = 1;

    /// <summary>The same for a player whose dolls all sleep.</summary>
    [Authored]
    public int PlayerPhaseCountOnSleep = 1;

    /// <summary>How hard a force hits another, by their relation.</summary>
    [Authored]
    public float[] DamageTypeRate = [];

    /// <summary>For how many of its phases an enemy stays stunned.</summary>
    [Authored]
    public int StunPhaseCount = 1;

    /// <summary>How many times as fast a force of advantage wears down an enemy's stun points.</summary>
    [Authored]
    public int WeakStunPointDamageRate = 2;

    /// <summary>Who carries one of these cannot act.</summary>
    [Authored]
    public EArtEffectId[] UnActiveCharacterStatus = [EArtEffectId.Sleep, EArtEffectId.SleepHigh];

    /// <summary>The values of the current battle scene; without one, those that a new scene starts with.</summary>
    public static BattleConfig Instance => sInstance.Value ??= new BattleConfig();

    protected override void Wake() => sInstance.Value = this;

    protected override void OnDestroy()
    {
        if (sInstance.Value == this)
            sInstance.Value = null;
    }
}
