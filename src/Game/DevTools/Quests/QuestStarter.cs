using Menu;
using Vantrel.Battle.Quest;
using Vantrel.Logo;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.DevTools;

/// <summary>
/// Takes the place of the logo, signs in, and enters a quest with the first team or resumes the interrupted one.
/// </summary>
public class QuestStarter : LogoManager
{
    private const int FirstTeam = 1;

    private int mQuestId;

    /// <summary>The scenes with which a game starts into a quest's battle.</summary>
    public static SceneTable Scenes(int questId) =>
        new()
        {
            [LoadingManager.SceneLogoName] = () =>
            {
                var root = new SceneObject(nameof(QuestStarter)) { Tag = "SceneManager" };
                root.Add<LogoSceneManager>();
                root.Add<QuestStarter>().mQuestId = questId;
            },
        };

    protected override void ShowSplashes() => WaitStartFirstRun();

    protected override void SendOn()
    {
        if (QuestEntry.CanResume)
            QuestEntry.Resume(QuestUtilty.GoToBeforeMenuQuest);
        else
            Calls.GetInitializeData.Send(new() { StoryId = mQuestId, TeamId = FirstTeam }, Begin, LeaveTheRefused);
    }

    private static void Begin(QuestBattleInitializeData setUp)
    {
        if (setUp._WaveDataListCount > 0)
            QuestEntry.Begin(setUp);
        else // It is only a story, which the quest menu tells.
            QuestUtilty.GoToBeforeMenuQuest();
    }

    private void LeaveTheRefused()
    {
        App.Log.Write(
            $"The server has refused quest {mQuestId}; the window says why. A new player stands right before any of the story: "
                + $"./play --quest {mQuestId} --veteran --data /tmp/trial"
        );
        QuestUtilty.GoToBeforeMenuQuest();
    }
}
