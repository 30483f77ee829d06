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
        foreach (var button in new[] { mc1GachaBtn, mc10GachaBtn })
            button.SetVisible("Parts00", false);
    }

    public GachaButtonNormalWidget mc1GachaBtn { get; }
    public GachaButtonNormalWidget mc10GachaBtn { get; }

    /// <summary>A button with a count.</summary>
    public class GachaButtonNormalWidget : ButtonWidget
    {
        public string BtnText
        {
            get;
            set => SetText("TxtCount01", field = value);
        } = "";
    }
}
