namespace Vantrel.Gui;

/// <summary>A panel that opens and closes with an animation of its clip.</summary>
public abstract class AbstractStatefulAnimationWidget : AnimationWidget
{
    protected AbstractStatefulAnimationWidget() { }

    protected AbstractStatefulAnimationWidget(string path)
        : base(path) { }

    /// <summary>Opens a closed panel and closes an open one.</summary>
    public abstract void Trigger();
    public abstract void TriggerEnter();
    public abstract void TriggerExit();
}

/// <summary>
/// The same for a class of its own: five states, moved on by triggers, by the ends of the animations and by the panel
/// being enabled or disabled. A class makes the states that it uses and enters the closed one.
/// </summary>
public abstract partial class AbstractStatefulAnimationWidget<T> : AbstractStatefulAnimationWidget
    where T : AbstractStatefulAnimationWidget<T>
{
    private bool mIsAnimationFinishedCallbackRegistered;

    protected AbstractStatefulAnimationWidget() { }

    protected AbstractStatefulAnimationWidget(string path)
        : base(path) { }

    public StateMachine<T, StateBase> _StateMachine { get; private set; } = null!;
    public StateBase State_Closed { get; set; } = StateBase.Null;
    public StateBase State_Opening { get; set; } = StateBase.Null;
    public StateBase State_Opened { get; set; } = StateBase.Null;
    public StateBase State_Closing { get; set; } = StateBase.Null;
    public StateBase State_Disabled { get; set; } = StateBase.Null;

    /// <summary>The widget whose frames the states drive.</summary>
    public virtual AnimationWidget TargetWidget => this;

    /// <summary>Hides the panel while it is closed. Otherwise its owner shows and hides it.</summary>
    public virtual bool IsVisibleInClosedState => true;

    public abstract int Keyframe_OpeningBegin { get; }
    public abstract int Keyframe_OpeningEnd { get; }
    public virtual int Keyframe_ClosingBegin => Keyframe_Opened;
    public abstract int Keyframe_ClosingEnd { get; }
    public virtual int Keyframe_Opened => Keyframe_OpeningEnd;
    public virtual int Keyframe_Closed => Keyframe_OpeningBegin;
    public virtual int Keyframe_Disabled => 0;

    public virtual bool IsButtonEnabled() => true;

    public override void Trigger() => _StateMachine.CurrentState.OnTriggerButton((T)this);

    public override void TriggerEnter() => _StateMachine.CurrentState.OnTriggerEnterButton((T)this);

    public override void TriggerExit() => _StateMachine.CurrentState.OnTriggerExitButton((T)this);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _StateMachine = new StateMachine<T, StateBase>((T)this, StateBase.Null);
        State_Closed = StateBase.Null;
        State_Opening = StateBase.Null;
        State_Opened = StateBase.Null;
        State_Closing = StateBase.Null;
        State_Disabled = StateBase.Null;
    }

    private void OnAnimationFinished(AnimationWidget target) => _StateMachine.CurrentState.OnAnimationFinished((T)this);

    private void CheckAnimationCallbackRegisteration()
    {
        if (mIsAnimationFinishedCallbackRegistered)
            return;
        mIsAnimationFinishedCallbackRegistered = true;
        TargetWidget.OnAnimationFinishedCallback += OnAnimationFinished;
    }

    private void CheckIsButtonEnabled()
    {
        var wanted = IsButtonEnabled() ? State_Closed : State_Disabled;
        if (wanted != _StateMachine.CurrentState)
            _StateMachine.CurrentState = wanted;
    }
}
