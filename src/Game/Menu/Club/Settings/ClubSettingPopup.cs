using Vantrel.Gui;
using Vantrel.Media;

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
            Question = ("変更確認", $"{preface}変更した内容で保存しますか？"),
            Report = ("変更完了", "変更完了しました"),
            OnDone = keep,
        };
}
