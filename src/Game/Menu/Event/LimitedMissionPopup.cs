namespace Menu;

/// <summary>The missions of a running event. They are still to come.</summary>
public class LimitedMissionPopup
{
    public Action<int>? CbItemCount { get; set; }

    public void OpenPopup() => Coming.Tell("期間限定ミッション");
}
