using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>
/// A banner with the name of a doll's burst and a line about it. Only the gallery shows it: in battles the name flies in by
/// <see cref="Cutscene.PlayBurstCutinEffect"/>.
/// </summary>
public sealed class BurstCutinEffect : PooledEffect<BurstCutinEffect>, IEffectKind
{
    private const string TextPath = "mcBurstDetail/Text";

    public BurstCutinEffect()
    {
        OnAnimationFinishedCallback += OnAnimationFinished;
    }

    public static string SWFPath => BattleGui.EffectSymbol("mcBurstCutin");
    public static int PoolSize => 10;

    private FrameImage NameContainer => Bind<FrameImage>("mcBurstNamePosition");

    public static Widget LayerOf(GuiManager gui) => gui.Root_Untouchable3d;

    public void Play(int modelId, string text)
    {
        SetText(TextPath, text);
        NameContainer.ShowPicture(show => show(ResourceManager.Instance.GetDollBurstNamePicture(modelId)));
        PlayAnimation(0, LastFrame);
    }

    public override void OnRecycledByPool()
    {
        base.OnRecycledByPool();
        NameContainer.ClearPicture();
        SetText(TextPath, "");
    }
}
