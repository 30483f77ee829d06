namespace Vantrel.Battle.Quest.Gui;

/// <summary>The four drives of a turn.</summary>
public class DrivePanelWidget : DrivePanelWidgetBase
{
    public DrivePanelWidget()
    {
        // Every turn begins with a new lane.
        LocalSide.Drives.OnDriveLaneChanged += _ => ShowDrives();
        ShowDrives();
    }

    private void ShowDrives()
    {
        if (LocalSide.HasTheTurn)
            ResetAllIcon(LocalSide.Drives.ViewerDrives);
    }
}
