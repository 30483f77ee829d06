/*
 * Keeps a marker over one character and follows the player's aim. SetTarget gives the first
 * character and subscribes to the aim and to the screen's updates; before that the marker is
 * hidden and still. Each change of target goes through OnTargetCharacterChanged, which swaps the
 * character, the point to follow and the watch on whether the character is enabled. Update then
 * places and scales the marker.
 */
using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>A marker that lies over a character. By itself it moves to whomever the player aims at.</summary>
public abstract class TargetIcon : AnimationWidget
{
    /// <summary>
    /// This and mEnable change only together with TargetCharacter, in OnTargetCharacterChanged.
    /// </summary>
    private Transform? mTransform;
    private CharacterEnableComponent? mEnable;
    /// <summary>
    /// Remembered so that the handler is removed from the very component it was added to.
    /// </summary>
    private TargetComponent? mAim;

    protected TargetIcon()
        : base(SWFPath)
    {
        TouchPanel = Bind<FrameImage>("mcTargetOff");
        _TargetIcon = Bind<AnimationWidget>("mcTargetOn");
        _TargetIcon.IsVisible = false;
        IsVisible = false;
    }

    public static string SWFPath => BattleGui.EffectSymbol("mcTargetIcon3D");

    public FrameImage TouchPanel { get; }

    /// <summary>What shows that this is the target.</summary>
    public AnimationWidget _TargetIcon { get; }
    public BattleCharacter? TargetCharacter { get; private set; }

    /// <summary>The point of the character's model that the marker follows.</summary>
    protected abstract int BoneKey { get; }

    /// <summary>
    /// Dropping the callbacks before adding them keeps a repeated call from subscribing twice.
    /// </summary>
    public virtual void SetTarget(BattleCharacter? character)
    {
        OnTargetCharacterChanged(character);
        UnregistCallback();
        RegistCallback();
    }

    protected override void OnDestroy()
    {
        // Passing null also lets go of the character's enable event, which UnregistCallback does
        // not touch.
        OnTargetCharacterChanged(null);
        UnregistCallback();
    }

    protected void UnregistCallback()
    {
        mAim?.OnTargetChangedCallback -= OnTargetChanged;
        ServiceLocator.Get<BattleGui>()?.OnUpdateCallback -= Update;
    }

    /// <summary>
    /// Asked when the target changes, after the new one is stored, and not in each frame.
    /// </summary>
    protected virtual bool CalculateVisibility() => TargetCharacter != null;

    protected virtual void OnTargetChanged(TargetComponent aim) => OnTargetCharacterChanged(aim.UncheckedTarget);

    protected void OnTargetCharacterChanged(BattleCharacter? character)
    {
        // The same character again changes nothing, so visibility is not worked out anew either.
        if (character == TargetCharacter)
            return;
        // Must come before mEnable is replaced, or the former character could still clear the
        // marker.
        mEnable?.OnEnableStateChangedCallback -= OnEnableStateChanged;
        TargetCharacter = character;
        mEnable = character?.GetComponent<CharacterEnableComponent>();
        mEnable?.OnEnableStateChangedCallback += OnEnableStateChanged;
        mTransform = character?.Bone(BoneKey);
        IsVisible = CalculateVisibility();
    }

    protected virtual void Update()
    {
        // PlaceOver counts its offset upwards, hence the minus for an offset that points down. For
        // a point behind the camera it moves the marker off the screen and returns false, so
        // scaling is skipped.
        if (IsVisible && mTransform is { } point && this.PlaceOver(point.Position, -ConstBattleConfig.TargetOffset))
            this.ScaleByDistance(
                point.Position,
                BattleConfig.TargetIconLerpDistanceNear,
                BattleConfig.TargetIconLerpDistanceFar,
                BattleConfig.TargetIconLerpScaleMax,
                BattleConfig.TargetIconLerpScaleMin
            );
    }

    private void RegistCallback()
    {
        mAim = LocalSide.Aim;
        mAim.OnTargetChangedCallback += OnTargetChanged;
        ServiceLocator.Require<BattleGui>().OnUpdateCallback += Update;
    }

    private void OnEnableStateChanged(BattleCharacter character, bool isEnabled)
    {
        // Clearing the target hides the marker by default. Being enabled again does not restore
        // it; that takes a new call or a change of aim.
        if (!isEnabled)
            OnTargetCharacterChanged(null);
    }
}
