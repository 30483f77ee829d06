/*
 * Refreshes eight lines of text about a running guild battle on every update. Start reserves one
 * text field per line in the display on the same object, and Update writes to those fields through
 * the stored indices.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg;

namespace Vantrel.DevTools;

/// <summary>Writes how a guild battle stands into the display on its object.</summary>
public class GvgDebugInfoBehaviour : Component
{
    private readonly int[] mDisplayIndexList = new int[8];
    private ConstantDebugInfoDisplay mDebugInfoDisplay = null!;

    protected override void Start()
    {
        mDebugInfoDisplay = Object.Get<ConstantDebugInfoDisplay>()!;
        // Registers from the last line to the first, so the first line of text owns the field that
        // was registered last.
        for (int line = mDisplayIndexList.Length - 1; line >= 0; line--)
            mDisplayIndexList[line] = mDebugInfoDisplay.RegisterTextField();
    }

    protected override void Update()
    {
        // Until the battle is initialized and has a local player, the fields keep their text,
        // because the lines below read from both.
        if (GvgBattleManager.Instance is not { IsInitialized: true, LocalPlayer: { } own } battle)
            return;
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
        // Zip stops at the shorter side, so a ninth line would be dropped silently unless the
        // index array grows with it.
        foreach (var (index, line) in mDisplayIndexList.Zip(lines))
            mDebugInfoDisplay.SetText(index, line);
    }
}
