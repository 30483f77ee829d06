using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The experience of the player and of his dolls, and their friendship, on gauges that fill side by side.</summary>
public class QuestGageAnimPopup(Downlink_Battle_QuestResultData result) : AbstractQuestResultPopup("mcPopupQuestResult")
{
    private const int DollSlots = 4;

    private int mRunning;

    private static SoundManager? Sound => ServiceLocator.Get<SoundManager>();

    protected override void SetView()
    {
        mcPopupWin.BindButton("Area_Touch", SystemSound.Tap, ClosePopup);
        Sound?.PlaySoundEffect_Loop(ResultSound.Mall_LevelUp, 1);
        mRunning = 1 + 2 * Math.Min(result.CardResultListListCount, DollSlots);
        ShowPlayer(mcPopupWin.Bind<FrameImage>("mcPlayerStatus"), result.UserResultData);
        for (int slot = 0; slot < DollSlots; slot++)
        {
            var panel = mcPopupWin.Bind<FrameImage>($"mcPinoStatus{slot:D2}");
            panel.IsVisible = slot < result.CardResultListListCount;
            if (panel.IsVisible)
                ShowDoll(panel, result.GetCardResultList(slot));
        }
        mcPopupWin.PlayAnimation(0, LastFrame);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Sound?.StopSoundEffect_Loop(ResultSound.Mall_LevelUp);
    }

    private void ShowPlayer(Widget panel, UserResultData user)
    {
        panel.SetText("txtPlayerName", user.Name);
        panel.SetNumber("txtCounts01", user.RewardExp);
        var growth = new GaugeGrowth(user.Level, user.Exp, user.RewardExp, user.GrowthListList, user.UserLevelUpInfoListCount);
        Play(panel, "mcExp", "mcStatusUp", growth, rank => panel.SetNumber("mcPlayerRank/mcPoints", rank));
    }

    private void ShowDoll(Widget panel, CardResultData card)
    {
        panel.Bind<FrameImage>("mcPinoIcon").ShowIcon(Icon.Doll(card.Id));
        panel.SetText("txtPinoName", card.Name);
        panel.SetNumber("txtExp", card.RewardExp);
        panel.SetNumber("txtExpFriendship", card.RewardFriendshipExp);

        var levels = card.CardLevelUpInfoList;
        var level = new GaugeGrowth(
            card.Level,
            card.Exp,
            card.RewardExp,
            card.GrowthListList,
            levels.Count == 0 ? 0 : levels[^1].Level - levels[0].Level
        );
        Play(panel, "mcExp", "animRankUp", level, shown => panel.SetText("txtLevel", $"Lv{shown}"));
        var friendship = new GaugeGrowth(
            card.Friendship,
            card.FriendshipExp,
            card.RewardFriendshipExp,
            card.FriendshipGrowthListList,
            card.FriendshipLevelUpInfoListCount
        );
        Play(
            panel,
            "mcCloseness",
            "animFriendShipUp",
            friendship,
            shown => panel.SetText("txtFriendship", $"{shown}/{CommonConst.MAX_FRIEND_SHIPLEVEL_COUNT}")
        );
    }

    private void Play(Widget panel, string gauge, string statusUp, GaugeGrowth growth, Action<int> showLevel) =>
        panel
            .Bind<GageAnimWidget>($"{gauge}/mcExpGauge")
            .PlayGage(growth, panel.Bind<AnimationWidget>(statusUp), showLevel, CheckAnimProgress);

    private void CheckAnimProgress()
    {
        if (--mRunning == 0)
            Sound?.StopSoundEffect_Loop(ResultSound.Mall_LevelUp);
    }
}
