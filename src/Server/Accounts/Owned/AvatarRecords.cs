/*
 * Turns an owned piece of clothing, or a player's Look, into the records that carry them to
 * screens and battles. Edit is the method that needs the world, because it reads the clothing's
 * row and works out its values; the forms of a Look only copy ids. Nothing is stored here, and
 * only InBattle writes into an object that the caller passed in.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>Writes a piece of clothing, and a player's look in each of its forms.</summary>
internal static class AvatarRecords
{
    /// <summary>
    /// Both ids go out: UserAvatarId is the number of this one copy, AvatarId the row that its
    /// copies share.
    /// </summary>
    public static EditAvatarListDataGenerator Edit(World world, OwnedClothes piece)
    {
        var row = world.Get<Clothes>(piece.ClothesId);
        var values = Values.Of(world, piece);
        return new()
        {
            UserAvatarId = piece.Number,
            AvatarId = row.Id,
            AvatarName = row.Name,
            Detail = row.Text,
            Rarity = row.Rarity,
            Quality = $"{piece.Quality}",
            EquipablePlace = (int)row.Place,
            DollType = (int)row.Role,
            Atk = values.Atk,
            Def = values.Def,
            SKillArtText = "",
            OptainDate = piece.Date,
        };
    }

    /// <summary>
    /// Pads the id with zeros to four digits: 7 gives Ico_Ingredient_Avatar_0007, and an id of five
    /// digits is written whole.
    /// </summary>
    public static string MaterialIcon(int materialId) => $"Ico_Ingredient_Avatar_{materialId:D4}";

    public static TeamAvatarDataGenerator Team(Look look) =>
        new()
        {
            HairId = look.Hair,
            FaceId = look.Face,
            UpperId = look.Top,
            LowerId = look.Bottom,
        };

    public static FreeRunAvatarModelDataGenerator Model(Look look) =>
        new()
        {
            HairId = look.Hair,
            FaceId = look.Face,
            UpperId = look.Top,
            LowerId = look.Bottom,
        };

    public static FriendThumnnailInfoGenerator Thumbnail(Look look) =>
        new()
        {
            hair = look.Hair,
            face = look.Face,
            tops = look.Top,
            bottoms = look.Bottom,
        };

    /// <summary>
    /// Unlike the shorter forms, this one also has the voice, and the numbers that tell the
    /// player's own top and bottom from other copies with the same ids.
    /// </summary>
    public static CommonViewDressedAvatarItemGenerator Dressed(Look look) =>
        new()
        {
            HairPartsId = look.Hair,
            FacePartsId = look.Face,
            TopsId = look.Top,
            BottomsId = look.Bottom,
            VoicePartsId = look.Voice,
            TopsUserAvatarId = look.TopNumber,
            BottomsUserAvatarId = look.BottomNumber,
        };

    /// <summary>Dresses the player of a quest or a guild battle.</summary>
    public static T InBattle<T>(Look look, T player)
        where T : StaticBattleCharacter_PlayerDataGenerator
    {
        // The given object itself is filled and returned, typed as T, so a caller keeps its own
        // subtype. Its other fields stay as they were.
        player.AvatarPartsId_Hair = look.Hair;
        player.AvatarPartsId_Face = look.Face;
        player.AvatarPartsId_Upper = look.Top;
        player.AvatarPartsId_Lower = look.Bottom;
        player.AvatarPartsId_Voice = look.Voice;
        return player;
    }
}
