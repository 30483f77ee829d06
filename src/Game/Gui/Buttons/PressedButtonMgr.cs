/*
 * Runs one held press at a time for whoever sets the three event properties. Setting
 * OnPressedEvent starts the press; from then on Update calls Hold in each frame until the pointer
 * is up, and then Release. Hold repeats the action at an interval that Accelerate shortens, and
 * Release runs it one last time and puts the timing back to its start.
 */
namespace Vantrel.Gui;

/// <summary>Repeats an action while a button is held, faster the longer it is held. A tap runs it once.</summary>
public class PressedButtonMgr : Component
{
    private static readonly PerGame<PressedButtonMgr?> sInstance = new();

    private const float SecondsToFaster = 1;
    private const float FasterBy = 0.2f;
    private const float Fastest = 0.1f;
    private const int StepsToFastest = 2;

    private readonly float mChargeBoostSpeed = 0.6f;
    private float mCurrentTime;
    private float mChargeSpeed = 0.6f;
    private int mBoostCount;
    private float mChargeTime;
    private Action? mTickCallback;
    private Action? mButtonDownCallback;
    private Action? mButtonUpCallback;

    public static PressedButtonMgr Instance
    {
        get
        {
            // Made on first use and again whenever the kept one no longer exists; the object is
            // persisted.
            if (!sInstance.Value.Exists())
                sInstance.Value = Make();
            return sInstance.Value;
        }
    }

    public bool IsPressed { get; private set; }

    /// <summary>Begins the press with the action to repeat. While one is held, further ones are ignored.</summary>
    public Action? OnPressedEvent
    {
        set
        {
            if (mTickCallback != null)
                return;
            mTickCallback = value;
            IsPressed = true;
        }
    }

    /// <summary>Runs once, as soon as the button is held.</summary>
    public Action? OnButtonDownEvent
    {
        // The first callback set stays until it has run; later ones are dropped meanwhile.
        set => mButtonDownCallback ??= value;
    }

    /// <summary>Runs once, after the button was let go.</summary>
    public Action? OnButtonUpEvent
    {
        set => mButtonUpCallback ??= value;
    }

    protected override void Update()
    {
        if (!IsPressed)
            return;
        if (App.Input.Pointer.IsUp)
            Release();
        else
            Hold();
    }

    private static PressedButtonMgr Make()
    {
        var place = new SceneObject(nameof(PressedButtonMgr));
        App.Scenes.Persist(place);
        return place.Add<PressedButtonMgr>();
    }

    private static void RunOnce(ref Action? action)
    {
        // The field is emptied before the call, so a callback that fails is not run again and one
        // that sets a successor does not lose it.
        var once = action;
        action = null;
        once?.Invoke();
    }

    private void Hold()
    {
        RunOnce(ref mButtonDownCallback);
        mCurrentTime += App.Clock.Delta;
        mChargeTime += App.Clock.Delta;
        if (mCurrentTime >= mChargeSpeed)
        {
            mTickCallback?.Invoke();
            // Time beyond the interval is dropped, so a long frame yields one tick, not several.
            mCurrentTime = 0;
        }
        if (mChargeTime > SecondsToFaster)
            Accelerate();
    }

    private void Accelerate()
    {
        // The interval starts at 0.6 s and falls to about 0.4 and then 0.2, each after more than a
        // second of holding; after another such second it becomes 0.1 and stays there.
        if (mBoostCount == StepsToFastest)
        {
            mChargeSpeed = Fastest;
            return;
        }
        mChargeSpeed -= FasterBy;
        mChargeTime = 0;
        mCurrentTime = 0;
        mBoostCount++;
    }

    private void Release()
    {
        mCurrentTime = 0;
        mChargeTime = 0;
        mChargeSpeed = mChargeBoostSpeed;
        mBoostCount = 0;
        try
        {
            // This call is what makes a tap count, as its hold is shorter than the first interval;
            // a longer hold gets it on top of its repeats.
            mTickCallback?.Invoke();
        }
        finally
        {
            // Cleared even if the action throws, since a callback left here would make
            // OnPressedEvent ignore each new press.
            mTickCallback = null;
            IsPressed = false;
        }
        RunOnce(ref mButtonUpCallback);
    }
}
