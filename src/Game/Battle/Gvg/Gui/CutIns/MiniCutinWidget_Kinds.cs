/*
 * Fills one small cut-in for each kind of server notice. Every constructor passes its two symbol
 * names and the id of the acting player to the base, which picks the symbol by that player's team,
 * and then fills the panels of that symbol. WidgetFactory comes in through the constructors that
 * take a content record. Shoot and Tactics hand over to a second constructor with plain ids, so
 * they can also be made without a notice.
 */
using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Somebody has won a duel.</summary>
public sealed class MiniCutinWidget_Attack : MiniCutinWidget
{
    private const string AllyLinkage = "mcCutinAllyAttack";
    private const string EnemyLinkage = "mcCutinEnemyAttack";

    public MiniCutinWidget_Attack(GvgCutinContent_Attack attack)
        : base(AllyLinkage, EnemyLinkage, attack.AttackerId)
    {
        // The symbol follows the attacker, the panels follow the side. If enemy 7 beats ally 3,
        // the enemy symbol is used, yet 3 goes into the ally panel and 7 into the enemy panel.
        ShowPair(attack.AttackerId, attack.DefenderId);
        ShowPoints("mcPointEffect", attack.Point);
        // The count itself is the number of the frame, so the mark needs a frame for each count
        // that can arrive.
        SetFrame("mcPointEffect/mcKillMark", attack.KilledCount);
    }
}

/// <summary>Somebody was driven out of the front row.</summary>
public sealed class MiniCutinWidget_Break : MiniCutinWidget
{
    private const string AllyLinkage = "mcCutinAllyBreak";
    private const string EnemyLinkage = "mcCutinEnemyBreak";

    public MiniCutinWidget_Break(GvgCutinContent_Break blow)
        : base(AllyLinkage, EnemyLinkage, blow.AttackerId)
    {
        ShowPair(blow.AttackerId, blow.DefenderId);
        ShowPoints("mcPointEffectBreak", blow.Point);
    }
}

/// <summary>Somebody has come.</summary>
public sealed class MiniCutinWidget_Join : MiniCutinWidget
{
    private const string AllyLinkage = "mcCutinAllyIn";
    private const string EnemyLinkage = "mcCutinEnemyIn";

    /// <summary>
    /// The one who comes has no counterpart, so a single panel is filled and ShowPair is not used.
    /// </summary>
    public MiniCutinWidget_Join(GvgCutinContent_Join arrival)
        : base(AllyLinkage, EnemyLinkage, arrival.CharacterId) => ShowPlayer("mcCharacterPnl0000", arrival.CharacterId);
}

/// <summary>Somebody has shot at the core.</summary>
public sealed class MiniCutinWidget_Shoot : MiniCutinWidget
{
    private const string AllyLinkage = "mcCutinAllyShoot";
    private const string EnemyLinkage = "mcCutinEnemyShoot";

    public MiniCutinWidget_Shoot(GvgCutinContent_Shoot shot)
        : this(shot.AttackerId, shot.Point) { }

    public MiniCutinWidget_Shoot(int attackerId, int point)
        : base(AllyLinkage, EnemyLinkage, attackerId)
    {
        ShowPlayer("mcCharacterPnl0000", attackerId);
        ShowPoints("mcPointEffect", point);
    }
}

/// <summary>Somebody has used a tactic.</summary>
public sealed class MiniCutinWidget_Tactics : MiniCutinWidget
{
    private const string AllyLinkage = "mcCutinTactics";
    /// <summary>
    /// Both sides share one symbol, so the base's choice by team makes no difference here.
    /// </summary>
    private const string EnemyLinkage = AllyLinkage;

    public MiniCutinWidget_Tactics(GvgCutinContent_Tactics use)
        : this(use.AttackerId, use.TacticsId) { }

    public MiniCutinWidget_Tactics(int userId, int tacticsId)
        : base(AllyLinkage, EnemyLinkage, userId)
    {
        var tactic = Match.GetSkillData<SkillData_Tactics>(tacticsId);
        // Find gives null for a user whom the battle does not know, and the portrait is then asked
        // for with null.
        this.ShowPortrait("mcTacPlayerName/mcPlayerThumbPosition", Find(userId));
        SetText("mcTacPlayerName/txtTacName", tactic.Name);
        Bind<FrameImage>("mcTacticsIconPosition").ShowIcon(BattlePictures.Tactics(tactic.IconId));
    }
}
