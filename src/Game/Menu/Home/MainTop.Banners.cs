/*
 * Fills the banner and campaign places of the home screen. BindBanners comes first: it binds the
 * carousel, hides the large banner and sends the request for the banners. The answer goes to the
 * carousel and, for a picked-up banner, to ShowPickUp. Campaigns come separately, through
 * SetActiveQuestCp.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

// What the home screen advertises: banners and campaigns.
public partial class MainTop
{
    private const int CampaignPlaces = 4;

    private static readonly Dictionary<BoostType, string> sBoostLabels = new()
    {
        [BoostType.LessAp] = "消費AP減少",
        [BoostType.MoreDrops] = "ドロップ率増加",
        [BoostType.MoreCloseness] = "獲得親密度増加",
    };

    private MainCarouselWidget mCarouselWidget;

    public void SetEventBannerArea() =>
        Calls.GetBanner.Send(answer =>
        {
            // The scene can end before the answer comes, and its widgets must not be touched then.
            if (mIsGone)
                return;
            var banners = answer.BannerItemListList.ToList();
            mCarouselWidget.SetCarousel(banners, KivethManager.Instance.getOfferFlag);
            if (banners.FindLast(banner => banner.IsPickUp == 1) is { } pickUp)
                ShowPickUp(pickUp);
        });

    /// <summary>
    /// Only the first boost counts: LessAp with a parameter of 50 gives "消費AP減少50". Without a
    /// boost, or with one that has no label, the result is null and the campaign is not shown.
    /// </summary>
    private static string? EffectOf(QuestBoostData campaign) =>
        campaign.BoostListList.FirstOrDefault() is { } boost
        && sBoostLabels.TryGetValue((BoostType)boost.BoostType, out string? label)
            ? label + boost.BoostParam
            : null;

    [MemberNotNull(nameof(mCarouselWidget))]
    private void BindBanners()
    {
        mCarouselWidget = Bind<MainCarouselWidget>("mcBannerPageArea");
        Touchable("mcBannerBase").IsVisible = false;
        SetVisible("mcBannerPosition", false);
        SetEventBannerArea();
    }

    private void ShowPickUp(BannerItem banner)
    {
        var picture = Bind<TimeChangeBannerWidget>("mcBannerPosition");
        var area = Bind<FrameImage>("mcBannerBase");
        picture.Set(banner, isLSize: true);
        bool hasEnded = CommonFrontDateUtil.IsTimeOver(banner.EndDate);
        // A running banner shows its start and end; an ended one shows the time from its end to
        // its close, during which it can still be followed.
        var (from, to) = hasEnded ? (banner.EndDate, banner.CloseDate) : (banner.StartDate, banner.EndDate);
        picture.SetText("mcPeriod/txtPeriod", CommonFrontDateUtil.Period(from, to));
        // Assigned rather than added, so a second call replaces the handler and one tap does not
        // follow two banners.
        area.OnMouseClickCallback = _ => picture.Follow(banner);
        picture.IsVisible = true;
        area.IsVisible = true;
    }

    private void SetActiveQuestCp(IEnumerable<QuestBoostData> campaigns)
    {
        // Filtered before the places are dealt out, so a campaign without a label leaves no gap.
        // Of six that pass, the first four are shown. The enum check also matters for the panel,
        // whose symbol is built from the member's name.
        var shown = campaigns
            .Where(entry => Enum.IsDefined((CampaignTarget)entry.QuestTarget) && EffectOf(entry) != null)
            .ToList();
        for (int i = 0; i < CampaignPlaces; i++)
        {
            var place = Bind<FrameImage>($"mcCPposition{i}");
            // Cleared before the check below, so that a place with no campaign now loses its
            // former panel too.
            place.RemoveAllChildren(isDestroy: true);
            if (i >= shown.Count)
                continue;
            var panel = new FrameImage($"{MenuMain.SwfName}:mcCPpanel{(CampaignTarget)shown[i].QuestTarget}");
            panel.SetText("txtEffect", EffectOf(shown[i]));
            place.AddChild(panel);
        }
    }
}
