/*
 * Lets the player count out materials for a doll, previews the outcome and sends the choice.
 * Opening drops the old choice and asks the server; the answer makes a new MaterialChoice, which
 * keeps the counts and their limits. The tab itself remembers just the chosen colour and slot,
 * which together give an index into that choice. Taps and steps change one of these and then call
 * Draw, which paints everything from them.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using static Menu.NewEnhanceTop.Attribute;
using Attribute = Menu.NewEnhanceTop.Attribute;

namespace Menu;

/// <summary>Counts out materials of six colours, three of each.</summary>
public sealed class LevelUpTab : GrowthTab
{
    private const string Tabs = "mc02AttriTabAll/";
    private const int Slots = 3;
    private const int IconSize = 128;

    private static readonly Attribute[] sColours = [RAINBOW, RED, BLUE, GREEN, YELLOW, PUPPLE];

    private readonly TabRow<Attribute> mColours;
    private readonly Stepper[] mSteppers;
    private readonly ButtonWidget mEnhanceConfirmButton;
    private NewEnhanceResult? mResult;
    private MaterialChoice? mChoice;
    private Attribute mAttributeType;
    private int mSelectMaterialIndex;

    public LevelUpTab(NewEnhanceTop screen)
        : base(screen, "mc02ConfigWin")
    {
        mEnhanceConfirmButton = Body.BindButton("mc00Btn00_Ok00", SystemSound.Confirm, onClickEnhanceConfirm);
        // The rainbow tab has a clip name of its own, and the others are numbered one below their
        // colour: a colour of value 3 is mcAttriBtn02.
        mColours = new(
            Body,
            sColours,
            colour => Tabs + (colour == RAINBOW ? "mc02AttriTabRainbow" : $"mcAttriBtn0{(int)colour - 1}"),
            SystemSound.Choose,
            colour => Select(colour, mSelectMaterialIndex)
        )
        {
            ChosenFrame = 0,
            RestingFrame = 1,
        };
        // A stepper tells its direction but not its slot, and the step goes to the selected slot.
        // This holds because DrawSlot shows the stepper of that slot alone.
        mSteppers =
        [
            .. Enumerable
                .Range(0, Slots)
                .Select(slot =>
                {
                    SlotAt(slot).Bind<FrameImage>("TouchArea").OnTap(SystemSound.Choose, () => Select(mAttributeType, slot));
                    return new Stepper(SlotAt(slot), "mc02Btn00_Minus", "mc02Btn00_Plus", OnClickPlusMinusButtons);
                }),
        ];
    }

    public override void Open()
    {
        // Dropped before Select draws, so the tab is painted without materials and with its button
        // disabled until the answer comes.
        mChoice = null;
        Select(RAINBOW, slot: 0);
        mScreen.Requests.Ask(Calls.GetDollGrowth, new() { UserDollId = Doll.UserDollId }, OnPutResult);
    }

    private FrameImage SlotAt(int slot) => Body.Bind<FrameImage>($"mc02Item0{slot}");

    private void OnPutResult(EnhanceGrowthViewInfoData view)
    {
        // The new choice is built on the screen's doll, so that must be replaced first. The counts
        // start again from zero, after a growth too.
        mScreen.SetDollData(view.EnhanceCommon);
        mChoice = new(Doll, [.. view.EnhanceGrowth.ElementsMaterialListList]);
        Draw();
    }

    private void Select(Attribute colour, int slot)
    {
        mAttributeType = colour;
        mSelectMaterialIndex = slot;
        Draw();
    }

    private void OnClickPlusMinusButtons(int direction)
    {
        // A held button may go on ticking after the tab is hidden or the choice is sent, and the
        // counts must not change then.
        if (mChoice == null || !Body.IsVisible || mScreen.Requests.IsSpending)
            return;
        // The materials lie in one list, three to a colour: colour 2 and slot 1 give 2 * 3 + 1 =
        // 7. Draw and DrawSlot count the same way.
        mChoice.Step((int)mAttributeType * Slots + mSelectMaterialIndex, direction);
        mScreen.Status.ShowPrediction(mChoice);
        Draw();
    }

    private void Draw()
    {
        mEnhanceConfirmButton.IsButtonEnabled = mChoice is { IsEmpty: false };
        mColours.Mark(mAttributeType);
        foreach (var colour in sColours)
        {
            int number = (int)colour;
            // Without a choice the left side is null, which does not equal true, so the mark is
            // hidden.
            bool isUsed = mChoice?.IsUseAny(number * Slots, Slots) == true;
            Body.SetVisible($"{Tabs}mc02Icon00_Img_0{number}", isUsed);
        }
        for (int slot = 0; slot < Slots; slot++)
            DrawSlot(slot, (int)mAttributeType * Slots + slot);
    }

    private void DrawSlot(int slot, int index)
    {
        var clip = SlotAt(slot);
        // A comparison with null is false, so the slot is hidden while there is no choice, and
        // also where the list is too short: with 16 materials, index 16 has no slot.
        clip.IsVisible = index < mChoice?.Materials.Count;
        if (mChoice == null || !clip.IsVisible)
            return;
        var material = mChoice.Materials[index];
        int count = mChoice[index];
        clip.Bind<FrameImage>("mc00Position")
            .ShowIcon(Icon.Item(GenericItemType.Ico_EnhanceItem, material.IconId), size: IconSize);
        clip.SetText("Txt_Count00", $"{count}/{material.Count}");
        clip.SetText("txtExp", $"EXP +{material.Exp}");
        clip.SetVisible("mcIdle", slot != mSelectMaterialIndex);
        clip.SetVisible("Mask00", material.Count == 0);
        SwitchCheckMark(slot, mChoice.IsUseMaterial(index));
        clip.SetVisible("mc02IconParts_ChoiceFrame", slot == mSelectMaterialIndex);
        mSteppers[slot].IsVisible = slot == mSelectMaterialIndex;
        // Drawn again after each step, so a button that is held stops at zero, at the owned count
        // or at the predicted top level.
        mSteppers[slot].Enable(minus: count > 0, plus: mChoice.CanAdd(index));
    }

    private void SwitchCheckMark(int slot, bool isShown) => SlotAt(slot).SetVisible("mc02IconParts02_Check", isShown);

    private void onClickEnhanceConfirm()
    {
        if (mChoice is { IsEmpty: false })
            mScreen.Requests.Spend(Calls.GrowDoll, mChoice.Request, OnPutGrowthResult);
    }

    /// <summary>
    /// Doll is still the old record until OnPutResult runs at the end, which is what makes the
    /// comparison and the before side of the result possible. A gain from level 10 to 12 opens the
    /// popup; experience without a new level just redraws the tab.
    /// </summary>
    private void OnPutGrowthResult(EnhanceGrowthViewInfoData view)
    {
        var after = view.EnhanceCommon;
        if (after.DollLevel > Doll.DollLevel)
        {
            (mResult ??= new(MenuNewEnhance.SwfName, mScreen)).OpenPopup(Grown.Of(Doll), Grown.Of(after));
            // The level cap alone is not the end, as a limit break that is left can still raise
            // it.
            bool isLast = after.HasAllLimitBreaks && after.DollLevel == after.DollLimitLevel;
            after.Say(isLast ? GrowthVoice.LastLevel : GrowthVoice.LevelUp);
        }
        OnPutResult(view);
    }
}
