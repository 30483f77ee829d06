using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The calendar of an event's login rewards. It only shows them; they come by the present box.</summary>
public class EventReleaseLoginHistoryPopup : EventListPopup<EventReleaseLoginHistoryPopup.Day>
{
    private const string Window = "mcLoginHistoryWin/";
    private const int IconSize = 88;

    public EventReleaseLoginHistoryPopup(EventReleaseStorage storage)
        : base(storage, "mcPopupLogin", Window + "mcScrollParent", Window + "mcBtnRed01") =>
        mcScrollParent.Rows.Add<FrameImage>($"{EventRelease.SwfName}:mcPnlLoginBonus", SetInformation);

    public override void Request() =>
        Ask(
            Calls.GetEventLoginBonusInfo,
            calendar => mcScrollParent.Show(calendar.ItemIListList.Select((reward, index) => new Day(index + 1, reward)))
        );

    private static void SetInformation(FrameImage row, Day day)
    {
        var reward = day.Reward;
        row.Bind<FrameImage>("mcIconPosition").ShowIcon(Icon.Item(reward.ItemIId, reward.ItemIconId), size: IconSize);
        row.SetVisible("mcComplete", reward.IsGet == 1);
        row.SetText("txtItemName", reward.ItemName);
        row.SetText("txtItemDetail", reward.ItemDetail);
        row.SetText("txtCount3", $"{day.Number}日目");
    }

    /// <summary>A reward, and the day that its place in the list makes it.</summary>
    public sealed record Day(int Number, EventReleaseLoginBonusItem Reward);
}
