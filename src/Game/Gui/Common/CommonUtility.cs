namespace Vantrel.Common;

/// <summary>The graphics settings in force.</summary>
public static class CommonUtility
{
    public static GameConfig.GraphicQualityType GraphicQuality => GraphicQualityConfig.GetPreferredQuality();
}
