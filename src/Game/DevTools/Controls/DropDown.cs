/*
 * Holds a list of options and the position of the chosen one, and opens a popup list on a tap.
 * Choosing a row sets Value, then calls OnChanged, then closes the popup. Setting Value from code
 * changes the shown text but does not call OnChanged.
 */
using Menu;
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>Shows one of several options; a tap opens a list of them all.</summary>
public class DropDown : ButtonWidget
{
    /// <summary>
    /// Has to agree with the height of a row in the list, or the popup opens at the wrong place.
    /// </summary>
    private const int RowHeight = 60;
    private const int RowsAboveChoice = 4;

    private IReadOnlyList<string> mOptions = [];

    public DropDown()
    {
        OnButtonClickedCallback += _ => OpenList();
    }

    /// <summary>The position of the chosen option; one outside the list chooses none.</summary>
    public int Value
    {
        get;
        set
        {
            field = value;
            SetText("txtChoice", Choice ?? "");
        }
    }

    /// <summary>Takes the position that has been chosen.</summary>
    public Action<int>? OnChanged { get; set; }

    public string? Choice => mOptions.ElementAtOrDefault(Value);

    public static DropDown BindTo(Widget screen, string path, IReadOnlyList<string> options, int value = 0)
    {
        var control = screen.Bind<DropDown>(path);
        // The options come before the value, whose setter looks up the text to show in them.
        control.mOptions = options;
        control.Value = value;
        return control;
    }

    private void OpenList()
    {
        var window = new FrameImage("DevTools.swf:mcOptions");
        ServiceLocator.Require<GuiManager>().Root_Popup.AddChild(window);
        window.BindButton("mcOutside", Close);
        window.Bind<FrameImage>("mcWindow").MouseEnabled = true;
        window.TakeBackKey(Close);
        var list = window.Bind<ListWidget<int>>("mcList");
        list.Rows.Add<ButtonWidget>("DevTools.swf:mcOption", Draw);
        list.Rows.OnClicked = Choose;
        list.Show(Enumerable.Range(0, mOptions.Count));
        // Leaves four rows above the choice: position 10 scrolls to 60 * (10 - 4) = 360.
        list.ScrollArea.GotoPosition(RowHeight * (Value - RowsAboveChoice));

        void Draw(ButtonWidget row, int index)
        {
            row.SetText("txtOption", mOptions[index]);
            row.SetVisible("mcChosen", index == Value);
        }

        void Choose(int index)
        {
            Value = index;
            OnChanged?.Invoke(index);
            Close();
        }

        // Once the window has no parent, another call does nothing.
        void Close() => window.Parent?.RemoveChild(window, isDestroy: true);
    }
}
