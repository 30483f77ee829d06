/*
 * Holds the local player's points, recovery items and three waits: for attacking, encouraging and
 * yelling. The setters go through Change, which tells listeners only of a real change. Recovery
 * and encouragement are applied here ahead of the server, whose figures later overwrite them. A
 * wait stores only its length and start, and what is left is worked out from the clock at each
 * read, so nothing has to count down.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>What the local player has to spend, as the server last said, and how long he has to wait.</summary>
public class GvgLocalPlayerComponent : LocalPlayerComponent, INullComponent
{
    private Recast mAttack;
    private Recast mEncourage;
    private Recast mYell;

    public Action<GvgLocalPlayerComponent>? OnBpChangedCallback;
    public Action<GvgLocalPlayerComponent>? OnTpChangedCallback;
    public Action<GvgLocalPlayerComponent>? OnRecoveryItemNumberChangedCallback;
    public Action<Downlink_Battle_EncourageData>? OnEncourageReceivedCallback;

    public GvgLocalPlayerComponent(BattleCharacter_Player_Gvg player)
        : base(player)
    {
        MaxBp = player.MaxBp;
        MaxTp = player.MaxTp;
        GetComponent<NormalAttackTriggerComponent>().OnTriggeredCallback += _ =>
            mAttack = new(GvgBattleManager.Instance.NormalAttackRecastTime, App.Clock.Time);
    }

    /// <summary>
    /// Serves the null object: it subscribes to nothing, and MaxBp and MaxTp stay 0.
    /// </summary>
    private GvgLocalPlayerComponent(BattleCharacter character)
        : base(character) { }

    public int MaxBp { get; }
    public int MaxTp { get; }
    public int Bp
    {
        get;
        set => Change(ref field, value, OnBpChangedCallback);
    }
    public int Tp
    {
        get;
        set => Change(ref field, value, OnTpChangedCallback);
    }
    public int RecoveryItemNumber
    {
        get;
        // Limited before the comparison, so setting -1 on a count of 0 changes nothing and tells
        // nobody.
        set => Change(ref field, Math.Max(value, 0), OnRecoveryItemNumberChangedCallback);
    }

    // The battle times at which his wait ends.
    public float DeadRecoveryTime { get; set; }
    public float RestRecoveryTime { get; set; }
    /// <summary>
    /// Until the first attack the wait is a default Recast, and all three figures read 0.
    /// </summary>
    public float TotalRecastTime_Attack => mAttack.Total;
    public float RecastTime_Attack => mAttack.Left;
    public float RecastTimeRate_Attack => mAttack.Rate;
    public float TotalRecastTime_Encourage => mEncourage.Total;
    public float RecastTime_Encourage => mEncourage.Left;
    public float RecastTimeRate_Encourage => mEncourage.Rate;
    public float TotalRecastTime_Yell => mYell.Total;
    public float RecastTime_Yell => mYell.Left;
    public float RecastTimeRate_Yell => mYell.Rate;

    public static new BattleCharacterComponent Null(BattleCharacter character) => new GvgLocalPlayerNull(character);

    public void OnEncourageTriggerred()
    {
        ApplyEncourageEffectOnLocal();
        mEncourage = new(GvgBattleManager.Instance.ConstantData.EncouragementWaitForSeconds, App.Clock.Time);
    }

    public void OnYellTriggerred() =>
        mYell = new(GvgBattleManager.Instance.ConstantData.YellToUserWaitForSeconds, App.Clock.Time);

    public void OnEncourageReceived(Downlink_Battle_EncourageData data)
    {
        // Set first, so those who hear of the encouragement already read the server's Bp, which
        // replaces the local guess.
        Bp = data.Bp;
        OnEncourageReceivedCallback?.Invoke(data);
    }

    /// <summary>Heals him as soon as his wait is over. The server's answer has the last word.</summary>
    public void ApplyRecoveryEffectOnLocal(RecoveryData recovery)
    {
        // The second limit keeps a Bp above BpMax from being cut. Were BpMax 10, then 9 plus 3
        // would stop at 10, and 12 plus 3 would stay at 12. MathF.Round takes halves to the even
        // number, so 2.5 adds 2.
        Bp = Math.Min(Bp + (int)MathF.Round(MaxBp * recovery.BpRate), Math.Max(Bp, GvgConfig.BpMax));
        // Hp is set, not added to, and the fraction is cut: a MaxHp of 999 at a rate of 0.5 gives
        // 499.
        foreach (var doll in _BattleCharacter.SlaveList.Select(doll => doll.GetComponent<DamageableComponent>()))
            doll.Hp = (int)(doll.MaxHp * recovery.HpRate);
    }

    private void ApplyEncourageEffectOnLocal()
    {
        // The limit here is BpMaxOverLimit, not the BpMax that recovery uses.
        Bp = Math.Min(Bp + GvgConfig.EncourageAddBp, GvgConfig.BpMaxOverLimit);
        foreach (var doll in _BattleCharacter.SlaveList)
            doll.GetComponent<BurstPointComponent>().BurstPoint += GvgConfig.EncourageAddBurstPoint;
    }

    private void Change(ref int kept, int value, Action<GvgLocalPlayerComponent>? onChanged)
    {
        if (value == kept)
            return;
        // Stored before the call, so a listener that reads the property gets the new value.
        kept = value;
        onChanged?.Invoke(this);
    }

    private sealed class GvgLocalPlayerNull(BattleCharacter character) : GvgLocalPlayerComponent(character)
    {
        public override bool IsNull => true;
    }

    private readonly record struct Recast(float Total, float Start)
    {
        /// <summary>
        /// With a total of 10 started at 100, 6 is left at 104 (rate 0.6) and 0 from 110 on. Total
        /// must not be negative, as Math.Clamp throws when the upper bound is below the lower.
        /// </summary>
        public float Left => Math.Clamp(Total - (App.Clock.Time - Start), 0, Total);

        /// <summary>From 1 down to 0.</summary>
        public float Rate => Total > 0 ? Left / Total : 0;
    }
}
