/*
 * Makes an icon through the BadgedIcon whose place in sKinds is the number of the IconType, at
 * once or by callback. The rarity is passed on for each type, though two rows have no badge for
 * it.
 */
namespace Vantrel.Assets;

/// <summary>Makes the icons of dolls. A rarity is stars × 10 + awakening stage; 0 leaves the badge out.</summary>
public static class PinoIconFactory
{
    private static readonly BadgedIcon.BadgeKind sRarity = new(AssetKind.Rarity, "CustomPinoIcon", "_RarityTex", "_RarityRect");

    /// <summary>
    /// Must keep the order of IconType: Arousal is 2 and so takes the StarIcon row.
    /// </summary>
    private static readonly BadgedIcon[] sKinds =
    [
        new(AssetKind.DriveIconAsync, sRarity, new Vector4(0, 0.008f, 40f / 23, 40f / 17)),
        new(AssetKind.DollIcon, sRarity, new Vector4(0.11f, 0.15f, 32f / 23, 32f / 17)),
        new(AssetKind.StarIcon),
        new(AssetKind.PersonIcon),
    ];

    /// <summary>Only the first two show a rarity.</summary>
    public enum IconType
    {
        Drive,
        Basic,
        Arousal,
        Archive,
        /// <summary>
        /// One past the last index of sKinds, so it is no type to ask for.
        /// </summary>
        Number,
    }

    public static Sprite? CreatePinoIcon(ResourceManager manager, IconType type, int iconId, int rarity) =>
        sKinds[(int)type].Create(manager, iconId, rarity);

    public static void CreatePinoIconAsync(
        ResourceManager manager,
        IconType type,
        int iconId,
        int rarity,
        Action<Sprite?>? onCreatedCallback
    ) => sKinds[(int)type].CreateAsync(manager, iconId, rarity, onCreatedCallback);
}
