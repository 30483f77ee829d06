namespace Vantrel.Assets;

/// <summary>Hands out the portraits of players for lists. A sprite is there at once and fills in later; all last for one scene.</summary>
public sealed class ThumbnailRenderer : IService
{
    private readonly ThumbnailRenderTexture mIconTexture = new(new Vector2(100, 128));

    public enum Type
    {
        Icon = 0,
    }

    /// <summary>The portrait of somebody who wears these parts. His figure is built only if it is needed.</summary>
    public Sprite? CreateSprite(int userId, int tops, int bottoms, int hair, int face, int accessoryId, Type type)
    {
        if (type != Type.Icon) return null;
        if (CreateSpriteIfExist(userId, type) is { } known) return known;
        var parts = new AvatarPartsInfo(hair, face, tops, bottoms, accessoryId);
        var avatar = ResourceManager.Instance.CreateAvatar(parts, GameConfig.AnimatorType.Battle, 0);
        // It would stand in the middle of the scene until its turn.
        avatar?.SetActive(false);
        return CreateSprite(userId, avatar, type);
    }

    public Sprite? CreateSprite(int userId, int tops, int bottoms, int hair, int face, Type type) =>
        CreateSprite(userId, tops, bottoms, hair, face, 0, type);

    /// <summary>The portrait of a figure that is given back to the resource manager afterwards.</summary>
    public Sprite? CreateSprite(int userId, SceneObject? player, Type type) =>
        CreateSprite(userId, player, type, () => ResourceManager.Instance.DestroyObject(player), null, null);

    /// <inheritdoc cref="ThumbnailRenderTexture.AddResourceInfoAsync"/>
    public Sprite? CreateSprite(
        int userId, SceneObject? player, Type type, Action? onFinished,
        Action<SceneObject>? customOnLateUpdateForTarget, Action<SceneObject>? customOnPostRenderForTarget)
    {
        if (type != Type.Icon || !player.Exists()) return null;
        mIconTexture.AddResourceInfoAsync(userId, player, onFinished, customOnLateUpdateForTarget, customOnPostRenderForTarget);
        return CreateSpriteIfExist(userId, type);
    }

    public Sprite? CreateSpriteIfExist(int userId, Type type) => type == Type.Icon && mIconTexture.GetTexture(userId) is { } page
        ? ResourceManager.Instance.CreateSprite(page, mIconTexture.GetTextureRect(userId), new Vector2(0.5f), isCreateTexture: true)
        : null;

    public void Clear() => mIconTexture.AllDeleteResourceInfo();
}
