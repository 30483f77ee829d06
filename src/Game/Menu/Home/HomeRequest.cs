using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Asks what one visit of the home scene shows and builds its doll, usually before the scene is there.</summary>
internal sealed class HomeRequest
{
    private SceneObject? mPreloadDollData;
    private Action<SceneObject>? mOnPreloadDollLoadedCallback;
    private int mDollId;
    private bool mIsDropped;

    public HomeRequest() => Calls.GetMyPageInfo.Send(OnAnswer, OnRefused);

    public MyPageInfo? Info { get; private set; }

    /// <summary>Hands the doll over, now or when she is built.</summary>
    public void TakeDoll(Action<SceneObject> show)
    {
        var doll = mPreloadDollData;
        mPreloadDollData = null;
        if (doll.Exists())
        {
            show(doll);
            return;
        }
        mOnPreloadDollLoadedCallback = show;
        // A battle that she has fought in takes all copies of her along as it ends, also this one.
        if (doll != null)
            Build();
    }

    /// <summary>Destroys a doll that nobody has taken, also one that is still to come.</summary>
    public void Drop()
    {
        mIsDropped = true;
        ResourceManager.Instance.DestroyGameObject(mPreloadDollData);
        mPreloadDollData = null;
    }

    private void OnAnswer(MyPageInfo info)
    {
        if (mIsDropped)
            return;
        Info = info;
        mDollId = info.DollId;
        if (ServiceLocator.Get<GameObjectCacheService>()?.Avatar is { IsLoading: false } avatar && !avatar._GameObject.Exists())
            avatar.UpdateDefaultAsync(GameConfig.AnimatorType.Mypage);
        Build();
    }

    // Other screens lead home when they are refused.
    private void OnRefused()
    {
        if (!mIsDropped)
            ErrorPopup.GotoTop();
    }

    private void Build() => MyPageResourcesManager.CreateDollAsync(mDollId, OnBuilt, invisibleLayer: true);

    private void OnBuilt(SceneObject? doll)
    {
        if (!doll.Exists())
            return;
        App.Scenes.Persist(doll); // she may have been made in the scene that is being left
        mPreloadDollData = doll;
        if (mIsDropped)
            Drop();
        else if (mOnPreloadDollLoadedCallback is { } show)
            TakeDoll(show);
    }
}
