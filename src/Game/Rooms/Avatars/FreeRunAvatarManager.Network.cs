/*
 * Keeps the room's information and the figures in step with the server. Logins and logouts change
 * the list of avatars, and FollowInformation then builds or dismisses figures. Moves and turns are
 * written down by NoteMove and NoteTurn, and are passed on only to a figure that is at work. The
 * player's own are noted in the same way before they are sent.
 */
using Vantrel.Records;

namespace Vantrel.Rooms;

// Whatever the server says goes into the room's information first. An avatar that is not at work yet catches up with it later.
public partial class FreeRunAvatarManager
{
    private const float SamePlace = 0.01f;

    /// <summary>Takes a list of everybody. Those who stay keep their places until the server tells the new ones.</summary>
    public void ResetAvatarAll(IEnumerable<FreeRunAvatarData> avatars)
    {
        if (!mFieldManager.HasLandingPoints)
            return;
        // Taken before SetReconnect brings in the new list, because the place held until now is
        // compared with the listed one below.
        var before = mInformation.FindAvatarInfoData(mInformation.LocalAvatarId);
        mInformation.SetReconnect(avatars);
        FollowInformation();
        if (before == null || mInformation.FindAvatarInfoData(mInformation.LocalAvatarId) is not { } own)
            return;
        // Nobody knows better than this game where its own avatar is: a move may have been lost, or the server have forgotten
        // him.
        var position = mFieldManager.PlaceOf(before).position;
        if (Vector3.Distance(position, mFieldManager.PlaceOf(own).position) > SamePlace)
            RequestSendAvatarMovePosition(position);
    }

    public void RequestSendAvatarMovePosition(Vector3 position)
    {
        NoteMove(mInformation.LocalAvatarId, position);
        mNetworkManager.Send(Ops.Uplink_FreeRun_SendAvatarMovePosition, new() { AvatarMovePosition = position });
    }

    public void RequestSendAvatarRotation(Quaternion rotation)
    {
        NoteTurn(mInformation.LocalAvatarId, rotation);
        mNetworkManager.Send(Ops.Uplink_FreeRun_SendAvatarRotation, new() { AvatarRotation = rotation });
    }

    private void ListenToPushes()
    {
        // Pushes that come before building is allowed change the information at most:
        // FollowInformation returns early, and there is no figure to find yet.
        mNetworkManager.AddDownlinkCallback(Ops.DownlinkReceive_FreeRun_AvatarLogin, ResponseReceiveAvatarLogin);
        mNetworkManager.AddDownlinkCallback(Ops.DownlinkReceive_FreeRun_AvatarLogout, ResponseReceiveAvatarLogout);
        mNetworkManager.AddDownlinkCallback(Ops.DownlinkReceive_FreeRun_AvatarMovePosition, ResponseReceiveAvatarMovePosition);
        mNetworkManager.AddDownlinkCallback(Ops.DownlinkReceive_FreeRun_AvatarRotation, ResponseReceiveAvatarRotation);
        mNetworkManager.AddDownlinkCallback(Ops.DownlinkReceive_FreeRun_AvatarMotion, ResponseReceiveAvatarMotion);
    }

    private void ResponseReceiveAvatarLogin(FreeRunDownlinkReceiveAvatarLogin push)
    {
        foreach (var avatar in push.AvatarDataListList)
            mInformation.AddAvatarInfoData(avatar);
        FollowInformation();
    }

    private void ResponseReceiveAvatarLogout(FreeRunDownlinkReceiveAvatarLogout push)
    {
        foreach (int avatarId in push.AvatarIdListList)
            mInformation.RemoveAvatarInfoData(avatarId);
        FollowInformation();
    }

    private void ResponseReceiveAvatarMovePosition(FreeRunDownlinkReceiveAvatarMovePosition push)
    {
        foreach (var move in push.AvatarMoveListList)
        {
            bool isNew = NoteMove(move.AvatarId, move.MovePosition);
            if (AtWork(move.AvatarId) is not { } avatar)
                continue;
            // Nothing new was noted, so the emotion is not stopped here; CatchUp only leads the
            // figure to where it belongs and then turns it.
            if (!isNew)
            {
                CatchUp(avatar);
                continue;
            }
            avatar.Model.StopEmotion();
            avatar.StateManager.SetMovePosition(move.MovePosition);
        }
    }

    private void ResponseReceiveAvatarRotation(FreeRunDownlinkReceiveAvatarRotation push)
    {
        foreach (var turn in push.AvatarRotationListList)
        {
            NoteTurn(turn.AvatarId, turn.Rotation);
            // Read back from the information and not from the push, because SetPlace normalizes
            // the rotation and turns one of length zero into the identity.
            if (AtWork(turn.AvatarId) is { } avatar)
                avatar.StateManager.SetMoveRotation(avatar.Information.Rotation);
        }
    }

    private void ResponseReceiveAvatarMotion(FreeRunDownlinkReceiveAvatarMotion push)
    {
        // A motion is not kept in the information, so a figure that is still being built misses it
        // for good.
        foreach (var motion in push.AvatarMotionListList)
            FindAvatarForAvatarId(motion.AvatarId)?.ChangeMotion((FreeRunAvatarModel.AnimationType)motion.MotionId);
    }

    private FreeRunAvatar? AtWork(int avatarId) =>
        FindAvatarForAvatarId(avatarId) is { StateManager.IsAtWork: true } avatar ? avatar : null;

    /// <summary>False when the place was known already.</summary>
    private bool NoteMove(int avatarId, Vector3 position)
    {
        if (mInformation.FindAvatarInfoData(avatarId) is not { } info)
            return false;
        // Measured from the noted place, not from where the figure has walked so far. From (0, 0,
        // 0), a move to (0.005, 0, 0) changes nothing, while one to (2, 0, 0) is stored with a
        // rotation that looks along X.
        var way = position - mFieldManager.PlaceOf(info).position;
        if (way.Length() <= SamePlace)
            return false;
        info.SetPlace(position, Rotations.Look(way, Vector3.UnitY));
        return true;
    }

    private void NoteTurn(int avatarId, Quaternion rotation)
    {
        // The place is worked out first, since SetPlace clears the landing point from which it may
        // come; a turn must not move the avatar.
        if (mInformation.FindAvatarInfoData(avatarId) is { } info)
            info.SetPlace(mFieldManager.PlaceOf(info).position, rotation);
    }
}
