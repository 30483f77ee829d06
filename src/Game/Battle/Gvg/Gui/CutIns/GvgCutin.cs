using Vantrel.Gui;
using Vantrel.Localize;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>An animation that is seen only while it plays, and takes no touches.</summary>
public class GvgCutin : AnimationWidget
{
    public GvgCutin() { }

    protected GvgCutin(string path)
        : base(path) { }

    public void Play()
    {
        IsVisible = true;
        PlayAnimation(0, LastFrame);
    }

    /// <summary>Ends it without a word to whoever waits for its end.</summary>
    public virtual void Cancel()
    {
        RemoveFinishCallback();
        CurrentFrame = 0;
        IsVisible = false;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        IsVisible = false;
        MouseChildrenEnabled = false;
        OnAnimationFinishedCallback += _ => Cancel();
    }
}

/// <summary>The balloons in which the player cheers.</summary>
public class CheerWidget : FrameImage
{
    private const int CheerVoice = 16;

    private readonly List<GvgCutin> mItemList;

    public CheerWidget()
    {
        mItemList = LoadWidgetListByName<GvgCutin>("mcBalloon0");
    }

    public void PlayCheerCutin()
    {
        Own.Say(CheerVoice);
        var item = ShowRandom.Source.OneOf(mItemList);
        item.SetText("mcBalloon/txtBalloon", AnyLine(GvgLocalizeKey.EncourageMessage_Begin, GvgLocalizeKey.EncourageMessage_End));
        item.Play();
    }
}
