/*
 * Starts the interface and then the input, and sets off the second stage of preparation. The order
 * matters: the input's parameter object looks up GuiManager in its constructor, so that service
 * must be registered by then. TryStartInternal then asks again each frame until both stages are
 * finished.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Gui;
using Vantrel.Runtime.Clips;

namespace Vantrel.Engine;

public partial class GameManager
{
    protected override void Start()
    {
        var gui = new GuiManager(Object.RequireInChildren<Stage>());
        StartService(gui);
        ServiceLocator.Require<LoadingManager>().Initialize(gui._FadeWidget);
        StartInput();
        // Without a hook the callback runs at once, so the flag is already set when
        // TryStartInternal first checks it.
        Prepare(hook => hook.OnPreInitialized2, () => mIsPreInitialize2Finished = true);
        TryStartInternal();
    }

    private void StartInput()
    {
        Action? update = null;
        // The constructor fills update through the ref, so the registration has to come after it.
        var input = new InputManager(new InputManagerParameter_SwfGui(ref update));
        ServiceLocator.Require<TimerManager>().RegisterPermanentUpdate(update, EUpdateFrequency.Frequency_1);
        StartService(input);
    }

    /// <summary>Sees the presses that no widget takes, and every release.</summary>
    public class InputManagerParameter_SwfGui : InputManagerParameter
    {
        private bool mIsMouseDown;

        public InputManagerParameter_SwfGui([NotNull] ref Action? onUpdate)
            : base(ref onUpdate) => ServiceLocator.Require<GuiManager>().Root_Background.OnMouseDownCallback += OnMouseDown;

        public override void Update()
        {
            // The flag is cleared only after the base update, so that a press noted since the last
            // one is still visible during it and is reported for one update only.
            base.Update();
            mIsMouseDown = false;
        }

        public override bool IsMouseDown() => mIsMouseDown;

        public override bool IsMouseUp() => App.Input.Pointer.IsUp;

        private void OnMouseDown(Widget widget) => mIsMouseDown = true;
    }
}
