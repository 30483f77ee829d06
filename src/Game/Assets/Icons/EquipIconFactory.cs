namespace Vantrel.Assets;

/// <summary>Makes the icons of clothes. A quality runs from 1 to 4; 0 leaves the badge out.</summary>
public static class EquipIconFactory
{
    private static readonly BadgedIcon sKind = new(
        AssetKind.EquipIcon,
        new(AssetKind.Quality, "CustomEquipIcon", "_QualityTex", "_QualityRect"),
        new Vector4(-1.48f, 0, 2.46153f, 2.90909f)
    );

    public static Sprite? CreateEquipIcon(ResourceManager manager, int iconId, int quality) =>
        sKind.Create(manager, iconId, quality);

    public static void CreateEquipIconAsync(
        ResourceManager manager,
        int iconId,
        int quality,
        Action<Sprite?>? onCreatedCallback
    ) => sKind.CreateAsync(manager, iconId, quality, onCreatedCallback);
}
