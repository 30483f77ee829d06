namespace Vantrel.Records;

/// <summary>What there is in a slot for a facility.</summary>
public enum ClubSlotStatusType
{
    Set = 1,
    Empty,
    Closing,
}
