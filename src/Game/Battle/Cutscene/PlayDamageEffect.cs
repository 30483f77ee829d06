/*
 * Picks one result by key code from the thread's list, draws it as an avoid, a miss or a number at
 * a child object, and raises a callback that carries the amount to the battle. OnExecute runs
 * PlayDamage and then PlayArtEffect; PlayDamage goes through ShowNumber, whose hooks
 * PlayDevidedDamageEffect overrides to split a result into hits. A SceneLedger, where the process
 * has one, decides whether the callback is raised, and uses Report to announce what no command has
 * shown.
 */
using GameEngine.SharedData;
using Vantrel.Assets;
using Vantrel.Battle;
using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>
/// Shows one of the results that its thread was given, and tells the battle of it: hit points change only by this.
/// </summary>
[Unread("mRegisteredArtParticleEffectIdList", "mRegisteredArtSoundEffectIdList")]
public class PlayDamageEffect : CommandBase
{
    public static readonly string StaticName = "Battle/Play Damage Effect";

    /// <summary>
    /// Marks that no amount goes with a result, so a callback must test for it before it adds
    /// anything up.
    /// </summary>
    private const int NoDamage = 999999;

    private static readonly PerGame<Action<IDamageResultData, bool, int>?> sOnPlayed = new();
    private static readonly PerGame<Action<Particles>?> sOnParticlePlayed = new();

    /// <summary>Which of the thread's results. One that is not there shows nothing.</summary>
    [Authored]
    private int mKeyCode;

    [Authored]
    private Vector3 mOffset;

    [Authored]
    private Vector3 mScale = Vector3.One;

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    /// <summary>Takes the result, whether it is shown for the last time, and the damage shown with it.</summary>
    public static Action<IDamageResultData, bool, int>? OnPlayedDamageEffectCallback
    {
        get => sOnPlayed.Value;
        set => sOnPlayed.Value = value;
    }

    /// <summary>Takes the effect of a hit that has just begun to play. Whoever takes it has to end it.</summary>
    public static Action<Particles>? OnParticleEffectPlayedCallback
    {
        get => sOnParticlePlayed.Value;
        set => sOnParticlePlayed.Value = value;
    }

    public override string Name => StaticName;
    public override bool IsInstantCommand => true;
    public Vector3 Offset => mOffset;
    public Vector3 Scale => mScale;

    /// <summary>Reports a result without showing it, or what is left of it.</summary>
    public static void Report(IDamageResultData result, int reported = 0) =>
        Multicast.Raise(OnPlayedDamageEffectCallback, result, true, HasNumber(result) ? result.Damage - reported : NoDamage);

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        PlayDamage(thread, data, true);
        PlayArtEffect(thread);
    }

    /// <summary>
    /// A caller that splits a result passes false for the parts before the last, since true settles
    /// the debt and the ledger then refuses later parts.
    /// </summary>
    protected virtual void PlayDamage(Thread thread, RuntimeData_CommandBase data, bool isLastDamage)
    {
        var point = FindChildObject(thread, mParentIdWithChildKey);
        if (thread.GetSharedData<IReadOnlyList<IDamageResultData>?>(SharedDataKey.DamageResultDataList, null) is not { } results)
        {
            // With no list at all the marker itself goes to the icon, and nothing is reported.
            PlayDamageStatusIcon(thread, data, NoDamage, point, EGuiDamageEffectType.Normal);
            return;
        }
        if (results.ElementAtOrDefault(mKeyCode) is not { } result)
            return;
        // Stays so for an avoid, a miss, or a result without damage, heal or revive; the callback
        // is still raised for these.
        int damage = NoDamage;
        if (result.IsAvoid)
            DamageStatus3dIcon.TryCreate()?.PlayAvoid(point);
        else if (result.IsMiss)
            DamageStatus3dIcon.TryCreate()?.PlayMiss(point);
        else if (HasNumber(result))
            damage = ShowNumber(thread, data, result, point);
        // The picture is already up by now; only the report depends on the ledger. Pay refuses
        // once the scene is cancelled or the result is settled, which keeps one result from being
        // reported again in full. Without a SceneLedger the report goes out.
        if ((thread.Process.Ledger as SceneLedger)?.Pay(result, isLastDamage, damage) ?? true)
            Multicast.Raise(OnPlayedDamageEffectCallback, result, isLastDamage, damage);
    }

    /// <summary>
    /// Called once for each number shown, because an override may keep running sums.
    /// </summary>
    protected virtual int CalculateDamage(Thread thread, RuntimeData_CommandBase data, IDamageResultData result) => result.Damage;

    protected virtual void PlayDamageStatusIcon(
        Thread thread,
        RuntimeData_CommandBase data,
        int damage,
        Transform? point,
        EGuiDamageEffectType damageEffectType
    ) => PlayNumber(damage, point, damageEffectType, mOffset);

    protected void PlayNumber(int damage, Transform? point, EGuiDamageEffectType type, Vector3 offset) =>
        DamageStatus3dIcon.TryCreate()?.Play(damage, point, type, offset, new Vector2(mScale.X, mScale.Y));

    protected void PlayArtEffect(Thread thread)
    {
        // The same key code indexes this second list, so its order has to match that of the damage
        // results.
        var arts = thread.GetSharedData<IReadOnlyList<IResultData>>(SharedDataKey.ArtEffectResultDataList, []);
        if (arts.ElementAtOrDefault(mKeyCode) is not IArtEffectResultData { ArtEffectDisplayIdList: { Count: > 0 } icons } art)
            return;
        var point = FindChildObject(thread, mParentIdWithChildKey);
        // The index given back picks the particle and the sound at that place in the art's own
        // lists.
        BuffEffect3dIcon.TryCreate()?.Play(icons, point, index => PlayParticleAndSound(art, index, point), art.IsOneOfCrowd);
    }

    private static bool HasNumber(IDamageResultData result) =>
        !result.IsAvoid && !result.IsMiss && (result.HasDamage || result.HasHeal || result.HasRevive);

    private static void PlayParticleAndSound(IParticleEffectAndSoundEffectResultData result, int index, Transform? point)
    {
        if (
            result.ParticleEffectIdList.ElementAtOrDefault(index) is not EArtParticleEffectId.None and var particle
            && ResourceManager.Instance.CreateBattleParticle((int)particle)?.Get<Particles>() is { } effect
        )
        {
            // The parent comes first, since the local values are relative to it and put the effect
            // right on the point.
            effect.Transform.SetParent(point, keepWorld: false);
            effect.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
            effect.Play();
            Multicast.Raise(OnParticleEffectPlayedCallback, effect);
        }
        if (result.SoundEffectIdList.ElementAtOrDefault(index) is not EArtSoundEffectId.None and var sound)
            SystemSound.Play((int)sound);
    }

    /// <summary>
    /// Two signs are in play: the icon gets a heal as a positive number, while the caller gets the
    /// signed amount for the ledger and the callback. A heal of 50 has Damage -50, is drawn as 50
    /// and returned as -50; a hit of 120 is 120 in both places.
    /// </summary>
    private int ShowNumber(Thread thread, RuntimeData_CommandBase data, IDamageResultData result, Transform? point)
    {
        int damage = CalculateDamage(thread, data, result);
        PlayDamageStatusIcon(
            thread,
            data,
            result.HasDamage ? damage : -damage,
            point,
            GuiDamageEffectUtility.GetDamageEffectType(result)
        );
        PlayParticleAndSound(result, 0, point);
        // Only results with damage feed the total that PlayCountUpDamage shows; a pure heal leaves
        // it alone.
        if (result.HasDamage)
            thread.Process.RegistSharedData(
                SharedDataKey.CountUpDamage,
                thread.Process.GetSharedData(SharedDataKey.CountUpDamage, 0) + damage
            );
        return damage;
    }
}
