using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Edits a text of the club.</summary>
public abstract class ClubTextPopup : ClubSettingPopup
{
    private readonly CountedInput mInputText;

    protected ClubTextPopup(string path, string window, int limit)
        : base(path, window, "mcAdvanstBtn")
    {
        mInputText = new CountedInput(Window, "mcInputArea/inputText", "txtMass", Decision, limit, SystemSound.Confirm);
    }

    protected abstract string Saved { get; }

    public override void OpenPopup()
    {
        mInputText.Text = Saved;
        base.OpenPopup();
    }

    protected abstract void Save(string text);

    protected override void OnDecision() => Save(mInputText.Text);
}

/// <summary>Renames the club.</summary>
public class ClubNamePopup()
    : ClubTextPopup("MenuClub.swf:mcPopupClubName", "mcWinPopupClubName", CommonConst.MAX_CLUB_NAME_COUNT)
{
    protected override string Saved => Storage.clubModel.ClubName;

    protected override void Save(string text) =>
        Saving(() => Keep(text), $"「{text}」\n")
            .Make(Calls.UpdateClubName, new() { ClubId = Storage.Club.ClubId, ClubName = text });

    private static void Keep(string name)
    {
        Storage.clubModel.ClubName = name;
        Bars.Refresh();
    }
}

/// <summary>Edits what the club says about itself.</summary>
public class ClubIntroductionPopup()
    : ClubTextPopup("MenuClub.swf:mcPopupIntroduction", "mcPopupWin", CommonConst.MAX_USER_INTRODUCTION_CHARACTERS)
{
    protected override string Saved => Storage.clubModel.ClubIntroduction;

    protected override void Save(string text) =>
        Saving(() => Storage.clubModel.ClubIntroduction = text)
            .Make(Calls.UpdateClubIntro, new() { ClubId = Storage.Club.ClubId, IntroText = text });
}
