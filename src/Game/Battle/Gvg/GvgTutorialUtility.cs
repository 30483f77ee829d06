using Menu;

namespace Vantrel.Battle.Gvg;

/// <summary>The way into the practice guild battle.</summary>
public static class GvgTutorialUtility
{
    /// <summary>There is no such battle yet: it says so, and goes on to the scene that would follow it.</summary>
    public static void Setup(string nextScene) => Coming.Tell("アストロの練習試合", () => CommonUtility.GoTo(nextScene));
}
