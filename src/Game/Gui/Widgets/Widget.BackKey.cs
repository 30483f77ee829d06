namespace Vantrel.Gui;

public abstract partial class Widget
{
    private Action? mOnBackKey;
    private bool mHasBackKeyEntry;

    private static SpecialKeyManager.KeyEventHandler? BackKeyEntries =>
        ServiceLocator.Get<InputManager>()?._SpecialKeyManager.BackKey;

    /// <summary>
    /// Gives the back key a meaning above all others. A widget has one entry however often it asks, and none while it is hidden
    /// or off the screen. It loses the key when it is destroyed, and a panel when it begins to close.
    /// </summary>
    public void TakeBackKey(Action onBackKey)
    {
        ReleaseBackKey();
        mOnBackKey = onBackKey;
        UpdateBackKeyEntry();
    }

    public void ReleaseBackKey()
    {
        mOnBackKey = null;
        UpdateBackKeyEntry();
    }

    private void UpdateBackKeyEntry()
    {
        bool isWanted = mOnBackKey != null && mDisplayObject is { Visible: true, Parent: not null };
        if (isWanted == mHasBackKeyEntry)
            return;
        mHasBackKeyEntry = isWanted;
        if (isWanted)
            BackKeyEntries?.PushPressedCallback(AnswerBackKey);
        else
            BackKeyEntries?.PopPressedCallback(AnswerBackKey);
    }

    private void AnswerBackKey() => mOnBackKey?.Invoke();
}
