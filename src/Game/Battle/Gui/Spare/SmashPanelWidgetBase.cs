/*
 * Keeps a row of icons, each tied to a doll by its place in the list, that add her smash to the
 * picked drives or take it out. The constructor initializes each icon once; from then on the
 * doll's BurstComponent shows and hides it. A click passes the icon's index to LocalSide.Drives,
 * and IsSelectionStateChanged sets the toggle from a list of picks.
 */
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>An icon for each doll whose burst is ready, with which her smash is picked for the chain.</summary>
public abstract class SmashPanelWidgetBase : BattlePanel
{
    protected SmashPanelWidgetBase()
    {
        mSmashIconList = LoadWidgetListByName<SmashIcon>("mcDrivePosition");
        foreach (var (index, icon) in mSmashIconList.Index())
            icon.Initialize(LocalSide.Dolls.ElementAtOrDefault(index), index);
    }

    public List<SmashIcon> mSmashIconList { get; }

    public override int Keyframe_OpeningEnd => 11;
    public override int Keyframe_ClosingEnd => LastFrame;

    /// <summary>One doll's smash. Its toggle is on until it is picked.</summary>
    public class SmashIcon : FrameImage
    {
        private const int FirstDriveIndex = 5;

        private readonly ButtonWidget_OnOff mIcon;
        private int mIndex;

        public SmashIcon()
        {
            mIcon = Bind<ButtonWidget_OnOff>("mcIcon");
        }

        /// <summary>
        /// Meant to be called once per icon, since each call with a doll subscribes again. Without
        /// a doll the icon stays hidden and listens to nothing.
        /// </summary>
        public void Initialize(BattleCharacter? doll, int index)
        {
            IsVisible = false;
            if (doll == null)
                return;
            // The doll at index 1 gets 6. Selecting, unselecting and the comparison with the picks
            // all use this number.
            mIndex = FirstDriveIndex + index;
            Bind<FrameImage>("mcIcon/mcDriveBtnPosition").ShowIcon(BattlePictures.Drive(doll));
            var burst = doll.GetComponent<BurstComponent>();
            burst.OnCanUseBurstChangedCallback += OnCanUseBurstChanged;
            // The event only tells of later changes, so the present state is applied by hand.
            OnCanUseBurstChanged(burst.CanUseBurst);
            OnMouseClickCallback += OnClicked;
        }

        public void Reset() => mIcon.IsOn = true;

        /// <summary>
        /// An icon with index 6 goes off for picks that contain 6 and on for those that do not.
        /// </summary>
        public void IsSelectionStateChanged(int[] picks) => mIcon.IsOn = !picks.Contains(mIndex);

        public void OnCanUseBurstChanged(bool canUse) => IsVisible = canUse;

        private void OnClicked(Widget clicked)
        {
            if (mIcon.IsOn)
                LocalSide.Drives.UnselectCharacter(mIndex);
            else
                LocalSide.Drives.SelectCharacter(mIndex);
        }
    }
}
