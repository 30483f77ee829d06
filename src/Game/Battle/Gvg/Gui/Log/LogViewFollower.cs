using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// Unfolds the log in the back row and folds it for a duel; afterwards it is again as it was, or as the player has put it
/// meanwhile.
/// </summary>
internal sealed class LogViewFollower
{
    private readonly GvgLogView mLog;
    private bool mPrevIsLogViewOpened;

    public LogViewFollower(GvgLogView log)
    {
        mLog = log;
        log.OnStateChagedCallback += OnLogViewStateChanged;
        Own.GetComponent<NormalAttackTriggerComponent>().OnTriggeredCallback += _ => ResumeLogViewState();
        FollowPlace(Own, OnFormationIdChanged);
        FollowState(OnStateTypeChanged);
    }

    private void OnLogViewStateChanged(bool isOpened)
    {
        if (Match.IsInDuel || !Own.IsForward())
            mPrevIsLogViewOpened = isOpened;
    }

    private void OnFormationIdChanged()
    {
        if (Own.IsForward())
            ResumeLogViewState();
        else
            Interrupt(mLog.TriggerEnter);
    }

    private void OnStateTypeChanged(EStateType state)
    {
        if (state == EStateType.DuelPrepare)
            Interrupt(mLog.TriggerExit);
        else if (state == EStateType.DuelBreak)
            ResumeLogViewState();
    }

    private void Interrupt(Action change)
    {
        bool wasOpened = mLog.IsOpened;
        change();
        mPrevIsLogViewOpened = wasOpened;
    }

    private void ResumeLogViewState()
    {
        if (mPrevIsLogViewOpened)
            mLog.TriggerEnter();
        else
            mLog.TriggerExit();
    }
}
