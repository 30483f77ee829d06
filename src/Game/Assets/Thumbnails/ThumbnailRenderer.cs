namespace Vantrel.Assets;

/// <summary>Hands out the portraits of players for lists. A sprite is there at once and fills in later; all last for one scene.</summary>
public sealed class ThumbnailRenderer : IService
{
    public const int Width = 100, Height = 128;

    private const int OwnId = 0;

    private readonly ThumbnailRenderTexture mIconTexture = new(new Vector2(Width, Height));
    /// <summary>By user id, who waits for a figure that is being built.</summary>
    private readonly Dictionary<int, List<Action<Sprite?>>> mWaiting = [];

    private AvatarPartsInfo mOwnParts;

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

    /// <summary>The same for lists that scroll: the figure is fetched and built over several frames, and once however many ask.</summary>
    public void CreateSpriteAsync(int userId, AvatarPartsInfo parts, Action<Sprite?> done)
    {
        if (userId == OwnId) NoteOwnParts(parts);
        if (CreateSpriteIfExist(userId, Type.Icon) is { } known) done(known);
        else if (mWaiting.TryGetValue(userId, out var others)) others.Add(done);
        else Build(mWaiting[userId] = [done]);

        void Build(List<Action<Sprite?>> waiting) => ResourceManager.Instance.CreateAvatarAsync(parts, avatar =>
        {
            if (mWaiting.GetValueOrDefault(userId) != waiting)
            {
                ResourceManager.Instance.DestroyObject(avatar); // its scene has ended, or its clothes are out of date
                return;
            }
            mWaiting.Remove(userId);
            avatar?.SetActive(false);
            waiting[0](CreateSprite(userId, avatar, Type.Icon));
            foreach (var other in waiting.Skip(1)) other(CreateSpriteIfExist(userId, Type.Icon));
        }, GameConfig.AnimatorType.Battle, 0);
    }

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

    public void Clear()
    {
        mWaiting.Clear();
        mIconTexture.AllDeleteResourceInfo();
    }

    /// <summary>The player can change his looks without leaving the scene.</summary>
    private void NoteOwnParts(AvatarPartsInfo parts)
    {
        if (parts == mOwnParts) return;
        mOwnParts = parts;
        mWaiting.Remove(OwnId);
        mIconTexture.DeleteResourceInfo(OwnId);
    }
}
