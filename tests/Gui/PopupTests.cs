/*
 * Checks popups and panels whose states follow the frames of one clip: opening runs from 0 to 4,
 * closing from there to 9. TestPopup adds the popup side, with its close button, the back key and
 * removal from the screen once closing is over; TestPanel exposes the bare state machine,
 * including the disabled state. The tests trigger a change, step the game to let the animation
 * run, and then check state, frame and parent.
 */
using Vantrel.Common;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public sealed class PopupTests : IDisposable
{
    /// <summary>
    /// mcBg reaches far beyond the 640 x 1136 of the window, so it can catch touches anywhere. The
    /// close button's centre is (200 + 120, 700 + 35), the point tapped below.
    /// </summary>
    private readonly GuiGame mGame = new(
        """
        sym mcPopup frames=10
          mcBg     area -640,-568 1920x2272 alpha@0:0,4:1,9:0
          mcWin    clip 0,0 640x1136 alpha@0:0,4:1,9:0
            mcCloseBtn clip 200,700 240x70 bounds
        sym mcButton states=3 size=100x100 bounds=0,0,w,h
        """
    );
    private readonly List<string> mHeard = [];

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void APopupOpensBlocksTheScreenAndClosesByItsButtonOrTheBackKey()
    {
        var button = mGame.Show<ButtonWidget>("mcButton");
        button.OnButtonClickedCallback += _ => mHeard.Add("screen");
        var popup = new TestPopup();
        popup.OnClosed += _ => mHeard.Add("closed");

        popup.Show();
        mGame.Step();
        Assert.InRange(popup.CurrentFrame, 0, 3);
        mGame.Step(6);
        Assert.Equal(4, popup.CurrentFrame);
        // Lands on the screen's button but must be swallowed by mcBg; the same tap is heard once
        // the popup is gone.
        mGame.Tap(50, 50);
        mGame.Tap(320, 735);
        mGame.Step(8);
        Assert.Equal(["closed"], mHeard);
        Assert.Null(popup.Parent);
        mGame.Tap(50, 50);
        Assert.Equal(["closed", "screen"], mHeard);

        popup.Show();
        mGame.Step(8);
        mGame.PressBackKey();
        mGame.Step(8);
        Assert.Equal((0, "closed"), (popup.CurrentFrame, mHeard[^1]));
        // Hide has taken itself off the back key, so a second press adds nothing to "closed",
        // "screen", "closed".
        mGame.PressBackKey();
        Assert.Equal(3, mHeard.Count);
    }

    /// <summary>
    /// Steps run from left to right, and only "wait" lets frames pass. So "enter" is still at frame
    /// 0, and "toggle toggle" turns round during the opening and stands at 4, where closing begins.
    /// An exit from Closed changes nothing, and a disabled panel ignores the toggle and stays at
    /// frame 2.
    /// </summary>
    [Theory]
    [InlineData("enter", "Opening", 0)]
    [InlineData("enter wait", "Opened", 4)]
    [InlineData("enter wait enter", "Opened", 4)]
    [InlineData("enter wait exit", "Closing", 4)]
    [InlineData("enter wait exit wait", "Closed", 0)]
    [InlineData("exit", "Closed", 0)]
    [InlineData("toggle toggle", "Closing", 4)]
    [InlineData("toggle toggle toggle wait", "Opened", 4)]
    [InlineData("disable toggle", "Disabled", 2)]
    [InlineData("disable enable toggle wait", "Opened", 4)]
    public void APanelGoesThroughItsStates(string steps, string state, int frame)
    {
        var panel = new TestPanel();
        mGame.Gui.Root_Hud.AddChild(panel);
        foreach (var step in steps.Split(' '))
            switch (step)
            {
                case "enter":
                    panel.TriggerEnter();
                    break;
                case "exit":
                    panel.TriggerExit();
                    break;
                case "toggle":
                    panel.Trigger();
                    break;
                case "wait":
                    mGame.Step(10);
                    break;
                default:
                    panel.SetEnabled(step == "enable");
                    break;
            }
        Assert.Equal($"StateClass_{state}", panel._StateMachine.CurrentState.GetType().Name);
        Assert.Equal((frame, state != "Closed"), (panel.CurrentFrame, panel.IsVisible));
    }

    [Fact]
    public void APanelWithoutAnimationOpensAndClosesAtOnce()
    {
        // No keyframes are set and the game is never stepped, so each trigger has to reach its
        // final state within the call.
        var panel = new StatefulAnimationWidget("Test.swf:mcPopup");
        panel.TriggerEnterButton();
        Assert.Same(panel.GetStateOpened(), panel._StateMachine.CurrentState);
        panel.TriggerExitButton();
        Assert.Same(panel.GetStateClosed(), panel._StateMachine.CurrentState);
    }

    [Fact]
    public void PopupsKeepTheirPlaceAndTopmostOnesStayForTheNextTime()
    {
        TestPopup first = new();
        TestPopup second = new();
        TestPopup error = new();
        first.Open(false, false);
        second.Open(false, false);
        // Opening an open popup again leaves it at index 0 as long as the second argument is
        // false; with true it moves to the front. The first argument puts a popup under
        // Root_ErrorPopup, where it stays through Close and even Reset.
        first.Open(false, false);
        Assert.Same(first, mGame.Gui.Root_Popup.GetChildAtIndex(0));
        first.Open(false, true);
        Assert.Same(first, mGame.Gui.Root_Popup.GetChildAtIndex(1));
        error.Open(true, false);
        IPopupWidgetExtension.Close(error);
        IPopupWidgetExtension.Close(second);
        Assert.Equal((mGame.Gui.Root_ErrorPopup, null), (error.Parent, second.Parent));
        mGame.Gui.Reset();
        Assert.Equal((mGame.Gui.Root_ErrorPopup, null), (error.Parent, first.Parent));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASplashClosesByItselfOrWhenItMayBeTouchedAway(bool isSplash)
    {
        // The lambda passed below reads this variable at each touch, so setting it to true later
        // lets the second tap close the popup that ignored the first.
        bool mayClose = isSplash;
        SplashPopup.ShowSplashPopup("Test.swf:mcPopup", 0, 4, 9, () => mHeard.Add("finished"), isSplash, () => mayClose);
        mGame.Step(8);
        if (!isSplash)
        {
            mGame.Tap(50, 50);
            mGame.Step(10);
            Assert.Empty(mHeard);
            mayClose = true;
            mGame.Tap(50, 50);
        }
        mGame.Step(10);
        Assert.Equal(["finished"], mHeard);
        Assert.Equal(0, mGame.Gui.Root_Popup.GetChildCount());
    }

    private sealed class TestPopup : StatefulAnimationWidget, IPopupWidget
    {
        public TestPopup()
            : base("Test.swf:mcPopup")
        {
            SetKeyframe_OpeningEnd(4);
            SetKeyframe_ClosingEnd(9);
            Bind<FrameImage>("mcBg").MouseEnabled = true;
            Bind<ButtonWidget>("mcWin/mcCloseBtn").OnButtonClickedCallback += _ => Hide();
            // The popup leaves its parent only when the closing state is left, so it stays on the
            // screen while it fades.
            _StateMachine.OnExitStateCallback += left =>
            {
                if (left == State_Closing)
                    IPopupWidgetExtension.Close(this);
            };
        }

        public Action<IPopupWidget>? OnOpened { get; set; }
        public Action<IPopupWidget>? OnClosed { get; set; }

        /// <summary>
        /// Each Show pushes Hide onto the back key and Hide pops it, whether the button or the key
        /// called it, so the two have to come in pairs.
        /// </summary>
        public void Show()
        {
            this.Open(false, true);
            TriggerEnter();
            Input._SpecialKeyManager.BackKey.PushPressedCallback(Hide);
        }

        private void Hide()
        {
            Input._SpecialKeyManager.BackKey.PopPressedCallback(Hide);
            TriggerExit();
        }
    }

    private sealed class TestPanel : AbstractStatefulAnimationWidget<TestPanel>
    {
        private bool mIsEnabled = true;

        public TestPanel()
            : base("Test.swf:mcPopup")
        {
            State_Closed = new StateClass_Closed();
            State_Opening = new StateClass_Opening();
            State_Opened = new StateClass_Opened();
            State_Closing = new StateClass_Closing();
            State_Disabled = new StateClass_Disabled();
            _StateMachine.CurrentState = State_Closed;
        }

        public override int Keyframe_OpeningBegin => 0;
        public override int Keyframe_OpeningEnd => 4;
        public override int Keyframe_ClosingEnd => 9;
        public override int Keyframe_Disabled => 2;

        public override bool IsButtonEnabled() => mIsEnabled;

        /// <summary>
        /// The field changes first, so that a state asking IsButtonEnabled during the call gets the
        /// new answer.
        /// </summary>
        public void SetEnabled(bool isEnabled)
        {
            mIsEnabled = isEnabled;
            _StateMachine.CurrentState.OnEnableChanged(this);
        }
    }
}
