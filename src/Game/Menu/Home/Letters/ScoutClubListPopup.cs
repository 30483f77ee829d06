/*
 * Lists the clubs that invite the player and sends his answer to each. OpenPopup with a callback
 * opens the popup and requests the list; the buttons of a row first ask through Messages, then
 * send ClubJoin with IsJoin 1 to join or 0 to refuse. A successful answer brings the new list with
 * it, so Show can redraw at once, while a refusal reloads it through OnRefused.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Menu;

/// <summary>The clubs that have invited the player.</summary>
public class ScoutClubListPopup : FrontPopupBaseWidget
{
    private const string Title = "スカウト";

    private readonly RequestGuard mGuard = new();
    private readonly ListWidget<ClubInfoData> mList;

    /// <summary>
    /// Replaced by each answer that Show accepts. A popup that is opened again keeps the former
    /// list until the new answer comes.
    /// </summary>
    private List<ClubInfoData> mListClubInfos = [];
    private Action<int>? mScoutClubCountCallback;

    public ScoutClubListPopup()
        : base($"{MenuMain.SwfName}:mcPopupScout")
    {
        mList = Bind<ListWidget<ClubInfoData>>("mcTeamMember/mcScoutArea00");
        mList.EmptyMessage = "";
        mList.Rows.Add(
            () => new ScoutClubListItem(AskToJoin, AskToRefuse),
            (row, club) => row.SetData(new ClubInfoDataModel(club))
        );
        BindButton("mcTeamMember/mcBtnClose", ClosePopup);
    }

    public void OpenPopup(Action<int>? onClosed)
    {
        mScoutClubCountCallback = onClosed;
        OpenPopup();
        Request();
    }

    public override void ClosePopup()
    {
        base.ClosePopup();
        // Tells the size of the list last received, which is 0 if no answer has come yet.
        mScoutClubCountCallback?.Invoke(mListClubInfos.Count);
    }

    private void Request() => Calls.GetListScoutClub.Send(Show);

    // The club may be gone or full, or another may have admitted him.
    private void OnRefused()
    {
        Bars.Refresh();
        Request();
    }

    private void Show(ScoutClubInfos answer)
    {
        // Only the redraw depends on the parent: Join still refreshes the bars and shows its
        // message when the popup has gone.
        if (Parent != null)
        {
            mListClubInfos = [.. answer.ListClubInfoDataList];
            mList.Show(mListClubInfos);
        }
    }

    private void AskToRefuse(ClubInfoData club) =>
        Messages.Ask(
            Title,
            "勧誘を却下しますか？",
            () => mGuard.Send(Calls.ClubJoin, new() { ClubId = club.ClubId, IsJoin = 0 }, Show, OnRefused)
        );

    private void AskToJoin(ClubInfoData club) => Messages.Ask(Title, $"{club.ClubName}\nに入団しますか？", () => Join(club));

    private void Join(ClubInfoData club) =>
        mGuard.Send(
            Calls.ClubJoin,
            new() { ClubId = club.ClubId, IsJoin = 1 },
            answer =>
            {
                Show(answer);
                // Joining changes the player's club, so the bars are refreshed at once. The way to
                // the club room waits until the message calls back.
                Bars.Refresh();
                Messages.Show(
                    Title,
                    $"{club.ClubName}\nに入団しました",
                    () => FreeRunUtility.RequestGetLoginInfo(FreeRunInformationData.ConnectionType.Club)
                );
            },
            OnRefused
        );
}

/// <summary>A club that has invited the player, with both answers.</summary>
public class ScoutClubListItem : FrameImage
{
    /// <summary>
    /// Both buttons are bound once and read this field when tapped, so they answer for the club
    /// that SetData gave last.
    /// </summary>
    private ClubInfoData mClub = new();

    public ScoutClubListItem(Action<ClubInfoData> CbOnClickConfirm, Action<ClubInfoData> CbOnClickCancle)
        : base($"{MenuMain.SwfName}:mcPnlClub")
    {
        BindButton("mcBtnGreen05", SystemSound.Confirm, () => CbOnClickConfirm(mClub));
        BindButton("mcBtnRed02", SystemSound.Cancel, () => CbOnClickCancle(mClub));
    }

    public void SetData(ClubInfoDataModel model)
    {
        mClub = model.ClubInfoData;
        this.ShowClubRow(model);
    }
}
