/*
 * Refreshes a row of icon slots from one character's status component. SetTargetCharacter
 * registers Update with the timer manager, and each run copies the shown effects, turns them into
 * icon ids and hands one to each slot, which loads a picture only on a change.
 */
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The icons of a character's status effects, as many as there are slots.</summary>
public class StatusIconListWidget : FrameImage
{
    /// <summary>
    /// Both lists are reused by every refresh instead of being made anew.
    /// </summary>
    private readonly List<StatusEffectBase> mEffects = [];
    private readonly List<EArtEffectDisplayId> mIcons = [];
    private readonly List<StatusIconWidget> mIconPositionList;
    private StatusComponent? mTargetComponent;

    public StatusIconListWidget()
    {
        mIconPositionList = LoadWidgetListByName<StatusIconWidget>("mcBuffIconPosition");
    }

    /// <summary>Follows a character's status from now on, or nobody's.</summary>
    public void SetTargetCharacter(StatusComponent? component)
    {
        var timers = ServiceLocator.Get<TimerManager>();
        // Comes before registering, so that changing from one character to another leaves a single
        // registration, and null leaves none.
        timers?.UnregisterUpdate(Update);
        if (component != null)
            timers?.RegisterUpdate(Update, EUpdateFrequency.Frequency_10);
        mTargetComponent = component;
        Update();
    }

    public void Update()
    {
        if (mTargetComponent == null)
            return;
        mTargetComponent.CopyShownEffects(mEffects);
        ArtEffectIdListCreator.Fill(mEffects, mIcons);
        // Goes over all slots, not all icons: with 2 icons and 5 slots the last three are emptied,
        // and icons beyond the slots are left out.
        for (int i = 0; i < mIconPositionList.Count; i++)
            mIconPositionList[i].SetIcon(i < mIcons.Count ? mIcons[i] : EArtEffectDisplayId.None);
    }

    /// <summary>One slot of the row.</summary>
    public class StatusIconWidget : FrameImage
    {
        public EArtEffectDisplayId CurrentArtEffectId { get; private set; }

        public void SetIcon(EArtEffectDisplayId id)
        {
            // Spares loading the same picture again at every refresh.
            if (id == CurrentArtEffectId)
                return;
            CurrentArtEffectId = id;
            if (id == EArtEffectDisplayId.None)
                this.ClearPicture();
            else
                this.ShowIcon(BattlePictures.Status(id));
        }
    }
}
