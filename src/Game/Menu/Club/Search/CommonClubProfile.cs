using Vantrel.Localize;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>What anybody may know of a club. Unlike a row of a list, it tells of all its battles, not the week's.</summary>
public class CommonClubProfile() : ClubPopup("PopupClubPofile.swf:mcPopupClubProfile", "mcPopup"), IService
{
    private const int EmblemSize = 150;

    private int mClubId;

    public override void OpenPopup() => OpenPopup(ClubLimits.Own);

    public void OpenPopup(int id)
    {
        mClubId = id;
        ShowPopup();
        Calls.GetClubInfo.Send(
            new() { ClubId = id },
            InThisScene<ClubViewInfoData>(answer =>
            {
                if (mClubId == id)
                    Init(answer.ClubInfo);
            })
        );
    }

    private void Init(ClubInfoData club)
    {
        Window.ShowClub(new ClubInfoDataModel(club), EmblemSize);
        Window.ShowConditions(club);
        Window.SetText("txtWinLose", DisplayText.Of(ClubObjectLocalizeKey.WinLose, club.TotalWinRecord, club.TotalLoseRecord));
        Window.SetFrame("mcClubRank", club.ClubRank - 1);
    }
}
