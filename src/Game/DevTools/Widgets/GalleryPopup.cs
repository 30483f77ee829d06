/*
 * Asks one question and reports the answer as text. Show opens the popup and starts its opening
 * animation; each button and the back key end in Answer, which starts the closing one. The popup
 * itself is closed only when that animation has left its state.
 */
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>A question that is answered by its buttons or by the back key.</summary>
public class GalleryPopup : StatefulAnimationWidget, IPopupWidget
{
    public GalleryPopup()
        : base("CommonPopup.swf:mcMain")
    {
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        Bind<FrameImage>("mcPopupBg").MouseEnabled = true;
        var window = Bind<FrameImage>("mcPopupEtcWin");
        window.SetText("txtTitle", "確認");
        window.SetText("txtMain", "このポップアップを閉じますか？");
        window.SetText("txtSub20", "");
        foreach (var unused in new[] { "mcEnterBtn", "mcCancelBtn" })
            window.SetVisible(unused, false);
        window.BindButton("mcGreenBtn", () => Answer("「はい」が押されました"));
        window.BindButton("mcRedBtn", () => Answer("「いいえ」が押されました"));
        _StateMachine.OnExitStateCallback += left =>
        {
            // Other states are left as well, on opening for example, and must not close the popup.
            if (left == State_Closing)
                IPopupWidgetExtension.Close(this);
        };
    }

    public required Action<string> OnAnswered { get; init; }
    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    public void Show()
    {
        this.Open(false, true);
        TriggerEnter();
        TakeBackKey(Cancel);
    }

    private void Cancel() => Answer("戻るキーで閉じました");

    private void Answer(string answer)
    {
        // The listener hears the answer while the closing animation still has to run.
        TriggerExit();
        OnAnswered(answer);
    }
}
