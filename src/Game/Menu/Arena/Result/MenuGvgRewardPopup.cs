using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>What a battle has paid, and the way to the mall where it buys something.</summary>
public class MenuGvgRewardPopup : FrontPopupBaseWidget, IService
{
    private const int MedalIcon = 1004,
        IconSize = 92;

    private readonly ListWidget<AstroRewordData> mScroll;

    public MenuGvgRewardPopup()
        : base($"{MenuGvgResult.SwfName}:mcPopupReward")
    {
        IsVisible = false;
        BindButton("mcTeamMember/mcBtnClose", ClosePopup);
        BindButton("mcTeamMember/mcMoveToMall", SystemSound.Confirm, () => CommonUtility.GoTo(MenuMall.SceneName));
        mScroll = Bind<ListWidget<AstroRewordData>>("mcTeamMember/mcScrollParent");
        mScroll.EmptyMessage = "この試合の報酬はありません。";
        mScroll.Rows.Add<FrameImage>($"{MenuGvgResult.SwfName}:mcPnlItem", SetInformation);
    }

    public void SetData(AstroResult astroResult) => mScroll.Show(astroResult.AstroRewordDataList);

    public override void OpenPopup() => ShowPopup();

    private static void SetInformation(Widget row, AstroRewordData reward)
    {
        row.SetText("txtName", reward.RewordName);
        row.SetText("txtDetail", $"{reward.MedalName}×{reward.MedalCount}");
        var icon = row.Bind<SpriteWidget>("position");
        if (reward.MedalType == (int)GvgMedalType.Astro)
            icon.ShowPicture(done => ResourceManager.Instance.GvgMedalIconAsync(MedalIcon, done), size: IconSize);
        else
            icon.ClearPicture();
    }
}
