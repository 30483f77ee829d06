/*
 * Registers a creator with GuiEffect in Wake, ahead of its Start, and so gets hold of the widget,
 * whose two counters it sets from the shared runtime data whenever the object is enabled.
 */
using GameEngine.SharedData;
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>Lets the <see cref="GuiEffect"/> of its object show which wave of how many this is.</summary>
public sealed class GuiEffect_WaveCount : Component
{
    private const int Unknown = 9;

    private AnimationWidget? mAnimationWidget;

    protected override void Wake() => Object.Require<GuiEffect>().RegisterCreater(OnCreate);

    protected override void OnEnable()
    {
        var store = ServiceLocator.Require<SharedDataManager>().RuntimeData;
        mAnimationWidget?.SetFrame("mcWaveCountTotal", store.Get(SharedDataKey.WaveCountEffectMax, Unknown));
        mAnimationWidget?.SetFrame("mcWaveCountNow", store.Get(SharedDataKey.WaveCountEffectCount, Unknown));
    }

    private AnimationWidget OnCreate(string path)
    {
        mAnimationWidget = GuiEffect.OnDefaultCreate(path);
        // The first OnEnable came before the widget existed and set nothing, so it is repeated
        // here.
        OnEnable();
        return mAnimationWidget;
    }
}
