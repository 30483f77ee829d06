/*
 * Lists the steps of the third lesson: two free turns, a forced change of the own skill's counter,
 * a story, and taps through to the skill's trigger. The number 3 is stored before Leave starts the
 * way out; PrologueSceneManager goes on to a battle for 1 or 2 only, so with 3 it ends in the
 * menu.
 */
using GameEngine.SharedData;

namespace Vantrel.Battle.Quest;

/// <summary>Two turns on his own, and then the player's own skill.</summary>
public sealed class PrologueStateMachine3 : PrologueStateMachine
{
    /// <summary>No battle of the prologue is left.</summary>
    private const int LastProcess = 3;

    protected override IEnumerable<Step> Steps() =>
        [
            Turn(1),
            FreePlay(lastTurn: 2),
            Turn(3),
            Do(() => LocalSide.OwnSkill.ForceChangeSkillCounter()),
            Story("Prologue_0004_00_00_99_00"),
            Settle(PanelTime),
            Tap(5, OpenSkills, page: 17),
            Settle(PopupTime),
            Tap(10, () => Click(Panels._SkillBurstPanelWidget._UserSkillPanel._TriggerButton)),
            Settle(PopupTime),
            Tap(11, () => Click(Panels._UserSkillPanelWidget._TriggerButton)),
            Stop(),
            AllShown(),
            DefeatEnemies(),
            AllShown(),
            Do(() => ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.TutorialProcess, LastProcess)),
            Leave(ETutorialProgress.OP80),
        ];
}
