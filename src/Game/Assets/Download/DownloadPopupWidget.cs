using Vantrel.Gui;

namespace Vantrel.Download;

/// <summary>Covers the screen while everything is being downloaded, shows tips meanwhile and waits for the player at the end.</summary>
public class DownloadPopupWidget : StatefulAnimationWidget, IPopupWidget
{
    private const int TipCount = 4;

    private static readonly PerGame<DownloadPopupWidget?> mPopup = new();

    private readonly Action? mOnFinished;
    private AnimationWidget mBars = null!;
    private FrameImage mTotalBar = null!;
    private TextField mTotalText = null!;
    private AnimationWidget mTips = null!;
    private TextField mNotice = null!;
    private TextField mAdvice = null!;
    private ButtonWidget mEnd = null!;

    private DownloadPopupWidget(Action? onFinished) : base("GameTop.swf:mcDownLoad") => mOnFinished = onFinished;

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    private static AssetBundleDownloader Downloader => AssetBundleDownloader.Instance!;

    public static void ShowAssetBundleDownloadPopup(Action? onFinished)
    {
        if (mPopup.Value != null) return;
        mPopup.Value = new DownloadPopupWidget(onFinished);
        mPopup.Value.Show();
    }

    public void Show()
    {
        Downloader.RemoveIndicator();
        Downloader.IsIndicatorVisible = false;
        Downloader.DownloadingCallback += SetProgress;
        Downloader.FinishAllDownloadCallback += OnFinished;
        IsVisible = true;
        TriggerEnter();
        this.Open(false, false);
        ShowTip(0);
        if (!Downloader.IsRunning) OnFinished();
    }

    public void SetProgress(ulong done, ulong total)
    {
        int percent = total == 0 ? 100 : (int)(done * 100 / total);
        mTotalText.Text = $"{percent}%";
        mTotalBar.CurrentFrame = percent;
    }

    public void OnFinished()
    {
        mBars.IsVisible = mNotice.IsVisible = mAdvice.IsVisible = false;
        mEnd.IsVisible = true;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        SetKeyframe_OpeningBegin(0);
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        Bind<FrameImage>("mcBG").MouseEnabled = true;
        mTips = Bind<AnimationWidget>("mcBG/mcDLImage");
        mNotice = Bind<TextField>("mcBG/txtDL2");
        mAdvice = Bind<TextField>("mcBG/txtDL3");
        Arrow("mcArrowL", -1);
        Arrow("mcArrowR", 1);
        mBars = Bind<AnimationWidget>("mcDLImage");
        mTotalBar = mBars.Bind<FrameImage>("mcDLbarBlue");
        mTotalText = mBars.Bind<TextField>("txtDL00");
        mEnd = Bind<ButtonWidget>("mcDLend");
        mEnd.OnButtonClickedCallback += Finish;
        mEnd.IsVisible = false;
    }

    protected override void OnDestroy() => Leave();

    private void Arrow(string name, int step)
    {
        var arrow = Bind<AnimationWidget>("mcBG/mcArrowAll/" + name);
        arrow.PlayAll();
        arrow.MouseEnabled = true;
        arrow.OnMouseClickCallback += _ => ShowTip(step);
    }

    /// <summary>Goes on by some tips; they follow each other by themselves as well.</summary>
    private void ShowTip(int step)
    {
        int frames = mTips.TotalFrames / TipCount;
        mTips.CurrentFrame = (mTips.CurrentFrame / frames + step + TipCount) % TipCount * frames;
        mTips.PlayAll();
    }

    private void Finish(ButtonWidget button)
    {
        button.OnButtonClickedCallback -= Finish;
        Leave();
        TriggerExit();
        IPopupWidgetExtension.Close(this);
        mOnFinished?.Invoke();
    }

    private void Leave()
    {
        if (mPopup.Value != this) return;
        mPopup.Value = null;
        Downloader.IsIndicatorVisible = true;
        Downloader.DownloadingCallback -= SetProgress;
        Downloader.FinishAllDownloadCallback -= OnFinished;
    }
}
