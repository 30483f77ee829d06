using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>How far a banner's dates had passed when it was drawn.</summary>
public enum bannerState
{
    open = 0,
    end = 1,
    close = 2,
}

/// <summary>The picture of a banner, running or ended.</summary>
public class TimeChangeBannerWidget : FrameImage
{
    private const int LargeWidth = 402;

    public bannerState state { get; set; }

    public void Set(BannerItem BannerInfo, bool isLSize)
    {
        Load(BannerInfo.ItemBannerId, isLSize, CommonFrontDateUtil.IsTimeOver(BannerInfo.EndDate));
        state = StateOf(BannerInfo);
    }

    public void Set(int BannerId, bool isLSize)
    {
        Load(BannerId, isLSize, hasEnded: false);
        state = bannerState.open;
    }

    /// <summary>Goes where the banner leads, unless its picture is out of date: then the home screen is drawn anew.</summary>
    public void Follow(BannerItem banner)
    {
        SystemSound.Play(SystemSound.Confirm);
        var now = StateOf(banner);
        if (now == bannerState.close || now == bannerState.end && state != bannerState.end)
        {
            Messages.Show("確認", "更新があります。", () => CommonUtility.GoTo(MenuMain.SceneName));
            return;
        }
        Destination.To((DestinationType)banner.MissionArea, banner);
    }

    private static bannerState StateOf(BannerItem banner) =>
        CommonFrontDateUtil.IsTimeOver(banner.CloseDate) ? bannerState.close
        : CommonFrontDateUtil.IsTimeOver(banner.EndDate) ? bannerState.end
        : bannerState.open;

    private void Load(int id, bool isLarge, bool hasEnded) =>
        this.ShowPicture(
            done =>
            {
                if (isLarge)
                    ResourceManager.Instance.GetBannerLAsync(id, hasEnded, done);
                else
                    ResourceManager.Instance.GetBannerSAsync(id, hasEnded, done);
            },
            size: isLarge ? LargeWidth : 0
        );
}
