using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>What a quest has brought somebody, with a gauge for each kind of experience.</summary>
public abstract class AbstractGageAnimWidget : FrameImage
{
    private int mRunning;

    /// <summary>False once all gauges have come to rest.</summary>
    public bool isPlayGage { get; private set; } = true;

    /// <summary>What the gauges show, as soon as it is known.</summary>
    protected IReadOnlyList<GaugeRun> Runs { get; set; } = [];

    /// <param name="onProgress">Runs whenever a gauge has come to rest.</param>
    public void PlayGage(Action onProgress)
    {
        mRunning = Runs.Count;
        foreach (var run in Runs)
            Bind<GageAnimWidget>($"{run.Gauge}/mcExpGauge")
                .PlayGage(run.Growth, Bind<AnimationWidget>(run.StatusUp), run.ShowLevel, Finish);

        void Finish()
        {
            mRunning--;
            isPlayGage = mRunning > 0;
            onProgress();
        }
    }

    /// <param name="StatusUp">The flash at each new level.</param>
    protected sealed record GaugeRun(string Gauge, string StatusUp, GaugeGrowth Growth, Action<int> ShowLevel);
}

/// <summary>The player, with his rank.</summary>
public class PlayerGageAnimWidget : AbstractGageAnimWidget
{
    public void SetData(UserResultData user)
    {
        SetText("txtPlayerName", user.Name);
        SetNumber("txtCounts01", user.RewardExp);
        var rank = new GaugeGrowth(user.Level, user.Exp, user.RewardExp, user.GrowthListList, user.UserLevelUpInfoListCount);
        Runs = [new("mcExp", "mcStatusUp", rank, number => SetNumber("mcPlayerRank/mcPoints", number))];
    }
}

/// <summary>A doll, with her level and their friendship.</summary>
public class DollGageAnimWidget : AbstractGageAnimWidget
{
    public void SetData(CardResultData card)
    {
        Bind<FrameImage>("mcPinoIcon").ShowIcon(Icon.Doll(card.Id));
        SetText("txtPinoName", card.Name);
        SetNumber("txtExp", card.RewardExp);
        SetNumber("txtExpFriendship", card.RewardFriendshipExp);
        var levels = card.CardLevelUpInfoList;
        var experience = new GaugeGrowth(
            card.Level,
            card.Exp,
            card.RewardExp,
            card.GrowthListList,
            levels.Count == 0 ? 0 : levels[^1].Level - levels[0].Level
        );
        var friendship = new GaugeGrowth(
            card.Friendship,
            card.FriendshipExp,
            card.RewardFriendshipExp,
            card.FriendshipGrowthListList,
            card.FriendshipLevelUpInfoListCount
        );
        Runs =
        [
            new("mcExp", "animRankUp", experience, level => SetText("txtLevel", $"Lv{level}")),
            new(
                "mcCloseness",
                "animFriendShipUp",
                friendship,
                level => SetText("txtFriendship", $"{level}/{CommonConst.MAX_FRIEND_SHIPLEVEL_COUNT}")
            ),
        ];
    }
}
