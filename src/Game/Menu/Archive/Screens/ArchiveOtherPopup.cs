/*
 * Shows one title and text with either a single close button or a close and play pair, chosen by
 * whether a play callback was given. OpenPopUp stores both callbacks before it shows anything;
 * ClosePopup closes first and then runs the back callback, so the caller can bring its list up
 * again.
 */
using Vantrel.Gui;

namespace Menu;

/// <summary>A word with its meaning, or a chapter with its summary and a button that plays it.</summary>
public sealed class ArchiveOtherPopup : ArchivePopupBase
{
    private const string Frame = "mc05ArchivePopup01/";
    private const string StoryButtons = Frame + "mc05Popup_Btn00";
    private const string GlossaryButton = Frame + "mc00CloseBtn00";

    private Action? mOnBack;
    private Action? mOnPlay;

    public ArchiveOtherPopup()
        : base("mc05ArchivePopup00")
    {
        Bind<FrameImage>(Frame + "mc00Area00").MouseEnabled = true;
        BindButton(GlossaryButton, ClosePopup);
        BindButton(StoryButtons + "/mc00CloseBtn00", ClosePopup);
        // Without a sound: the story begins at once.
        Bind<ButtonWidget>(StoryButtons + "/mc00Btn_Blue00").OnButtonClickedCallback += _ => mOnPlay?.Invoke();
    }

    public void OpenPopUp(string title, string text, Action onBack, Action? onPlay = null)
    {
        mOnBack = onBack;
        mOnPlay = onPlay;
        SetText(Frame + "TitleTxt00", title);
        SetText(Frame + "TxtLaw", text);
        SetVisible(StoryButtons, onPlay != null);
        SetVisible(GlossaryButton, onPlay == null);
        ShowPopup();
    }

    public override void ClosePopup()
    {
        // Closing what is already closed does nothing, so the back callback runs at most once for
        // each opening.
        if (!IsOpen)
            return;
        base.ClosePopup();
        mOnPlay = null;
        mOnBack?.Invoke();
    }
}
