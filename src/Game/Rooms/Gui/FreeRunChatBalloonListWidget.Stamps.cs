using Vantrel.Assets;
using Vantrel.Chat;
using Vantrel.Records;

namespace Vantrel.Rooms;

// A stamp that several avatars send is loaded once, and kept for as long as a balloon shows it.
public partial class FreeRunChatBalloonListWidget
{
    private const int MaxStampCache = 16;
    private const int StampTextureSize = 176;
    private const int StampCacheCount = 5;

    private readonly FreeRunAvatarManager mAvatars;

    private readonly StampCacheData[] mStampCacheData = new StampCacheData[MaxStampCache];
    private readonly Texture mClearStamp = new(StampTextureSize, StampTextureSize);
    private readonly TextureCache<int> mStampTextureCache = new(
        new Vector2(StampTextureSize),
        StampCacheCount,
        StampCacheCount,
        Colour.Clear
    );

    /// <summary>The stamp of each balloon that shows one.</summary>
    private readonly Dictionary<ChatBalloonWidget, int> mShownStamps = [];

    public FreeRunChatBalloonListWidget(FreeRunAvatarManager avatars, string swfPrefix)
        : base(swfPrefix + "mc14MessageBalloon")
    {
        mAvatars = avatars;
        mStampTextureCache.SetClearTexture(mClearStamp);
    }

    /// <summary>Stamps for which the way home waits. None does yet, as each load can be let go.</summary>
    public int StampLoadCount { get; set; }

    /// <summary>One more use of a stamp; none while all places are taken.</summary>
    public Sprite? GetStampCache(int cacheKey, int setId, int imageNo)
    {
        int index = Array.FindIndex(mStampCacheData, data => data.IsOf(cacheKey));
        if (index >= 0)
            mStampCacheData[index].ReferenceCount++;
        else
            index = GetFreeStampCacheIndex();
        if (index < 0)
            return null;
        mStampCacheData[index].CacheId = cacheKey;
        return mStampTextureCache.Load(cacheKey, done => ResourceManager.Instance.GetStampIconAsync(setId, imageNo, done));
    }

    public void ReleaseStampCache(int cacheKey)
    {
        int index = Array.FindIndex(mStampCacheData, data => data.IsOf(cacheKey));
        if (index < 0 || --mStampCacheData[index].ReferenceCount > 0)
            return;
        mStampCacheData[index].CacheId = 0;
        mStampTextureCache.ReleaseSprite(cacheKey);
    }

    public bool IsExistStamp(int cacheKey) => Array.Exists(mStampCacheData, data => data.IsOf(cacheKey));

    /// <summary>Takes the first free place, for one use; -1 where there is none.</summary>
    public int GetFreeStampCacheIndex()
    {
        int index = Array.FindIndex(mStampCacheData, data => data.ReferenceCount == 0);
        if (index >= 0)
            mStampCacheData[index].ReferenceCount = 1;
        return index;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        mStampTextureCache.Dispose();
        mClearStamp.Dispose();
    }

    protected override ChatBalloonWidget Take(long id)
    {
        var balloon = base.Take(id);
        balloon.FadeOutAction = OnFadeOutCallback;
        OnFadeOutCallback(balloon);
        return balloon;
    }

    protected override PictureLoad PictureFor(ChatBalloonWidget balloon, StampId stamp)
    {
        int key = stamp.SetId * 100 + stamp.ImageNo;
        var picture = GetStampCache(key, stamp.SetId, stamp.ImageNo);
        if (picture != null)
            mShownStamps[balloon] = key;
        return done => done(picture);
    }

    private void OnFadeOutCallback(ChatBalloonWidget balloon)
    {
        if (mShownStamps.Remove(balloon, out int key))
            ReleaseStampCache(key);
    }

    private struct StampCacheData
    {
        public int CacheId;
        public int ReferenceCount;

        public readonly bool IsOf(int cacheKey) => ReferenceCount > 0 && CacheId == cacheKey;
    }
}
