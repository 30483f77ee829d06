using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>One notice of the server. Whom the battle does not know is left out of it.</summary>
public class MiniCutinWidget : GvgCutin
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
            EMessageType.Attack => Of(notice._Content.As<GvgCutinContent_Attack>()),
            EMessageType.Break => Of(notice._Content.As<GvgCutinContent_Break>()),
            EMessageType.Join => Of(notice._Content.As<GvgCutinContent_Join>()),
            EMessageType.Shoot => Of(notice._Content.As<GvgCutinContent_Shoot>()),
            EMessageType.Tactics => Of(notice._Content.As<GvgCutinContent_Tactics>()),
            _ => null,
        };

    public static MiniCutinWidget OfShot(int attackerId, int point) =>
        OfSide("Shoot", attackerId).WithPlayer("mcCharacterPnl0000", attackerId).WithPoints("mcPointEffect", point);

    public static MiniCutinWidget OfTactics(int userId, int tacticsId)
    {
        var cutin = CreateWidget<MiniCutinWidget>(BattleGui.EffectSymbol("mcCutinTactics"));
        var tactic = Match.GetSkillData<SkillData_Tactics>(tacticsId);
        cutin.ShowPortrait("mcTacPlayerName/mcPlayerThumbPosition", Find(userId));
        cutin.SetText("mcTacPlayerName/txtTacName", tactic.Name);
        cutin.Bind<FrameImage>("mcTacticsIconPosition").ShowIcon(BattlePictures.Tactics(tactic.IconId));
        return cutin;
    }

    private static MiniCutinWidget Of(GvgCutinContent_Attack attack)
    {
        var cutin = OfSide("Attack", attack.AttackerId)
            .WithPair(attack.AttackerId, attack.DefenderId)
            .WithPoints("mcPointEffect", attack.Point);
        cutin.SetFrame("mcPointEffect/mcKillMark", attack.KilledCount);
        return cutin;
    }

    private static MiniCutinWidget Of(GvgCutinContent_Break blow) =>
        OfSide("Break", blow.AttackerId).WithPair(blow.AttackerId, blow.DefenderId).WithPoints("mcPointEffectBreak", blow.Point);

    private static MiniCutinWidget Of(GvgCutinContent_Join arrival) =>
        OfSide("In", arrival.CharacterId).WithPlayer("mcCharacterPnl0000", arrival.CharacterId);

    private static MiniCutinWidget Of(GvgCutinContent_Shoot shot) => OfShot(shot.AttackerId, shot.Point);

    private static MiniCutinWidget Of(GvgCutinContent_Tactics use) => OfTactics(use.AttackerId, use.TacticsId);

    private static MiniCutinWidget OfSide(string kind, int actorId) =>
        CreateWidget<MiniCutinWidget>(BattleGui.EffectSymbol($"mcCutin{(IsAlly(actorId) ? "Ally" : "Enemy")}{kind}"));

    private static bool IsAlly(int id) => ((CharacterId)id).TeamId == Match.LocalPlayerId.TeamId;

    private static BattleCharacter? Find(int id) => Match.FindBattleCharacter((CharacterId)id);

    private MiniCutinWidget WithPair(int attackerId, int defenderId)
    {
        var (ally, enemy) = IsAlly(attackerId) ? (attackerId, defenderId) : (defenderId, attackerId);
        return WithPlayer("mcAllyPnl0000", ally).WithPlayer("mcEnemyPnl0000", enemy);
    }

    private MiniCutinWidget WithPlayer(string panel, int id)
    {
        var player = Find(id);
        SetFrame($"{panel}/mcStar", StarFrame.Of(player));
        SetText($"{panel}/txtCharacterName", player?.Name);
        this.ShowPortrait($"{panel}/mcAvaterPosition", player);
        return this;
    }

    private MiniCutinWidget WithPoints(string holder, int points)
    {
        Bind<NumberWidget>($"{holder}/mcCutinPoints").SetNumber(points, initialPos: true);
        return this;
    }
}
