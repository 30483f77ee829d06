using GameEngine.SharedData;
using Vantrel.Records;

namespace Vantrel.Assets;

/// <summary>What the player's own figure wears; 0 is nothing.</summary>
public readonly record struct AvatarPartsInfo(int HeadId, int FaceId, int TopsId, int BottomId, int AccessoryId)
{
    /// <summary>What the account wears.</summary>
    public static AvatarPartsInfo OfPlayer =>
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Get(SharedDataKey.AvatarPartsInfo, default(AvatarPartsInfo));

    public static AvatarPartsInfo Of(FriendThumnnailInfo looks) => new(looks.hair, looks.face, looks.tops, looks.bottoms, 0);
}
