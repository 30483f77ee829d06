using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>Who an avatar is, and where it belongs.</summary>
public class FreeRunAvatarInfoData(FreeRunAvatarData data, bool isLocal)
{
    public const int NoLandingPoint = -1;

    public enum AvatarType
    {
        Local = 0,
        Receive = 1,
        Auto = 2,
        Number = 3,
    }

    public string AvatarAccountId { get; } = data.AccountId;
    public int AvatarId { get; } = data.AvatarId;
    public string AvatarName { get; } = data.AvatarName;
    public AvatarPartsInfo ModelData { get; } = PartsOf(data.ModelData);

    /// <summary>Who moves it: the player, or the server's news of others.</summary>
    public AvatarType _AvatarType { get; } = isLocal ? AvatarType.Local : AvatarType.Receive;
    public bool IsLocalAvatar => _AvatarType == AvatarType.Local;

    /// <summary>One of the staff, who act by themselves in each game.</summary>
    public bool IsDummy { get; } = FreeRunUtility.ConvertToBool(data.IsDummy);

    /// <summary>It was there before the player, so he does not see it arrive.</summary>
    public bool IsFirstCreated { get; set; }

    /// <summary>Its landing point. Without one, position and rotation tell its place.</summary>
    public int PositionId { get; private set; } = data.PositionId;
    public Vector3 Position { get; private set; } = data.Position;
    public Quaternion Rotation { get; private set; } = Whole(data.Rotation);

    public static AvatarPartsInfo PartsOf(FreeRunAvatarModelData model) =>
        new(model.HairId, model.FaceId, model.UpperId, model.LowerId, model.AccessoryId);

    public void SetPlace(Vector3 position, Quaternion rotation)
    {
        PositionId = NoLandingPoint;
        Position = position;
        Rotation = Whole(rotation);
    }

    /// <summary>Whether one figure can stand for both.</summary>
    public bool LooksLike(FreeRunAvatarInfoData other) => ModelData == other.ModelData && IsDummy == other.IsDummy;

    // Rotations travel with three digits.
    private static Quaternion Whole(Quaternion rotation) =>
        rotation.LengthSquared() > 0 ? Quaternion.Normalize(rotation) : Quaternion.Identity;
}

/// <summary>How an avatar takes what the money wheel has given its player.</summary>
public record FreeRunAvatarMotionInformationData(int AvatarId, int AvatarMotionId);
