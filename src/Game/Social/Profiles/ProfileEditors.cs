/*
 * Holds what the editors of name and introduction share. ProfileEditor binds the field and the
 * buttons, and the enter button calls Send, where each subclass makes its own request. Done is
 * handed along as the callback; it tells the owner through onChanged and then closes the popup.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>Edits one text of the player's own profile. The server judges it, and what it refuses stays in the field.</summary>
public abstract class ProfileEditor : ProfilePopupBase
{
    private readonly RequestGuard mRequest = new();

    protected ProfileEditor(string symbol, string field, int limit, Action onChanged)
        : base(symbol)
    {
        Field = InputWidget.BindBox(this, Window + field, limit, box: Window + "mcInputArea");
        BindButton(Window + "mcCloseBtn", SystemSound.Cancel, ClosePopup);
        BindButton(Window + "mcEnterBtn", () => Send(mRequest, Done));

        void Done()
        {
            onChanged();
            ClosePopup();
        }
    }

    protected InputWidget Field { get; }

    /// <summary>
    /// An implementation must call onDone once the server has taken the text, or the popup stays
    /// open and onChanged is not run.
    /// </summary>
    protected abstract void Send(RequestGuard request, Action onDone);
}

/// <summary>The one change of name that a player has.</summary>
public class ProfileRenamePopup(Action onChanged)
    : ProfileEditor("mcPopupNameChange", "mcInputArea/txtName", NAME_MAX_LENGTH, onChanged)
{
    private const int NAME_MAX_LENGTH = 8;

    protected override void Send(RequestGuard request, Action onDone) =>
        request.Send(Calls.UpdateUserName, new() { Name = Field.Text }, onDone);
}

/// <summary>The words with which the player introduces himself.</summary>
public class ProfileIntroductionPopup : ProfileEditor
{
    private const int Limit = CommonConst.MAX_USER_INTRODUCTION_CHARACTERS;

    /// <summary>
    /// Field is made in the base constructor, so the counter can be attached to it only here.
    /// </summary>
    public ProfileIntroductionPopup(Action onChanged)
        : base("mcPopupIntroduction", "txtIntroduction", Limit, onChanged) => Field.OnChangedCallback += _ => CheckTextLenth();

    public void OpenPopup(string introduction)
    {
        Field.Text = introduction;
        // Shows the length of the present introduction before the player has typed anything.
        CheckTextLenth();
        OpenPopup();
    }

    /// <summary>
    /// The answer's content is dropped; its arrival alone counts as done.
    /// </summary>
    protected override void Send(RequestGuard request, Action onDone) =>
        request.Send(Calls.UpdateComment, new() { Comment = Field.Text }, _ => onDone());

    private void CheckTextLenth() => SetText(Window + "txtIntroductionLength", $"{Field.Text.Length}/{Limit}");
}
