using Vantrel.Adventure;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// What tells the panels of battles apart: their look, the list to come back to, and whether the story is left out.
/// </summary>
public sealed record QuestPanelKind(string Symbol, QuestType Type, bool isSkipAdventure = false);

/// <summary>A battle with its missions, rewards and cost. A tap begins its preparation, in whatever scene the panel is.</summary>
public class BattleQuestPanelBaseWidget : QuestPanelBaseWidget
{
    /// <summary>Marks a number that a campaign has changed.</summary>
    public static readonly Colour BoostColour = new(1, 235 / 255f, 4 / 255f, 1);

    private const int MISSION_COUNT = 3;

    public BattleQuestPanelBaseWidget(QuestPanelKind kind)
        : base(kind.Symbol)
    {
        Kind = kind;
        BindButton("mcQuestPnlBase", SystemSound.Open, OnMouseClick);
        BindButton("mcMissionBtn", () => QuestHelper.OfThisScene().popupMissionWidet.Show(storyData.MissionListList));
        BindButton("mcSynopsisBtn", ShowSynopsis);
    }

    public QuestPanelKind Kind { get; }
    public int StoryId => storyData.StoryId;

    private StoryId ScriptId => Vantrel.Records.StoryId.FromMaster(StoryId);

    /// <summary>An event tells its stories only until the quest is cleared.</summary>
    public bool isSkipAdventure => Kind.isSkipAdventure || Kind.Type == QuestType.EVENT && storyData.NewFlag == 0;

    /// <summary>For a list that may have a reason against a tap, which it then tells the player.</summary>
    public Func<bool>? MayStart { get; init; }

    /// <summary>For a list that has something to remember before the player leaves it.</summary>
    public Action<StoryData>? OnTapped { get; init; }

    public override void SetView(StoryData story)
    {
        base.SetView(story);
        bool[] achieved = [.. story.MissionListList.Select(mission => mission.Status != MissionConst.MISSION_STATE_NOT_CLEAR)];
        for (int i = 0; i < MISSION_COUNT; i++)
            SetFrame($"mcMissionMark{i + 1:D2}", achieved.ElementAtOrDefault(i) ? 1 : 0);
        SetReward("mcClearedRewardItem", story.RewardFirstClear, story.IsCleared == 1);
        SetReward("mcMissionRewardItem", story.RewardMissionClear, achieved.All(isAchieved => isAchieved));
        SetVisible(
            "mcSynopsisBtn",
            isSkipAdventure && story is { IsUnLock: not 0, NewFlag: 0 } && AdventureUtility.HasStory(ScriptId)
        );
        SetFrame("mcAttri", story.IsAttribute);
        SetNumber("txtRecommendStrength", story.ProperParam);
        SetNumber("txtAP", story.UseAP);

        var boost = story.BoostListList.FirstOrDefault();
        Bind<TextField>("txtAP").Color = boost?.BoostType == (int)BoostType.LessAp ? BoostColour : Colour.White;
        BoostMark.Show(Bind<FrameImage>("mcCPpanelPosition"), "mcCPmarkPanel", boost);
    }

    /// <summary>The same quest to be looked at only.</summary>
    public BattleQuestPanelBaseWidget Copy()
    {
        var copy = new BattleQuestPanelBaseWidget(Kind);
        copy.SetView(storyData);
        copy.mcQuestPnlBase.MouseEnabled = false;
        return copy;
    }

    /// <summary>Reminds of the story where that is left out.</summary>
    private void ShowSynopsis()
    {
        var popup = QuestHelper.OfThisScene().popupSynopsisWidet;
        popup.SetText(AdventureUtility.SummaryOf(ScriptId));
        popup.OpenPopup();
    }

    private void SetReward(string name, RewardItemData reward, bool isEarned)
    {
        Bind<FrameImage>(name + "Position").ShowIcon(Icon.Item(reward.Type, reward.Id));
        SetVisible(name + "Mask", isEarned);
    }

    private void OnMouseClick()
    {
        if (MayStart?.Invoke() == false)
            return;
        var helper = QuestHelper.OfThisScene();
        helper.Routing.sceneData.questType = Kind.Type;
        OnTapped?.Invoke(storyData);
        var tutorial = Kind.Type == QuestType.MAIN ? QuestPreparationTutorial.Playing : null;
        if (tutorial is { IsBeforeFirstBattle: true })
            tutorial.GoToTutorialBattle(StoryId);
        else
            Bars.DemandAp(
                storyData.UseAP,
                () =>
                {
                    helper.popupSelectDeck.OpenPopup(this);
                    tutorial?.StartTutorial120_1();
                }
            );
    }
}
