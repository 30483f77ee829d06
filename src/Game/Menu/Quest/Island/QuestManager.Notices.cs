using Vantrel.Records;
using Vantrel.Startup;

namespace Menu;

// What a cleared quest has brought about, one step after the other: applause, new quests, and the voyage or the story's end.
public partial class QuestManager
{
    private void Celebrate(ClearInfoData clear)
    {
        if ((ClearType)clear.Type is ClearType.Chapter or ClearType.Episode or ClearType.Story)
            new ClearAnimationWidget(clear).Play(() => AnnounceQuestKinds(() => CheckReleaseSearchQuest(clear)));
        else
            CheckReleaseSearchQuest(clear);
    }

    private static void AnnounceQuestKinds(Action next)
    {
        var flags = OpenContentsController.SharedData;
        if (TutorialProgressUtility.GetProgress() != ETutorialProgress.Finished || flags.EnteredQuest != 0)
        {
            next();
            return;
        }
        flags.EnteredQuest = 1;
        Messages.Show("お知らせ", "曜日クエスト\nピノクエスト\nが解放されました。", next);
    }

    private void CheckReleaseSearchQuest(ClearInfoData clear)
    {
        if (clear.ReleasedSearchIslandName == "")
            CheckNotice(clear);
        else
            QuestNoticePopup.ShowReleasedSearch(clear.ReleasedSearchIslandName, () => ExplainSearch(() => CheckNotice(clear)));
    }

    private void ExplainSearch(Action next)
    {
        if (response!.EnteredQuestSearch != 0)
            next();
        else
            OpenContentsController.ShowNavi(OpenContentsType.Quest_Search, next);
    }

    private void CheckNotice(ClearInfoData clear)
    {
        if ((ClearType)clear.Type == ClearType.Story)
            QuestNoticePopup.ShowNextNotice(clear.NoticeInfo);
        else
            CheckCutScene();
    }

    private void CheckCutScene()
    {
        if (TransitionCutScene.After(mRouting.questSceneParamMain) is not { } transition)
            return;
        mRouting.Clear();
        mRouting.SaveAll();
        fieldSceneName = transition.Field;
        transition.PlayCutScene(CloseAll);
    }
}
