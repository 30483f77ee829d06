using Vantrel.Gui;
using Vantrel.Media;
using static Menu.MenuClubStorage;

namespace Menu;

/// <summary>Edits one setting of the club. It stays open after saving.</summary>
public abstract class ClubSettingPopup : ClubPopup
{
    protected ClubSettingPopup(string path, string window, string decisionButton)
        : base(path, window) => Decision = Window.BindButton(decisionButton, SystemSound.Confirm, OnDecision);

    protected ButtonWidget Decision { get; }

    protected abstract void OnDecision();

    /// <param name="keep">Writes what was saved into the store.</param>
    protected static ClubChange Saving(Action keep, string preface = "") =>
        new()
        {
            Question = (ClubText.text01, preface + ClubText.text02),
            Report = (ClubText.text05, ClubText.text03),
            OnDone = keep,
        };
}
