using Vantrel.Gui;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// A popup over the running battle. It is there and gone at once, since the battle does not wait; the back key closes it.
/// </summary>
public abstract class GvgPopup : BattlePopup
{
    protected GvgPopup()
    {
        OnOpened += _ => TriggerEnter();
        OnClosed += _ => SetCurrentState(State_Closed);
    }

    public override int Keyframe_OpeningEnd => 1;
    public override int Keyframe_ClosingEnd => 0;

    protected override void OnBackKey() => this.Close();

    /// <summary>A button that closes the popup, and so acts once however often it is tapped.</summary>
    protected ButtonWidget BindChoice(string path, int soundId, Action? act = null) =>
        BindAnswer(
            path,
            soundId,
            () =>
            {
                this.Close();
                act?.Invoke();
            }
        );
}
