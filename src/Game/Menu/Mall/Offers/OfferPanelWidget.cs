/*
 * Lays out one offer with its icon, price, limits and mask, while the subclasses supply the values
 * and the answer to a tap. One layout serves two symbols, so both need children of the same names.
 */
using System.Globalization;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>The cell of an offer, in the shop and in every exchange.</summary>
public abstract class OfferPanelWidget : FrameImage
{
    public const string InList = $"{MallPopup.SwfName}:mcExchangesPnl00";
    public const string InQuestion = $"{MallPopup.SwfName}:mcExchangesPnl01";

    private const int IconSize = 112;

    protected OfferPanelWidget(string path)
        : base(path)
    {
        mcPnlBase = BindButton("mcPnlBase", SystemSound.Open, OnButtonClick);
        Bind<FrameImage>("mcPnlMask").MouseEnabled = true;
    }

    protected ButtonWidget mcPnlBase { get; }

    /// <summary>
    /// An offer without an end reads "期限：----". The invariant culture keeps the format independent
    /// of the device's language.
    /// </summary>
    public static string LimitTimeText(DateTime? end) =>
        "期限：" + (end?.ToString("MM月dd日 HH:mm", CultureInfo.InvariantCulture) ?? "----");

    public static string CountText(int count, int limit) => $"{count}/{limit}";

    /// <summary>
    /// Despite the name, true switches the panel on: touches and the button's state both follow the
    /// argument.
    /// </summary>
    public void SetDisable(bool takesTouches)
    {
        mcPnlBase.MouseEnabled = takesTouches;
        mcPnlBase.IsButtonEnabled = takesTouches;
    }

    public abstract void OnButtonClick();

    protected void ShowOffer(Icon icon, string name, int price, string detail, string limitTime, string count, int label)
    {
        mcPnlBase.Bind<FrameImage>("mcItemPosition").ShowIcon(icon, size: IconSize);
        mcPnlBase.SetFrame("mcMessage", label);
        mcPnlBase.SetText("txtItemName", name);
        mcPnlBase.SetNumber("txtCount02", price);
        mcPnlBase.SetText("txtDetail00", detail);
        mcPnlBase.SetText("txtDete", limitTime);
        mcPnlBase.SetText("txtCount01", count);
    }

    /// <summary>
    /// A masked panel takes no taps. The sold-out image lies inside the mask, so isSoldOut shows
    /// only together with isMasked.
    /// </summary>
    protected void ShowMask(bool isMasked, bool isSoldOut)
    {
        SetVisible("mcPnlMask", isMasked);
        SetVisible("mcPnlMask/imgSoldOut", isSoldOut);
        SetDisable(!isMasked);
    }
}
