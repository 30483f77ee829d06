/*
 * Pairs the buttons of a panel with the local side's dolls once, at construction. A click then
 * starts the burst of the doll stored on that button, if she can use it, and passes the button on
 * to the callback.
 */
using Vantrel.Gui;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>A button for each doll that starts her burst.</summary>
public class BurstPanelWidget : BattlePanel
{
    public Action<ButtonWidget>? OnSubButtonTriggeredCallback;

    public BurstPanelWidget()
    {
        // Zip stops at the shorter list, so with five buttons and three dolls the last two get
        // neither icon nor handler.
        foreach (
            var (button, doll) in Bind<FrameImage>("mcPanel").LoadWidgetListByName<ButtonWidget>("mcButton").Zip(LocalSide.Dolls)
        )
        {
            button.ShowIcon(BattlePictures.SmallBust(doll));
            button.UserData = doll;
            button.OnButtonClickedCallback += OnSubButtonTriggered;
        }
    }

    public override int Keyframe_OpeningEnd => 7;
    public override int Keyframe_ClosingEnd => 14;

    protected virtual void OnSubButtonTriggered(ButtonWidget button)
    {
        if (button.UserData is BattleCharacter doll && doll.GetComponent<BurstComponent>().CanUseBurst)
            LocalSide.Actions?.TriggerBurstAttack(doll, null);
        // Invoked even when no burst was started, so a listener must not take it as proof of one.
        OnSubButtonTriggeredCallback?.Invoke(button);
    }
}
