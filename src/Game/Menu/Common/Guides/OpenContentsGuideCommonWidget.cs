using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Lies over a screen and announces a feature that has opened. Its callbacks are to hide it.</summary>
public class OpenContentsGuideCommonWidget : FrontPopupBaseWidget
{
    private const int MostVeils = 180;

    /// <param name="parentWidget">Without one the overlay lies among the popups.</param>
    public OpenContentsGuideCommonWidget(string path, FrameImage? parentWidget)
        : base(path)
    {
        IsVisible = false;
        for (int i = 0; i < MostVeils; i++)
            OnTap($"bg{i:000}", onClickBackground);
        OnTap(
            "mcBG",
            () =>
            {
                onClickBackground();
                Hide(true);
            }
        );
        OnTap(
            "mcClub",
            () =>
            {
                Hide(true);
                cbClickClub?.Invoke();
            }
        );
        if (parentWidget != null)
            parentWidget.AddChild(this);
        else
            MoveToTop();
    }

    /// <summary>The player has tapped it away.</summary>
    public Action? cbCloseEvent { get; set; }

    /// <summary>The player has tapped the club's button in its hole.</summary>
    public Action? cbClickClub { get; set; }

    public void Show(bool isBackKey)
    {
        IsVisible = true;
        if (isBackKey)
            TakeBackKey(OnBackKey);
    }

    public void ShowOpenWidget(int openingBegin, int openingEnd, int closingEnd)
    {
        SetKeyframe_OpeningBegin(openingBegin);
        SetKeyframe_OpeningEnd(openingEnd);
        SetKeyframe_ClosingEnd(closingEnd);
        TriggerEnter();
        Show(true);
    }

    public void Hide(bool isBackKey)
    {
        if (isBackKey)
            ReleaseBackKey();
        IsVisible = false;
    }

    private void OnTap(string name, Action action) =>
        LoadWidgetByName<FrameImage>(name)?.OnTap(() => SystemSound.PlayUnlessAnswered(SystemSound.Tap, action));

    private void onClickBackground() => cbCloseEvent?.Invoke();

    private void OnBackKey()
    {
        cbCloseEvent?.Invoke();
        cbClickClub?.Invoke();
    }
}
