using Vantrel.Assets;
using Vantrel.Media;
using AvatarState = Vantrel.Rooms.FreeRunAvatarStateManager.StateType;

namespace Vantrel.Rooms;

/// <summary>
/// All figures of a room. They follow the room's information: each is built, waits unseen for its chat icon, arrives, does its
/// work, and departs when it is no longer listed.
/// </summary>
public partial class FreeRunAvatarManager(FreeRunService service) : FreeRunBaseManager(service)
{
    private const string MugModelPath = "Characters/Obj/Obj_1006";
    private const string ShadowModelPath = "Characters/Obj/Obj_1016";
    private const float LongestWaitForIcon = 3;
    private const float HighShaderRange = 15;
    private const int MaxAvatarLodWaitCount = 2;

    private readonly List<FreeRunAvatar> mNewAvatarList = [];
    private readonly List<(FreeRunAvatar Avatar, float Until)> mUnseenList = [];
    private readonly List<FreeRunAvatar> mDepartingList = [];

    /// <summary>One for each <see cref="ShaderType"/>.</summary>
    private readonly Shader[] mShaders = [Shader.Find("VantrelCharacterUnion"), Shader.Find("VantrelCharacterUnionLow")];
    private readonly BorrowedTemplate mMug = new(MugModelPath);
    private readonly BorrowedTemplate mShadow = new(ShadowModelPath);
    private readonly Countdown mParts = new();
    private Action? mLoadedLocalAvatar;
    private bool mCanBuild;
    private int mAvatarLodWaitCount;

    public enum ShaderType
    {
        High = 0,
        Low = 1,
        Number = 2,
    }

    /// <summary>Those that are built and have not been told to leave.</summary>
    public Dictionary<int, FreeRunAvatar> AvatarDictionaryForAvatarId { get; } = [];

    public FreeRunAvatar? LocalAvatar => FindAvatarForAvatarId(mInformation.LocalAvatarId);

    public bool IsFinishLoading => mNewAvatarList.Count == 0;

    public override void Initialize()
    {
        ListenToPushes();
        // They come while the server is still asked for the room.
        mMug.Load(mParts.Expect());
        mShadow.Load(mParts.Expect());
    }

    public override void Destroy()
    {
        RemoveAvatarAll(isLocalAvatarException: false);
        mMug.Release();
        mShadow.Release();
    }

    /// <summary>
    /// Takes everybody away at once, without a farewell. The player's own avatar may stay, and with it those who are being built.
    /// </summary>
    public void RemoveAvatarAll(bool isLocalAvatarException)
    {
        var kept = isLocalAvatarException ? LocalAvatar : null;
        if (!isLocalAvatarException)
        {
            mNewAvatarList.ForEach(avatar => avatar.Destroy());
            mNewAvatarList.Clear();
        }
        foreach (var avatar in AvatarDictionaryForAvatarId.Values.Concat(mDepartingList))
            if (avatar != kept)
                avatar.Destroy();
        AvatarDictionaryForAvatarId.Clear();
        mDepartingList.Clear();
        mUnseenList.RemoveAll(unseen => unseen.Avatar != kept);
        ResetDummyAvatar();
        mNewAvatarList.ForEach(FindWork);
        mGuiManager.AvatarNameListWidget.RemoveAvatarNameAll();
        if (kept == null)
            return;
        AvatarDictionaryForAvatarId.Add(kept.Information.AvatarId, kept);
        if (mUnseenList.Count == 0)
            mGuiManager.AvatarNameListWidget.AddAvatarName(kept);
    }

    public override void Update()
    {
        while (mUnseenList.Count > 0 && mUnseenList[0].Until <= App.Clock.Unscaled)
            SetLoadedAvatar(mUnseenList[0].Avatar);
        foreach (var avatar in AvatarDictionaryForAvatarId.Values)
        {
            avatar.Update();
            avatar.Model.UpdateShadow();
        }
        foreach (var avatar in mDepartingList)
            avatar.Model.UpdateShadow();
        mAvatarLodWaitCount = (mAvatarLodWaitCount + 1) % MaxAvatarLodWaitCount;
        if (mAvatarLodWaitCount == 0)
            UpdateAvatarLod();
    }

    /// <summary>Waits for the mug and the shadow. The room goes on without one that is missing.</summary>
    public void LoadAvatarParts(Action onLoaded) => mParts.Then(onLoaded);

    /// <summary>Begins to build the player's own avatar, then the others, and tells when his own is ready.</summary>
    public void ReloadAvatarAll(Action onLocalAvatarLoaded)
    {
        mLoadedLocalAvatar = onLocalAvatarLoaded;
        mCanBuild = true;
        FollowInformation();
    }

    public FreeRunAvatar? FindAvatarForAvatarId(int avatarId) => AvatarDictionaryForAvatarId.GetValueOrDefault(avatarId);

    public FreeRunAvatar? FindAvatarForAccountId(string accountId) =>
        AvatarDictionaryForAvatarId.Values.FirstOrDefault(avatar => avatar.Information.AvatarAccountId == accountId);

    /// <summary>Where an avatar belongs; a dummy with a slot has a place of its own.</summary>
    public ExtractTransformData.SimpleTransform PlaceOf(FreeRunAvatar avatar) =>
        GetDummyType(avatar) is not DummyType.None and var type
            ? mFieldManager.GetAvatarTransform(sDummyTypeTable[(int)type].PositionId)
            : mFieldManager.PlaceOf(avatar.Information);

    /// <summary>Gives those who are far from the player a shader that draws them quicker, without their outlines.</summary>
    public void UpdateAvatarLod()
    {
        if (LocalAvatar is not { } own)
            return;
        foreach (var other in AvatarDictionaryForAvatarId.Values)
        {
            if (other == own || !other.StateManager.IsAtWork)
                continue;
            bool isNear = Vector3.Distance(other.Model.Position, own.Model.Position) <= HighShaderRange;
            other.Model.SetShader(mShaders[(int)(isNear ? ShaderType.High : ShaderType.Low)]);
        }
    }

    private void FollowInformation()
    {
        if (!mCanBuild || mStateManager.CurrentState == FreeRunStateManager.StateType.Logout)
            return;
        foreach (
            var avatar in mNewAvatarList.Concat(AvatarDictionaryForAvatarId.Values).Where(avatar => !avatar.IsUpToDate).ToList()
        )
            RemoveAvatar(avatar);
        var known = mNewAvatarList
            .Select(avatar => avatar.Information.AvatarId)
            .Concat(AvatarDictionaryForAvatarId.Keys)
            .ToHashSet();
        // The loading screen waits for him alone.
        bool canBuildOthers = LocalAvatar != null;
        foreach (var info in mInformation.AvatarInfoDataDictionary.Values)
            if (!known.Contains(info.AvatarId) && (info.IsLocalAvatar || canBuildOthers))
                AddAvatar(info);
        mFreeRunService.UpdateEnabledCheesBtn();
    }

    private void AddAvatar(FreeRunAvatarInfoData info)
    {
        var avatar = new FreeRunAvatar(mFreeRunService, info)
        {
            StateManager = { StartStateAction = OnStartState, FinishStateAction = OnFinishState },
        };
        // In the server's order and not in that of the builds, so that all players see the same dummy at the same work.
        FindWork(avatar);
        mNewAvatarList.Add(avatar);
        avatar.Model.CreateModel(info.ModelData, mMug, mShadow, () => OnLoadFinishCallback(avatar));
    }

    private void RemoveAvatar(FreeRunAvatar avatar)
    {
        bool wasSeen = avatar.StateManager.CurrentState != AvatarState.Null;
        if (!mNewAvatarList.Remove(avatar))
            AvatarDictionaryForAvatarId.Remove(avatar.Information.AvatarId);
        mUnseenList.RemoveAll(unseen => unseen.Avatar == avatar);
        RemoveDummyAvatar(avatar);
        mGuiManager.AvatarNameListWidget.RemoveAvatarName(avatar);
        if (!wasSeen)
        {
            avatar.Destroy();
            return;
        }
        mDepartingList.Add(avatar);
        avatar.StateManager.ChangeState(AvatarState.Logout);
    }

    private void OnLoadFinishCallback(FreeRunAvatar avatar)
    {
        if (avatar.Model.ModelObject == null)
        {
            RemoveAvatar(avatar);
            if (avatar.IsLocalAvatar)
                mStateManager.GiveUp();
            return;
        }
        var info = avatar.Information;
        mNewAvatarList.Remove(avatar);
        AvatarDictionaryForAvatarId[info.AvatarId] = avatar;
        mFreeRunService.UpdateEnabledCheesBtn();
        mUnseenList.Add((avatar, App.Clock.Unscaled + LongestWaitForIcon));
        avatar.Model.BaseObject.SetActive(true);
        GameObjectUtility.SetLayer(avatar.Model.BaseObject, GameObjectUtility.Layer.Invisible, true);
        mFreeRunService.ChatLogManager.CreatePlayerIconAsync(info.AvatarAccountId, info.ModelData, () => SetLoadedAvatar(avatar));
    }

    private void SetLoadedAvatar(FreeRunAvatar avatar)
    {
        if (mUnseenList.RemoveAll(unseen => unseen.Avatar == avatar) == 0)
            return;
        Place(avatar);
        GameObjectUtility.SetLayer(avatar.Model.BaseObject, Layers.Default, true);
        mGuiManager.AvatarNameListWidget.AddAvatarName(avatar);
        if (avatar.IsLocalAvatar && mLoadedLocalAvatar is { } onLoaded)
        {
            mLoadedLocalAvatar = null;
            onLoaded();
        }
        else if (!avatar.IsLocalAvatar || !mInformation.IsFirstMainLoop)
        {
            avatar.StateManager.ChangeState(AvatarState.Login);
        }
        if (avatar.IsLocalAvatar)
            FollowInformation();
    }

    private void Place(FreeRunAvatar avatar)
    {
        var info = avatar.Information;
        bool isFresh = info.IsLocalAvatar && info.PositionId != FreeRunAvatarInfoData.NoLandingPoint;
        var place = isFresh ? mFieldManager.GetAvatarStartTransform(info.PositionId) : PlaceOf(avatar);
        avatar.Model.Position = place.position;
        avatar.Model.Rotation = place.rotation;
    }

    /// <summary>Nothing waits for the beginning of a state.</summary>
    private void OnStartState(FreeRunAvatar avatar) { }

    private void OnFinishState(FreeRunAvatar avatar)
    {
        if (mDepartingList.Remove(avatar))
        {
            avatar.Destroy();
            return;
        }
        avatar.StateManager.ChangeState(
            GetDummyType(avatar) is not DummyType.None and var type ? sDummyTypeTable[(int)type].Work
            : avatar.IsLocalAvatar ? AvatarState.ManualInput
            : AvatarState.Receive
        );
        CatchUp(avatar);
    }

    /// <summary>Lets an avatar walk and turn to where it belongs.</summary>
    private void CatchUp(FreeRunAvatar avatar)
    {
        var place = PlaceOf(avatar);
        var states = avatar.StateManager;
        states.SetMovePosition(place.position, () => states.SetMoveRotation(place.rotation));
    }
}
