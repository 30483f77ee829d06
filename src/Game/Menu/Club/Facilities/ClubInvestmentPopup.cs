/*
 * Lets the player pick an amount up to his own money and invests it in the club. The figures come
 * from Storage, which ClubObjectPopup fills from its own answer.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Puts the player's own money into the club. An apprentice is told how much more will make him a member.</summary>
public class ClubInvestmentPopup : FacilityPopup
{
    private readonly AmountPicker mPicker;

    public ClubInvestmentPopup(Action reload)
        : base("MenuClub.swf:mcPopupClubInvestment", reload) =>
        mPicker = new(Window.Bind<FrameImage>("mcInvestmentDetail"), OnInvestBtn);

    private static bool IsApprentice => Storage.Position == ClubPositionType.APPRENTICE;

    public override void OpenPopup()
    {
        Init();
        base.OpenPopup();
        // Init runs a second time with the updated figures, which also sets an amount picked
        // meanwhile back to 0.
        Storage.UpdateStorageData(Init);
    }

    private void Init()
    {
        mPicker.Reset(Storage.userMoney);
        Window.SetNumber("mcInvestmentDetail/txtMoney", Storage.userMoney);
        Window.SetVisible("mcMessAnime", IsApprentice);
        Window.SetNumber("mcMessAnime/mcAnime/txtMoney", ClubLimits.RANK_UP_JENNY - Storage.investmentMoney);
    }

    /// <summary>
    /// The club is refreshed only for an apprentice, whose position the investment may change.
    /// </summary>
    private void OnInvestBtn() =>
        mPicker
            .Investment(HidePopup, Bars.Refresh, refreshesClub: IsApprentice)
            .Make(Calls.InvestmentClub, new() { InvestmentValue = mPicker.Amount });
}
