using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// Says who shoots or calls a tactic, as that is shown, while a core is under attack. At all other times the server's notices do.
/// </summary>
public class GvgMiniCutin_InformationPopup
{
    private readonly Widget mRoot;
    private GvgCutin? mWidget;

    public GvgMiniCutin_InformationPopup(Widget root)
    {
        mRoot = root;
        GvgBattleManager.Commands.OnEnterCommandCallback += OnEnterCommand;
    }

    private void OnEnterCommand(Command command)
    {
        if (!Option.IsDisplayMiniCutin || !Match.CurrentStateType.IsAnyOf(EStateType.Core) || mRoot.Parent == null)
            return;
        MiniCutinWidget? next = command switch
        {
            Command_ShootBase shot => new MiniCutinWidget_Shoot(shot.Attacker._CharacterId.Id, shot.AttackerTotalPoint),
            Command_Tactics use => new MiniCutinWidget_Tactics(use.Attacker._CharacterId.Id, use.Skill.SkillId),
            _ => null,
        };
        if (next == null)
            return;
        mRoot.RemoveChild(mWidget, isDestroy: true);
        mWidget = next;
        mRoot.AddChild(next);
        next.Play();
    }
}
