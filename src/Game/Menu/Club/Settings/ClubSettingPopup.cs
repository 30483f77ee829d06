/*
 * Carries the common course of popups that edit club settings. Opening fetches the latest club
 * before the edit begins, and Saving prepares the question, the refresh and the report for a
 * subclass's OnDecision to send.
 */
using Vantrel.Gui;
using Vantrel.Media;
using static Menu.MenuClubStorage;

namespace Menu;

/// <summary>Edits settings of the club. It stays open after saving.</summary>
public abstract class ClubSettingPopup<T> : ClubPopup
{
    protected ClubSettingPopup(string path, string window, string decisionButton)
        : base(path, window)
    {
        Decision = Window.BindButton(decisionButton, SystemSound.Confirm, OnDecision);
        // Saved and Own are passed as functions because this constructor runs before that of the
        // subclass, whose input widgets do not exist yet.
        Edit = new(() => Saved, () => Own, Show);
    }

    protected ButtonWidget Decision { get; }
    protected SharedEdit<T> Edit { get; }

    /// <summary>What the store has.</summary>
    protected abstract T[] Saved { get; }

    /// <summary>What the window shows.</summary>
    protected abstract T[] Own { get; }

    public override void OpenPopup() => OpenWithLatestClub(Edit.Begin);

    protected abstract void Show(T[] values);

    protected abstract void OnDecision();

    protected ClubChange Saving(string preface = "") =>
        new()
        {
            Question = (ClubText.text01, preface + ClubText.text02),
            RefreshesClub = true,
            OnDone = OnSaved,
            Report = (ClubText.text05, ClubText.text03),
        };

    /// <summary>
    /// Runs after the store has fetched the club again, so the edit restarts from what is now
    /// saved.
    /// </summary>
    protected virtual void OnSaved() => Edit.Begin();
}
