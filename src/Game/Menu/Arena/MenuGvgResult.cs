/*
 * Loads the result of one battle and hands it to two pages, a reward popup and the effect behind
 * them. SplitInitialize builds and registers all of these first and only then sends the request,
 * because the answer goes straight into them. The battle's id comes from the shared runtime data;
 * where it is missing, or the request is refused, the scene goes back to the arena.
 */
using System.Collections;
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The result of one guild battle, on two pages. Without a battle to show it returns to the arena.</summary>
public class MenuGvgResult() : StadiumScreen(EResourceCategory.MenuGvgResult)
{
    [SceneEntry(ESceneCategory.Menu, SwfName)]
    public const string SceneName = "MenuGvgResult";
    public const string SwfName = "GvgResult2.swf";

    public override IEnumerator SplitInitialize()
    {
        Bars.Show(header: false);
        var individual = Register(new MenuIndividualPage());
        yield return null;
        var ranking = Register(new MenuRankingPage());
        yield return null;
        var rewards = Register(new MenuGvgRewardPopup());
        yield return null;
        Register(new CommonClubProfile());
        var top = new MenuGvgResultTop();
        ServiceLocator.Require<GuiManager>().Root.AddChild(top);
        // All three receive the result before the individual page opens, so the ranking and the
        // rewards already have their data when the player turns to them.
        Request(result =>
        {
            individual.SetResponseData(result);
            ranking.SetResponseData(result);
            rewards.SetData(result);
            individual.OpenPopup();
            // A game result of 0 counts as a win, and any other value shows the lose effect.
            top.ShowEffect(result.GameResult == 0);
        });
    }

    protected override void TakeDown()
    {
        base.TakeDown();
        ServiceLocator.UnregisterService<GvgResultTeamMemberListPopup>();
    }

    private void Request(Action<AstroResult> show)
    {
        // A quest battle hands its own data over under the same key.
        if (
            ServiceLocator.Require<SharedDataManager>().RuntimeData.Get<object?>(SharedDataKey.StageInitializeData, null)
            is GvgResultSharedData battle
        )
        {
            // Reached only when the stored object is of this scene's own type. A null or the data
            // of another kind of battle fails the pattern and falls through to the log and the
            // arena.
            Guard.Send(Calls.GetAstroResult, new() { GameId = battle.gameId }, show, MenuPageBase.GoArena);
            return;
        }
        GDebug.Log("GameIdの取得に失敗しました。");
        MenuPageBase.GoArena();
    }
}

/// <summary>The weather behind the pages: rays for a win, rain for a loss.</summary>
public class MenuGvgResultTop : FrameImage
{
    private const string WinEffect = "mcResultEffect00/mcWinEffect";
    private const string LoseEffect = "mcResultEffect00/mcLoseEffect";

    public MenuGvgResultTop()
        : base($"{MenuGvgResult.SwfName}:mcMain")
    {
        // Both effects stay hidden until the outcome is known, as the top is on the screen before
        // the answer arrives.
        SetVisible(WinEffect, false);
        SetVisible(LoseEffect, false);
    }

    /// <summary>
    /// Only shows and never hides, so it relies on the constructor having hidden both.
    /// </summary>
    public void ShowEffect(bool isWon) => SetVisible(isWon ? WinEffect : LoseEffect, true);
}
