using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The tabs of a doll's details; there is none for Item.</summary>
public enum TabState
{
    None = -1,
    Status = 0,
    Skill = 1,
    Item = 2,
    Lane = 3,
}

/// <summary>What one of those tabs shows.</summary>
public interface IDollDetailWindow
{
    void SetData(DollDetailInfo doll);

    void SwitchWindow(bool isActive) => ((Widget)this).IsVisible = isActive;
}
