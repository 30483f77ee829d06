/*
 * Shows the results that the entry queue has to tell: gem pass pay, a club's weekly rank and
 * helper points. Each constructor fills its texts from the record, so Show only has to open the
 * popup. The club and helper views go on through the inherited ShowNext, while the gem pass view
 * waits for its closing animation.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>What a gem pass has paid. A tap anywhere takes it away.</summary>
public class InterruptGemPassView : InterruptPopup
{
    private const string Stage = "mcPopupRewardAnimation";
    private const int Sparkle = 116;

    public InterruptGemPassView(GemPassInfo pass)
        : base("mcPopupReward01")
    {
        SetKeyframes(20, 25);
        // The first day is named only when it differs: days 3 to 5 read "3日 ～ 5日目", day 5 alone
        // "5日目".
        string from = pass.StartDayCount == pass.EndDayCount ? "" : $"{pass.StartDayCount}日 ～ ";
        SetText(
            $"{Stage}/mcTxtTitel/mcTxtPeriod/txtTitle",
            $"{from}{pass.EndDayCount}日目の報酬を獲得しました！ / 全{pass.MaxDayCount}日"
        );
        SetText($"{Stage}/mcGetItem01/txtItemCounts", $"✕{pass.GetCount}");
        SetText($"{Stage}/mcEventTitle/txtEventTitle/txtGemName", pass.Name);
        Bind<ProgressBar>($"{Stage}/mcDays").Show(pass.EndDayCount, pass.MaxDayCount);
        Bind<FrameImage>(Stage).MouseEnabled = true;
        OnMouseClickCallback += _ => SystemSound.PlayUnlessAnswered(SystemSound.Tap, ShowNext);
    }

    public override void Show()
    {
        SystemSound.Play(Sparkle);
        base.Show();
    }

    /// <summary>
    /// Only starts the closing; the queue goes on in OnClosePopupAnimationFinished, so the next
    /// view does not open over this one. A second tap finds IsOpen false and does nothing.
    /// </summary>
    public override void ShowNext()
    {
        if (IsOpen)
            HidePopup();
    }

    public override void OnClosePopupAnimationFinished(AnimationWidget widget)
    {
        base.OnClosePopupAnimationFinished(widget);
        cbNextShowEvent?.Invoke();
    }
}

/// <summary>What the week has made of a club's grade. The popup for each bears its name.</summary>
public enum ClubRankUpViewType
{
    RankUp = 0,
    RankDown = 1,
    RankKeep = 2,
}

/// <summary>How the week has ended for the player's club.</summary>
public class InterruptClubRankUpView : InterruptPopup
{
    public InterruptClubRankUpView(ClubRankingInfo info)
        : base($"mcPopup{Change(info)}")
    {
        SetKeyframes(44, 49);
        // Ranks count from 1 and frames from 0, so rank 3 shows frame 2. The second mark is 01 for
        // a rise and 02 for a fall; a kept rank sets neither.
        SetFrame("mcRankMark00/mcRankLv", info.PrevRank - 1);
        if (info.AfterRank > info.PrevRank)
            SetFrame("mcRankMark01/mcRankLv", info.AfterRank - 1);
        if (info.AfterRank < info.PrevRank)
            SetFrame("mcRankMark02/mcRankLv", info.AfterRank - 1);
        SetText("mcTeamDetail/txtClubName", info.ClubName);
        SetText("mcTeamDetail/txtDetail", $"{info.RecordWin}勝{info.RecordLose}敗");
        foreach (var (index, reward) in new[] { info.RewardName1, info.RewardName2, info.RewardName3 }.Index())
        {
            // Index counts from 0 but the fields from 1, so RewardName1 goes to txtItem1. An empty
            // name hides its field.
            SetText($"mcRankUpWin/txtItem{index + 1}", reward);
            SetVisible($"mcRankUpWin/txtItem{index + 1}", reward != "");
        }
        BindAnswer("mcBtnClose", SystemSound.Confirm, ShowNext);
    }

    /// <summary>
    /// A higher number is the better rank: from 3 to 4 gives 1, hence RankUp and the symbol
    /// mcPopupRankUp. Renaming a member of the enum changes the symbol that is looked up.
    /// </summary>
    private static ClubRankUpViewType Change(ClubRankingInfo info) =>
        (info.AfterRank - info.PrevRank) switch
        {
            > 0 => ClubRankUpViewType.RankUp,
            < 0 => ClubRankUpViewType.RankDown,
            _ => ClubRankUpViewType.RankKeep,
        };
}

/// <summary>What the player's doll has earned as a helper of others.</summary>
public class InterruptHelperBonusView : InterruptPopup
{
    private const int CosmoPoints = 1007;

    public InterruptHelperBonusView(int points)
        : base("mcPopupAccept3")
    {
        SetText(Window + "txtMassB", $"コスモポイント\n獲得数:{points}");
        BindAnswer(Window + "mcRedBtn", SystemSound.Confirm, ShowNext);
    }

    public override void Show()
    {
        Bind<FrameImage>(Window + "mcIconPosition").ShowIcon(Icon.Item(GenericItemType.Ico_Main, CosmoPoints));
        base.Show();
    }
}
