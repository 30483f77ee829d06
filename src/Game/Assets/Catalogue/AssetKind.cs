/*
 * Turns ids into resource paths, and names the picture to load when the wanted one is missing.
 * Each kind is an immutable pair of a format string and an optional fixed placeholder path. The
 * methods of ResourceManager_Vantrel pick a kind and pass it on with their ids; Of fills the ids
 * in, and Placeholder gives the path to fall back on. Nothing is loaded or checked here, so a
 * wrong pattern shows only when a load finds nothing. Some pictures have two kinds, one for the
 * direct getter and one for the async getter, so a change to one does not reach the other.
 */
namespace Vantrel.Assets;

/// <summary>Where the assets of one kind lie, and which of them stands in for a missing one.</summary>
/// <param name="Path">The resource path with places for the ids.</param>
/// <param name="Dummy">The path of the placeholder; by default that of id 0.</param>
internal sealed record AssetKind(string Path, string? Dummy = null)
{
    /// <summary>
    /// A place such as {0:D4} pads with zeros to at least four digits and does not cut longer
    /// numbers: StoryHelper makes Cha_0012_Icon_a of 12 and Cha_12345_Icon_a of 12345. A plain {0}
    /// takes a name or number as it stands, so Ingredient needs a Dummy, because id 0 would only
    /// give Ico_Ingredient/0. DriveIcon needs one too: its two digits make Cha_00_Icon_b of 0,
    /// while its placeholder is Cha_0000_Icon_b. The widths must match the names of the stored
    /// assets.
    /// </summary>
    public static readonly AssetKind
        StoryHelper = new("Character/Icon/Cha_{0:D4}_Icon_a"),
        DriveIcon = new("Character/Icon/Cha_{0:D2}_Icon_b", "Character/Icon/Cha_0000_Icon_b"),
        DriveIconAsync = new("Character/Icon/Cha_{0:D4}_Icon_b"),
        DollIcon = new("Character/Icon/Cha_{0:D4}_Icon_c"),
        AwakeDollIcon = new("Character/Icon/Cha_{0:D4}b_Icon_c"),
        StarIcon = new("Character/Icon/Cha_{0:D4}_Icon_d"),
        PersonIcon = new("Character/Icon/Cha_{0:D4}_Icon_e"),
        Rarity = new("Character/Icon/rare{0:D2}"),
        DollBurstName = new("Character/Image/Com_{0:D4}_Image_a"),
        Tribute = new("Character/Image/Com_{0:D2}_Image_b", "Character/Image/Com_0000_Image_b"),
        SkillDetailDoll = new("Character/Image/Com_{0:D4}_Image_c"),
        DollAd = new("Character/Image/Com_{0:D4}_Image_c", "Character/Icon/Com_0000_Image_c"),
        DollSkill = new("Character/Image/Com_{0:D4}_Image_d"),
        DollSkillCutin = new("Character/Image/Com_{0:D4}_Image_e"),
        DollCardIllustName = new("Character/Image/Com_{0:D4}_Image_f"),
        DollCharacter = new("DollImage/DolImg_{0:D4}"),

        FilmSmall = new("Film/fil_{0:D4}_s"),
        FilmBig = new("Film/fil_{0:D4}_l"),
        PassiveSkill = new("Skill/Skl_Pas{0:D4}"),
        SkillQuest = new("SkillIcon/SkillIcon{0:D4}", "SkillIcon/SkillIcon_0000"),
        Skill = new("DollIcon/doll_s{0:D4}"),
        SkillDetailName = new("SkillName/SkillName{0:D4}"),
        SkillCutinLabel = new("SkillName/SkillName_{0:D4}"),
        DollSkillLabel = new("SkillName/Ski_{0:D4}"),
        BuddyCutin = new("Bud/Bud_{0:D4}_l"),
        Tactics = new("Tac_Icon/Tac_Icon_{0:D5}"),
        Status = new("StatusIcon/StatusIcon{0:D4}"),
        GvgBuffDetail = new("Art/Icon/Art_{0:D3}_Icon_a"),

        ItemS = new("Item/item_s{0:D4}"),
        ItemM = new("Item/item_m{0:D4}"),
        ItemL = new("Item/item_l{0:D4}"),
        Food = new("Ico_Food/Ico_Food_s_{0:D4}"),
        Material = new("Item_material/Item_material{0:D4}"),
        Ingredient = new("Ico_Ingredient/{0}", "Ico_Ingredient/Ico_Ingredient_0000"),
        MaterialAvater = new("Ico_Ingredient/Ico_Ingredient_Avatar_{0:D4}"),
        MaterialAvaterName = new("Ico_Ingredient/{0}", "Ico_Ingredient/Ico_Ingredient_Avatar_0000"),
        MaterialFood = new("Ico_Ingredient/Ico_Ingredient_Food_{0:D4}"),
        MaterialFoodName = new("Ico_Ingredient/{0}", "Ico_Ingredient/Ico_Ingredient_Food_0000"),
        EnhanceItem = new("Ico_EnhanceItem/Ico_EnhanceItem_{0:D4}"),
        AwakeItem = new("Ico_AwakeItem/Ico_AwakeItem_{0:D4}"),
        ShopItem = new("Ico_Shop/Ico_Shop_Item_{0:D4}", "Ico_Avater/Ico_Head_00000"),
        ShopItemAsync = new("Ico_Shop/Ico_Shop_Item_{0:D4}", "Ico_Shop/Ico_Shop_Item_00000"),
        ExchangeItem = new("Ico_Mall/Ico_Mall{0:D4}"),
        Medal = new("Ico_Main/Ico_Main_Item_{0:D4}"),
        GuiItem = new("Gui_Item/Gui_Item_{0:D4}"),
        Stamp = new("Stamp/stamp_{0:D2}_{1:D2}"),

        TeamEmblem = new("Emblem/TeamEmblem{0:D4}"),
        ItemAvatar = new("Item_avatar/Item_avatar{0:D5}"),
        AvatarEquip = new("Ico_Avater/Ico_avatar_{0:D5}", "Ico_avatar/Ico_avatar_00000"),
        EquipIcon = new("Ico_Avater/Ico_avatar_{0:D5}"),
        Quality = new("Ico_Avater/Quality{0:D4}"),
        AvatarFace = new("Ico_Avater/Ico_Face_{0:D5}"),
        AvatarHead = new("Ico_Avater/Ico_Head_{0:D5}"),
        AvatarVoice = new("Ico_Avater/Ico_Voice_{0:D4}"),
        AvatarVoiceAsync = new("Ico_Avater/Ico_Voice_{0:D4}", "Ico_Avater/Ico_Voice_00000"),
        AvatarColor = new("Ico_Avater/Ico_Color_{0}", "Ico_Avater/Ico_Color_Silver"),
        PictureMotion = new("Emotion/EmotionIcon_{0:D4}", "Emotion/EmotionIcon_5000"),

        Background = new("Background/Background{0:D6}"),
        Chapter = new("ChapterIcon/ChapterIcon{0:D4}"),
        IslandTop = new("Fie_Island/Fie_Island{0:D4}_Top"),
        Island = new("Fie_Island/Fie_Island{0:D4}_Icon"),
        IslandWindow = new("Fie_Island/Fie_Island{0:D4}_Win"),
        IslandEtcWindow = new("Fie_Island_etc/Fie_Island_etc_{0:D9}_Win"),
        Place = new("Fie_Place/Fie_Place_{0:D6}"),
        WorldMap = new("Fie_World/Fie_World{0:D4}"),

        BannerS = new("Banner/Banner_{0:D4}_s_{1}", "Banner/banner_0000_s_open"),
        BannerL = new("Banner/Banner_{0:D4}_l_{1}", "Banner/banner_0000_l_open"),
        GachaDollText = new("Gacha/p_pickup_{0:D4}", "Gacha/Cha_Copy_0000_a"),
        GachaFilmText = new("Gacha/f_pickup_{0:D4}", "Gacha/Cha_Copy_0000_a"),
        GachaSerif = new("Introduction/Introduction_{0:D4}");

    /// <summary>
    /// Ids fill the places by position. Surplus ids are ignored, but too few make string.Format
    /// throw a FormatException, so Stamp and the banners need two: Stamp with 3 and 7 gives
    /// Stamp/stamp_03_07. The second id of a banner goes in unpadded, like the open in its
    /// placeholder.
    /// </summary>
    public string Of(params ReadOnlySpan<object> ids) => string.Format(Path, ids);

    /// <summary>
    /// Two zeros are enough because no pattern has a place beyond {1}, and patterns with one place
    /// ignore the second. FilmSmall gives Film/fil_0000_s, Stamp gives Stamp/stamp_00_00. A kind
    /// with a third place would need another zero here or a Dummy of its own.
    /// </summary>
    public string Placeholder => Dummy ?? Of(0, 0);
}
