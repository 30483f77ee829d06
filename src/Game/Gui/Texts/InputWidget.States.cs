/*
 * Decides what a trigger, a request to open or close and the regular update do to an input field,
 * depending on whether its keyboard is open. OpenKeyboard and ReleaseKeyboard enter OpeningState
 * and ClosingState, which pass straight on to OpenedState and ClosedState. The state objects are
 * static and shared by all fields, so they hold no data of their own and get the widget as an
 * argument.
 */
namespace Vantrel.Gui;

public partial class InputWidget
{
    private static readonly InputWidgetState sClosedState = new ClosedState();
    private static readonly InputWidgetState sOpeningState = new OpeningState();
    private static readonly InputWidgetState sOpenedState = new OpenedState();
    private static readonly InputWidgetState sClosingState = new ClosingState();

    /// <summary>
    /// Created on first use, because a field initializer cannot pass this.
    /// </summary>
    private StateMachine<InputWidget, InputWidgetState> mStateMachine =>
        field ??= new(this, InputWidgetState.Null) { CurrentState = sClosedState };

    /// <summary>What its owner's wishes mean to a field now.</summary>
    public abstract class InputWidgetState : StateMachine<InputWidget, InputWidgetState>.StateBase
    {
        public static readonly InputWidgetState Null = new InputWidgetState_Null();

        /// <summary>
        /// The empty bodies let a state ignore what does not concern it: a request to open does
        /// nothing while the field is open.
        /// </summary>
        public virtual void OnTriggered(InputWidget widget) { }

        public virtual void OnTriggerOpen(InputWidget widget) { }

        public virtual void OnTriggerClose(InputWidget widget) { }

        public virtual void OnUpdate(InputWidget widget) { }
    }

    private sealed class InputWidgetState_Null : InputWidgetState;

    private sealed class ClosedState : InputWidgetState
    {
        public override void OnTriggered(InputWidget widget) => OnTriggerOpen(widget);

        public override void OnTriggerOpen(InputWidget widget) => widget.OpenKeyboard();
    }

    /// <summary>The keyboard is there as soon as it is asked for.</summary>
    private sealed class OpeningState : InputWidgetState
    {
        public override void OnEnter(InputWidget widget) => widget.mStateMachine.CurrentState = sOpenedState;
    }

    private sealed class OpenedState : InputWidgetState
    {
        public override void OnEnter(InputWidget widget)
        {
            // OnUpdate comes back through the current state to FollowKeyboard. Whatever is
            // registered here has to be undone in OnExit, or a closed field would go on reacting
            // to presses.
            Timers.RegisterPermanentUpdate(widget.OnUpdate, EUpdateFrequency.Frequency_1);
            Input.OnMouseDownAnyCallback += widget.CheckFocus;
        }

        public override void OnExit(InputWidget widget)
        {
            Timers.UnregisterPermananetUpdate(widget.OnUpdate);
            Input.OnMouseDownAnyCallback -= widget.CheckFocus;
        }

        public override void OnTriggered(InputWidget widget) => OnTriggerClose(widget);

        public override void OnTriggerClose(InputWidget widget) => widget.Confirm();

        public override void OnUpdate(InputWidget widget) => widget.FollowKeyboard();
    }

    /// <summary>The keyboard goes as soon as it is closed.</summary>
    private sealed class ClosingState : InputWidgetState
    {
        public override void OnEnter(InputWidget widget) => widget.mStateMachine.CurrentState = sClosedState;
    }
}
