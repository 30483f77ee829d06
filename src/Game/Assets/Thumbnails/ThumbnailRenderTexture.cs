using Vantrel.Media;

namespace Vantrel.Assets;

/// <summary>
/// Portraits of one size as cells of large pages; each id is drawn once. The pages go with the category that was current.
/// </summary>
public sealed class ThumbnailRenderTexture
{
    // Keeps the smoothing of a picture's edge from reaching into its neighbours.
    private const int Margin = 1;

    public Vector3 mCameraLocalPosition = new(-0.06f, 2, 2.125f);
    public Vector3 mCameraLocalRotation = new(0, 180, 0);

    /// <summary>May be changed before the first request.</summary>
    public Vector2 mTextureSize = new(1024, 1024);

    private readonly Vector2 mSpriteSize;
    private readonly List<TextureData> mPages = [];
    private readonly Dictionary<long, ItemData> mItemDataMap = [];

    public ThumbnailRenderTexture(Vector2 spriteSize) => mSpriteSize = spriteSize;

    private int Columns => Math.Max((int)(mTextureSize.X / mSpriteSize.X), 1);
    private int SpriteMaxNum => Columns * Math.Max((int)(mTextureSize.Y / mSpriteSize.Y), 1);

    public Vector2 GetSpriteSize() => mSpriteSize;

    public bool IsExistResourceInfo(long userId) => mItemDataMap.ContainsKey(userId);

    public Texture? GetTexture(long userId) => mItemDataMap.GetValueOrDefault(userId)?.Page.Texture;

    /// <summary>Where an id is going to be drawn, for those who show it before its target is there.</summary>
    public Texture Reserve(long userId) => ItemOf(userId).Page.Texture;

    public Area GetTextureRect(long userId)
    {
        if (!mItemDataMap.TryGetValue(userId, out var item))
            return default;
        var corner = GetUvIndex(item) * mSpriteSize;
        return new Area(corner.X + Margin, corner.Y + Margin, mSpriteSize.X - 2 * Margin, mSpriteSize.Y - 2 * Margin);
    }

    /// <summary>
    /// Counts one more use of an id and has its picture drawn, if that is still to do. The target is left inactive then.
    /// </summary>
    /// <param name="onFinished">
    /// Comes once the picture is there, which may be at once; also where the target is gone before.
    /// </param>
    /// <param name="customOnLateUpdateForTarget">Takes the place of activating the target.</param>
    /// <param name="customOnPostRenderForTarget">Takes the place of deactivating it.</param>
    public void AddResourceInfoAsync(
        long userId,
        SceneObject target,
        Action? onFinished,
        Action<SceneObject>? customOnLateUpdateForTarget = null,
        Action<SceneObject>? customOnPostRenderForTarget = null
    )
    {
        target.Get<BaseUvFacialAnimation>()?.ChangeAnimeId(0);
        var item = ItemOf(userId);
        item.CreateCount++;
        var portrait = new Portrait(target, onFinished, customOnLateUpdateForTarget, customOnPostRenderForTarget);
        if (item.IsDrawn)
        {
            portrait.Finish();
            return;
        }
        item.Waiting.Enqueue(portrait);
        if (item.Waiting.Count == 1)
            Draw(item);
    }

    /// <summary>Takes back one use; after the last one the cell is free for others.</summary>
    public void DeleteResourceInfo(long userId)
    {
        if (!mItemDataMap.TryGetValue(userId, out var item) || --item.CreateCount > 0)
            return;
        mItemDataMap.Remove(userId);
        item.Page.FreeCells.Enqueue(item.Index);
        if (item.Page.FreeCells.Count == SpriteMaxNum)
            mPages.Remove(item.Page);
    }

    public void AllDeleteResourceInfo()
    {
        mItemDataMap.Clear();
        mPages.Clear();
    }

    private Vector2 GetUvIndex(ItemData item) => new(item.Index % Columns, item.Index / Columns);

    private ItemData ItemOf(long userId)
    {
        if (!mItemDataMap.TryGetValue(userId, out var known))
        {
            known = NewItem();
            mItemDataMap[userId] = known;
        }
        return known;
    }

    private ItemData NewItem()
    {
        var page = mPages.Find(one => one.FreeCells.Count > 0 && !one.Texture.IsDisposed);
        if (page == null)
        {
            var texture = ResourceManager.Instance.Adopt(
                new Texture((int)mTextureSize.X, (int)mTextureSize.Y) { IsPremultiplied = true }
            );
            page = new TextureData(texture, new Queue<int>(Enumerable.Range(0, SpriteMaxNum)));
            mPages.Add(page);
        }
        return new ItemData(page, page.FreeCells.Dequeue());
    }

    private void Draw(ItemData item)
    {
        var portrait = item.Waiting.Peek();
        var thumbnails = ThumbnailCameraBehaviour.ThumbCamera;
        var settings = thumbnails.SettingsFor((int)mSpriteSize.X, (int)mSpriteSize.Y);
        thumbnails.Register(new(portrait.Model, item.Page.Texture, settings, GetUvIndex(item), Begin, End, Drop));

        void Begin(Camera camera)
        {
            camera.Transform.Position = mCameraLocalPosition;
            camera.Transform.EulerAngles = mCameraLocalRotation;
            portrait.Begin(camera, item.stateNameHash, item.normTime);
        }

        void End(Camera camera)
        {
            portrait.End();
            item.IsDrawn = true;
            while (item.Waiting.TryDequeue(out var waiting))
                waiting.Finish();
        }

        // Whoever else asked for this id has brought a model too.
        void Drop()
        {
            item.Waiting.Dequeue();
            if (item.Waiting.Count > 0)
                Draw(item);
            portrait.Finish();
        }
    }

    private sealed record TextureData(Texture Texture, Queue<int> FreeCells);

    private sealed class ItemData(TextureData page, int index)
    {
        public TextureData Page => page;
        public int Index => index;
        public int CreateCount { get; set; }
        public int stateNameHash { get; init; }
        public float normTime { get; init; } = -1;
        public bool IsDrawn { get; set; }
        public Queue<Portrait> Waiting { get; } = [];
    }
}
