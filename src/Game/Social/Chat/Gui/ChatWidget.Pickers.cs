/*
 * Builds the three pickers, switches between them and turns what is picked into messages for the
 * widget's callbacks. The constructor starts BuildPickers as a routine, so the list fills over
 * several frames and the picker button works only after the last of them. A picker's place in the
 * list must equal its EButton value, because tabs are turned into list indexes and back. One
 * picker is current at a time, and OpenPopup closes it before it opens the next.
 */
using System.Collections;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using EButton = Vantrel.Chat.ChatCommonPopupWidget.EButton;

namespace Vantrel.Chat;

public partial class ChatWidget
{
    private readonly List<ChatCommonPopupWidget> mPopupWidgetList = [];
    private readonly HashSet<EButton> mDisabledTabs = [];
    private readonly Routine? mInitializeEnumerator;
    private ChatCommonPopupWidget? mCurrentPopupWidget;

    /// <summary>Opens or closes the way to one of the pickers.</summary>
    public void SetEnabledCommonPopupButton(EButton tab, bool isEnabled)
    {
        if (isEnabled)
            mDisabledTabs.Remove(tab);
        else
            mDisabledTabs.Add(tab);
        // Does nothing while the list is still empty; the set is kept, and BuildPickers applies it
        // once the pickers are there.
        ShowTabs();
    }

    // One in each frame, so that the scene does not stutter.
    private IEnumerator BuildPickers()
    {
        yield return null;
        mPopupWidgetList.Add(new FixedPhrasePopupWidget { OnItemSelectedCallback = SendPhrase });
        yield return null;
        mPopupWidgetList.Add(new StampPopupWidget { OnItemSelectedCallback = SendStamp });
        yield return null;
        // The picker hands over a plain int, which is converted to a StampId here, so gestures
        // travel as stamp messages.
        mPopupWidgetList.Add(new PictureMotionPopupWidget { OnItemSelectedCallback = gesture => SendStamp(gesture) });
        foreach (var popup in mPopupWidgetList)
            popup.OnTabClicked = tab => OpenPopup(mPopupWidgetList[(int)tab]);
        ShowTabs();
        mCurrentPopupWidget = mPopupWidgetList[0];
        // The field is read at the tap, so the button brings back the picker that was used last.
        BindButton(Footer + "mcStampBtn", SystemSound.Confirm, () => OpenPopup(mCurrentPopupWidget));
        Multicast.Raise(OnInitilizedCallback);
    }

    private void DestroyPickers()
    {
        // Stopped before the list is emptied, or the routine could add further pickers that nobody
        // would destroy.
        mInitializeEnumerator?.Stop();
        ClosePopup();
        foreach (var popup in mPopupWidgetList)
            popup.DestroySelf();
        mPopupWidgetList.Clear();
    }

    private void ShowTabs()
    {
        foreach (var (index, popup) in mPopupWidgetList.Index())
            popup.ShowTabs((EButton)index, mDisabledTabs);
    }

    private void OpenPopup(ChatCommonPopupWidget popup)
    {
        ClosePopup();
        mCurrentPopupWidget = popup;
        popup.Open(isTopMost: false, atTopIndex: false);
    }

    private void ClosePopup() => mCurrentPopupWidget?.Close();

    private void SendPhrase(ChatFixedPhraseData phrase) =>
        SendTextMessageCallback?.Invoke(TextMessage(phrase.Comment, (EChatMessageBalloonType)phrase.CommentType));

    private void SendStamp(StampId stamp) =>
        SendStampMessageCallback?.Invoke(new() { Type = (int)EChatMessageType.Stamp, StampId = stamp });
}
