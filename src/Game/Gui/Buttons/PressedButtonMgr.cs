namespace Vantrel.Gui;

/// <summary>Repeats an action while a button is held, faster the longer it is held. A tap runs it once.</summary>
public class PressedButtonMgr : Component
{
    private static readonly PerGame<PressedButtonMgr?> instance = new();

    private const float SecondsToFaster = 1;
    private const float FasterBy = 0.2f;
    private const float Fastest = 0.1f;
    private const int StepsToFastest = 2;

    private readonly float chargeBoostSpeed = 0.6f;
    private float currentTime;
    private float chargeSpeed = 0.6f;
    private int boostCount;
    private float chargeTime;
    private Action? cbTick;
    private Action? cbButtonDownEvent;
    private Action? cbButtonUpEvent;

    public static PressedButtonMgr Instance => instance.Value.Exists() ? instance.Value : instance.Value = Make();

    public bool IsPressed { get; private set; }

    /// <summary>Begins the press with the action to repeat. While one is held, further ones are ignored.</summary>
    public Action? OnPressedEvent
    {
        set
        {
            if (cbTick != null)
                return;
            cbTick = value;
            IsPressed = true;
        }
    }

    public Action? OnButtonDownEvent
    {
        set => cbButtonDownEvent ??= value;
    }
    public Action? OnButtonUpEvent
    {
        set => cbButtonUpEvent ??= value;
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

    private void Hold()
    {
        RunOnce(ref cbButtonDownEvent);
        currentTime += App.Clock.Delta;
        chargeTime += App.Clock.Delta;
        if (currentTime >= chargeSpeed)
        {
            cbTick?.Invoke();
            currentTime = 0;
        }
        if (chargeTime > SecondsToFaster)
            Accelerate();
    }

    private void Accelerate()
    {
        if (boostCount == StepsToFastest)
        {
            chargeSpeed = Fastest;
            return;
        }
        chargeSpeed -= FasterBy;
        chargeTime = currentTime = 0;
        boostCount++;
    }

    private void Release()
    {
        currentTime = chargeTime = 0;
        chargeSpeed = chargeBoostSpeed;
        boostCount = 0;
        try
        {
            cbTick?.Invoke();
        }
        finally
        {
            (cbTick, IsPressed) = (null, false);
        }
        RunOnce(ref cbButtonUpEvent);
    }

    private static void RunOnce(ref Action? action)
    {
        var once = action;
        action = null;
        once?.Invoke();
    }
}
