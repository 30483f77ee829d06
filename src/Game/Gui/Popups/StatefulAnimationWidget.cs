/*
 * Lets its user supply the three key frames that the base class reads through overridden
 * properties, and opens the base class's triggers and states to outside code. OnInitialize makes
 * five states and starts the machine in the closed one. From then on the trigger methods pass
 * requests to the base class, while SetCurrentState assigns a state directly.
 */
namespace Vantrel.Gui;

/// <summary>A panel whose key frames are set by whoever uses it. Its owner shows and hides it.</summary>
public class StatefulAnimationWidget : AbstractStatefulAnimationWidget<StatefulAnimationWidget>
{
    /// <summary>
    /// Each of the three stays 0 until its setter is called, and the base class then reads frame 0.
    /// </summary>
    private int mKeyframe_ClosingEnd;
    private int mKeyframe_OpeningBegin;
    private int mKeyframe_OpeningEnd;

    public StatefulAnimationWidget() { }

    public StatefulAnimationWidget(string path)
        : base(path) { }

    /// <summary>Open, or on the way there.</summary>
    public bool IsOpen => _StateMachine.CurrentState == State_Opening || _StateMachine.CurrentState == State_Opened;

    public override bool IsVisibleInClosedState => false;
    public override int Keyframe_OpeningBegin => mKeyframe_OpeningBegin;
    public override int Keyframe_OpeningEnd => mKeyframe_OpeningEnd;
    public override int Keyframe_ClosingEnd => mKeyframe_ClosingEnd;

    public void SetKeyframe_OpeningBegin(int frame) => mKeyframe_OpeningBegin = frame;

    public void SetKeyframe_OpeningEnd(int frame) => mKeyframe_OpeningEnd = frame;

    public void SetKeyframe_ClosingEnd(int frame) => mKeyframe_ClosingEnd = frame;

    public void TriggerButton() => Trigger();

    public void TriggerEnterButton() => TriggerEnter();

    public virtual void TriggerExitButton() => TriggerExit();

    /// <summary>
    /// Bypasses the triggers. IsOpen compares with this widget's own state objects, so pass one
    /// that its GetState methods returned.
    /// </summary>
    public void SetCurrentState(StateBase state) => _StateMachine.CurrentState = state;

    public StateBase GetStateClosed() => State_Closed;

    public StateBase GetStateOpening() => State_Opening;

    public StateBase GetStateOpened() => State_Opened;

    public StateBase GetStateClosing() => State_Closing;

    public StateBase GetStateDisabled() => State_Disabled;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        // The states must exist before the machine is given State_Closed below.
        State_Closed = new StateClass_Closed();
        State_Opening = new StateClass_Opening();
        State_Opened = new StateClass_Opened();
        State_Closing = new StateClass_Closing();
        State_Disabled = new StateClass_Disabled();
        _StateMachine.CurrentState = State_Closed;
    }
}
