/*
 * Holds HP between 0 and MaxHp and turns its changes into callbacks. AddDamage, RecoverHp and the
 * debug kill go through the Hp setter, which hands over to the subclass's ProcessDead or
 * ProcessRevive when HP reaches or leaves 0. QuickSetHp restores saved HP and bypasses the setter
 * when none is left.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A character's hit points.</summary>
public abstract class DamageableComponent : BattleCharacterComponent, INullComponent
{
    private int mCurrentHp;

    public Action<DamageableComponent>? OnCharacterDeadCallback;
    public Action<DamageableComponent>? OnCharacterReviveCallback;
    public Action<DamageableComponent>? OnHpChangedCallback;

    /// <summary>Told the new and the old HP, before they change.</summary>
    public Action<int, int>? OnHpChangedCallback_WithChangedValue;

    protected DamageableComponent(BattleCharacter character, StaticBattleComponentData_Damageable? staticData)
        : base(character)
    {
        StaticComponentData = staticData;
        MaxHp = staticData?.MaxHp ?? 0;
        DefPoint = staticData?.DefPoint ?? 0;
        // Characters start at full HP. MaxHp is virtual, so an override is asked here, before the
        // body of the derived constructor has run.
        mCurrentHp = MaxHp;
    }

    public StaticBattleComponentData_Damageable? StaticComponentData { get; }
    public virtual int MaxHp { get; }
    public virtual int DefPoint { get; }
    public RecordableObject<bool> IsBeingAttacked { get; } = new(false);
    public bool IsDead => Hp == 0;

    public virtual int Hp
    {
        get => mCurrentHp;
        set
        {
            int old = mCurrentHp;
            int hp = Math.Clamp(value, 0, MaxHp);
            if (hp == old)
                return;
            // Hp still returns the old value during this callback. Damage of 50 at 30 HP is
            // clamped to 0, so listeners receive 0 and 30.
            OnHpChangedCallback_WithChangedValue?.Invoke(hp, old);
            mCurrentHp = hp;
            OnHpChangedCallback?.Invoke(this);
            if (hp == 0)
            {
                // A further hit on a dead character leaves HP at 0 and returns early above, so its
                // death is not announced twice.
                OnCharacterDeadCallback?.Invoke(this);
                ProcessDead();
            }
            else if (old == 0)
                ProcessRevive();
        }
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new Damageable_Null(character);

    public virtual void AddDamage(int damage) => Hp -= damage;

    public virtual void RecoverHp(int hp) => Hp += hp;

    /// <summary>Restores saved HP. Without any, the character is gone at once and nothing shows how it falls.</summary>
    public virtual void QuickSetHp(int hp)
    {
        if (hp != 0)
        {
            Hp = hp;
            return;
        }
        // Written to the field rather than through Hp, so neither the HP callbacks nor ProcessDead
        // run; only the death is announced below.
        mCurrentHp = 0;
        foreach (var renderer in _BattleCharacter.gameObject?.GetAllInChildren<Renderer>(true) ?? [])
            renderer.Enabled = false;
        OnCharacterDeadCallback?.Invoke(this);
    }

    public void Debug_ForceKillCharacter() => Hp = 0;

    /// <summary>Shows how the character falls.</summary>
    protected abstract void ProcessDead();

    /// <summary>Shows how the character stands up. Whoever shows it raises <see cref="OnCharacterReviveCallback"/>.</summary>
    protected abstract void ProcessRevive();

    private sealed class Damageable_Null(BattleCharacter character) : DamageableComponent(character, null)
    {
        public override bool IsNull => true;
        /// <summary>
        /// Has its own storage, without clamping or callbacks. It starts at 0, so IsDead is true
        /// unless someone sets it.
        /// </summary>
        public override int Hp { get; set; }

        public override void AddDamage(int damage) { }

        public override void RecoverHp(int hp) { }

        protected override void ProcessDead() { }

        protected override void ProcessRevive() { }
    }
}
