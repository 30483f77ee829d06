/*
 * Leads the player through the results in ClearInfo, each step handing the next one on as a
 * callback so that no two overlap. QuestManager.SetView starts it last, after every island answer,
 * so each step must pass when it has nothing to tell. The chain ends with the notice of the next
 * story or with a cut scene.
 */
using Vantrel.Records;

namespace Menu;

// What a cleared quest has brought about, one step after the other: applause, new quests, and the voyage or the story's end.
public partial class QuestManager
{
    private void Celebrate(ClearInfoData clear)
    {
        QuestAnimationWidgetBase? applause = (ClearType)clear.Type switch
        {
            ClearType.Chapter => new ChapterClearAnimationWidget(),
            ClearType.Episode or ClearType.Story => new EpisodeClearAnimationWidget(),
            _ => null,
        };
        // Without applause the announcement of the quest kinds is passed over too.
        if (applause == null)
        {
            CheckReleaseSearchQuest(clear);
            return;
        }
        applause.SetView(clear);
        applause.Play(() => AnnounceQuestKinds(() => CheckReleaseSearchQuest(clear)));
    }

    private static void AnnounceQuestKinds(Action next)
    {
        var flags = OpenContentsController.SharedData;
        if (TutorialProgressUtility.GetProgress() != ETutorialProgress.Finished || flags.EnteredQuest != 0)
        {
            next();
            return;
        }
        // Set before the message is shown, so a later applause does not bring it up again.
        flags.EnteredQuest = 1;
        Messages.Show("お知らせ", "曜日クエスト\nピノクエスト\nが解放されました。", next);
    }

    private void CheckReleaseSearchQuest(ClearInfoData clear)
    {
        if (clear.ReleasedSearchIslandName == "")
            CheckNotice(clear);
        else
            new PopupReleaseSearchWidget(
                clear.ReleasedSearchIslandName,
                () => ExplainSearch(() => CheckNotice(clear))
            ).OpenPopup();
    }

    private void ExplainSearch(Action next)
    {
        // SetView has stored the new answer before the chain starts, so this is the flag of the
        // island just fetched.
        if (response is { EnteredQuestSearch: 0 })
            OpenContentsController.ShowNavi(OpenContentsType.Quest_Search, next);
        else
            next();
    }

    private void CheckNotice(ClearInfoData clear)
    {
        // The notice has no follow-up, so a finished story never reaches the cut scene.
        if ((ClearType)clear.Type == ClearType.Story)
            new PopupNextNoticeWidet(clear.NoticeInfo).OpenPopup();
        else
            CheckCutScene();
    }

    private void CheckCutScene()
    {
        if (TransitionCutScene.After(mRouting.questSceneParamMain) is not { } transition)
            return;
        // The transition has been chosen from the routing by now, so clearing cannot affect the
        // choice.
        mRouting.Clear();
        mRouting.SaveAll();
        fieldSceneName = transition.Field;
        // CloseAll runs once the field has loaded; until then the island stays in view.
        transition.PlayCutScene(CloseAll);
    }
}
