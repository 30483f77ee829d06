using GameEngine.SharedData;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Shows a new player the way from the island into his first battles.</summary>
public class QuestPreparationTutorial() : TutorialBase(SceneType.QuestPreparation)
{
    private const int Welcome = 0;
    private const int FirstQuest = 1;
    private const int NextQuest = 13;
    private const int Decision = 14;
    private const int Helper = 15;
    private const int Advance = 32;

    private const string QuestIdInBattle = "QuestIdInBattle";

    private readonly RequestGuard mRequest = new();

    /// <summary>None where the tutorial has nothing to say, as outside the quest menu.</summary>
    public static QuestPreparationTutorial? Playing =>
        ServiceLocator.Get<QuestPreparationTutorial>() is { IsPlayTutorial: true } tutorial ? tutorial : null;

    private static SharedData RuntimeData => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    public bool IsBeforeFirstBattle => NowTutorialProgress == ETutorialProgress.TU010;

    public void TutorialStart()
    {
        if (IsBeforeFirstBattle)
            StartTutorial010_0();
        else
            SetLayer(NextQuest);
    }

    /// <summary>The teams have opened.</summary>
    public void StartTutorial120_1() => SetLayer(Decision);

    /// <summary>
    /// The helpers begin to open: the last layer lies over them until the next, so that no tap leads elsewhere.
    /// </summary>
    public void CoverHelpers()
    {
        CloseCurrentLayer();
        OpenCurrentLayer();
    }

    /// <summary>The helpers have opened.</summary>
    public void StartTutorial120_2() => SetLayer(Helper);

    public void PointAtAdvance() => SetLayer(Advance);

    /// <summary>The first battle needs neither a team nor a helper to be chosen.</summary>
    public void GoToTutorialBattle(int storyId)
    {
        mRequest.Send(
            Calls.StartTutorialQuest,
            new() { StoryId = storyId },
            setUp =>
            {
                TutorialProgressUtility.UpdateProgress(ETutorialProgress.TU020);
                QuestHelper.OfThisScene().StartBattle(setUp, RuntimeData.Get(QuestIdInBattle, 0));
            }
        );
        RuntimeData.Set(QuestIdInBattle, storyId);
    }

    private void StartTutorial010_0()
    {
        SystemSound.Play(ResultSound.Get_Item);
        SetLayer(Welcome, StartTutorial010_1);
        PlayLayer();
    }

    private void StartTutorial010_1()
    {
        SystemSound.Play(SystemSound.Choose);
        SetLayer(FirstQuest);
    }
}
