/*
 * Lets the player pick a helper and start the battle. OpenPopup requests the helpers and reserves
 * row widgets alongside; Show waits for both, then takes over the team and quest and opens the
 * popup. Changing the tab clears the choice, and choosing a helper updates the team's total and
 * enables the advance button. That button sends the story, team and helper to the server, and the
 * answer is passed to QuestHelper to begin the battle.
 */
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// The helpers who are offered for a quest, a tab for each attribute. With one of them chosen, the quest can start.
/// </summary>
public class PopupHelperWidget : FrontPopupBaseWidget
{
    private const string Window = "mcPopupBase/";
    private const int ATTRIBUTE_COUNT = 6;
    private const int VISIBLE_HELPER_PANEL_COUNT = 6;

    private readonly RequestGuard mRequest = new();
    private readonly TabRow<int> mTabs;
    private readonly ListWidget<SupporterData> mScrollParent;
    private readonly ButtonWidget mAdvanceButton;
    private GetHelperList mResponse = new();
    private int mStoryId;
    private bool mIsStoryLeftOut;
    /// <summary>
    /// Not reset by Show, so the next quest opens on the tab used last.
    /// </summary>
    private int mCurrentAttribute;
    /// <summary>
    /// Becomes true once the row widgets are ready and stays so, which spares later openings the
    /// wait.
    /// </summary>
    private bool mIsHelperPanelReserved;
    private SupporterData? mChosen;

    public PopupHelperWidget()
        : base($"{MenuQuest.SwfName}:mcPopupSupport")
    {
        mScrollParent = Bind<ListWidget<SupporterData>>(Window + "mcScrollParent");
        mScrollParent.Rows.Add(NewRow, (row, helper) => row.SetData(helper, helper == mChosen));
        mScrollParent.Rows.OnClicked = OnHelperClicked;
        mAdvanceButton = BindButton(Window + "mcAdvanceBtn", SystemSound.Confirm, OnClickAdvanceButton);
        BindButton(Window + "mcCloseBtn", ClosePopup);
        mTabs = new(
            this,
            Enumerable.Range(0, ATTRIBUTE_COUNT),
            attribute => $"{Window}mcAttriTab/mcAttributeBtn{attribute:D2}",
            SystemSound.Choose,
            SetView
        )
        {
            ChosenFrame = 0,
            RestingFrame = 1,
        };
    }

    /// <summary>
    /// Reading it before Show has set a team throws, so a wrong order of calls is noticed at once.
    /// </summary>
    private EditStorage Team
    {
        get => field ?? throw new InvalidOperationException("No team has been chosen.");
        set;
    }

    public void OpenPopup(BattleQuestPanelBaseWidget quest, EditStorage team)
    {
        // While a request is running, a further call is ignored.
        if (mRequest.IsBusy)
            return;
        // Building one row per frame spreads the cost of the first opening, and it runs while the
        // server is being asked.
        if (!mIsHelperPanelReserved)
            mScrollParent.ScrollArea.ReserveItemWidgetsAsync(
                0,
                VISIBLE_HELPER_PANEL_COUNT,
                () => mIsHelperPanelReserved = true,
                reservations_per_frame: 1
            );
        mRequest.Send(
            Calls.GetHelperList,
            new() { TeamId = team.temporarySaveData.TeamId, StoryId = quest.StoryId },
            helpers => Show(quest, team, helpers)
        );
    }

    public override void OnOpenPopupAnimationFinished(AnimationWidget widget)
    {
        base.OnOpenPopupAnimationFinished(widget);
        QuestPreparationTutorial.Playing?.StartTutorial120_2();
    }

    private void Show(BattleQuestPanelBaseWidget quest, EditStorage team, GetHelperList helpers)
    {
        // The player may have closed the team's popup meanwhile.
        if (ServiceLocator.Get<EditStorage>() != team)
            return;
        // The answer can arrive before the rows are ready. Show then calls itself again on a later
        // tick, with the busy icon up, and each pass checks anew that the team is still the
        // current one.
        if (!mIsHelperPanelReserved)
        {
            var busy = ServiceLocator.Require<BusyIconManager>();
            busy.Open(BusyIconManager.Category.GuiInitialize);
            ServiceLocator
                .Require<TimerManager>()
                .RegisterOneTick(() =>
                {
                    busy.Close(BusyIconManager.Category.GuiInitialize);
                    Show(quest, team, helpers);
                });
            return;
        }
        mResponse = helpers;
        // Must be set before SetView, because that leads to Choose, which reads the team for its
        // total.
        Team = team;
        mStoryId = quest.StoryId;
        mIsStoryLeftOut = quest.isSkipAdventure;
        var holder = Bind<FrameImage>(Window + "mcQuestPnlPosition");
        // Removes the panel of the quest shown before, which would otherwise stay under the new
        // one.
        holder.RemoveAllChildren(isDestroy: true);
        // A copy, so that the panel in the quest list keeps its place; the copy does not react to
        // taps.
        holder.AddChild(quest.Copy());
        SetView(mCurrentAttribute);
        ShowPopup();
        QuestPreparationTutorial.Playing?.CoverHelpers();
    }

    private HelperPanelWidget NewRow() =>
        new($"{MenuQuest.SwfName}:mcSupportPnl")
        {
            OnButtonLongTouchedCallback = row => ShowDetail(((HelperPanelWidget)row).Helper),
        };

    private void SetView(int attribute)
    {
        mCurrentAttribute = attribute;
        mTabs.Mark(attribute);
        // Clears the choice before the rows are drawn, so a helper from another tab cannot be sent
        // unseen.
        Choose(null);
        mScrollParent.Show(mResponse.GetAttributeHelperList(attribute).SupporterListList);
    }

    private void Choose(SupporterData? helper)
    {
        mChosen = helper;
        mAdvanceButton.IsButtonEnabled = helper != null;
        // Without a helper zeros are passed, so the total is that of the team alone.
        int total = Team.GetCalcTotalStatus(
            helper?.DollBattleParamAtk ?? 0,
            helper?.DollBattleParamDef ?? 0,
            helper?.DollBattleParamHp ?? 0
        );
        SetNumber(Window + "mcNotesTotal/txtTotal", total);
        SetFrame(Window + "mcNotesTotal/mcRankMark", EditUtil.CalcDeckRankConvertFrameNum(total));
    }

    private void OnHelperClicked(SupporterData helper)
    {
        QuestPreparationTutorial.Playing?.PointAtAdvance();
        SystemSound.Play(SystemSound.Choose);
        Choose(helper);
        // Redraws the rows so that the selection mark moves from the old helper to the new one.
        mScrollParent.ScrollArea.DrawAll();
    }

    private void ShowDetail(SupporterData helper)
    {
        SystemSound.Play(SystemSound.Open);
        // An NPC's doll is looked up by story and doll, a player's by the id of the owned doll.
        if (helper.NpcFlag == 1)
            DollDetailPopup.ShowNpc(mStoryId, helper.DollId);
        else
            DollDetailPopup.Show(helper.UserDollId);
    }

    private void OnClickAdvanceButton()
    {
        // Does nothing without a choice, or while a scene is already loading.
        if (mChosen is not { } helper || ServiceLocator.Require<LoadingManager>().IsLoading)
            return;
        var start = new UpLink_GetInitializeDataGenerator
        {
            StoryId = mStoryId,
            TeamId = Team.temporarySaveData.TeamId,
            HelperUserId = helper.UserId,
            DollId = helper.DollId,
        };
        mRequest.Send(
            Calls.GetInitializeData,
            start,
            setUp =>
            {
                // Has the cached helper doll updated to the chosen one and hidden on completion.
                // Without a cache service this step is skipped and the battle still starts.
                ServiceLocator
                    .Get<GameObjectCacheService>()
                    ?.Doll.UpdateHelperAsync(helper.DollId, doll => doll?.SetVisible(false));
                // A null story id tells StartBattle that the story is left out.
                QuestHelper.OfThisScene().StartBattle(setUp, mIsStoryLeftOut ? null : mStoryId);
            }
        );
    }
}
