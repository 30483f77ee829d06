/*
 * Starts the two film scenes, for growing and for selling. Each asks the server for the player's
 * films, and only the answer builds a FilmStock and the top widget that works on it.
 */
using System.Collections;
using Vantrel.Records;

namespace Menu;

/// <summary>The scene in which films grow.</summary>
public class MenuNewFilm() : GrowthScreen(EResourceCategory.MenuFilm)
{
    [SceneEntry(ESceneCategory.Menu, SwfName, "PopupPinoList.swf", UseBackgroundObject = true)]
    public const string SceneName = "MenuFilm";
    public const string SwfName = "EnhanceFilm_02.swf";

    protected override IEnumerator? MenuStart()
    {
        base.MenuStart();
        Bars.Show(header: false);
        Requests.Ask(Calls.GetFilmInfoData, new(), films => Show(new NewFilmTop(Requests, new(films))));
        // There is no coroutine to run: the screen appears from the callback above.
        return null;
    }
}

/// <summary>The scene in which films are sold.</summary>
public class MenuSellFilm() : GrowthScreen(EResourceCategory.MenuSellFilm)
{
    /// <summary>
    /// Selling shares the symbols of the growing scene.
    /// </summary>
    [SceneEntry(ESceneCategory.Menu, MenuNewFilm.SwfName, UseBackgroundObject = true)]
    public const string SceneName = "MenuSellFilm";

    protected override IEnumerator? MenuStart()
    {
        base.MenuStart();
        Requests.Ask(Calls.GetFilmInfoData, new(), films => Show(new SellFilmTop(Requests, new(films))));
        return null;
    }
}
