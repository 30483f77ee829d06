using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The turns that a skill still rests; hidden when it is ready.</summary>
public class SkillCounterWidget : FrameImage
{
    public void SetNumber(int turns)
    {
        SetFrame("mcCounts", turns);
        IsVisible = turns != 0;
    }
}
