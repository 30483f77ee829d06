/*
 * Reacts to two callbacks: a selection in LocalSide.Drives starts the cut-in of that lane, and the
 * entry of a Command_NormalAttack_List cancels those of all lanes. Calls pass from the panel to a
 * lane and from there to the single cut-in that fits the drive type. Both upper levels keep a list
 * named mCutinList, the outer one indexed by lane, the inner one by the number of the EDriveType.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>
/// The small cut-ins over the lanes: when one is filled, that of its drive type plays. They leave with the lanes.
/// </summary>
public class DriveCutinWidget : FrameImage
{
    private const int DriveEffectSound = 163;

    private readonly List<CutinWidget> mCutinList;

    public DriveCutinWidget()
    {
        mCutinList = LoadWidgetListByName<CutinWidget>("mcMiniCutin", 1);
        LocalSide.Drives.OnCharacterSelectedCallback += OnSelectedIndexChanged;
        ServiceLocator.Require<ActionCommandManager>().OnEnterCommandCallback += OnActionCommandEnter;
    }

    private void OnSelectedIndexChanged(int lane)
    {
        // The type is read from LogicDriveLane at the moment of the pick. The sound follows even
        // if that type has no cut-in.
        mCutinList[lane].PlayCutin(LocalSide.Drives.LogicDriveLane[lane].DriveType);
        SystemSound.Play(DriveEffectSound);
    }

    private void OnActionCommandEnter(Command command)
    {
        if (command is Command_NormalAttack_List)
            mCutinList.ForEach(lane => lane.CancelCutin());
    }

    /// <summary>The cut-ins of one lane, by drive type. The negative types have none.</summary>
    public class CutinWidget : FrameImage
    {
        private readonly List<SingleCutinWidget> mCutinList;

        public CutinWidget()
        {
            mCutinList = LoadWidgetListByName<SingleCutinWidget>("mcMiniCutin0");
        }

        /// <summary>
        /// ElementAtOrDefault gives null for a negative or too large index, so such a type plays
        /// nothing instead of throwing.
        /// </summary>
        public void PlayCutin(EDriveType type) => mCutinList.ElementAtOrDefault((int)type)?.PlayCutin();

        public void CancelCutin(EDriveType type) => mCutinList.ElementAtOrDefault((int)type)?.CancelCutin();

        public void CancelCutin() => mCutinList.ForEach(cutin => cutin.CancelCutin());
    }

    /// <summary>Seen only while it plays.</summary>
    public class SingleCutinWidget : FrameImage
    {
        private readonly AnimationWidget mAnimationWidget;

        public SingleCutinWidget()
        {
            mAnimationWidget = Bind<AnimationWidget>("mcAnimation");
            mAnimationWidget.OnAnimationFinishedCallback += _ => CancelCutin();
            // Hidden from the start, since nothing has played yet.
            CancelCutin();
        }

        public void PlayCutin()
        {
            IsVisible = true;
            // LastFrame is read from this widget, not from mAnimationWidget.
            mAnimationWidget.PlayAnimation(0, LastFrame);
        }

        public void CancelCutin() => IsVisible = false;
    }
}
