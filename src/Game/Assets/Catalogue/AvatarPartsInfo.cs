namespace Vantrel.Assets;

/// <summary>What the player's own figure wears; 0 is nothing.</summary>
public readonly record struct AvatarPartsInfo(int HeadId, int FaceId, int TopsId, int BottomId, int AccessoryId);
