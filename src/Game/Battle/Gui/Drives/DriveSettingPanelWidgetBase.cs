/*
 * Mirrors the lanes of LocalSide.Drives and holds no choice of its own. OnDriveLaneChanged shows
 * new lanes with nobody in them, while SelectedCharacterChanged shows who was picked for each.
 * Both end in FlushIcon, which depends on the IsSet that Show has just stored, so it must run
 * after the lanes are updated.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The lanes of the turn: what each does, who was picked for it, and which is filled next.</summary>
public abstract class DriveSettingPanelWidgetBase : ChainControls
{
    private readonly List<DriveIcon> mDriveIcon;

    protected DriveSettingPanelWidgetBase()
    {
        _DriveBase = Bind<FrameImage>("mcDriveSet");
        mDriveIcon = _DriveBase.LoadWidgetListByName<DriveIcon>("mcDriveSet0");
        LocalSide.Drives.OnSelectedCharacterChanged += SelectedCharacterChanged;
        LocalSide.Drives.OnDriveLaneChanged += OnDriveLaneChanged;
    }

    public FrameImage _DriveBase { get; }

    public override int Keyframe_OpeningEnd => 6;
    public override int Keyframe_ClosingEnd => 0;

    /// <summary>Marks the first lane that is free.</summary>
    public void FlushIcon()
    {
        // Find gives null when all lanes are set; no icon equals that, so the mark disappears.
        var next = mDriveIcon.Find(icon => !icon.IsSet);
        foreach (var icon in mDriveIcon)
            icon.SetCurrentFlag(icon == next);
    }

    protected override void OnOpening() => OnDriveLaneChanged(LocalSide.Drives._DriveLane);

    private void OnDriveLaneChanged(DriveLane[]? lanes)
    {
        // Zip stops at the shorter side: icons without a lane stay as they were, and null changes
        // none.
        foreach (var (icon, lane) in mDriveIcon.Zip(lanes ?? []))
            icon.Show(lane.DriveType, null);
        FlushIcon();
    }

    private void SelectedCharacterChanged(int[] picks)
    {
        var drives = LocalSide.Drives;
        for (int i = 0; i < Math.Min(picks.Length, mDriveIcon.Count); i++)
        {
            // The position in picks is the lane, the value is the index of the drive on offer. If
            // picks starts with 2 and then UnSelectedIndex, lane 0 shows the doll of
            // ViewerDrives[2], and lane 1 is free and gets the mark.
            bool isFree = picks[i] == PlayerDriveComponent.UnSelectedIndex;
            var doll = isFree ? null : LocalSide.Battle.FindBattleCharacter(drives.ViewerDrives[picks[i]]._CharacterId);
            mDriveIcon[i].Show(drives.LogicDriveLane[i].DriveType, doll);
        }
        FlushIcon();
    }

    /// <summary>One lane.</summary>
    public class DriveIcon : FrameImage
    {
        public DriveIcon()
        {
            Show(EDriveType.Normal, null);
            SetCurrentFlag(false);
        }

        public bool IsSet { get; private set; }
        public EDriveType CurrentType { get; private set; }

        /// <param name="doll">Who was picked for the lane, or nobody.</param>
        public void Show(EDriveType type, BattleCharacter? doll)
        {
            CurrentType = type;
            IsSet = doll != null;
            Clip.ChangesAtOnce = true;
            // The parts get their frame even while hidden, so they are right once shown. FrameOf
            // gives Impact the frame numbered EDriveType.Number and the type one below it the next
            // frame; other negative values fall back to frame 0.
            foreach (string part in (ReadOnlySpan<string>)["mcDriveName", "mcDriveNameSet", "mcDriveBase01"])
                SetFrame(part, FrameOf(type));
            // The two names exclude each other: one is for a free lane, the other for a lane with
            // a doll.
            SetVisible("mcDriveName", !IsSet);
            SetVisible("mcDriveNameSet", IsSet);
            SetVisible("mcDriveSetPosition0", IsSet);
            if (doll != null)
                Bind<FrameImage>("mcDriveSetPosition0").ShowIcon(BattlePictures.Drive(doll));
        }

        public void SetCurrentFlag(bool isNext) => SetVisible("mcBackground", isNext);

        // The clips have the negative types behind the others: impact, tribute, smash.
        private static int FrameOf(EDriveType type) =>
            type <= EDriveType.Impact ? EDriveType.Impact - type + (int)EDriveType.Number : Math.Max((int)type, 0);
    }
}
