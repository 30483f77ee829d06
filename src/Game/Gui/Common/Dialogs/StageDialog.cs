/*
 * Puts a message with one or two buttons on a stage built from the popup symbol. Show first
 * dismisses a dialog still open, switches off taps on the GuiManager and fills in the texts and
 * buttons; a click dismisses the dialog and then runs the matching answer. Labels given to
 * SetButtonLabel are read when Show runs, so they must be set before it.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>
/// Shows a message on a stage of its own, so that it needs nothing of the game to be running. What lies below takes no
/// touches meanwhile.
/// </summary>
internal sealed class StageDialog(Action onPositive, Action onNegative) : IDialogInterface
{
    /// <summary>
    /// The frame at which ErrorPopup ends the opening of this same symbol, so the window stands
    /// open at once.
    /// </summary>
    private const int OpenFrame = 4;

    private SceneObject? mPlace;
    private bool mIsBelowTouchable;
    private string mPositive = "OK";
    private string mNegative = "キャンセル";

    private static GuiManager? Gui => ServiceLocator.Get<GuiManager>();

    public void SetButtonLabel(string positive) => mPositive = positive;

    public void SetButtonLabel(string positive, string negative)
    {
        mPositive = positive;
        mNegative = negative;
    }

    public void Show(string message, PlatformDialog.Type buttonType) => Show("", message, buttonType);

    public void Show(string title, string message, PlatformDialog.Type buttonType)
    {
        Dismiss();
        // Read only after Dismiss has restored the earlier setting; the other way round, a second
        // Show would save the false set by the first, and taps would stay off after the last
        // dialog.
        mIsBelowTouchable = Gui?.IsTapEnabled ?? true;
        LetBelowTakeTouches(false);
        mPlace = new SceneObject("Dialog");
        App.Scenes.Persist(mPlace);
        var popup = Widget.CreateWidget<FrameImage>("CommonPopup.swf:mcMain");
        popup.CurrentFrame = OpenFrame;
        mPlace.Add<Stage>().Root.AddChild(popup.mDisplayObject);
        Fill(popup.Bind<FrameImage>("mcPopupEtcWin"), title, message, buttonType == PlatformDialog.Type.SubmitOnly);
    }

    public void Dismiss()
    {
        if (mPlace == null)
            return;
        mPlace.Destroy();
        mPlace = null;
        LetBelowTakeTouches(mIsBelowTouchable);
    }

    private static void LetBelowTakeTouches(bool isTouchable)
    {
        if (Gui is { } gui)
            gui.IsTapEnabled = isTouchable;
    }

    private void Fill(FrameImage window, string title, string message, bool isSingle)
    {
        window.SetVisible("mcPopTitle01", title != "");
        window.SetText("txtTitle", title);
        window.SetText("txtMain", message);
        window.SetText("txtSub20", "");
        window.SetVisible("mcCancelBtn", false);
        SetButton("mcEnterBtn", isSingle, mPositive, onPositive);
        SetButton("mcGreenBtn", !isSingle, mPositive, onPositive);
        SetButton("mcRedBtn", !isSingle, mNegative, onNegative);

        void SetButton(string name, bool isShown, string label, Action answer)
        {
            var button = window.Bind<FrameImage>(name);
            button.IsVisible = isShown;
            button.MouseEnabled = true;
            button.SetText("txtBtn", label);
            button.OnMouseClickCallback += _ =>
            {
                // Goes first because the answer may show the next dialog, which a later Dismiss
                // would take down.
                Dismiss();
                answer();
            };
        }
    }
}
