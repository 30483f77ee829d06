/*
 * Shows one result of a draw as a small cell, which Show fills or empties and IsSelected marks. It
 * keeps its prize in ObjectData, so that the results window can tell which one was tapped.
 */
using Vantrel.Gui;

namespace Menu;

/// <summary>One of the ten cells of the results.</summary>
public class GachaResultDollPanel : ButtonWidget
{
    private const int SelectedFrame = 5;
    private const int RestingFrame = 9;
    private const int IconSize = 110;

    public GachaPrize? ObjectData { get; private set; }

    public bool IsSelected
    {
        set => SetFrame("mcCursor", value ? SelectedFrame : RestingFrame);
    }

    /// <summary>Without a result the cell is hidden.</summary>
    public void Show(GachaPrize? prize)
    {
        ObjectData = prize;
        IsVisible = prize != null;
        var slot = Bind<FrameImage>("Position");
        if (prize == null)
        {
            // A hidden cell gives up its picture too.
            slot.ClearPicture();
            return;
        }
        slot.ShowIcon(prize.Icon, size: IconSize);
        SetVisible("mcNew", prize.IsNew);
        // Only for a doll the player already had. A new doll gets the other mark, and a film never
        // gets this one.
        SetVisible("mc04star_Anime", prize is { Doll: not null, IsNew: false });
    }
}
