/*
 * Starts the party menu's scene and gives its DollTop the same tutorial that
 * LoadingFadeOutFinished starts, so the quest button and the pointer to it work on one object.
 */
using System.Collections;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>The scene behind the footer's team button.</summary>
public class MenuDoll : FrontScreen
{
    [SceneEntry(ESceneCategory.Menu, SwfName, UseBackgroundObject = true)]
    public const string SceneName = "MenuDoll";
    public const string SwfName = "DollTop.swf";

    private const int Music = 2;

    private DollTopTutorial? mTutorial;

    /// <summary>
    /// The tutorial is made in MenuStart; before that there is nothing to start.
    /// </summary>
    public override void LoadingFadeOutFinished() => mTutorial?.TutorialStart();

    protected override IEnumerator? MenuStart()
    {
        SetCategory(EResourceCategory.MenuDoll);
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        mTutorial = new DollTopTutorial();
        ServiceLocator.Require<GuiManager>().Root.AddChild(new DollTop(mTutorial));
        Bars.Show(header: false);
        return null;
    }
}
