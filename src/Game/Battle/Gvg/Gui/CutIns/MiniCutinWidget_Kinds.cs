using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Somebody has won a duel.</summary>
public sealed class MiniCutinWidget_Attack : MiniCutinWidget
{
    public MiniCutinWidget_Attack(GvgCutinContent_Attack attack)
        : base("Attack", attack.AttackerId)
    {
        ShowPair(attack.AttackerId, attack.DefenderId);
        ShowPoints("mcPointEffect", attack.Point);
        SetFrame("mcPointEffect/mcKillMark", attack.KilledCount);
    }
}

/// <summary>Somebody was driven out of the front row.</summary>
public sealed class MiniCutinWidget_Break : MiniCutinWidget
{
    public MiniCutinWidget_Break(GvgCutinContent_Break blow)
        : base("Break", blow.AttackerId)
    {
        ShowPair(blow.AttackerId, blow.DefenderId);
        ShowPoints("mcPointEffectBreak", blow.Point);
    }
}

/// <summary>Somebody has come.</summary>
public sealed class MiniCutinWidget_Join : MiniCutinWidget
{
    public MiniCutinWidget_Join(GvgCutinContent_Join arrival)
        : base("In", arrival.CharacterId) => ShowPlayer("mcCharacterPnl0000", arrival.CharacterId);
}

/// <summary>Somebody has shot at the core.</summary>
public sealed class MiniCutinWidget_Shoot : MiniCutinWidget
{
    public MiniCutinWidget_Shoot(GvgCutinContent_Shoot shot)
        : this(shot.AttackerId, shot.Point) { }

    public MiniCutinWidget_Shoot(int attackerId, int point)
        : base("Shoot", attackerId)
    {
        ShowPlayer("mcCharacterPnl0000", attackerId);
        ShowPoints("mcPointEffect", point);
    }
}

/// <summary>Somebody has used a tactic.</summary>
public sealed class MiniCutinWidget_Tactics : MiniCutinWidget
{
    public MiniCutinWidget_Tactics(GvgCutinContent_Tactics use)
        : this(use.AttackerId, use.TacticsId) { }

    public MiniCutinWidget_Tactics(int userId, int tacticsId)
        : base("mcCutinTactics")
    {
        var tactic = Match.GetSkillData<SkillData_Tactics>(tacticsId);
        this.ShowPortrait("mcTacPlayerName/mcPlayerThumbPosition", Find(userId));
        SetText("mcTacPlayerName/txtTacName", tactic.Name);
        Bind<FrameImage>("mcTacticsIconPosition").ShowIcon(BattlePictures.Tactics(tactic.IconId));
    }
}
