using Vantrel.Battle.ActionCommand;
using Vantrel.Gui;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Counts the actions that the player has taken in this phase; its last frame stands for the enemies' phase.</summary>
public class PhaseLampWidget : FrameImage
{
    public PhaseLampWidget()
    {
        var phases = PhaseProvider_Quest.Instance;
        phases.OnEnterPhaseCallback += phase =>
        {
            if (phase is QuestBattleManager.EnemyPhase)
                CurrentFrame = LastFrame;
        };
        ServiceLocator.Require<ActionCommandManager>().OnEnterCommandCallback += _ =>
        {
            if (phases.IsPlayerPhase)
                CurrentFrame = BattleConfig.Instance.PlayerPhaseCount - phases._PlayerPhase.PhaseCount;
        };
    }
}
