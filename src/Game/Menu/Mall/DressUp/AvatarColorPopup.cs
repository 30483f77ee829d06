/*
 * Lets the player pick one of the colours that a hairstyle or a face offers. ForHair and ForEyes
 * build the popup with a fixed number of slots, eight and four, taken from the enums. The
 * OpenPopup that takes colours keeps the list and the callback and fills the slots; CheckColor
 * hides the popup and hands the chosen colour to that callback.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The slots for colours of the eyes. Which colours they hold is up to the face.</summary>
public enum EyeColorType
{
    Brown = 0,
    Gold = 1,
    Red = 2,
    Blue = 3,
}

/// <summary>The slots for colours of the hair. Which colours they hold is up to the hairstyle.</summary>
public enum HairColorType
{
    Black = 0,
    Brown = 1,
    Gold = 2,
    Red = 3,
    Blue = 4,
    Green = 5,
    Pink = 6,
    Silver = 7,
}

/// <summary>The colours of the hair or of the eyes, as many as it has slots for.</summary>
public sealed class AvatarColorPopup : MallPopup
{
    private const string Window = "mcPopupWin00/";
    private const int IconSize = 76;

    private readonly List<ButtonWidget> mColorList;
    /// <summary>
    /// The index in this list is the number of the slot, so its order must not change while the
    /// popup is open.
    /// </summary>
    private IReadOnlyList<CommonViewAvatarColor> mColors = [];
    private Action<CommonViewAvatarColor>? mOnChosen;

    private AvatarColorPopup(MallScreens salon, string symbol, MallLocalizeKey title, int slots)
        : base(symbol, salon)
    {
        SetText(Window + "mcPopTitle01/txtPopupTitle", title);
        BindButton(Window + "mcCloseBtn", SystemSound.Confirm, ClosePopup).SetText("txtBtn", MallLocalizeKey.Salon_PopupBack);
        // Each button looks its colour up in mColors at the tap, so the same buttons serve every
        // list. The name puts a fixed 0 before the slot, which gives two digits only for slots 0
        // to 9.
        mColorList =
        [
            .. Enumerable
                .Range(0, slots)
                .Select(slot =>
                    BindButton($"{Window}mcColorIcon0{slot}", DressUpPanelState.Sparkle, () => CheckColor(mColors[slot]))
                ),
        ];
    }

    public static AvatarColorPopup ForHair(MallScreens salon) =>
        new(salon, "mcPopupDressUp00", MallLocalizeKey.Salon_HairColor, Enum.GetValues<HairColorType>().Length);

    public static AvatarColorPopup ForEyes(MallScreens salon) =>
        new(salon, "mcPopupDressUp01", MallLocalizeKey.Salon_FaceColor, Enum.GetValues<EyeColorType>().Length);

    /// <summary>
    /// This icon is at hand without waiting, so done is called right inside the loader.
    /// </summary>
    public static void ShowColor(Widget slot, CommonViewAvatarColor color, float size) =>
        slot.ShowPicture(done => done(ResourceManager.Instance.GetAvatarColorIcon(color.ColorCode)), size: size);

    public void OpenPopup(
        IReadOnlyList<CommonViewAvatarColor> colors,
        CommonViewAvatarColor worn,
        Action<CommonViewAvatarColor> onChosen
    )
    {
        mColors = colors;
        mOnChosen = onChosen;
        // Slots beyond the list are hidden, which also keeps the lookup at a tap in range: with
        // five colours in eight slots, slots 5 to 7 disappear. Colours beyond the last slot are
        // not offered.
        foreach (var (index, slot) in mColorList.Index())
        {
            slot.IsVisible = index < colors.Count;
            if (!slot.IsVisible)
                continue;
            ShowColor(slot.Bind<FrameImage>("mcColorIconPosition"), colors[index], IconSize);
            // Compared by code, so the worn colour need not be the same object as the one in the
            // list.
            slot.SetVisible("mcCursor", colors[index].ColorCode == worn.ColorCode);
        }
        OpenPopup();
    }

    private void CheckColor(CommonViewAvatarColor color)
    {
        // Hidden before the callback runs, so the popup is out of the way when the caller redraws
        // the avatar.
        HidePopup();
        mOnChosen?.Invoke(color);
    }
}
