/*
 * Leads out of the arena to a battle, its result or the tutorial, and turns a status number into
 * the state object for it. The result scene is not given its battle directly: the id goes into the
 * shared runtime data first, and then the scene change is started.
 */
using GameEngine.SharedData;
using Vantrel.Battle.Gvg;
using Vantrel.Records;

namespace Menu;

/// <summary>Tells the scene of a result which battle to show.</summary>
public class GvgResultSharedData
{
    public required string gameId { get; init; }
}

/// <summary>The ways out of the arena, and the states of its battles.</summary>
public static class MenuGvgUtil
{
    public static void MoveToGvg(int serverId) => GvgBattleSceneManager.Enter(serverId);

    public static void MoveToGvgResult(int gameId)
    {
        // The id is handed over as text, written with the invariant culture so that the device's
        // language cannot alter its form.
        var handOver = new GvgResultSharedData { gameId = gameId.ToString(System.Globalization.CultureInfo.InvariantCulture) };
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.StageInitializeData, handOver);
        CommonUtility.GoTo(MenuGvgResult.SceneName);
    }

    public static void MoveToTutorial() =>
        OpenContentsController.PlayGvgTutorialPart1(() => GvgTutorialUtility.Setup(MenuArena.SceneName));

    public static IGvgState? GetInstanse(int status)
    {
        switch ((MenuGvgTimingType)status)
        {
            case MenuGvgTimingType.PREPARATION:
                return new GvgConcreteStatePre();
            case MenuGvgTimingType.OPEN:
                return new GvgConcreteStateOpened();
            case MenuGvgTimingType.AGGREGATE:
                return new GvgConcreteStateAggregate();
            case MenuGvgTimingType.NON_OPEN_RESULT:
                return new GvgConcreteStateNoNOPenResult();
            case MenuGvgTimingType.CHECKED_RESULT:
                return new GvgConcreteStateCheckedResult();
            // An unknown status is logged and gives null, so a caller has to be ready for having
            // no state.
            default:
                GDebug.Log($"不正なステータスコードが連携されました。{status}");
                return null;
        }
    }
}
