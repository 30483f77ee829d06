/*
 * Joins two touch channels and the gesture helpers into one service and forwards the callbacks,
 * positions and times of the channels. The constructor's parameter drives mInternal, whose
 * OnUpdate raises the manager's own OnUpdate and also drives mInternal_Any, so one call a frame
 * moves everything. Helpers such as LongTouchManager subscribe to these callbacks in their
 * constructors. Members with Any in their name read the second channel, their counterparts the
 * first.
 */
namespace Vantrel.Engine;

/// <summary>
/// Brings the player's touches to the game in two channels: one hears only presses that no widget takes, so that a tap
/// on a button does not also move the world; the other hears every press. Both hear every release.
/// </summary>
public partial class InputManager : IService
{
    /// <summary>Once a frame; the gestures and the back key hang here.</summary>
    public Action<InputManager>? OnUpdate;

    private bool mIsMultiTouchActive;
    private readonly InputManager_Internal mInternal;
    private readonly InputManager_Internal mInternal_Any;

    public InputManager(InputManagerParameter parameter)
    {
        mInternal = new InputManager_Internal(this, parameter);
        // Added before the second channel hooks itself in, so handlers of the manager's OnUpdate
        // come ahead of it and read the Any positions of the frame before.
        mInternal.OnUpdate += () => Multicast.Raise(OnUpdate, this);
        // Passed by ref because += makes a new delegate, which must be written back into the first
        // channel's field.
        mInternal_Any = new InputManager_Internal(this, new InputManagerParameter_Any(ref mInternal.OnUpdate));
        // Both channels must exist by now, as the helpers subscribe through properties that reach
        // into them.
        _Touch3dManager = new Touch3dManager(this);
        _FlickManager = new FlickManager(this);
        _LongTouchManager = new LongTouchManager(this);
        _MultiTouchManager = new MultiTouchManager();
        // Takes _MultiTouchManager in its constructor, so it must be created after it.
        _PinchManager = new PinchManager(this);
        _TapEffectManager = new TapEffectManager(this);
        _SpecialKeyManager = new SpecialKeyManager(this);
    }

    public Touch3dManager _Touch3dManager { get; }
    public FlickManager _FlickManager { get; }
    public LongTouchManager _LongTouchManager { get; }
    public PinchManager _PinchManager { get; }
    public SpecialKeyManager _SpecialKeyManager { get; }
    public TapEffectManager _TapEffectManager { get; }
    public MultiTouchManager _MultiTouchManager { get; }

    /// <summary>Follows up to ten fingers while on.</summary>
    public bool IsMultiTouchActive
    {
        get => mIsMultiTouchActive;
        set
        {
            // Without this check, setting true twice would add Update twice, and the second run in
            // a frame would take a finger that has just touched down for one that stays.
            if (mIsMultiTouchActive == value)
                return;
            if (value)
                OnUpdate += _MultiTouchManager.Update;
            else
                OnUpdate -= _MultiTouchManager.Update;
            mIsMultiTouchActive = value;
        }
    }

    public Action<InputManager>? OnMouseDownCallback
    {
        get => mInternal.OnMouseDownCallback;
        set => mInternal.OnMouseDownCallback = value;
    }
    public Action<InputManager>? OnMouseUpCallback
    {
        get => mInternal.OnMouseUpCallback;
        set => mInternal.OnMouseUpCallback = value;
    }
    public Action<InputManager>? OnMouseMoveCallback
    {
        get => mInternal.OnMouseMoveCallback;
        set => mInternal.OnMouseMoveCallback = value;
    }
    public Action<InputManager>? OnMouseDownAnyCallback
    {
        get => mInternal_Any.OnMouseDownCallback;
        set => mInternal_Any.OnMouseDownCallback = value;
    }
    /// <summary>
    /// Add and remove with += and -=; a plain assignment would also drop the handlers of helpers
    /// such as LongTouchManager, which ends its watches here.
    /// </summary>
    public Action<InputManager>? OnMouseUpAnyCallback
    {
        get => mInternal_Any.OnMouseUpCallback;
        set => mInternal_Any.OnMouseUpCallback = value;
    }
    public Action<InputManager>? OnMouseMoveAnyCallback
    {
        get => mInternal_Any.OnMouseMoveCallback;
        set => mInternal_Any.OnMouseMoveCallback = value;
    }

    public Vector3 LastPosition => mInternal.LastPosition;
    /// <summary>
    /// Not moved on in the frame of a release; LastButtonUpPosition has the place where the pointer
    /// was lifted.
    /// </summary>
    public Vector3 CurrentPosition => mInternal.CurrentPosition;
    public float LastButtonDownTime => mInternal.LastButtonDownTime;
    public Vector3 LastButtonDownPosition => mInternal.LastButtonDownPosition;
    public float LastButtonUpTime => mInternal.LastButtonUpTime;
    public Vector3 LastButtonUpPosition => mInternal.LastButtonUpPosition;

    public Vector3 LastPositionAny => mInternal_Any.LastPosition;
    public Vector3 CurrentPositionAny => mInternal_Any.CurrentPosition;
    public float LastButtonDownTimeAny => mInternal_Any.LastButtonDownTime;
    public Vector3 LastButtonDownPositionAny => mInternal_Any.LastButtonDownPosition;
    public float LastButtonUpTimeAny => mInternal_Any.LastButtonUpTime;
    public Vector3 LastButtonUpPositionAny => mInternal_Any.LastButtonUpPosition;
}
