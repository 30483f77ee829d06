using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Which top an event shows.</summary>
public enum EventState
{
    open = 0,
    end = 1,
    close = 2,
}

/// <summary>What the screens of one visit to an event share.</summary>
public class EventReleaseStorage : IService
{
    /// <summary>The body of every request about the event.</summary>
    public UpLink_EventReleaseGenerator EventIdGenerator { get; } = new() { EventId = Destination.GetEventCommonData().eventId };

    public EventReleaseTopInfo getData { get; set; } = new();
    public EventState state { get; set; }

    /// <summary>That of the top that is shown.</summary>
    public TextField? medalCountText { get; set; }

    public int medalCount
    {
        get;
        set
        {
            field = value;
            medalCountText?.Text = $"{value}";
        }
    }

    public string FieldSceneName => state == EventState.open ? EventRelease.OpenFieldSceneName : EventRelease.CloseFieldSceneName;

    public EventReleaseExchangePopup eventReleaseExchangePopup => field ??= new(this);
    public EventReleaseHelpPopup eventReleaseHelpPopup => field ??= new(this);

    /// <summary>
    /// True when a date has passed since the top was drawn. The player is then told so and led on, and the caller does nothing.
    /// </summary>
    public bool IsCheckUpdatePopup()
    {
        bool isOver = CommonFrontDateUtil.IsTimeOver(getData.EventEndingEndDate);
        if (!isOver && (state == EventState.end || !CommonFrontDateUtil.IsTimeOver(getData.EventEndDate)))
            return false;
        Messages.Show("確認", "更新があります。", () => CommonUtility.GoTo(isOver ? MenuMain.SceneName : EventRelease.SceneName));
        return true;
    }
}
