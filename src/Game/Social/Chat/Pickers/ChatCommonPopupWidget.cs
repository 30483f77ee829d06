/*
 * Gives the pickers their common frame and behaviour. The plain base class handles the close
 * button, the back key and the tabs; the generic one adds a carousel of cells, its arrows and the
 * handling of a tap. A derived picker supplies Draw, may replace CreateCell, and calls Show with
 * its items. A tapped item goes to OnItemSelectedCallback and the picker closes, while a tapped
 * tab only reports its kind, leaving the switch to whoever set OnTabClicked.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Chat;

/// <summary>The frame of a picker, with the tabs that lead to the other two.</summary>
public abstract class ChatCommonPopupWidget : FrameImage, IPopupWidget
{
    private const int ClosedTab = 2;

    private static readonly Dictionary<EButton, string> sTabs = new()
    {
        [EButton.FixedPhrase] = "mcTabFixedBtn",
        [EButton.Stamp] = "mcTabStampBtn",
        [EButton.Emotion] = "mcTabEmotionBtn",
    };

    private readonly TabRow<EButton> mTabs;

    protected ChatCommonPopupWidget(string path)
        : base(path)
    {
        Bind<FrameImage>("mcBG").MouseEnabled = true;
        BindButton("mcStampBtn", SystemSound.Cancel, this.Close);
        mTabs = new(this, sTabs.Keys, PathOf, SystemSound.Confirm, kind => OnTabClicked?.Invoke(kind)) { CanRepeat = false };
        // The back key hangs on this handler, so others should add to OnOpened with += and not
        // assign over it.
        OnOpened += _ => TakeBackKey(this.Close);
    }

    public enum EButton
    {
        FixedPhrase = 0,
        Stamp = 1,
        Emotion = 2,
        Number = 3,
    }

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }
    public Action<EButton>? OnTabClicked { get; set; }

    protected static ChatlogManager Service => ServiceLocator.Require<ChatlogManager>();

    /// <summary>
    /// Marks the picker's own tab, then shuts the disabled ones. The own tab is left out: with
    /// Stamp disabled, the phrase picker shows that tab in frame 2 and deaf to touches, while the
    /// stamp picker keeps it marked.
    /// </summary>
    public void ShowTabs(EButton own, IReadOnlySet<EButton> disabled)
    {
        mTabs.Mark(own);
        foreach (var kind in disabled)
            if (kind != own)
            {
                mTabs[kind].CurrentFrame = ClosedTab;
                mTabs[kind].MouseEnabled = false;
            }
    }

    private static string PathOf(EButton kind) => "mcTabAll/" + sTabs[kind];
}

/// <summary>A picker: pages of things, of which a tap sends one and closes it.</summary>
public abstract class ChatCommonPopupWidget<TItem> : ChatCommonPopupWidget
    where TItem : notnull
{
    private readonly ChatCommonCarouselWidget mCarouselWidget;

    protected ChatCommonPopupWidget(string path, string cell)
        : base(path)
    {
        mCarouselWidget = Bind<ChatCommonCarouselWidget>("mcPageArea");
        // CreateCell and Draw may be called while a derived constructor is still running, because
        // the pickers call Show there; overrides should not depend on fields set later.
        mCarouselWidget.Rows.Add(() => CreateCell(cell), Draw);
        mCarouselWidget.Rows.OnClicked = OnItemSelected;
        mCarouselWidget.OnPageChangedCallback += OnPageChanged;
        // The arrows step without a check of their own; ResetArrowVisible hides the one that would
        // lead past an end.
        BindButton("mcArrowL", () => mCarouselWidget.CurrentPageIndex--);
        BindButton("mcArrowR", () => mCarouselWidget.CurrentPageIndex++);
    }

    /// <summary>
    /// Set by an object initializer, hence still null while the constructors run.
    /// </summary>
    public Action<TItem>? OnItemSelectedCallback { get; init; }

    protected abstract void Draw(ButtonWidget cell, TItem item);

    protected virtual ButtonWidget CreateCell(string path) => new(path);

    protected void Show(IEnumerable<TItem> items)
    {
        mCarouselWidget.Show(items);
        // New items can change the number of pages while the page stays the same, so the arrows
        // are set here too.
        ResetArrowVisible();
    }

    private void OnItemSelected(TItem item)
    {
        SystemSound.Play(SystemSound.Confirm);
        OnItemSelectedCallback?.Invoke(item);
        this.Close();
    }

    private void OnPageChanged(int oldPage, int newPage)
    {
        SystemSound.Play(SystemSound.Choose);
        ResetArrowVisible();
    }

    /// <summary>
    /// With three pages, page 0 shows only the right arrow, page 1 both and page 2 only the left.
    /// With one page or none, both are hidden.
    /// </summary>
    private void ResetArrowVisible()
    {
        SetVisible("mcArrowL", mCarouselWidget.CurrentPageIndex > 0);
        SetVisible("mcArrowR", mCarouselWidget.CurrentPageIndex < mCarouselWidget.PageCount - 1);
    }

    // The stamps have no dots: their sets stand there.
    private sealed class ChatCommonCarouselWidget : Carousel<TItem>
    {
        protected override string? PagingButtonWidgetPath =>
            GetChildObjectByName("mcPagingPosition") == null ? null : "ChatFooter.swf:mcPaging";
    }
}
