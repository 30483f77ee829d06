/*
 * Starts the music, asks for the doll list and builds NewEnhanceTop once the answer is there.
 */
using System.Collections;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The scene in which dolls grow.</summary>
public class MenuNewEnhance() : GrowthScreen(EResourceCategory.MenuEnhance)
{
    [SceneEntry(ESceneCategory.Menu, SwfName, "PopupPinoList.swf", UseBackgroundObject = true)]
    public const string SceneName = "MenuNewEnhance";
    public const string SwfName = "Enhance.swf";

    private const int Music = 2;

    protected override IEnumerator? MenuStart()
    {
        // Registers the staging service that the result popups require, so it has to run before a
        // screen can open one.
        base.MenuStart();
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        Bars.Show(header: false);
        Requests.Ask(Calls.GetDollList, new(), dolls => Show(new NewEnhanceTop(Requests, dolls)));
        return null;
    }
}
