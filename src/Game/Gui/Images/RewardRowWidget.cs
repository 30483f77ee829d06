using Vantrel.Assets;

namespace Vantrel.Gui;

/// <summary>A "rewardRow": one thing that the player gets, by its name.</summary>
public class RewardRowWidget : FrameImage
{
    public RewardRowWidget() { }

    public RewardRowWidget(string path)
        : base(path) { }

    public void Show(Icon icon, string name, long count, bool isNew = false)
    {
        var cell = Bind<ItemCellWidget>("mcCell");
        cell.MouseEnabled = false;
        cell.Show(icon, isNew: isNew);
        SetText("txtName", name);
        SetText("txtCount", ItemCellWidget.CountText(count));
    }
}
