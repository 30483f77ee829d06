/*
 * Shows a step set's price, step and time left, and starts its tenfold draw. Before the last step
 * a press goes straight to the confirm popup. On the last step it goes through the list of dolls,
 * then the detail of the one picked, and only then to the confirm popup with that doll's id.
 */
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The page of a step set. Before its last step the player picks a doll.</summary>
public class GachaCarouselItemStep : GachaCarouselItem
{
    private readonly CustomGachaButtonWidget mTenfoldDraw;

    public GachaCarouselItemStep()
        : base(EGachaType.Step)
    {
        mTenfoldDraw = Inner.Bind<CustomGachaButtonWidget>("mc10GachaBtn");
        Inner.BindButton("mc10GachaBtn", Draw);
    }

    private GachaPickDollPopup mGachaPickDollPopup => field ??= new(ShowPicked);
    private GachaPickDollDetailPopup mGachaPickDollDetailPopup => field ??= new(Confirm);

    public override void SetInformation(GachaSetData set)
    {
        base.SetInformation(set);
        ShowDraw(mTenfoldDraw, set.Gacha10);
        Inner.SetFrame("mc10GachaBtn/Parts00/mcGrade", set.StepCurrent == GachaRules.LastStep ? 1 : 0);
        // Frames count from zero, so step 1 shows frame 0.
        Inner.SetFrame("mc01PartsStep00/mc01TextStep_All", set.StepCurrent - 1);
        Inner.SetFrame("mc01PartsStep00/mc01TextStep_All01", set.StepCurrent - 1);
        // Worked out only when the page is given its set, so the text does not count down by
        // itself.
        Inner.SetText(
            "mcFlame/txtPeriod",
            GachaText.TimeLeft(set.EndDate - ServiceLocator.Require<TimeManager>().PredictedServerTime)
        );
    }

    protected override void OnBannerEvent() => GachaPages.ShowNotice(Set.GachaBannerId);

    private void Draw()
    {
        if (Set.StepCurrent == GachaRules.LastStep)
            mGachaPickDollPopup.OpenPopup(Set.StepSelectDollListList);
        else
            Resources.GachaConfirmPopup.OpenStepGacha(Set, pickDollId: 0, null);
    }

    private void ShowPicked(GachaDollData doll) => mGachaPickDollDetailPopup.OpenPopup(doll);

    /// <summary>
    /// The pick popups are closed only by the action handed over here, so until it runs the
    /// player's choice stays open.
    /// </summary>
    private void Confirm(GachaDollData doll) =>
        Resources.GachaConfirmPopup.OpenStepGacha(
            Set,
            doll.DollId,
            () =>
            {
                mGachaPickDollDetailPopup.HidePopup();
                mGachaPickDollPopup.HidePopup();
            }
        );
}
