namespace Vantrel.Records;

/// <summary>What the home screen says of the next guild battle.</summary>
public enum GvgState
{
    Ready = 0,
    StartedGvg = 1,
    None = 2,
}
