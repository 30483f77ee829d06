using Vantrel.Media;

namespace Menu;

/// <summary>Shows what was picked from a list once more, before it goes into the team.</summary>
public abstract class VerifyPopup : FrontPopupBaseWidget
{
    private Action? mOnSet;

    protected VerifyPopup(string path)
        : base(path)
    {
        BindButton("mcWin/mcCloseBtn", ClosePopup);
        BindButton("mcWin/mcDecisionBtn", SystemSound.Confirm, OnSet);
    }

    protected void Ask(Action onSet)
    {
        mOnSet = onSet;
        OpenPopup();
    }

    protected override void OnBackKeyPressed() => HidePopup();

    private void OnSet()
    {
        if (!IsOpen)
            return;
        HidePopup();
        mOnSet?.Invoke();
    }
}
