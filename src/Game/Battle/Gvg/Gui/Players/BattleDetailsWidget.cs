/*
 * Lets the player look at both clubs during a battle and clears the screen when something more
 * urgent begins. Open picks a view and starts the opening. Once the views are made, OnInitialized
 * subscribes to battle states and commands, and both lead to MakeWay, which shuts the list and the
 * doll popup.
 */
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The player list of the running battle. It makes way for duels, shots and core attacks.</summary>
public class BattleDetailsWidget(string path) : GvgPlayerListPopup(path)
{
    public void Open(EViewType view)
    {
        // Set before the opening, so that the list opens on this view; one not made yet appears
        // when AddView flushes.
        CurrentView = view;
        TriggerEnter();
    }

    protected override GvgPlayerStatusRootWidget LoadPlayerStatusRootWidget(string path) =>
        CreateWidget<BattleDetailsWidget_Status>(path);

    protected override GvgRankingRootWidget LoadRankingRootWidget(string path) => CreateWidget<BattleDetailsWidget_Ranking>(path);

    protected override void OnInitialized()
    {
        base.OnInitialized();
        FollowState(state =>
        {
            if (state.IsAnyOf(EStateType.Core | EStateType.Duel))
                MakeWay();
        });
        GvgBattleManager.Commands.OnEnterCommandCallback += command =>
        {
            if (command is Command_CoreAssault)
                MakeWay();
        };
    }

    private void MakeWay()
    {
        TriggerExit();
        GvgHud.Current._CharacterDetailPopup.Close();
    }
}
