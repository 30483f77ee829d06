using Vantrel.Gui;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Both clubs with a row for each member; the own club is the first.</summary>
public class GvgRankingRootWidget : FrameImage
{
    public GvgRankingRootWidget()
    {
        TeamList = LoadTeamWidgetList("mcRankingPanel");
    }

    public List<GvgRankingTeamWidget> TeamList { get; }

    protected virtual List<GvgRankingTeamWidget> LoadTeamWidgetList(string name) =>
        LoadWidgetListByName<GvgRankingTeamWidget>(name);
}

/// <summary>The rows of one club, the best first.</summary>
public class GvgRankingTeamWidget : FrameImage
{
    public GvgRankingTeamWidget()
    {
        PlayerWidgetList = LoadPlayerWidgetList("mcPanel");
    }

    public List<GvgRankingPlayerWidget> PlayerWidgetList { get; }

    // The panel of a club has only its rows, and no place for its own figures.
    public void SetTeamName(string name) { }

    public void SetChainCount(int count) { }

    public void SetKillCount(int count) { }

    public void SetTotalPoint(int point) { }

    protected virtual List<GvgRankingPlayerWidget> LoadPlayerWidgetList(string name) =>
        LoadWidgetListByName<GvgRankingPlayerWidget>(name);
}

/// <summary>What one member has done.</summary>
public class GvgRankingPlayerWidget : FrameImage
{
    public enum EFormationId
    {
        Forward,
        Backward,
        Number,
    }

    public new TextField Name => Bind<TextField>("mcName/Text");
    public TextField Point => Bind<TextField>("mcPoint/Text");
    public FrameImage Back => Bind<FrameImage>("mcBack");
    public FrameImage _FormationInfor => Bind<FrameImage>("mcPositionMark");
    public TextField _AttackCountField => Bind<TextField>("txtAttack");
    public TextField _KillCountField => Bind<TextField>("txtBreak");
    public TextField _ShootCountField => Bind<TextField>("txtShoot");

    public void SetName(string name) => Name.Text = name;

    public void SetPoint(int point) => Point.Text = $"{point}";

    public void SetCounts(int attacks, int breaks, int shots)
    {
        _AttackCountField.Text = $"{attacks}";
        _KillCountField.Text = $"{breaks}";
        _ShootCountField.Text = $"{shots}";
    }

    /// <param name="slot">From 0.</param>
    public void SetFormation(int slot, bool isSelf, bool isBackward)
    {
        _FormationInfor.CurrentFrame = StarFrame.Of(slot, isSelf, isBackward);
        Back.CurrentFrame = (int)(isBackward ? EFormationId.Backward : EFormationId.Forward);
    }
}
