/*
 * Splits the home screen's small banners over carousel pages. SetCarousel builds one list of mixed
 * objects, and Rows picks the row class by what an entry is: a BannerItem goes to
 * MainCarouselItem, the offer wall's DestinationType to MainKivethCarouselItem. Both draw through
 * TimeChangeBannerWidget and answer a tap in OnClickEvent.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The small banners of the home screen, with the offer wall's at the end.</summary>
public class MainCarouselWidget : Carousel<object>
{
    private const string Page = $"{MenuMain.SwfName}:mcBannerPosition2";

    public MainCarouselWidget()
    {
        Rows.Add<MainCarouselItem>(
            Page,
            (page, banner) => page.SetInformation((BannerItem)banner),
            isFor: item => item is BannerItem
        );
        // Nothing is handed over here, because the constructor of this row has already set its
        // picture.
        Rows.Add<MainKivethCarouselItem>(Page, (_, _) => { });
    }

    protected override string PagingButtonWidgetPath => $"{MenuMain.SwfName}:mcPaging";

    public void SetCarousel(IEnumerable<BannerItem> data, bool kivethOfferFlag)
    {
        // Picked-up banners stay out: MainTop shows the last of them in its large place.
        List<object> pages = [.. data.Where(banner => banner.IsPickUp == 0)];
        if (kivethOfferFlag)
            pages.Add(DestinationType.Kiveth_Offer);
        Show(pages);
    }
}

/// <summary>A banner of the carousel.</summary>
public class MainCarouselItem : FrameImage
{
    private BannerItem mBanner = new();

    public MainCarouselItem()
    {
        MouseEnabled = true;
        OnMouseClickCallback += _ => OnClickEvent();
    }

    protected TimeChangeBannerWidget bannerPosition => Bind<TimeChangeBannerWidget>("mcSBannerPosition");

    public void SetInformation(BannerItem info)
    {
        mBanner = info;
        bannerPosition.Set(info, isLSize: false);
    }

    protected virtual void OnClickEvent() => bannerPosition.Follow(mBanner);
}

/// <summary>The banner of the offer wall, which has no dates.</summary>
public class MainKivethCarouselItem : MainCarouselItem
{
    private const int Picture = 5;

    public MainKivethCarouselItem()
    {
        bannerPosition.Set(Picture, isLSize: false);
    }

    /// <summary>
    /// The base constructor wires the tap to this override. mBanner stays empty here, so it must
    /// not be followed.
    /// </summary>
    protected override void OnClickEvent()
    {
        SystemSound.Play(SystemSound.Confirm);
        Destination.To(DestinationType.Kiveth_Offer);
    }
}
