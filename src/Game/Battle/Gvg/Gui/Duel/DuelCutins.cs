/*
 * Holds the cut-ins around a duel and the window that lists its points. ChainCutin and
 * DuelResultCutin are each filled and started by a single call, while BattleStartCutin adds
 * nothing to its base. DuelResultCutin passes its data to DuelResultWindowWidget and hushes the
 * shared BusyIcon until it is cancelled or destroyed.
 */
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Localize;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Before a duel: who has made the last links of the chain.</summary>
public class ChainCutin : GvgCutin
{
    private readonly List<FrameImage> mItemList;

    public ChainCutin()
    {
        mItemList = LoadWidgetListByName<FrameImage>("mcChainPnl0");
    }

    /// <param name="links">The newest first, each with its number.</param>
    public void PlayChainCutin(List<(BattleCharacter? Maker, int Number)> links)
    {
        // The loop runs over the items, not the links, so that leftovers of an earlier call are
        // cleared. Past the end ElementAtOrDefault gives (null, 0): with 2 links, the third item
        // gets number 0 and is hidden.
        foreach (var (i, item) in mItemList.Index())
        {
            var (maker, number) = links.ElementAtOrDefault(i);
            item.SetVisible("mcBase", number > 0);
            item.SetText("mcBase/txtUserName", maker?.Name);
            item.ShowPortrait("mcBase/mcAvatarPosition", maker);
            item.Bind<NumberWidget>("mcBase/mcCount").SetNumber(number, initialPos: true);
        }
        SetText("mcBalloon0000/txtDJmess0001", AnyLine(GvgLocalizeKey.ChainMessage_Begin, GvgLocalizeKey.ChainMessage_End));
        Play();
    }
}

/// <summary>Announces a duel.</summary>
public class BattleStartCutin : GvgCutin;

/// <summary>After a duel: what it has earned. Its upload is waited for unseen meanwhile.</summary>
public class DuelResultCutin : GvgCutin
{
    public void PlayKillPointCutin(DuelResultData result)
    {
        Bind<DuelResultWindowWidget>("mcBattleResultWin").SetResultData(result, isEnablePointAnimation: true);
        SetText("mcBalloon0002/txtDJmess0002", AnyLine(GvgLocalizeKey.ResultMessage_Begin, GvgLocalizeKey.ResultMessage_End));
        // This changes a shared object, so each way out of the cut-in has to take it back: Cancel
        // and OnDestroy both do.
        BusyIcon.Instance?.IsHushed = true;
        Play();
    }

    public override void Cancel()
    {
        base.Cancel();
        BusyIcon.Instance?.IsHushed = false;
    }

    protected override void OnDestroy()
    {
        // Covers a cut-in that is destroyed without Cancel, which would otherwise leave the icon
        // hushed. Setting it to false twice does no harm.
        BusyIcon.Instance?.IsHushed = false;
        base.OnDestroy();
    }
}

/// <summary>The points of a duel, and what they are made of.</summary>
public class DuelResultWindowWidget : FrameImage
{
    /// <summary>
    /// The values are part of the field names that Show builds, so their order must match the
    /// symbol.
    /// </summary>
    public enum EBonusType
    {
        Base,
        Chain,
        AttackCount,
        KillBase,
        KillBonus,
    }

    /// <summary>
    /// The combined flags are used as a frame number: none is 0, Break 1, FantasisTime 2, both
    /// together 3. A further flag would need frames up to 7.
    /// </summary>
    [Flags]
    public enum EKillBonusDetail
    {
        None = 0,
        Break = 1,
        FantasisTime = 2,
    }

    public void SetResultData(DuelResultData result, bool isEnablePointAnimation)
    {
        var total = Bind<CountUpNumberWidget>("mcComboCountsAll1");
        // The starting value decides whether there is anything to count: from 0 the number runs up
        // to the total, while from the total it is there at once. It must be set before the target
        // in the next call.
        total.SetCurrentNumber(isEnablePointAnimation ? 0 : result.TotalGvgPoint, initialPos: true);
        total.SetNumber(result.TotalGvgPoint, initialPos: true);

        var bonus =
            (result.HasAllBreakBonus ? EKillBonusDetail.Break : 0)
            | (result.HasFantasisTimeBonus ? EKillBonusDetail.FantasisTime : 0);
        SetFrame("mcKillBonusDetail", (int)bonus);
        Show(EBonusType.Base, result.BasePoint);
        Show(EBonusType.Chain, result.ChainBonusPoint);
        Show(EBonusType.AttackCount, result.AttackerBonusPoint);
        // Both lines carry the same kill points, and exactly one of them is visible, depending on
        // whether any bonus flag is set.
        Show(EBonusType.KillBase, result.TotalKillPoint, isShown: bonus == EKillBonusDetail.None);
        Show(EBonusType.KillBonus, result.TotalKillPoint, isShown: bonus != EKillBonusDetail.None);
    }

    private void Show(EBonusType line, int points, bool isShown = true)
    {
        // D2 pads to two digits, so Base is txtBoonus00 and KillBonus is txtBoonus04.
        var field = Bind<TextField>($"txtBoonus{(int)line:D2}");
        field.Text = $"+{points}";
        field.IsVisible = isShown;
    }
}
