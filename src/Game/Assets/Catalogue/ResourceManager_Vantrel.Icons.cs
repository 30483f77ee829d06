using static Vantrel.Assets.PinoIconFactory;

namespace Vantrel.Assets;

// Icons that are put together from a picture and a badge.
public static partial class ResourceManager_Vantrel
{
    public static Sprite? CreateDrivePinoIcon(this ResourceManager manager, int iconId, int rarity) =>
        CreatePinoIcon(manager, IconType.Drive, iconId, rarity);

    public static Sprite? CreateBasicPinoIcon(this ResourceManager manager, int iconId, int rarity) =>
        CreatePinoIcon(manager, IconType.Basic, iconId, rarity);

    public static void CreateBasicPinoIconAsync(
        this ResourceManager manager,
        int iconId,
        int rarity,
        Action<Sprite?>? callback
    ) => CreatePinoIconAsync(manager, IconType.Basic, iconId, rarity, callback);

    public static Sprite? CreateEquipIcon(this ResourceManager manager, int iconId, int quality) =>
        EquipIconFactory.CreateEquipIcon(manager, iconId, quality);

    public static void CreateEquipIconAsync(this ResourceManager manager, int iconId, int quality, Action<Sprite?>? callback) =>
        EquipIconFactory.CreateEquipIconAsync(manager, iconId, quality, callback);
}
