/*
 * Draws one doll slot of the team in hand and turns touches on it into a tap or a long press.
 * ShowSlot finds in EditStorage what the slot holds and picks one of three looks, while SetLook
 * sets the frame and which touches count. A press enlarges the panel and clears mWasHeld; a long
 * touch sets it and opens the details; the click at the end reaches OnTapped if the flag is still
 * clear. PanelIndex has to be set before ShowSlot runs.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>One doll slot of a team: a doll with her values and films, an empty slot, or the helper's.</summary>
public class DollPanelWidget : FrameImage
{
    private const int DollLook = 0;
    private const int EmptyLook = 1;
    private const int HelperLook = 2;
    private const int AwakeMarks = 6;
    private const int FirstAwakeMarks = 3;
    private const float PressedScale = 1.1f;
    private const float PressSeconds = 0.05f;
    private const string Detail = "mcDetailWin/";

    /// <summary>The touch under way has opened her details, and so is no tap.</summary>
    private bool mWasHeld;

    public DollPanelWidget()
    {
        OnMouseDownCallback += OnMouseDownScale;
        OnMouseClickCallback += _ =>
        {
            if (!mWasHeld)
                OnTapped?.Invoke(this);
        };
    }

    public int PanelIndex { get; set; }
    public Action<DollPanelWidget>? OnTapped { get; set; }

    private static EditStorage Storage => ServiceLocator.Require<EditStorage>();

    /// <summary>Shows this panel's slot of the team in hand.</summary>
    public void ShowSlot()
    {
        var films = Storage.DeckFilms;
        // A doll has two neighbouring film slots, so panel 2 reads films 4 and 5. The helper and a
        // blank slot both yield no doll here and are told apart by the raw id in DollList.
        if (Storage.DeckDolls[PanelIndex] is { } doll)
            SetViewDoll(doll, films[2 * PanelIndex], films[2 * PanelIndex + 1]);
        else if (Storage.temporarySaveData.DollList[PanelIndex] == EditConst.HELPER_ID)
            SetHelperView();
        else
            SetEmptyView();
    }

    public void SetViewDoll(EditDollListData doll, EnhanceFilmInfo? film1, EnhanceFilmInfo? film2)
    {
        SetLook(DollLook, _ => OnLongTouchSelect(doll.UserDollId));
        Bind<FrameImage>("mcPinoImagePosition")
            .ShowPicture(done => ResourceManager.Instance.GetDollSkillIconAsync(doll.DollId, done));
        // The tens digit moves the frame by one and the units digit by four, counted from zero: a
        // rarity of 21 gives 2 + 4 * 1 - 1 = 5.
        SetFrame("mcRearMark", doll.Rarity / 10 + 4 * (doll.Rarity % 10) - 1);
        SetFrame("mcAttri", doll.Attribute - 1);
        SetNumber(Detail + "txtDetailLV", doll.DollLevel);

        // Films and avatars are summed here but kept apart from the doll's own values, which
        // SetValue writes into a separate field.
        var bonus = EditUtil.CalcDollAndFilm(film1, film2) + EditUtil.CalcDollAndAvatar(doll, Storage.DeckAvatars);
        SetValue("HP", doll.DollHp, bonus.Hp);
        SetValue("ATK", doll.DollAtk, bonus.Atk);
        SetValue("DEF", doll.DollDef, bonus.Def);
        SetAwakeMark(doll.DollAwakeCount);
        Bind<FilmIconWidget>("mcFilmAll/mcFilmPosition01").SetView(film1, EditUtil.CheckFilmBonus(doll, film1), isOpen: true);
        Bind<FilmIconWidget>("mcFilmAll/mcFilmPosition02")
            .SetView(film2, EditUtil.CheckFilmBonus(doll, film2), EditUtil.CheckAwakeFilmFrame(doll));
    }

    public void SetEmptyView() => SetLook(EmptyLook, null);

    public void SetHelperView() => SetLook(HelperLook, null);

    /// <summary>Three marks on the way to the first awakening, six on the way to the second, and then a single one.</summary>
    public void SetAwakeMark(int count)
    {
        const int First = (int)AwakeCategoryValue.AwakeFirst;
        // The count starts again at the first awakening: First itself shows six marks with none
        // lit, and First + 2 lights two of them with frame 2.
        var (shown, lit, litFrame) = count switch
        {
            < First => (FirstAwakeMarks, count, 1),
            < (int)AwakeCategoryValue.AwakeSecond => (AwakeMarks, count - First, 2),
            _ => (0, 0, 0),
        };
        // Runs over all six marks whatever is shown, so that marks left from an earlier doll go
        // dark and disappear.
        for (int mark = 0; mark < AwakeMarks; mark++)
        {
            SetFrame($"{Detail}mcAwakeMark{mark:D2}", mark < lit ? litFrame : 0);
            SetVisible($"{Detail}mcAwakeMark{mark:D2}", mark < shown);
        }
        SetVisible($"{Detail}mcAwakeMark{AwakeMarks:D2}", shown == 0);
    }

    /// <summary>
    /// A panel destroyed while pressed would otherwise stay registered with the input manager. Get
    /// with ?. allows for the manager being gone already, and removing a handler that was not added
    /// does nothing.
    /// </summary>
    protected override void OnDestroy() => ServiceLocator.Get<InputManager>()?.OnMouseUpAnyCallback -= OnMouseUpScale;

    private void OnLongTouchSelect(int userDollId)
    {
        mWasHeld = true;
        DollDetailPopup.Show(userDollId);
    }

    private void SetLook(int look, Action<Widget>? onLongTouch)
    {
        CurrentFrame = look;
        // Set even when null, so that a slot which held a doll before does not go on opening her
        // details.
        OnMouseLongTouchCallback = onLongTouch;
        bool takesTouches = look != HelperLook;
        MouseChildrenEnabled = takesTouches;
        MouseEnabled = takesTouches;
    }

    private void SetValue(string name, int own, int bonus)
    {
        SetNumber($"{Detail}txtDetail{name}", own);
        SetText($"{Detail}txtDetail{name}Plus", $"+{bonus}");
    }

    private void OnMouseDownScale(Widget widget)
    {
        mWasHeld = false;
        ScaleTo(new Vector2(PressedScale), PressSeconds);
        // Listens for a release anywhere, because the finger may have left the panel by then; the
        // handler takes itself off again at that release.
        Input.OnMouseUpAnyCallback += OnMouseUpScale;
    }

    private void OnMouseUpScale(InputManager input)
    {
        ScaleTo(Vector2.One, PressSeconds);
        input.OnMouseUpAnyCallback -= OnMouseUpScale;
    }
}
