/*
 * Creates a club from a typed name. The decision button has the player confirm the name, sends it
 * through ClubChange and enters the club's room on success. The field is emptied at each opening,
 * so the text of an earlier visit does not return.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Founds a club under the name that is typed, and leads into its room.</summary>
public class HeaderClubPopupInput : ClubPopup
{
    private readonly CountedInput mInputText;

    public HeaderClubPopupInput()
        : base("Header.swf:mcCreateClubPopup", "mcChangeIntroBase")
    {
        var decision = Window.BindButton("mcDecisionBtn", SystemSound.Confirm, OnDisicion);
        mInputText = new CountedInput(
            Window,
            "mcInputTouchArea/txtInput",
            "txtCharacterlimit",
            decision,
            CommonConst.MAX_CLUB_NAME_COUNT
        );
        mInputText.Field.LimitTextLenth = int.MaxValue; // the counter shows what is too much
    }

    public override void OpenPopup()
    {
        mInputText.Text = "";
        base.OpenPopup();
    }

    public override void ClosePopup()
    {
        SystemSound.Play(SystemSound.Cancel);
        HidePopup();
    }

    /// <summary>
    /// The request is built together with the question, before the player answers, so the name that
    /// is sent is the one he was asked about.
    /// </summary>
    private void OnDisicion() =>
        new ClubChange
        {
            Question = ("確認", $"「{mInputText.Text}」\nで作成しますよろしいですか？"),
            OnDone = ClubUtil.EnterRoom,
        }.Make(Calls.CreateClub, new() { ClubName = mInputText.Text });
}
