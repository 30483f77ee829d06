/*
 * Defines the five categories of the dress-up as fixed instances, each a bundle of functions over
 * a DressUpSelection. Choices turns the owned items into DressUpChoice entries, whose PutOn writes
 * back into the same selection. The queries are lazy, so IsWorn is worked out when a caller runs
 * through them and stays as it was afterwards; whoever shows choices has to ask again after a
 * change. Icons come from DressUpUtil by way of the static using.
 */
using Vantrel.Assets;
using Vantrel.Records;
using static Menu.DressUpUtil;

namespace Menu;

/// <summary>One thing that can be put on.</summary>
public sealed record DressUpChoice(Icon Icon, bool IsWorn, Action PutOn, string Name = "");

/// <summary>A category of the dress-up: its slot beside the avatar, what it offers, and the flag that covers it.</summary>
/// <param name="Sound">Of a choice. A voice has none, since it speaks for itself.</param>
public sealed record DressUpPanelState(
    string Slot,
    int? Sound,
    Func<AvatarHideFlagData, int> HideFlag,
    Func<DressUpSelection, Icon> WornIcon,
    Func<DressUpSelection, IEnumerable<DressUpChoice>> Choices
)
{
    private const int Rustle = 134;
    public const int Sparkle = 135;

    /// <summary>
    /// Tops and bottoms are matched by UserAvatarId, the id of the owned piece, not by AvatarId,
    /// which picks the picture. Two owned pieces with the same AvatarId thus look alike, yet just
    /// the one put on counts as worn.
    /// </summary>
    public static readonly DressUpPanelState Tops = new(
        "mcDressUpIcon00",
        Rustle,
        flags => flags.TopsHideFlag,
        worn => IconOf(worn.Top),
        worn =>
            worn.userItemData.CommonViewUserTopsAvatarItemList.Select(item => new DressUpChoice(
                IconOf(item.CommonViewAvatarItem),
                item.UserAvatarId == worn.selectedUserAvatarTop.UserAvatarId,
                () => worn.selectedUserAvatarTop = item
            ))
    );

    public static readonly DressUpPanelState Bottoms = new(
        "mcDressUpIcons",
        Rustle,
        flags => flags.BottomsHideFlag,
        worn => IconOf(worn.Bottom),
        worn =>
            worn.userItemData.CommonViewUserBottomsAvatarItemList.Select(item => new DressUpChoice(
                IconOf(item.CommonViewAvatarItem),
                item.UserAvatarId == worn.selectedUserAvatarBottom.UserAvatarId,
                () => worn.selectedUserAvatarBottom = item
            ))
    );

    /// <summary>
    /// The constant 0 keeps DressUpSelection.Hides false for a voice, as that looks for a flag
    /// equal to 1. This category alone fills in Name.
    /// </summary>
    public static readonly DressUpPanelState Voice = new(
        "mcDressUpIcon02",
        null,
        _ => 0,
        worn => GetDressUpIcon(DressUpIconType.Voice, worn.VoiceId),
        worn =>
            from item in worn.userItemData.CommonViewUserVoicePartsAvatarItemList
            let voice = item.CommonViewVoicePartsAvatarItem
            select new DressUpChoice(
                GetDressUpIcon(DressUpIconType.Voice, voice.VoicePartsId),
                voice.VoicePartsId == worn.VoiceId,
                () => worn.selectedVoice = item,
                voice.VoicePartsName
            )
    );

    /// <summary>
    /// Matched by the id of the hairstyle. PutOn goes through the setter of selectedHairIcon, which
    /// takes over the colour of the item as well, so a new hairstyle replaces the hair colour
    /// chosen before.
    /// </summary>
    public static readonly DressUpPanelState Hair = new(
        "mcDressUpIcon03",
        Sparkle,
        flags => flags.HairPartsHideFlag,
        worn => GetDressUpIcon(DressUpIconType.Head, worn.Hair.HairPartsId),
        worn =>
            from item in worn.userItemData.CommonViewUserHairPartsAvatarItemList
            let id = item.CommonViewHairPartsAvatarItem.HairPartsId
            select new DressUpChoice(
                GetDressUpIcon(DressUpIconType.Head, id),
                id == worn.Hair.HairPartsId,
                () => worn.selectedHairIcon = item
            )
    );

    public static readonly DressUpPanelState Face = new(
        "mcDressUpIcon05",
        Sparkle,
        flags => flags.FacePartsHideFlag,
        worn => GetDressUpIcon(DressUpIconType.Face, worn.Face.FacePartsId),
        worn =>
            from item in worn.userItemData.CommonViewUserFacePartsAvatarItemList
            let id = item.CommonViewFacePartsAvatarItem.FacePartsId
            select new DressUpChoice(
                GetDressUpIcon(DressUpIconType.Face, id),
                id == worn.Face.FacePartsId,
                () => worn.selectedFaceIcon = item
            )
    );

    /// <summary>
    /// Has to stay below the five fields: static initializers run in the order of the text, and
    /// further up it would gather nulls.
    /// </summary>
    public static readonly IReadOnlyList<DressUpPanelState> All = [Tops, Bottoms, Voice, Hair, Face];

    private static Icon IconOf(CommonViewAvatarItem piece) => GetDressUpIcon(DressUpIconType.Avatar, piece.AvatarId);
}
