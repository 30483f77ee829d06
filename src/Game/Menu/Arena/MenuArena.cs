/*
 * Enters the arena by asking the server for the day's two battles and then choosing between two
 * ways. If one has an unopened result, the scene moves on to that result and builds no top;
 * otherwise it registers the answer as a service and builds the top with its panels. The battle
 * preloader may be started from the scene's start or from the answer, whichever comes first.
 */
using System.Collections;
using Vantrel.Battle.Gvg;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Records.MenuGvgTimingType;

namespace Menu;

/// <summary>The arena: it shows a club's battles of the day, or leads on to a result that the player has not seen.</summary>
public class MenuArena() : StadiumScreen(EResourceCategory.MenuArena)
{
    [SceneEntry(ESceneCategory.Menu, SwfName)]
    public const string SceneName = "MenuArena";
    public const string SwfName = "GvgTOP2.swf";

    /// <summary>The battle whose result comes before the top.</summary>
    public static AstroData? Unseen(AstroData first, AstroData second) =>
        (MenuGvgTimingType)second.AstroStatus switch
        {
            NON_OPEN_RESULT => second,
            CHECKED_RESULT => null,
            _ => first.AstroStatus == (int)NON_OPEN_RESULT ? first : null,
        };

    public override IEnumerator SplitInitialize()
    {
        Register(new CommonClubProfile());
        // Each yield hands control back between two registrations, so the popups are not all built
        // in one step.
        yield return null;
        Register(new ArenaPopup());
        yield return null;
        Guard.Send(Calls.GetAstroInfoData, OnPutResult, GoHome);
    }

    protected override IEnumerator MenuStart()
    {
        // This method is no iterator, so the preloader starts as soon as it is called and not when
        // the returned enumerator is stepped.
        var stadium = base.MenuStart();
        StartPreloader();
        return stadium;
    }

    private void OnPutResult(AstroInfoData info)
    {
        // The second battle decides first. If it is checked, the result is null even where the
        // first is unopened; if it has neither of these two states, an unopened first battle is
        // chosen.
        if (Unseen(info.Astro1stData, info.Astro2ndData) is { } battle)
        {
            MenuGvgUtil.MoveToGvgResult(battle.GameId);
            return;
        }
        StartPreloader();
        ServiceLocator.Require<SpacerManager>()._SpacerType = SpacerType.FooterOnly;
        Bars.Show(header: false);
        Register(new ArenaManeger { astroInfoData = info });
        var top = new MenuArenaTop();
        Register(top.gvgOpenedPanel);
        Register(top.gvgNormalPanel);
        top.SetResponse(info);
        ServiceLocator.Require<GuiManager>().Root.AddChild(top);
    }

    private void StartPreloader()
    {
        // Makes a second call harmless: a preloader that is already registered goes on, and the
        // ready flag keeps its value.
        if (ServiceLocator.Get<GvgBattlePreloader>() != null)
            return;
        // Lowered before Begin. If the callback came at once, lowering it afterwards would wipe
        // out its signal.
        IsReadyFinishedProcess = false;
        GvgBattlePreloader.Begin(() => IsReadyFinishedProcess = true);
    }
}

/// <summary>Keeps the answer that the arena shows.</summary>
public class ArenaManeger : IService
{
    public required AstroInfoData astroInfoData { get; init; }
}
