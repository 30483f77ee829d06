using Vantrel.Records;

namespace Menu;

/// <summary>The scene in which films grow.</summary>
public class MenuNewFilm() : GrowthScreen(EResourceCategory.MenuFilm)
{
    public const string SwfName = "EnhanceFilm_02.swf";

    protected override void MenuStart()
    {
        base.MenuStart();
        Bars.Show(header: false);
        Requests.Ask(Calls.GetFilmInfoData, new(), films => Show(new NewFilmTop(Requests, new(films))));
    }
}

/// <summary>The scene in which films are sold.</summary>
public class MenuSellFilm() : GrowthScreen(EResourceCategory.MenuSellFilm)
{
    protected override void MenuStart()
    {
        base.MenuStart();
        Requests.Ask(Calls.GetFilmInfoData, new(), films => Show(new SellFilmTop(Requests, new(films))));
    }
}
