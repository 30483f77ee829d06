using Vantrel.Battle.Quest;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Reports a cleared quest while its last scene plays, and tells the player once both are done.</summary>
public class MenuQuestResultPopupManager : Component
{
    private bool mIsReported;
    private bool mIsOpened;

    public void PreRequest() => Calls.GetFinalizeData.Send(ResultSaveData.GetResultData(), _ =>
    {
        ResultSaveData.SetQuestSaveDataEnable(false);
        mIsReported = true;
        ShowWhenReady();
    }, QuestBattleManager.Instance.Retire);

    public void Open()
    {
        mIsOpened = true;
        ShowWhenReady();
    }

    private void ShowWhenReady()
    {
        if (mIsReported && mIsOpened) Messages.Show(QuestBattleManager.Instance.Title, "クエストクリア！", QuestUtilty.GoToBeforeMenuQuest);
    }
}
