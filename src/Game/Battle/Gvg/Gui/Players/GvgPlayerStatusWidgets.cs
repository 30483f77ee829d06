/*
 * Lays out the status view without any knowledge of a battle: a root with team panels, and panels
 * with member icons. Each constructor gets its children from a virtual Load method, so a subclass
 * can put in its own widget types. Whoever fills the icons writes to their bound parts.
 */
using Vantrel.Gui;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Both clubs with an icon for each member; the own club is the first.</summary>
public class GvgPlayerStatusRootWidget : FrameImage
{
    public GvgPlayerStatusRootWidget()
    {
        // An override runs here, before the body of the subclass's constructor; it must not need
        // anything set there, but that body can rely on the filled list.
        TeamList = LoadTeamWidgetList("mcSidePanel");
        TargetMark = Bind<FrameImage>("mcCharaIconTarget");
        TargetMark.IsVisible = false;
    }

    public List<GvgPlayerStatusTeamWidget> TeamList { get; }
    public FrameImage TargetMark { get; }

    protected virtual List<GvgPlayerStatusTeamWidget> LoadTeamWidgetList(string name) =>
        LoadWidgetListByName<GvgPlayerStatusTeamWidget>(name);
}

/// <summary>The icons of one club, by slot.</summary>
public class GvgPlayerStatusTeamWidget : FrameImage
{
    public GvgPlayerStatusTeamWidget()
    {
        // The order of this list matters: icons are later looked up by slot index.
        CharacterWidgetList = LoadCharacterWidgetList(Bind<FrameImage>("mcFormation0"), "mcIcon");
    }

    public List<GvgPlayerStatusCharacterWidget> CharacterWidgetList { get; }

    protected virtual List<GvgPlayerStatusCharacterWidget> LoadCharacterWidgetList(Widget parent, string name) =>
        parent.LoadWidgetListByName<GvgPlayerStatusCharacterWidget>(name);
}

/// <summary>The icon of one member.</summary>
public class GvgPlayerStatusCharacterWidget : FrameImage
{
    public GvgPlayerStatusCharacterWidget()
    {
        // Both stay hidden until someone fills the icon.
        BreakMark.IsVisible = false;
        RecoveryMark.IsVisible = false;
    }

    public FrameImage Base => Bind<FrameImage>("mcBase");
    /// <summary>
    /// Hides the inherited Name, which is still what a variable of a base type reaches.
    /// </summary>
    public new TextField Name => Bind<TextField>("mcPlayerName/txtName");
    public ProgressBar HpBar => Bind<ProgressBar>("mcHp");
    public FrameImage BreakMark => Bind<FrameImage>("mcBreakMark");
    public FrameImage RecoveryMark => Bind<FrameImage>("mcRecoveryMark");
    public FrameImage CharacterTypeMark => Bind<FrameImage>("mcListMarkAll");
    public FrameImage ThumbnailPosition => Bind<FrameImage>("mcAvaterPosition");
    public FrameImage FormationIdWidget => Bind<FrameImage>("mcPositionMark");
    public TextField ScoreField => Bind<TextField>("mcPoint/Text");
}
