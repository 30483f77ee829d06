using Vantrel.Gui;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Both clubs with an icon for each member; the own club is the first.</summary>
public class GvgPlayerStatusRootWidget : FrameImage
{
    public List<GvgPlayerStatusTeamWidget> TeamList { get; private set; } = [];
    public FrameImage TargetMark { get; private set; } = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        TeamList = LoadTeamWidgetList("mcSidePanel");
        TargetMark = Bind<FrameImage>("mcCharaIconTarget");
        TargetMark.IsVisible = false;
    }

    protected virtual List<GvgPlayerStatusTeamWidget> LoadTeamWidgetList(string name) =>
        LoadWidgetListByName<GvgPlayerStatusTeamWidget>(name);
}

/// <summary>The icons of one club, by slot.</summary>
public class GvgPlayerStatusTeamWidget : FrameImage
{
    public List<GvgPlayerStatusCharacterWidget> CharacterWidgetList { get; private set; } = [];

    protected override void OnInitialize()
    {
        base.OnInitialize();
        CharacterWidgetList = LoadCharacterWidgetList(Bind<FrameImage>("mcFormation0"), "mcIcon");
    }

    protected virtual List<GvgPlayerStatusCharacterWidget> LoadCharacterWidgetList(Widget parent, string name) =>
        parent.LoadWidgetListByName<GvgPlayerStatusCharacterWidget>(name);
}

/// <summary>The icon of one member.</summary>
public class GvgPlayerStatusCharacterWidget : FrameImage
{
    public FrameImage Base => Bind<FrameImage>("mcBase");
    public new TextField Name => Bind<TextField>("mcPlayerName/txtName");
    public ProgressBar HpBar => Bind<ProgressBar>("mcHp");
    public FrameImage BreakMark => Bind<FrameImage>("mcBreakMark");
    public FrameImage RecoveryMark => Bind<FrameImage>("mcRecoveryMark");
    public FrameImage CharacterTypeMark => Bind<FrameImage>("mcListMarkAll");
    public FrameImage ThumbnailPosition => Bind<FrameImage>("mcAvaterPosition");
    public FrameImage FormationIdWidget => Bind<FrameImage>("mcPositionMark");
    public TextField ScoreField => Bind<TextField>("mcPoint/Text");

    protected override void OnInitialize()
    {
        base.OnInitialize();
        BreakMark.IsVisible = false;
        RecoveryMark.IsVisible = false;
    }
}
