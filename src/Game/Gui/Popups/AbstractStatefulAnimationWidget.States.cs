/*
 * Defines how a panel reacts in each state. Triggers and the ends of animations are forwarded to
 * the current state, which answers by assigning the next one to the machine. The usual round is
 * Closed, Opening, Opened, Closing and Closed again, with Disabled taking the place of Closed
 * while IsButtonEnabled is false. The states hold no data of their own and work on the widget
 * passed in.
 */
namespace Vantrel.Gui;

public abstract partial class AbstractStatefulAnimationWidget<T>
{
    /// <summary>What a panel does in one state.</summary>
    public abstract class StateBase : StateMachine<T, StateBase>.StateBase
    {
        /// <summary>
        /// The value of every state that a class has not made. It ignores all triggers, so a panel
        /// that moves into it stays there until CurrentState is set from elsewhere.
        /// </summary>
        public static readonly StateBase Null = new State_Null();

        public virtual void OnEnableChanged(T widget) { }

        public virtual void OnAnimationFinished(T widget) { }

        public virtual void OnTriggerButton(T widget) { }

        public virtual void OnTriggerEnterButton(T widget) { }

        public virtual void OnTriggerExitButton(T widget) { }

        private sealed class State_Null : StateBase;
    }

    public class StateClass_Closed : StateBase
    {
        public override void OnEnter(T widget)
        {
            widget.ReleaseBackKey();
            // Opening and Closing end only through this handler, so it must be in place before the
            // first animation. Repeated entries add it just once.
            widget.CheckAnimationCallbackRegisteration();
            widget.TargetWidget.CurrentFrame = widget.Keyframe_Closed;
            // Opening, Opened and Closing do not check IsButtonEnabled, so a panel disabled while
            // open moves to State_Disabled only after it has closed.
            widget.CheckIsButtonEnabled();
            // True means hidden while closed, whatever the name suggests.
            if (widget.IsVisibleInClosedState)
                widget.IsVisible = false;
        }

        public override void OnExit(T widget)
        {
            if (widget.IsVisibleInClosedState)
                widget.IsVisible = true;
        }

        public override void OnEnableChanged(T widget) => widget.CheckIsButtonEnabled();

        public override void OnTriggerButton(T widget) => OnTriggerEnterButton(widget);

        public override void OnTriggerEnterButton(T widget) => widget._StateMachine.CurrentState = widget.State_Opening;
    }

    public class StateClass_Opening : StateBase
    {
        public override void OnEnter(T widget) =>
            widget.TargetWidget.PlayAnimation(widget.Keyframe_OpeningBegin, widget.Keyframe_OpeningEnd);

        public override void OnAnimationFinished(T widget) => widget._StateMachine.CurrentState = widget.State_Opened;

        public override void OnTriggerButton(T widget) => OnTriggerExitButton(widget);

        /// <summary>
        /// Closing begins at Keyframe_Opened by default, so an opening from 0 to 10 that is
        /// interrupted at 4 closes from 10.
        /// </summary>
        public override void OnTriggerExitButton(T widget) => widget._StateMachine.CurrentState = widget.State_Closing;
    }

    public class StateClass_Opened : StateBase
    {
        public override void OnEnter(T widget) => widget.TargetWidget.CurrentFrame = widget.Keyframe_Opened;

        public override void OnTriggerButton(T widget) => OnTriggerExitButton(widget);

        public override void OnTriggerExitButton(T widget) => widget._StateMachine.CurrentState = widget.State_Closing;
    }

    public class StateClass_Closing : StateBase
    {
        public override void OnEnter(T widget)
        {
            widget.ReleaseBackKey();
            widget.TargetWidget.PlayAnimation(widget.Keyframe_ClosingBegin, widget.Keyframe_ClosingEnd);
        }

        public override void OnAnimationFinished(T widget) => widget._StateMachine.CurrentState = widget.State_Closed;

        public override void OnTriggerButton(T widget) => OnTriggerEnterButton(widget);

        public override void OnTriggerEnterButton(T widget) => widget._StateMachine.CurrentState = widget.State_Opening;
    }

    /// <summary>
    /// Overrides no trigger, so the panel cannot be opened from here; only a check that finds
    /// IsButtonEnabled true leads back to State_Closed.
    /// </summary>
    public class StateClass_Disabled : StateBase
    {
        public override void OnEnter(T widget)
        {
            widget.CheckAnimationCallbackRegisteration();
            widget.TargetWidget.CurrentFrame = widget.Keyframe_Disabled;
            widget.CheckIsButtonEnabled();
        }

        public override void OnEnableChanged(T widget) => widget.CheckIsButtonEnabled();
    }
}
