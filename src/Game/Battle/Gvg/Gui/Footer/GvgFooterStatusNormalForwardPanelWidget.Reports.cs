/*
 * Turns changes of HP and burst into shakes, sounds and numbers that pop up. FollowDoll hooks up
 * an icon, and OnDollChanged then decides: a loss of HP shakes the whole panel and the reports
 * wait for its end, while other changes are reported one tick later. Report compares an icon with
 * the values last reported and stores the new ones. Sounds are gathered over a tick, so several
 * dolls hit together sound once.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

// What happens to the dolls while the panel is open: a blow shakes it, and then each icon tells what has changed.
public partial class GvgFooterStatusNormalForwardPanelWidget
{
    private const int BurstMaxSound = 109;
    private const int DamageSound = 202;
    private const int DamageVoice = 42;

    /// <summary>
    /// The values last reported for each icon, against which the next difference is taken.
    /// </summary>
    private readonly Dictionary<PinoIconWidget, DollInfoCache> mDollInfoDictionary = [];
    private AnimationWidget mShakeRoot;
    private bool mIsShakingAnimation;
    private bool mIsDamageSoundEffectTriggered;
    private bool mIsBurstMaxSoundDue;

    [MemberNotNull(nameof(mShakeRoot))]
    private void InitializeShake()
    {
        mShakeRoot = Bind<AnimationWidget>("mcBtnBase");
        mShakeRoot.OnAnimationFinishedCallback += _ =>
        {
            // Must be cleared before the reports, which return at once while the flag is set.
            mIsShakingAnimation = false;
            _IconList.ForEach(Report);
        };
    }

    private void FollowDoll(PinoIconWidget icon)
    {
        mDollInfoDictionary[icon] = new(icon);
        icon.Life.OnHpChangedCallback += _ => OnDollChanged(icon);
        icon.Burst.OnBurstPointChangedCallback += _ => OnDollChanged(icon);
        icon.OnHpDecreasedCallback += _ => QueueDamageSound();
        icon.OnBurstPointMaxCallback += _ =>
        {
            mIsBurstMaxSoundDue = true;
            GvgBattleManager.Timers.RegisterOneTick(PlayBurstMaxSound);
        };
    }

    private void OnDollChanged(PinoIconWidget icon)
    {
        // While the panel isn't open the values are taken over silently, so old changes to the
        // dolls don't pop up when it is back.
        if (!IsOpened)
            mDollInfoDictionary[icon] = new(icon);
        else if (icon.Life.Hp < mDollInfoDictionary[icon].Hp)
            PlayShakeAnimation();
        else
            GvgBattleManager.Timers.RegisterOneTick(() => Report(icon));
    }

    private void PlayShakeAnimation()
    {
        if (mIsShakingAnimation)
            return;
        mIsShakingAnimation = true;
        Own.Say(DamageVoice);
        mShakeRoot.PlayAnimation(0, LastFrame);
    }

    private void Report(PinoIconWidget icon)
    {
        // Nothing is stored here, so the report at the end of the shake has the sum: 500 HP
        // falling to 300 and healed to 350 pop up as -150.
        if (mIsShakingAnimation)
            return;
        var shown = mDollInfoDictionary[icon];
        var now = new DollInfoCache(icon);
        mDollInfoDictionary[icon] = now;
        if (now.Hp < shown.Hp)
            icon.PlayAnimation(0, LastFrame);
        if (now.Hp != shown.Hp)
            CountAnimationWidget.Pop(RootWidget, icon.HpPosition, now.Hp - shown.Hp);
        if (now.BurstPoint != shown.BurstPoint)
            CountAnimationWidget.Pop(RootWidget, icon.BurstPointPosition, now.BurstPoint - shown.BurstPoint);
    }

    // A gauge that fills while the panel is away sounds when it is back.
    private void PlayBurstMaxSound()
    {
        // Called a tick after a gauge fills and again when the panel has opened. The first call
        // that plays clears the flag, so several full gauges sound once.
        if (!mIsBurstMaxSoundDue || !IsOpened)
            return;
        mIsBurstMaxSoundDue = false;
        SystemSound.Play(BurstMaxSound);
    }

    private void QueueDamageSound()
    {
        if (mIsDamageSoundEffectTriggered)
            return;
        mIsDamageSoundEffectTriggered = true;
        GvgBattleManager.Timers.RegisterOneTick(() =>
        {
            mIsDamageSoundEffectTriggered = false;
            SystemSound.Play(DamageSound);
        });
    }

    private readonly record struct DollInfoCache(int Hp, int BurstPoint)
    {
        public DollInfoCache(PinoIconWidget icon)
            : this(icon.Life.Hp, (int)icon.Burst.BurstPoint) { }
    }
}
