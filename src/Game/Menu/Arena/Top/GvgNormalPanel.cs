/*
 * Puts a status panel into each of two slots and shows or hides them together with the title. The
 * panels are made along with this object, so they can be filled while hidden.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The two battles under their title, while neither is open.</summary>
public class GvgNormalPanel(Widget normalModePanel, Widget astroGameTitle) : IService
{
    public GvgStatusPanel gvg1stStatusPanel { get; } = Place(normalModePanel, "mcGamePnlPosition00");
    public GvgStatusPanel gvg2ndStatusPanel { get; } = Place(normalModePanel, "mcGamePnlPosition01");

    public void SetMyClubInfo(ClubInfoData clubInfo)
    {
        gvg1stStatusPanel.SetMyClubInfo(clubInfo);
        gvg2ndStatusPanel.SetMyClubInfo(clubInfo);
    }

    public void Show()
    {
        // The title is a widget of its own, so Show and Hide have to switch both.
        normalModePanel.IsVisible = true;
        astroGameTitle.IsVisible = true;
    }

    public void Hide()
    {
        normalModePanel.IsVisible = false;
        astroGameTitle.IsVisible = false;
    }

    private static GvgStatusPanel Place(Widget area, string slot)
    {
        var panel = new GvgStatusPanel();
        area.Bind<FrameImage>(slot).AddChild(panel);
        return panel;
    }
}
