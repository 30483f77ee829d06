/*
 * Polls the guild battle and mirrors its state into a block of slots on the display. While a
 * battle is initialized and has a local player, Update takes the slots once and then rewrites them
 * each time. As soon as there is none, it gives them back and the block disappears.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg;

namespace Vantrel.DevTools;

/// <summary>Writes how a guild battle stands into the display on its object, for as long as it lasts.</summary>
public class GvgDebugInfoBehaviour : Component
{
    /// <summary>
    /// Must match the number of texts built in Update: Zip stops at the shorter side, so surplus
    /// texts would be lost and surplus slots stay blank.
    /// </summary>
    private const int Lines = 8;

    /// <summary>
    /// Highest index first, so that the first text stands on top: slots 6 to 13 are kept as 13, 12
    /// ... 6, and the state goes to 13. Empty means that no slots are held.
    /// </summary>
    private int[] mDisplayIndexList = [];

    private ConstantDebugInfoDisplay mDebugInfoDisplay => field ??= Object.Require<ConstantDebugInfoDisplay>();

    protected override void Update()
    {
        if (GvgBattleManager.Instance is not { IsInitialized: true, LocalPlayer: { } own } battle)
        {
            FreeSlots();
            return;
        }
        // The display has its highest slot on top.
        if (mDisplayIndexList is [])
            mDisplayIndexList =
            [
                .. Enumerable.Range(0, Lines).Select(_ => mDebugInfoDisplay.RegisterTextField()).OrderDescending(),
            ];
        string[] lines =
        [
            $"State : {battle._StateMachine.CurrentState.GetType().Name}",
            $"Team Id : {own.TeamId}, Formation Id : {own.GetComponent<FormationComponent>()._FormationId}",
            $"Character Id : {own._CharacterId}",
            $"Last Dynamic Update Time : {battle.LastDynamicUpdateTime}",
            $"Network Sequence : {battle.CurrentNetworkSequence}",
            $"Slave Hp List : {string.Join(", ", own.SlaveList.Select(DuelBeginInfo.HpOf))}",
            $"IsAttacking : {own.GetComponent<GvgLocalPlayerAttackingTargetComponent>().AttackingTarget != null}",
            $"IsCommandListEmpty : {ServiceLocator.Get<ActionCommandManager>()?.IsCommandListEmpty ?? true}",
        ];
        foreach (var (index, line) in mDisplayIndexList.Zip(lines))
            mDebugInfoDisplay.SetText(index, line);
    }

    /// <summary>
    /// Runs on each update without a battle; emptying the list makes the repeats harmless and lets
    /// the next battle register anew.
    /// </summary>
    private void FreeSlots()
    {
        foreach (int index in mDisplayIndexList)
            mDebugInfoDisplay.UnregisterTextField(index);
        mDisplayIndexList = [];
    }
}
