/*
 * Lets the player count out stars of one grade and hands the choice back once the number is exact.
 * The popup keeps the choice and the selected star; the cells keep no counts and are drawn from
 * those two. A tap on a cell selects its star, its stepper changes the choice, and both end in
 * Draw, which writes the totals and flushes the list. The cells call back into the popup, which
 * alone changes the selection.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Counts out stars until they are exactly enough for a limit break.</summary>
public class NewEnhanceLimitbreakPopup : FrontPopupBaseWidget
{
    private const int Columns = 3;

    private readonly FrameImage mWindow;
    private readonly FrameImage mDarkBgImage;
    private readonly ListWidget<EnhanceLimitDollStoneData> mList;
    private readonly ButtonWidget mConfirmButton;
    /// <summary>
    /// Stands in until the first opening. With zero needed it can never be confirmed.
    /// </summary>
    private StarChoice mChoice = new(needed: 0, []);
    private EnhanceLimitDollStoneData? mSelected;
    private bool mIsBesideStars;

    public NewEnhanceLimitbreakPopup(Action<StarChoice> cbConfirm)
        : base($"{MenuNewEnhance.SwfName}:mc10Popup_Select")
    {
        mWindow = Bind<FrameImage>("mc10Popup");
        mWindow.BindButton("mc00Btn00_Cancel00", ClosePopup);
        mConfirmButton = mWindow.BindButton(
            "mc00Btn00_Ok00",
            SystemSound.Confirm,
            () =>
            {
                if (IsOpen)
                    cbConfirm(mChoice);
            }
        );
        mDarkBgImage = mWindow.Bind<FrameImage>("mc10PopBase_Img01");
        mDarkBgImage.OnTap(() => Select(null));
        mList = BindStars();
    }

    public void OpenPopup(StarChoice choice)
    {
        // Both fields are set before the list is shown, as its rows read them when they are drawn
        // and would otherwise use the former choice.
        mChoice = choice;
        mSelected = null;
        mList.Show(choice.Stars);
        Select(null);
        OpenPopup();
    }

    protected override void OnBackKeyPressed() => HidePopup();

    private ListWidget<EnhanceLimitDollStoneData> BindStars()
    {
        var list = mWindow.Bind<ListWidget<EnhanceLimitDollStoneData>>("mcScrollParent");
        list.EmptyMessage = "";
        // The second function reads the fields at the time of drawing, so the rows need not be
        // added again when the choice or the selection changes.
        list.Rows.Add(
            () => new NewEnhanceLimitbreakItem(Choose, onClickCount),
            (cell, star) => cell.Show(star, mChoice, mSelected)
        );
        list.ScrollArea.ItemNumberInOneLine = Columns;
        // The list hears the touches of its stars too.
        list.ScrollArea.OnMouseDownCallback += area => mIsBesideStars = area.mDisplayObject.Stage?.Pressed == area.mDisplayObject;
        // Clears the selection when the press began on the area itself. That was noted at mouse
        // down, so a tap that began on a star does not undo the selection it makes.
        list.ScrollArea.OnMouseClickCallback += _ =>
        {
            if (mIsBesideStars)
                Select(null);
        };
        return list;
    }

    // Its buttons may lie below the edge of the list.
    private void Choose(EnhanceLimitDollStoneData star)
    {
        // First throws when nothing matches; the star comes from a cell of this list, so its item
        // is there.
        mList.ScrollArea.BringIntoView(mList.ScrollArea.ItemList.First(item => item.Reference == star));
        Select(star);
    }

    private void Select(EnhanceLimitDollStoneData? star)
    {
        mSelected = star;
        // The dark picture is there just while a star is selected, and a tap on it takes the
        // selection back.
        mDarkBgImage.IsVisible = star != null;
        Draw();
    }

    private void onClickCount(int direction)
    {
        // A stepper that is still held may tick after the selection is gone or the popup has
        // closed.
        if (mSelected == null || !IsOpen)
            return;
        mChoice.Step(mSelected, direction);
        Draw();
    }

    /// <summary>
    /// The upper text sets the chosen number against the owned one, and the lower counts down to
    /// the needed one: with 3 needed and 1 chosen it asks for 2 more. The list is flushed too,
    /// because one step can change the plus button of the other stars.
    /// </summary>
    private void Draw()
    {
        mWindow.SetText("mc00PopObi00/TxtTCount01", $"{mChoice.Chosen}/{mChoice.Owned}");
        mWindow.SetText(
            "Txt_Pop00",
            mChoice.IsCanLimitbreak ? "限界突破可能！" : $"後{mChoice.Needed - mChoice.Chosen}個で限界突破+1"
        );
        mConfirmButton.IsButtonEnabled = mChoice.IsCanLimitbreak;
        mList.ScrollArea.Flush();
    }
}

/// <summary>Whether a star is selected, another one is, or none.</summary>
public enum SelectState
{
    NORMAL = 0,
    SELECTED = 1,
    /// <summary>
    /// Means that another star is selected. With no selection at all, the state is NORMAL.
    /// </summary>
    NONE_SELECT = 2,
}

/// <summary>One kind of star in the list. The selected one has the buttons, and the others are dimmed.</summary>
public class NewEnhanceLimitbreakItem : FrameImage
{
    private const int IconSize = 118;

    private readonly Stepper mStepper;
    private EnhanceLimitDollStoneData mStar = new();

    public NewEnhanceLimitbreakItem(Action<EnhanceLimitDollStoneData> cbClick, Action<int> step)
        : base($"{MenuNewEnhance.SwfName}:mc10Icon_Star")
    {
        // Looks up the star at the tap, so a cell that has since been given another star reports
        // that one.
        Bind<FrameImage>("TouchArea").OnTap(SystemSound.Choose, () => cbClick(mStar));
        mStepper = new(this, "mc10IconParts00/mc10Btn00_Minus", "mc10IconParts00/mc10Btn00_Plus", step);
    }

    public SelectState SelectStarState { get; private set; }

    public void Show(EnhanceLimitDollStoneData star, StarChoice choice, EnhanceLimitDollStoneData? selected)
    {
        // Must be set before SetSlotState, which reads the name from it.
        mStar = star;
        SetSlotState(
            selected == null ? SelectState.NORMAL
            : selected == star ? SelectState.SELECTED
            : SelectState.NONE_SELECT
        );
        Bind<FrameImage>("mc00Position").ShowIcon(Icon.Item(GenericItemType.Cha_Icon_d, star.DollStoneId), size: IconSize);
        SetNumber("Txt_Count00", choice[star]);
        SetNumber("Txt_Count02", star.Count);
        SetVisible("mc02IconParts02_Check", choice[star] > 0);
        SetVisible("Mask00", choice[star] == 0);
        // Plus also goes off when the total is reached, even if more of this star is owned.
        mStepper.Enable(minus: choice[star] > 0, plus: choice.CanAdd(star));
    }

    public void SetSlotState(SelectState state)
    {
        SelectStarState = state;
        CurrentFrame = state == SelectState.NONE_SELECT ? 1 : 0;
        SetText("txtName", state == SelectState.SELECTED ? "" : mStar.Name);
        // The selected star gives up its touch area and name and gets the stepper instead, so it
        // cannot be chosen a second time.
        SetVisible("TouchArea", state != SelectState.SELECTED);
        SetVisible("mc10IconParts00", state == SelectState.SELECTED);
    }
}
