/*
 * Lists the rewards of a battle and offers a way to the mall scene. SetData fills the list and
 * OpenPopup merely shows it, so the data has to be set before the popup is opened. Each row gets
 * its reward wrapped in an AstroRewordDataModel, which puts the texts together.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>What a battle has paid, and the way to the mall where it buys something.</summary>
public class MenuGvgRewardPopup : FrontPopupBaseWidget, IService
{
    private readonly ListWidget<AstroRewordData> mScroll;

    public MenuGvgRewardPopup()
        : base($"{MenuGvgResult.SwfName}:mcPopupReward")
    {
        IsVisible = false;
        BindButton("mcTeamMember/mcBtnClose", ClosePopup);
        BindButton("mcTeamMember/mcMoveToMall", SystemSound.Confirm, () => CommonUtility.GoTo(MenuMall.SceneName));
        mScroll = Bind<ListWidget<AstroRewordData>>("mcTeamMember/mcScrollParent");
        mScroll.EmptyMessage = "この試合の報酬はありません。";
        mScroll.Rows.Add<RewardPanelWidget>(
            $"{MenuGvgResult.SwfName}:mcPnlItem",
            (row, reward) => row.SetInformation(new AstroRewordDataModel(reward))
        );
    }

    public void SetData(AstroResult astroResult) => mScroll.Show(astroResult.AstroRewordDataList);

    public override void OpenPopup() => ShowPopup();
}

/// <summary>One reward, as the list shows it.</summary>
public class AstroRewordDataModel(AstroRewordData reward)
{
    public string RewordName => reward.RewordName;
    /// <summary>
    /// A count of 3 gives the medal's name followed by ×3.
    /// </summary>
    public string RewordContent => $"{reward.MedalName}×{reward.MedalCount}";
    public int MedalType => reward.MedalType;
}

/// <summary>The row of a reward.</summary>
public class RewardPanelWidget : FrameImage
{
    /// <summary>
    /// The same icon is used for all rewards of the Astro type; nothing in the reward changes it.
    /// </summary>
    private const int MedalIcon = 1004;
    private const int IconSize = 92;

    public void SetInformation(AstroRewordDataModel reward)
    {
        SetText("txtName", reward.RewordName);
        SetText("txtDetail", reward.RewordContent);
        var icon = Bind<SpriteWidget>("position");
        // Other medal types have no picture here. The slot is cleared for them, so that none is
        // left from an earlier reward.
        if (reward.MedalType == (int)GvgMedalType.Astro)
            icon.ShowPicture(done => ResourceManager.Instance.GvgMedalIconAsync(MedalIcon, done), size: IconSize);
        else
            icon.ClearPicture();
    }
}
