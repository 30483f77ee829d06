using Vantrel.Assets;
using Vantrel.Records;

namespace Menu;

/// <summary>What the player has put on so far, beginning with what he came in.</summary>
public sealed class DressUpSelection(DressUpItemData data)
{
    public DressUpItemData userItemData => data;

    public CommonViewUserAvatarItem selectedUserAvatarTop { get; set; } = data.DressedAvatarItem.DressedTopsAvatarItem;
    public CommonViewUserAvatarItem selectedUserAvatarBottom { get; set; } = data.DressedAvatarItem.DressedBottomsAvatarItem;
    public CommonViewUserVoicePartsAvatarItem selectedVoice { get; set; } = data.DressedAvatarItem.DressedVoicePartsAvatarItem;
    public CommonViewAvatarColor selectedHairColor { get; set; } =
        data.DressedAvatarItem.DressedHairPartsAvatarItem.CommonViewAvatarColor;
    public CommonViewAvatarColor selectedFaceColor { get; set; } =
        data.DressedAvatarItem.DressedFacePartsAvatarItem.CommonViewAvatarColor;

    /// <summary>A hairstyle comes in the colour in which it was worn last.</summary>
    public CommonViewUserHairPartsAvatarItem selectedHairIcon
    {
        get;
        set
        {
            field = value;
            selectedHairColor = value.CommonViewAvatarColor;
        }
    } = data.DressedAvatarItem.DressedHairPartsAvatarItem;

    public CommonViewUserFacePartsAvatarItem selectedFaceIcon
    {
        get;
        set
        {
            field = value;
            selectedFaceColor = value.CommonViewAvatarColor;
        }
    } = data.DressedAvatarItem.DressedFacePartsAvatarItem;

    public CommonViewAvatarItem Top => selectedUserAvatarTop.CommonViewAvatarItem;
    public CommonViewAvatarItem Bottom => selectedUserAvatarBottom.CommonViewAvatarItem;
    public CommonViewHairPartsAvatarItem Hair => selectedHairIcon.CommonViewHairPartsAvatarItem;
    public CommonViewFacePartsAvatarItem Face => selectedFaceIcon.CommonViewFacePartsAvatarItem;
    public int VoiceId => selectedVoice.CommonViewVoicePartsAvatarItem.VoicePartsId;

    public AvatarPartsInfo InTheSalon =>
        new(selectedHairColor.ColorId, selectedFaceColor.ColorId, Top.AvatarId, Bottom.AvatarId, 0);

    /// <summary>
    /// As other scenes build the avatar: a long top has legs of its own, and leaves no room for a bottom's picture.
    /// </summary>
    public AvatarPartsInfo OutsideTheSalon =>
        Top.AvatarHideFlagData.BottomsHideFlag == 1 ? InTheSalon with { BottomId = 0 } : InTheSalon;

    /// <summary>Whether any of the four parts has this flag set.</summary>
    public bool Hides(Func<AvatarHideFlagData, int> flag) =>
        new[] { Top.AvatarHideFlagData, Bottom.AvatarHideFlagData, Hair.AvatarHideFlagData, Face.AvatarHideFlagData }.Any(flags =>
            flag(flags) == 1
        );

    public CommonViewDressedAvatarItemGenerator Outfit() =>
        new()
        {
            TopsUserAvatarId = selectedUserAvatarTop.UserAvatarId,
            BottomsUserAvatarId = selectedUserAvatarBottom.UserAvatarId,
            TopsId = Top.AvatarId,
            BottomsId = Bottom.AvatarId,
            FacePartsId = selectedFaceColor.ColorId,
            HairPartsId = selectedHairColor.ColorId,
            VoicePartsId = VoiceId,
        };
}
