/*
 * Keeps a row of toggles in step with the picks in LocalSide.Drives. An icon's place in the row is
 * also the index of its drive, used to select, unselect and look up picks. A tap flips the toggle
 * first; OnMouseClick then either carries the change into LocalSide.Drives or sets the toggle
 * back. Changes made elsewhere return through OnSelectedCharacterChanged, so the picks there
 * decide and the toggles only mirror them. ResetAllIcon fills the row with new drives.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The drives on offer: an icon for each, which a tap picks for the chain and another takes back.</summary>
public abstract class DrivePanelWidgetBase : ChainControls
{
    private const int Drive1Sound = 160;
    private const int DriveSounds = 3;

    protected DrivePanelWidgetBase()
    {
        // Spread into a new list, because a List of DriveIcon is not a List of DriveIconBase.
        _DriveIconList = [.. LoadWidgetListByName<DriveIcon>("mcDrivePosition", 1)];
        foreach (var (index, icon) in _DriveIconList.Index())
            icon.Initialize(this, index);
        LocalSide.Battle.OnLocalPlayerAutoEnableChanged += isEnabled =>
        {
            if (isEnabled)
                _DriveIconList.ForEach(icon => icon._TouchIcon.IsOn = true);
        };
    }

    public List<DriveIconBase> _DriveIconList { get; }

    public override int Keyframe_OpeningEnd => 11;
    public override int Keyframe_ClosingEnd => LastFrame;

    /// <summary>
    /// Needs at least as many drives as there are icons; a shorter array throws. Further drives are
    /// ignored.
    /// </summary>
    public void ResetAllIcon(PlayerDriveComponent.DriveInformation[] drives)
    {
        for (int i = 0; i < _DriveIconList.Count; i++)
            _DriveIconList[i].Reset(drives[i]._CharacterId);
    }

    /// <summary>The sound tells how many icons are left.</summary>
    private void PlayIconSound()
    {
        // Counts toggles that are still on; the tap has already turned off the picked one. With
        // five on offer, the first pick leaves four and is silent, the next leaves three and plays
        // 160 + 3 - 1 = 162, and the last but one leaves one and plays 160.
        int left = _DriveIconList.Count(icon => icon._TouchIcon.IsOn);
        if (left is >= 1 and <= DriveSounds)
            SystemSound.Play(Drive1Sound + left - 1);
    }

    /// <summary>One drive on offer. Its toggle is on until it is picked.</summary>
    public abstract class DriveIconBase : FrameImage
    {
        private const int PickedVoice = 11;

        /// <summary>
        /// Null until Initialize, which the panel calls right after loading the icons; Pick relies
        /// on it.
        /// </summary>
        private DrivePanelWidgetBase mOwner = null!;
        private int mIndex;

        protected DriveIconBase()
        {
            _TouchIcon = Bind<ButtonWidget_OnOff>("mcIcon");
            OnMouseClickCallback += OnMouseClick;
            LocalSide.Battle.OnCanAcceptInputChangedCallback += canAccept => MouseChildrenEnabled = canAccept;
            // The callback tells only of changes, so the present state is read once here.
            MouseChildrenEnabled = LocalSide.Battle.CanAcceptInput;
            // Auto battle picks without a tap.
            LocalSide.Drives.OnSelectedCharacterChanged += picks => _TouchIcon.IsOn = !picks.Contains(mIndex);
        }

        public ButtonWidget_OnOff _TouchIcon { get; }
        public CharacterId mCharacterId { get; private set; } = CharacterId.None;

        /// <summary>None while the icon is hidden.</summary>
        public BattleCharacter? mCharacter { get; private set; }

        private bool IsPicked => Array.Exists(LocalSide.Drives._SelectedItem, item => item.Index == mIndex);

        public void Initialize(DrivePanelWidgetBase owner, int index)
        {
            mOwner = owner;
            mIndex = index;
        }

        public virtual void Reset(CharacterId id)
        {
            mCharacterId = id;
            // An id that finds no character is treated like None: the icon is hidden.
            mCharacter = id == CharacterId.None ? null : LocalSide.Battle.FindBattleCharacter(id);
            _TouchIcon.IsVisible = mCharacter != null;
            _TouchIcon.IsOn = true;
            if (mCharacter != null)
                Bind<FrameImage>("mcIcon/mcDriveBtnPosition").ShowIcon(BattlePictures.Drive(mCharacter));
        }

        /// <summary>The toggle has flipped by now.</summary>
        protected virtual void OnMouseClick(Widget clicked)
        {
            // No choice may be made now, so the flip is undone by asking the picks: a picked drive
            // goes back to off, another to on.
            if (!LocalSide.IsChoosing || LocalSide.Battle.IsLocalPlayerAutoEnabled)
                _TouchIcon.IsOn = !IsPicked;
            else if (_TouchIcon.IsOn)
                Unpick();
            else
                Pick();
        }

        private void Pick()
        {
            LocalSide.Drives.SelectCharacter(mIndex);
            mCharacter?.gameObject?.Get<BattleVoiceComponent>()?.Play(PickedVoice);
            mOwner.PlayIconSound();
        }

        private void Unpick()
        {
            LocalSide.Drives.UnselectCharacter(mIndex);
            SystemSound.Play(SystemSound.Cancel);
        }
    }

    /// <summary>A drive with an arrow for how its doll fares against the target, and a mark where the doll is a guest.</summary>
    public class DriveIcon : DriveIconBase
    {
        public DriveIcon()
        {
            LocalSide.Aim.OnTargetChangedCallback += _ => FlushAttribute();
            // There is no character yet, so this puts the arrows in their neutral state.
            FlushAttribute();
        }

        public override void Reset(CharacterId id)
        {
            base.Reset(id);
            // Comes before the return, so that an icon left empty does not keep the arrow of its
            // last doll.
            FlushAttribute();
            if (mCharacter == null)
                return;
            _TouchIcon.SetFrame("mcDollMark", (int)id.CharacterType);
            _TouchIcon.SetFrame("mcForceType", (int)mCharacter.ForceType);
        }

        private void FlushAttribute() => _TouchIcon.ShowForceMark(mCharacter);
    }
}
