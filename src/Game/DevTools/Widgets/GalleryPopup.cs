using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>A question that is answered by its buttons or by the back key.</summary>
public class GalleryPopup() : StatefulAnimationWidget("CommonPopup.swf:mcMain"), IPopupWidget
{
    public required Action<string> OnAnswered { get; init; }
    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    private static SpecialKeyManager.KeyEventHandler BackKey => Input._SpecialKeyManager.BackKey;

    public void Show()
    {
        this.Open(false, true);
        TriggerEnter();
        BackKey.PushPressedCallback(Cancel);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        LoadWidgetByName<FrameImage>("mcPopupBg")!.MouseEnabled = true;
        var window = LoadWidgetByName<FrameImage>("mcPopupEtcWin")!;
        window.LoadWidgetByName<TextField>("txtTitle")!.Text = "確認";
        window.LoadWidgetByName<TextField>("txtMain")!.Text = "このポップアップを閉じますか？";
        window.LoadWidgetByName<TextField>("txtSub20")!.Text = "";
        foreach (var unused in new[] { "mcEnterBtn", "mcCancelBtn" })
            window.LoadWidgetByName<ButtonWidget>(unused)!.IsVisible = false;
        window.LoadWidgetByName<ButtonWidget>("mcGreenBtn")!.OnButtonClickedCallback += _ => Answer("「はい」が押されました");
        window.LoadWidgetByName<ButtonWidget>("mcRedBtn")!.OnButtonClickedCallback += _ => Answer("「いいえ」が押されました");
        _StateMachine.OnExitStateCallback += left =>
        {
            if (left == State_Closing) IPopupWidgetExtension.Close(this);
        };
    }

    private void Cancel() => Answer("戻るキーで閉じました");

    private void Answer(string answer)
    {
        BackKey.PopPressedCallback(Cancel);
        TriggerExit();
        OnAnswered(answer);
    }
}
