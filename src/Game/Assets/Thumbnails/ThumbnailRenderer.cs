using System.Collections;

namespace Vantrel.Assets;

/// <summary>
/// Hands out the portraits of players for lists. A sprite is there at once and fills in later, unless it is awaited; all last for
/// one scene.
/// </summary>
public sealed class ThumbnailRenderer : IService
{
    public const int Width = 100;
    public const int Height = 128;

    private const int OwnId = 0;

    private readonly ThumbnailRenderTexture mIconTexture = new(new Vector2(Width, Height));

    /// <summary>By user id, who waits for a figure that is being built.</summary>
    private readonly Dictionary<int, List<Action<Sprite?>>> mWaiting = [];

    private AvatarPartsInfo mOwnParts;

    /// <summary>The frame in which the last figure that was asked for is begun.</summary>
    private int mLastTurn;

    public enum Type
    {
        Icon = 0,
    }

    /// <summary>The portrait of somebody who wears these parts. His figure is built only if it is needed.</summary>
    public Sprite? CreateSprite(int userId, int tops, int bottoms, int hair, int face, int accessoryId, Type type)
    {
        if (type != Type.Icon)
            return null;
        if (CreateSpriteIfExist(userId, type) is { } known)
            return known;
        var parts = new AvatarPartsInfo(hair, face, tops, bottoms, accessoryId);
        var avatar = ResourceManager.Instance.CreateAvatar(parts, GameConfig.AnimatorType.Battle, 0);
        // It would stand in the middle of the scene until its turn.
        avatar?.SetActive(false);
        return CreateSprite(userId, avatar, type);
    }

    public Sprite? CreateSprite(int userId, int tops, int bottoms, int hair, int face, Type type) =>
        CreateSprite(userId, tops, bottoms, hair, face, 0, type);

    /// <summary>
    /// The same for lists that scroll: the figure is fetched and built over several frames, and once however many ask.
    /// </summary>
    public void CreateSpriteAsync(int userId, AvatarPartsInfo parts, Action<Sprite?> done)
    {
        if (userId == OwnId)
            NoteOwnParts(parts);
        if (mWaiting.TryGetValue(userId, out var others))
            others.Add(done);
        else if (CreateSpriteIfExist(userId, Type.Icon) is { } known)
            done(known);
        else
        {
            List<Action<Sprite?>> waiting = [done];
            mWaiting[userId] = waiting;
            ResourceManager.Instance.RunAsyncTask(Build(userId, parts, waiting));
        }
    }

    /// <summary>The portrait of a figure that is given back to the resource manager afterwards.</summary>
    public Sprite? CreateSprite(int userId, SceneObject? player, Type type) =>
        CreateSprite(userId, player, type, () => ResourceManager.Instance.DestroyObject(player), null, null);

    /// <inheritdoc cref="ThumbnailRenderTexture.AddResourceInfoAsync"/>
    public Sprite? CreateSprite(
        int userId,
        SceneObject? player,
        Type type,
        Action? onFinished,
        Action<SceneObject>? customOnLateUpdateForTarget,
        Action<SceneObject>? customOnPostRenderForTarget
    )
    {
        if (type != Type.Icon || !player.Exists())
            return null;
        mIconTexture.AddResourceInfoAsync(userId, player, onFinished, customOnLateUpdateForTarget, customOnPostRenderForTarget);
        return CreateSpriteIfExist(userId, type);
    }

    public Sprite? CreateSpriteIfExist(int userId, Type type) =>
        type == Type.Icon && mIconTexture.GetTexture(userId) is { } page
            ? ResourceManager.Instance.CreateSprite(
                page,
                mIconTexture.GetTextureRect(userId),
                new Vector2(0.5f),
                isCreateTexture: true
            )
            : null;

    public void Clear()
    {
        mWaiting.Clear();
        mLastTurn = 0;
        mIconTexture.AllDeleteResourceInfo();
    }

    // One figure is begun in a frame: a list that opens would stall over all of its rows together.
    private IEnumerator Build(int userId, AvatarPartsInfo parts, List<Action<Sprite?>> waiting)
    {
        int turn = Math.Max(mLastTurn + 1, App.Clock.Frame);
        mLastTurn = turn;
        while (App.Clock.Frame < turn)
            yield return null;
        if (IsWanted())
            ResourceManager.Instance.CreateAvatarAsync(parts, OnBuilt, GameConfig.AnimatorType.Battle, 0);

        // Its scene may have ended, or its clothes be out of date.
        bool IsWanted() => mWaiting.GetValueOrDefault(userId) == waiting;

        void OnBuilt(SceneObject? avatar)
        {
            avatar?.SetActive(false);
            if (avatar.Exists() && IsWanted())
                mIconTexture.AddResourceInfoAsync(userId, avatar, Finish);
            else
                Finish();

            void Finish()
            {
                ResourceManager.Instance.DestroyObject(avatar);
                if (!IsWanted())
                    return;
                mWaiting.Remove(userId);
                waiting.ForEach(done => done(CreateSpriteIfExist(userId, Type.Icon)));
            }
        }
    }

    /// <summary>The player can change his looks without leaving the scene.</summary>
    private void NoteOwnParts(AvatarPartsInfo parts)
    {
        if (parts == mOwnParts)
            return;
        mOwnParts = parts;
        mWaiting.Remove(OwnId);
        mIconTexture.DeleteResourceInfo(OwnId);
    }
}
