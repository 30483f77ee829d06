namespace Vantrel.Engine;

/// <summary>How often an update list fires: every so many frames.</summary>
public enum EUpdateFrequency
{
    Frequency_1,
    Frequency_2,
    Frequency_5,
    Frequency_10,
    Frequency_30,
    Frequency_60,
    Frequency_120,
    Frequency_300,
    Frequency_600,
    Number,
}
