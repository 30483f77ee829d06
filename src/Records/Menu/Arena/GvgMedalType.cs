namespace Vantrel.Records;

/// <summary>What a guild battle pays in.</summary>
public enum GvgMedalType
{
    Astro = 8,
}
