using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>One notice of the server. Whom the battle does not know is left out of it.</summary>
public abstract class MiniCutinWidget : GvgCutin
{
    /// <param name="allyLinkage">How it looks for somebody of the own side.</param>
    /// <param name="enemyLinkage">How it looks for one of the other.</param>
    protected MiniCutinWidget(string allyLinkage, string enemyLinkage, int actorId)
        : base(BattleGui.EffectSymbol(IsAlly(actorId) ? allyLinkage : enemyLinkage)) { }

    protected static BattleCharacter? Find(int id) => Match.FindBattleCharacter((CharacterId)id);

    protected void ShowPair(int attackerId, int defenderId)
    {
        var (ally, enemy) = IsAlly(attackerId) ? (attackerId, defenderId) : (defenderId, attackerId);
        ShowPlayer("mcAllyPnl0000", ally);
        ShowPlayer("mcEnemyPnl0000", enemy);
    }

    protected void ShowPlayer(string panel, int id) => Bind<CharacterPanel>(panel).SetCharacter(Find(id));

    protected void ShowPoints(string holder, int points) =>
        Bind<NumberWidget>($"{holder}/mcCutinPoints").SetNumber(points, initialPos: true);

    private static bool IsAlly(int id) => ((CharacterId)id).TeamId == Match.LocalPlayerId.TeamId;

    /// <summary>The plate of one player.</summary>
    public class CharacterPanel : FrameImage
    {
        public void SetCharacter(BattleCharacter? player)
        {
            SetFrame("mcStar", StarFrame.Of(player));
            SetText("txtCharacterName", player?.Name);
            this.ShowPortrait("mcAvaterPosition", player);
        }
    }
}

/// <summary>Makes the widget of each kind of notice.</summary>
public static class WidgetFactory
{
    private enum EMessageType
    {
        Attack,
        Break,
        Join,
        Shoot,
        Tactics,
    }

    /// <summary>None for an unknown kind.</summary>
    public static MiniCutinWidget? CreateCutinWidget(Downlink_Battle_GvgCutinData notice) =>
        (EMessageType)notice.MessageType switch
        {
            EMessageType.Attack => new MiniCutinWidget_Attack(notice._Content.As<GvgCutinContent_Attack>()),
            EMessageType.Break => new MiniCutinWidget_Break(notice._Content.As<GvgCutinContent_Break>()),
            EMessageType.Join => new MiniCutinWidget_Join(notice._Content.As<GvgCutinContent_Join>()),
            EMessageType.Shoot => new MiniCutinWidget_Shoot(notice._Content.As<GvgCutinContent_Shoot>()),
            EMessageType.Tactics => new MiniCutinWidget_Tactics(notice._Content.As<GvgCutinContent_Tactics>()),
            _ => null,
        };
}
