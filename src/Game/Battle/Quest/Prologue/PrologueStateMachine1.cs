/*
 * Lists the steps of the first lesson, which the base class queues once and works through as the
 * battle updates. A taught turn waits for the player's orders, forces the dolls on offer, lets the
 * panel settle and then shows pages and takes three picks; turn 3 ends in free play instead. At
 * the end the battle is stopped before the enemies' HP goes to 0, so that their fall does not set
 * off the usual victory.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Five turns about drives: the tandem, forces, lanes, the over-drive and the synchro.</summary>
public sealed class PrologueStateMachine1 : PrologueStateMachine
{
    private const int TargetMask = 3;
    private const int LanesMask = 4;

    protected override IEnumerable<Step> Steps() =>
        [
            Until(TryCloseSkills),
            Turn(1),
            Force([0, 0, 1, 1]),
            Settle(PanelTime),
            .. Pick(pages: [0, 1, 2]),
            Turn(2),
            Force([0, 0, 2, 2]),
            Settle(PanelTime),
            Read(3),
            Read(4, TargetMask),
            Read(5),
            .. Pick(pages: [6, 6, 6]),
            Turn(3),
            Force([2, 2, 1, 1], EDriveType.Heal, EDriveType.Chain, EDriveType.Guard),
            Settle(PanelTime),
            Read(7, LanesMask),
            Read(8),
            FreePlay(lastTurn: 3),
            Turn(4),
            Force([0, 0, 0, 1]),
            Settle(PanelTime),
            Read(9),
            .. Pick(pages: [10, 10, 10]),
            Turn(5),
            Force([2, 1, 0, 0]),
            Settle(PanelTime),
            Read(11),
            .. Pick(pages: [12, 12, 12]),
            Stop(),
            AllShown(),
            DefeatEnemies(),
            AllShown(),
            Leave(ETutorialProgress.OP40),
        ];

    /// <summary>Closes the way to the skills as soon as the screen has it.</summary>
    private static bool TryCloseSkills()
    {
        // False keeps the step waiting, so the panel is looked for again in the next update.
        if (Hud._ButtonPanelWidget is not { } skills)
            return false;
        skills.DisableEventCallback();
        skills.IsVisible = false;
        return true;
    }

    /// <summary>The first three drives, from the left. Their masks have their numbers.</summary>
    private IEnumerable<Step> Pick(int[] pages) => pages.Select((page, drive) => Tap(drive, () => ClickDrive(drive), page));

    private void ClickDrive(int drive)
    {
        var icon = Panels._DrivePanelWidget._DriveIconList[drive];
        // The touch icon gets its click before the drive icon around it.
        Click(icon._TouchIcon);
        Click(icon);
    }
}
