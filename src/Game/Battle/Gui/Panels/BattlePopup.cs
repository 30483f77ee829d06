using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>
/// A popup of a battle. Its background keeps touches from what lies below, and it takes no answer while it closes.
/// </summary>
public abstract class BattlePopup : BattlePanel, IPopupWidget
{
    protected BattlePopup()
    {
        Bind<FrameImage>(BackgroundName).MouseEnabled = true;
    }

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    public override int Keyframe_OpeningEnd => 4;
    public override int Keyframe_ClosingEnd => 9;

    protected virtual string BackgroundName => "mcBG";

    /// <summary>Opens above all other popups.</summary>
    public void Show()
    {
        this.Open(isTopMost: false, atTopIndex: true);
        TriggerEnter();
    }

    /// <summary>Ends the popup, on its layer or not.</summary>
    public void Discard()
    {
        DestroySelf();
        RemoveFromParent();
    }

    protected override void OnOpening() => TakeBackKey(OnBackKey);

    /// <summary>By itself the popup swallows the back key.</summary>
    protected virtual void OnBackKey() { }

    protected ButtonWidget BindAnswer(string path, int soundId, Action answer) =>
        BindButton(
            path,
            soundId,
            () =>
            {
                if (IsOpen)
                    answer();
            }
        );
}
