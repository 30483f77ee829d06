using Vantrel.Records;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>The four drives of a turn, each with an arrow for how its doll fares against the target.</summary>
public class DrivePanelWidget : DrivePanelWidgetBase
{
    protected override List<DriveIconBase> LoadAllIcons() => [.. LoadWidgetListByName<DriveIcon>("mcDrivePosition", 1)];

    protected override void OnInitialize()
    {
        base.OnInitialize();
        // Every turn begins with a new lane.
        LocalSide.Drives.OnDriveLaneChanged += _ => ShowDrives();
        ShowDrives();
    }

    private void ShowDrives()
    {
        if (LocalSide.HasTheTurn) ResetAllIcon(LocalSide.Drives.ViewerDrives);
    }

    /// <summary>A drive with its arrow, and a mark where the doll is a guest.</summary>
    public class DriveIcon : DriveIconBase
    {
        public override void Reset(CharacterId id)
        {
            base.Reset(id);
            FlushAttribute();
            if (mCharacter == null) return;
            _TouchIcon.SetFrame("mcDollMark", (int)id.CharacterType);
            _TouchIcon.SetFrame("mcForceType", (int)mCharacter.ForceType);
        }

        protected override void OnInitialize()
        {
            base.OnInitialize();
            LocalSide.Aim.OnTargetChangedCallback += _ => FlushAttribute();
            FlushAttribute();
        }

        private void FlushAttribute() => _TouchIcon.ShowForceMark(mCharacter);
    }
}
