namespace Menu;

/// <summary>
/// A notice or a question of the entry queue. The back key moves on, and a window that is closing answers no more.
/// </summary>
public abstract class InterruptPopup(string symbol) : FrontPopupBaseWidget($"{MenuMain.SwfName}:{symbol}"), IInterruptView
{
    protected const string Window = "mcPopupEtcWin/";

    public Action? cbNextShowEvent { get; set; }

    public virtual void Show() => ShowPopup();

    public virtual void ShowNext()
    {
        HidePopup();
        cbNextShowEvent?.Invoke();
    }

    public sealed override void ClosePopup() => ShowNext();

    protected void BindAnswer(string path, int sound, Action answer) =>
        BindButton(
            path,
            sound,
            () =>
            {
                if (IsOpen)
                    answer();
            }
        );

    protected void SetKeyframes(int opened, int closed)
    {
        SetKeyframe_OpeningEnd(opened);
        SetKeyframe_ClosingEnd(closed);
    }
}
