/*
 * Takes a story from its last turn to its removal. OnFinished halts play, reports a story that has
 * an id, and leads to Close, which gives back what was borrowed and either removes the services at
 * once or leaves that to the next loading fade. OnFinishUnregisterService can also come first,
 * from that fade or from the next story's Initialize, and then makes up for the steps that were
 * left out. mIsFinishTriggered, IsFinished and the registration itself tell how far the end has
 * got.
 */
using Menu;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Adventure;

// The end of a story: it stops, is reported, closes, and at last leaves the screen.
public sealed partial class AdventureExecutor
{
    private bool mIsFinishTriggered;

    private bool IsRegistered => ServiceLocator.Get<AdventureExecutor>() == this;

    /// <summary>The last turn is over, or the player skips the rest.</summary>
    public void OnFinished()
    {
        if (mIsFinishTriggered)
            return;
        Halt();
        if (mStoryId == 0)
            Close();
        else
            Calls.GetFinalizeData.Send(
                new()
                {
                    StoryId = mStoryId,
                    QuestMissionData = [],
                    WaveResult = [],
                },
                _ => OnReported(),
                Close
            );
    }

    private void Halt()
    {
        // Set before anything is stopped, because WhilePlaying checks it and from here on lets no
        // click or turn update through.
        mIsFinishTriggered = true;
        RepeatSEController.StopAllRepeatSE();
        TurnList.CurrentTurn?.CommandList.OnTurnEnd();
        Stage.VideoPlayer.Stop();
        Stage.BaseRoot.ReleaseBackKey();
        foreach (var popup in new Widget?[] { mAdvLogPopup, mAdvSkipPopup })
        {
            popup?.DestroySelf();
            popup?.RemoveFromParent();
        }
        AdvTalkBalloonWidget.RemoveMessageBalloons();
    }

    private void OnReported()
    {
        if (TutorialProgressUtility.GetProgress() != ETutorialProgress.OP100)
            Close();
        else
            TutorialProgressUtility.UpdateProgress(ETutorialProgress.TU010, Close);
    }

    private void Close()
    {
        // The reply to a report can come after a change of scene has removed the story; then
        // nothing is left to close.
        if (!IsRegistered)
            return;
        GiveBack();
        string? next = mInitializeData.NextSceneName;
        if (next == null && !IsNotErasedFinished)
            OnFinishUnregisterService();
        if (next != null)
            Menu.CommonUtility.StartPreloadChangeScene(next, true, ELoadingEffectType.Type0);
        Multicast.Raise(mInitializeData.OnFinishedCallback);
    }

    /// <summary>Puts back what the story has borrowed of the game around it.</summary>
    private void GiveBack()
    {
        IsFinished = true;
        ServiceLocator.Require<AdventureCutScenePlayer>().StopCutScene();
        Stage.UnloadAdditiveScene();
        ResourceManager.Instance.SetResourceCategory(mLastCategory);
        // Execute saves mLastSpacerType, so a story that was built but not begun has none to put
        // back.
        if (IsExecuting)
            ServiceLocator.Require<SpacerManager>()._SpacerType = mLastSpacerType;
    }

    private void OnFinishUnregisterService()
    {
        if (!IsRegistered)
            return;
        if (!mIsFinishTriggered)
            Halt();
        if (!IsFinished)
            GiveBack();
        ServiceLocator.UnregisterService<AdventureExecutor>();
        ServiceLocator.UnregisterService<AdventureCutScenePlayer>();
        ServiceLocator.UnregisterService<ScenePreloader>();
        // GiveBack has set the former category again, so the story's own is made current while the
        // stage goes, and is destroyed only afterwards.
        using (ResourceManager.Instance.InCategory(Category))
            ServiceLocator.UnregisterService<AdvGuiManager>();
        ResourceManager.Instance.DestroyResourceCategory(Category);
        ResourceManager.Instance.RemoveAllResourcesCacheByTag(AdventureUtility.TAG_NAME, true);
        OnRemoved?.Invoke();
    }
}
