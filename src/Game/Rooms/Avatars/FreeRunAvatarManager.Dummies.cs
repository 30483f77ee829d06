/*
 * Gives dummies their work by slots: the index of a slot is its DummyType and also the row of the
 * table that holds the state and the position. A dummy takes the first empty slot, if there is
 * one, when it is added, and frees it when it is removed. The rest of the manager looks up the
 * slot to choose the figure's state and place.
 */
using AvatarState = Vantrel.Rooms.FreeRunAvatarStateManager.StateType;

namespace Vantrel.Rooms;

// The staff, who act by themselves in each game: one for each kind of work. Those who find none stand about like guests.
public partial class FreeRunAvatarManager
{
    /// <summary>What the dummy of each type does, and where.</summary>
    private static readonly (AvatarState Work, int PositionId)[] sDummyTypeTable =
    [
        (AvatarState.NPC_TypeA, 0),
        (AvatarState.NPC_TypeB, 1),
        (AvatarState.NPC_TypeC, 3),
        (AvatarState.NPC_TypeD, 4),
        (AvatarState.NPC_TypeE, 5),
    ];

    private readonly FreeRunAvatar?[] mDummyAvatarArray = new FreeRunAvatar?[(int)DummyType.Number];

    public enum DummyType
    {
        TypeA,
        TypeB,
        TypeC,
        TypeD,
        TypeE,
        Number,
        None,
    }

    public DummyType GetAvailableDummyType() => TypeOf(null);

    public DummyType GetDummyType(FreeRunAvatar avatar) => TypeOf(avatar);

    public FreeRunAvatar? CheckDummyAvatar(int avatarId) =>
        Array.Find(mDummyAvatarArray, avatar => avatar?.Information.AvatarId == avatarId);

    public void SetDummyAvatar(DummyType type, FreeRunAvatar avatar) => mDummyAvatarArray[(int)type] = avatar;

    public void RemoveDummyAvatar(FreeRunAvatar avatar)
    {
        if (GetDummyType(avatar) is not DummyType.None and var type)
            mDummyAvatarArray[(int)type] = null;
    }

    public void ResetDummyAvatar() => Array.Clear(mDummyAvatarArray);

    private void FindWork(FreeRunAvatar avatar)
    {
        if (avatar.Information.IsDummy && GetAvailableDummyType() is not DummyType.None and var type)
            SetDummyAvatar(type, avatar);
    }

    /// <summary>
    /// Looking for null finds the first empty slot, so one search serves both questions. With slots
    /// 0 and 2 taken it gives TypeB; with all five taken IndexOf returns -1, which becomes None.
    /// </summary>
    private DummyType TypeOf(FreeRunAvatar? avatar) =>
        Array.IndexOf(mDummyAvatarArray, avatar) is >= 0 and var type ? (DummyType)type : DummyType.None;
}
