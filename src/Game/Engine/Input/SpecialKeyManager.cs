namespace Vantrel.Engine;

/// <summary>Gives the back key one meaning at a time: that of the innermost open thing.</summary>
public class SpecialKeyManager
{
    private static readonly Action sDummyAction = () => { };

    private readonly KeyEventHandler_BackKey mBackKey;

    public SpecialKeyManager(InputManager manager)
    {
        mBackKey = new KeyEventHandler_BackKey(this, manager);
        KeyEventHandlerList = [mBackKey];
    }

    public enum EKey
    {
        BackKey = 0,
        Number = 1,
    }

    /// <summary>Silences all special keys while false.</summary>
    public bool EnableCallback { get; set; } = true;
    public KeyEventHandler BackKey => mBackKey;
    public KeyEventHandler[] KeyEventHandlerList { get; }

    public void ClearPressedCallback() => mBackKey.ClearPressedCallback();

    /// <summary>Does what the back key does now, unless it is silenced.</summary>
    public void PressBackKey()
    {
        if (EnableCallback && mBackKey.EnablePressedCallback)
            mBackKey.PressedCallback.Value();
    }

    /// <summary>What one key does: the handler that was pushed last.</summary>
    public class KeyEventHandler
    {
        private readonly RecordableObject<Action> mOnPressedCallback = new(sDummyAction);

        public bool EnablePressedCallback { get; set; } = true;
        public RecordableObject<Action> PressedCallback => mOnPressedCallback;

        public void PushPressedCallback(Action callback) => mOnPressedCallback.PushValue(callback);

        /// <summary>Brings back the handler before the last, whoever pushed it.</summary>
        public void PopPressedCallback() => mOnPressedCallback.PopValue();

        /// <summary>Takes back one's own handler. One that is gone already leaves the others alone.</summary>
        public void PopPressedCallback(Action own) => mOnPressedCallback.PopValue(own);

        public void ClearPressedCallback() => mOnPressedCallback.Value = sDummyAction;
    }

    /// <summary>Acts when the back key is let go.</summary>
    public class KeyEventHandler_BackKey : KeyEventHandler
    {
        private readonly SpecialKeyManager mKeys;

        public KeyEventHandler_BackKey(SpecialKeyManager keys, InputManager manager)
        {
            mKeys = keys;
            manager.OnUpdate += Update;
        }

        private void Update(InputManager manager)
        {
            if (App.Input.IsUp(Key.Escape))
                mKeys.PressBackKey();
        }
    }
}
