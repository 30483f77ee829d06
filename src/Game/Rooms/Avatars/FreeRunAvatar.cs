namespace Vantrel.Rooms;

/// <summary>One figure in a room: who it is, its model, and what it is doing.</summary>
public class FreeRunAvatar
{
    private const float ElbowRoom = 1.8f;

    /// <summary>So far from the gateway's point an avatar is still behind the door.</summary>
    private const float GatewayDepth = 1.5f;

    private readonly FreeRunAvatarInfoData mFirstInformation;
    private bool mIsInTheWay;

    public FreeRunAvatar(FreeRunService room, FreeRunAvatarInfoData information)
    {
        Room = room;
        mFirstInformation = information;
        Model = new FreeRunAvatarModel(information.AvatarId);
        StateManager = new FreeRunAvatarStateManager(this);
    }

    public FreeRunService Room { get; }
    public FreeRunAvatarModel Model { get; }
    public FreeRunAvatarStateManager StateManager { get; }

    /// <summary>The latest that is known of it.</summary>
    public FreeRunAvatarInfoData Information =>
        Room.InformationData.FindAvatarInfoData(mFirstInformation.AvatarId) ?? mFirstInformation;

    public bool IsLocalAvatar => mFirstInformation.IsLocalAvatar;

    /// <summary>Whether its name and balloon are shown.</summary>
    public bool IsDisplayRange { get; private set; }

    /// <summary>While false it does nothing, and the player's own lets go of the camera.</summary>
    public bool IsEnableUpdate { get; set; } = true;

    /// <summary>While a cut scene that the player watches shows what it does.</summary>
    public bool IsOnStage { get; set; }

    /// <summary>Whether it is still in the room, in the clothes in which it was built.</summary>
    public bool IsUpToDate =>
        Room.InformationData.FindAvatarInfoData(mFirstInformation.AvatarId)?.LooksLike(mFirstInformation) == true;

    private bool IsBehindDoor =>
        !StateManager.IsAtWork
        && Room.FieldManager.IsGateway
        && Vector3.Distance(Model.Position, Room.FieldManager.GetGatewayTransform().position) < GatewayDepth;

    public void Update()
    {
        if (IsEnableUpdate)
            StateManager.Update();
        MakeRoomForTheView();
        IsDisplayRange = !mIsInTheWay && !IsBehindDoor && (IsLocalAvatar || FreeRunCamera.CheckDispRange(Model.Position));
    }

    public void ChangeMotion(FreeRunAvatarModel.AnimationType motion) => Model.PlayEmotion(motion);

    public void Destroy()
    {
        StateManager.Destroy();
        Model.Destroy();
    }

    /// <summary>
    /// While the player watches something from a fixed place, nobody is seen who stands right before his eyes or in his
    /// own avatar's scene.
    /// </summary>
    private void MakeRoomForTheView()
    {
        var own = Room.AvatarManager.LocalAvatar;
        bool isBesideStage = own is { IsOnStage: true } && Vector3.Distance(own.Model.Position, Model.Position) < ElbowRoom;
        bool isInTheWay =
            own is { IsEnableUpdate: false }
            && !IsOnStage
            && StateManager.IsAtWork
            && (isBesideStage || FreeRunCamera.IsClose(Model.Position));
        if (isInTheWay == mIsInTheWay)
            return;
        mIsInTheWay = isInTheWay;
        GameObjectUtility.SetLayer(Model.BaseObject, isInTheWay ? GameObjectUtility.Layer.Invisible : Layers.Default, true);
    }
}
