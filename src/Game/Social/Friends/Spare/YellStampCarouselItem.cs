using Vantrel.Gui;

namespace Vantrel.Social;

/// <summary>
/// A page of <see cref="YellStampCarouselWidget"/>. It borrows the gacha's page, without a banner or a promise.
/// </summary>
public class YellStampCarouselItem : FrameImage
{
    private const string Inner = "mc02GachaInner_Normal/";

    public YellStampCarouselItem()
        : base("GachaTop.swf:mc02Gacha_Normal")
    {
        mc1GachaBtn = Bind<GachaButtonNormalWidget>(Inner + "mc1GachaBtn");
        mc10GachaBtn = Bind<GachaButtonNormalWidget>(Inner + "mc10GachaBtn");
        Txt_Gacha = Bind<TextField>(Inner + "mc01Parts00/Txt_Gacha");
        TxtCosmo01 = Bind<TextField>(Inner + "mc02CosmoPt/TxtCosmo01");
        mcBannerPosition = Bind<FrameImage>(Inner + "mcBannerPosition");
        mcBannerPosition.RemoveAllChildren(isDestroy: true);
        SetVisible(Inner + "mc01Parts00", false);
        SetVisible(Inner + "mc02Parts01", false);
    }

    public GachaButtonNormalWidget mc1GachaBtn { get; }
    public GachaButtonNormalWidget mc10GachaBtn { get; }
    public TextField TxtCosmo01 { get; }

    /// <summary>A word about the page's stamps, which it does not show yet.</summary>
    public TextField Txt_Gacha { get; }

    /// <summary>Where a picture of the page's stamps belongs.</summary>
    public FrameImage mcBannerPosition { get; }

    /// <summary>Pages tell nothing yet.</summary>
    public void SetInformation(object information) { }

    protected override void OnDestroy()
    {
        mcBannerPosition.ClearPicture();
        base.OnDestroy();
    }

    /// <summary>A button with a count.</summary>
    public class GachaButtonNormalWidget : ButtonWidget
    {
        public string BtnText
        {
            get;
            set
            {
                field = value;
                SetText("TxtCount01", value);
            }
        } = "";
    }
}
