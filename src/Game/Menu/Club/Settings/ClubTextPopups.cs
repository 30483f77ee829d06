/*
 * Edits a single text of a club, its name or its introduction, through the course that setting
 * popups share. The text travels as an array of one, since that course compares and shows arrays.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Edits a text of the club.</summary>
public abstract class ClubTextPopup : ClubSettingPopup<string>
{
    private readonly CountedInput mInputText;

    protected ClubTextPopup(string path, string window, int limit)
        : base(path, window, "mcAdvanstBtn")
    {
        // Decision is already there, because the base constructor has bound it.
        mInputText = new CountedInput(Window, "mcInputArea/inputText", "txtMass", Decision, limit, SystemSound.Confirm);
    }

    protected string Text => mInputText.Text;
    protected override string[] Own => [Text];

    protected override void Show(string[] values) => mInputText.Text = values[0];
}

/// <summary>Renames the club.</summary>
public class ClubNamePopup()
    : ClubTextPopup("MenuClub.swf:mcPopupClubName", "mcWinPopupClubName", CommonConst.MAX_CLUB_NAME_COUNT)
{
    protected override string[] Saved => [Storage.clubModel.ClubName];

    /// <summary>
    /// The question quotes the text as it is when the button is pressed; the request reads it
    /// later, after the edit has taken in what others saved.
    /// </summary>
    protected override void OnDecision() =>
        Saving($"「{Text}」\n").Make(Calls.UpdateClubName, Edit, () => new() { ClubId = Storage.Club.ClubId, ClubName = Text });

    protected override void OnSaved()
    {
        // Restarts the edit first; the bars are refreshed as well, which saving an introduction
        // does not do.
        base.OnSaved();
        Bars.Refresh();
    }
}

/// <summary>Edits what the club says about itself.</summary>
public class ClubIntroductionPopup()
    : ClubTextPopup("MenuClub.swf:mcPopupIntroduction", "mcPopupWin", CommonConst.MAX_USER_INTRODUCTION_CHARACTERS)
{
    protected override string[] Saved => [Storage.clubModel.ClubIntroduction];

    protected override void OnDecision() =>
        Saving().Make(Calls.UpdateClubIntro, Edit, () => new() { ClubId = Storage.Club.ClubId, IntroText = Text });
}
