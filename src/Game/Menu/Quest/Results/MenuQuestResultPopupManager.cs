/*
 * Asks for the result of the battle, waits in a coroutine for the outcome, and then shows the
 * popups one by one until the last leads to the next scene. PreRequest sends the call and Open
 * starts the wait; they meet only in the two fields that Settle writes and the coroutine polls
 * each frame. A refusal skips the popups and goes straight back.
 */
using System.Collections;
using Vantrel.Assets;
using Vantrel.Battle.Quest;
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Reports a won battle while its last scene plays, shows over that scene what it has brought, and leaves.</summary>
public class MenuQuestResultPopupManager : Component
{
    public const string SwfName = "QuestResultPopup.swf";

    private Downlink_Battle_QuestResultData? mQuestResultData;
    /// <summary>
    /// Tells a refusal from an answer that is still to come, since mQuestResultData is null in both
    /// cases.
    /// </summary>
    private bool mIsRefused;

    public void PreRequest()
    {
        ServiceLocator.RegisterService(new GenericItemIconCacheService());
        Calls.GetFinalizeData.Send(ResultSaveData.GetResultData(), Settle, () => Settle(null));
        BusyIcon.Instance?.Close();
    }

    /// <summary>The popups begin once the answer is there too.</summary>
    public void Open() => StartRoutine(WaitRequestResponse());

    protected override void OnDestroy()
    {
        ServiceLocator.UnregisterService<GenericItemIconCacheService>();
        ResourceManager.Instance.DestroyResourceCategory((int)EResourceCategory.MenuQuestResult);
    }

    private void Settle(Downlink_Battle_QuestResultData? result)
    {
        ResultSaveData.SetQuestSaveDataEnable(false);
        mQuestResultData = result;
        mIsRefused = result == null;
    }

    private IEnumerator WaitRequestResponse()
    {
        if (mQuestResultData == null && !mIsRefused)
            BusyIcon.Instance?.Open();
        while (mQuestResultData == null && !mIsRefused)
            yield return null;
        BusyIcon.Instance?.Close();
        if (mQuestResultData is not { } result)
        {
            QuestUtilty.GoToBeforeMenuQuest();
            yield break;
        }
        ResourceManager.Instance.SetResourceCategory((int)EResourceCategory.MenuQuestResult);
        // The queue runs through the whole iterator here, so which popups come is settled now,
        // though each is built only at its turn.
        ShowNext(new(QuestResultService.Popups(result)), result);
        // A practice battle is of no story, and no lesson.
        if (result.StoryId != 0)
            QuestResultService.Tutorial();
    }

    private void ShowNext(Queue<Func<AbstractQuestResultPopup>> popupQueue, Downlink_Battle_QuestResultData result)
    {
        // Count is read after the dequeue: three popups get isLast false, false, true, and a
        // fourth call finds nothing and leaves.
        if (popupQueue.TryDequeue(out var next))
            next().Show(() => ShowNext(popupQueue, result), isLast: popupQueue.Count == 0);
        else
            QuestResultService.GotoNextScene(result);
    }
}
