/*
 * Asks whether to follow the player who lent the helper doll, or says that there is no room for
 * another. SetView settles whether there is room, if need be with the friend list, and only then
 * fills the window. Request sends the follow, and its success message closes the popup.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Offers to follow the stranger who has lent his doll.</summary>
public class FollowUserPopup(Downlink_Battle_QuestResultData result) : AbstractQuestResultPopup("mcPopupFollow")
{
    private const string Title = "フォロー";

    private static readonly Colour sFullColour = new(225 / 255f, 84 / 255f, 0, 1);

    private readonly RequestGuard mRequest = new();

    /// <summary>For whoever waits for the end of this popup alone; the result goes on by itself.</summary>
    public Action? OnFinish { get; set; }

    public void OnOkBtn() => Request();

    /// <summary>Shows it again as it was left.</summary>
    public void Show()
    {
        // Only brings it back into view: SetView does not run again, and the callback for its end
        // is kept.
        IsVisible = true;
        TriggerEnterButton();
    }

    protected override void SetView()
    {
        if (result.FollowCount < result.FollowLimit)
        {
            SetView(hasRoom: true);
            return;
        }
        // Friends are counted too, but leave room for others.
        mcPopupWin.IsVisible = false;
        // The window stays hidden until this is settled. At 50 of 50 it still offers to follow if
        // the friends are not at their limit, or if no list comes.
        Calls.GetFriendList.Send(
            Callback.While<FriendsInfoList>(() => IsOpen, friends => SetView(!friends.IsAtLimit)),
            Callback.While(() => IsOpen, () => SetView(hasRoom: true))
        );
    }

    private void SetView(bool hasRoom)
    {
        var window = mcPopupWin;
        window.IsVisible = true;
        SystemSound.Play(SystemSound.Open);
        var helper = window.Bind<HelperPanelWidget>("mcSupportPnl");
        helper.SetData(result.SupporterData, isSelected: false);
        helper.MouseEnabled = false;
        window.SetText(
            "Txt_Win00",
            hasRoom
                ? "今回サポートしてくれたプレイヤーを\nフォローしますか？"
                : "フォロー数が上限に達しているため新しくフォローできません"
        );
        var count = window.Bind<TextField>("Txt_Win01");
        count.Text = $"{result.FollowCount}/{result.FollowLimit}";
        if (!hasRoom)
            count.AddCharColor(0, count.Text.Length, sFullColour);

        // Both sets are bound, but just one is in view: two buttons to choose from where there is
        // room, a lone close button where there is none.
        window.BindButton("Btn_Double00/mcOkBtn", SystemSound.Confirm, Request);
        window.BindButton("Btn_Double00/mcCloseBtn", SystemSound.Cancel, ClosePopup);
        window.SetVisible("Btn_Double00", hasRoom);
        window.BindButton("mcCloseBtn", SystemSound.Cancel, ClosePopup).IsVisible = !hasRoom;
    }

    private void Request() =>
        mRequest.Send(
            Calls.Follow,
            new() { UserId = result.SupporterData.UserId },
            _ =>
            {
                // The answer may come after the popup was closed; then no message is shown.
                if (IsOpen)
                    Messages.Show(Title, "フォローしました。", ClosePopup);
            }
        );
}
