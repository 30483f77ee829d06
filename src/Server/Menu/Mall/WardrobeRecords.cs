/*
 * Turns an account's clothes, voices, hair and faces into the records that the dressing screens
 * read. Everything gathers the whole answer: the owned items by place or kind, the outfit as it is
 * worn, and each worn item on its own. Owned clothes are known by their own number, which leads to
 * a clothes id and from there to the world's row with name, place and rarity. Hair and faces are
 * known by the id of a colour, and several colours share one style.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Writes an account's wardrobe as the salon shows it.</summary>
internal sealed class WardrobeRecords(Account account)
{
    /// <summary>
    /// The world supplies the rows that describe items, and the wardrobe says which of them this
    /// account owns or wears.
    /// </summary>
    private readonly World mWorld = account.World;
    private readonly Wardrobe mWardrobe = account.Get<Wardrobe>();

    /// <summary>
    /// Needs only the world's row and no account, so it also serves clothes that nobody owns.
    /// Number, quality and date are added by Owned.
    /// </summary>
    public static CommonViewAvatarItemGenerator Piece(Clothes row) =>
        new()
        {
            AvatarId = row.Id,
            AvatarName = row.Name,
            EquipablePlace = (int)row.Place,
            AvatarHideFlagData = HideFlags(row.Hides),
            Rarity = row.Rarity,
        };

    /// <summary>With the bottom even under a long top, since another top may be tried on over it.</summary>
    public CommonViewDressedAvatarItemGenerator Outfit() =>
        AvatarRecords.Dressed(mWardrobe.Worn with { Bottom = mWardrobe[mWardrobe.Worn.BottomNumber].ClothesId });

    /// <summary>
    /// Voices go straight from id to record. An owned hair or face part first passes through
    /// LastColourOf, because Hair and Face expect the id of a colour; the worn ones are handed over
    /// as they are, since Worn already holds colour ids.
    /// </summary>
    public DressUpItemDataGenerator Everything()
    {
        var worn = mWardrobe.Worn;
        return new()
        {
            CommonViewUserTopsAvatarItem = [.. ClothesFor(EquipablePlaceType.TOPS)],
            CommonViewUserBottomsAvatarItem = [.. ClothesFor(EquipablePlaceType.BOTTOMS)],
            CommonViewUserVoicePartsAvatarItem = [.. Parts(GenericItemType.Ico_Voice).Select(Voice)],
            CommonViewUserHairPartsAvatarItem = [.. Parts(GenericItemType.Ico_Head).Select(mWardrobe.LastColourOf).Select(Hair)],
            CommonViewUserFacePartsAvatarItem = [.. Parts(GenericItemType.Ico_Face).Select(mWardrobe.LastColourOf).Select(Face)],
            CommonViewDressedAvatarItem = Outfit(),
            DressedAvatarItem = new()
            {
                DressedTopsAvatarItem = Owned(mWardrobe[worn.TopNumber]),
                DressedBottomsAvatarItem = Owned(mWardrobe[worn.BottomNumber]),
                DressedVoicePartsAvatarItem = Voice(worn.Voice),
                DressedHairPartsAvatarItem = Hair(worn.Hair),
                DressedFacePartsAvatarItem = Face(worn.Face),
            },
        };
    }

    /// <summary>
    /// At most one flag is 1, since a row hides a single thing: Hidden.Bottom gives 1 for the
    /// bottoms and 0 for the top, face and hair.
    /// </summary>
    private static AvatarHideFlagDataGenerator HideFlags(Hidden hidden) =>
        new()
        {
            TopsHideFlag = hidden == Hidden.Top ? 1 : 0,
            BottomsHideFlag = hidden == Hidden.Bottom ? 1 : 0,
            FacePartsHideFlag = hidden == Hidden.Face ? 1 : 0,
            HairPartsHideFlag = hidden == Hidden.Hair ? 1 : 0,
        };

    private static CommonViewAvatarColorGenerator Colour(IColouredPart part) =>
        new() { ColorId = part.Id, ColorCode = $"{part.Colour}" };

    /// <summary>
    /// Looks through all the world's rows of the style, not only what the account owns, and sorts
    /// them by colour so that the order stays the same from one answer to the next.
    /// </summary>
    private IEnumerable<CommonViewAvatarColorGenerator> Colours<T>(int style)
        where T : class, IColouredPart =>
        mWorld.All<T>().Where(part => part.Style == style).OrderBy(part => part.Colour).Select(Colour);

    private IEnumerable<int> Parts(GenericItemType kind) =>
        mWardrobe.Parts.Where(part => part.Kind == kind).Select(part => part.Id);

    /// <summary>
    /// The place is a property of the world's row, not of the owned piece, so each piece is looked
    /// up before it can be sorted into tops or bottoms.
    /// </summary>
    private IEnumerable<CommonViewUserAvatarItemGenerator> ClothesFor(EquipablePlaceType place) =>
        mWardrobe.Clothes.Where(piece => mWorld.Get<Clothes>(piece.ClothesId).Place == place).Select(Owned);

    private CommonViewUserAvatarItemGenerator Owned(OwnedClothes piece) =>
        new()
        {
            UserAvatarId = piece.Number,
            CommonViewAvatarItem = Piece(mWorld.Get<Clothes>(piece.ClothesId)),
            Quality = $"{piece.Quality}",
            AcquisitionDate = piece.Date,
        };

    private CommonViewUserVoicePartsAvatarItemGenerator Voice(int id) =>
        new()
        {
            CommonViewVoicePartsAvatarItem = new() { VoicePartsId = id, VoicePartsName = mWorld.Get<Voice>(id).Name },
        };

    /// <summary>
    /// Takes a colour's id, not a style's. If rows 11 and 12 were two colours of style 1, Hair(12)
    /// would give colour 12, parts id 1 and a list with both colours.
    /// </summary>
    private CommonViewUserHairPartsAvatarItemGenerator Hair(int colourId)
    {
        var hair = mWorld.Get<Hair>(colourId);
        return new()
        {
            CommonViewAvatarColor = Colour(hair),
            CommonViewHairPartsAvatarItem = new()
            {
                HairPartsId = hair.Style,
                HairPartsName = hair.Name,
                AvatarHideFlagData = new(),
                CommonViewAvatarColorList = [.. Colours<Hair>(hair.Style)],
            },
        };
    }

    /// <summary>
    /// Works as Hair does, but here the list of all colours goes into a field called
    /// CommonViewAvatarColor, the same name that holds the single chosen colour one level up.
    /// </summary>
    private CommonViewUserFacePartsAvatarItemGenerator Face(int colourId)
    {
        var face = mWorld.Get<Face>(colourId);
        return new()
        {
            CommonViewAvatarColor = Colour(face),
            CommonViewFacePartsAvatarItem = new()
            {
                FacePartsId = face.Style,
                FacePartsName = face.Name,
                AvatarHideFlagData = new(),
                CommonViewAvatarColor = [.. Colours<Face>(face.Style)],
            },
        };
    }
}
