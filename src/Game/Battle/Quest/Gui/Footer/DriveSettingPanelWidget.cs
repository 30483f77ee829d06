/*
 * Opens the lanes when a state finds the player choosing with an active character, and sets them
 * to closed in other states. A normal attack list sends them out through TriggerExit, without
 * waiting for the next state.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>The lanes of a quest battle. They come with the player's turn and leave with the chain.</summary>
public class DriveSettingPanelWidget : DriveSettingPanelWidgetBase
{
    public DriveSettingPanelWidget()
    {
        LocalSide.Battle.OnStateTypeChangedCallback += OnStateChanged;
        // The callback reports later changes, so the state the battle is already in has to be
        // handled here.
        OnStateChanged(LocalSide.Battle.CurrentStateType);
        ServiceLocator.Require<ActionCommandManager>().OnEnterCommandCallback += OnActionCommandEnter;
    }

    protected override void OnDestroy() => LocalSide.Battle?.OnStateTypeChangedCallback -= OnStateChanged;

    private void OnStateChanged(BattleManager.EStateType state)
    {
        if (LocalSide.IsChoosing && BattleManager.State_PhaseLoopBase.CheckActiveCharacter())
            TriggerEnter();
        else
            SetCurrentState(State_Closed);
    }

    private void OnActionCommandEnter(Command command)
    {
        if (command is Command_NormalAttack_List)
            TriggerExit();
    }
}
