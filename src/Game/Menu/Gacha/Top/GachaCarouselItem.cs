using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The button of a draw, with its price.</summary>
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

/// <summary>The same with a badge, for a draw that promises something.</summary>
public class CustomGachaButtonWidget : GachaButtonNormalWidget
{
    public bool IsPartsVisible
    {
        get;
        set
        {
            field = value;
            SetVisible("Parts00", value);
        }
    }
}

/// <summary>A page of the carousel: the banner of a set and its buttons. They act on the set that it shows now.</summary>
public abstract class GachaCarouselItem : FrameImage
{
    private const int BannerWidth = 510;

    protected GachaCarouselItem(EGachaType kind)
        : base($"{MenuGacha.SwfName}:mc02Gacha_{kind}")
    {
        Inner = Bind<FrameImage>($"mc02GachaInner_{kind}");
        Inner.BindButton("mcBannerPosition", OnBannerEvent);
        Inner.BindButton("mcLawBtn", GachaPages.ShowRates);
    }

    protected FrameImage Inner { get; }
    protected GachaSetData Set { get; private set; } = new();

    protected static GachaResourcesManager Resources => ServiceLocator.Require<GachaResourcesManager>();

    public virtual void SetInformation(GachaSetData set)
    {
        Set = set;
        Inner
            .Bind<FrameImage>("mcBannerPosition")
            .ShowPicture(done => ResourceManager.Instance.GetGachaBannerAsync(set.GachaBannerId, done), size: BannerWidth);
    }

    protected abstract void OnBannerEvent();

    /// <summary>Writes the price on a button, with its badge if the draw promises something.</summary>
    protected static void ShowDraw(GachaButtonNormalWidget button, GachaData draw)
    {
        button.BtnText = $"{draw.UseValue}";
        if (button is CustomGachaButtonWidget withBadge)
            withBadge.IsPartsVisible = draw.IsCompensation == 1;
    }
}

/// <summary>The page of a set with a single and a tenfold draw.</summary>
public abstract class GachaCarouselItemWithTwoDraws<TButton> : GachaCarouselItem
    where TButton : GachaButtonNormalWidget, new()
{
    private readonly TButton mSingleDraw;
    private readonly TButton mTenfoldDraw;
    private readonly int mHelpId;

    protected GachaCarouselItemWithTwoDraws(EGachaType kind, int helpId)
        : base(kind)
    {
        mHelpId = helpId;
        mSingleDraw = Inner.Bind<TButton>("mc1GachaBtn");
        mTenfoldDraw = Inner.Bind<TButton>("mc10GachaBtn");
        Inner.SetVisible("mc01Parts00", false);
        Inner.BindButton("mc1GachaBtn", SystemSound.Confirm, () => Resources.GachaConfirmPopup.OpenPopup(Set, Set.Gacha1));
        Inner.BindButton("mc10GachaBtn", SystemSound.Confirm, () => Resources.GachaConfirmPopup.OpenPopup(Set, Set.Gacha10));
    }

    public override void SetInformation(GachaSetData set)
    {
        base.SetInformation(set);
        ShowDraw(mSingleDraw, set.Gacha1);
        ShowDraw(mTenfoldDraw, set.Gacha10);
    }

    protected override void OnBannerEvent() => GachaPages.ShowHelp(mHelpId);
}

/// <summary>The page that takes cosmo points.</summary>
public class GachaCarouselItemNormal : GachaCarouselItemWithTwoDraws<GachaButtonNormalWidget>
{
    public GachaCarouselItemNormal()
        : base(EGachaType.Normal, helpId: 1302) => Inner.SetVisible("mc02Parts01", false);

    public override void SetInformation(GachaSetData set)
    {
        base.SetInformation(set);
        Inner.SetNumber("mc02CosmoPt/TxtCosmo01", set.GachaPoint);
    }
}

/// <summary>The page that takes gems and tickets.</summary>
public class GachaCarouselItemRare : GachaCarouselItemWithTwoDraws<CustomGachaButtonWidget>
{
    public GachaCarouselItemRare()
        : base(EGachaType.Rare, helpId: 1301) =>
        Inner.BindButton("mcTicketBtn", SystemSound.Open, () => Resources.GachaUseTicketPopup.OpenPopup(Set));
}
