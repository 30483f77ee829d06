using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A thing in a grid: its icon, the value by which the list is sorted, and a mark if it is in the team.</summary>
public abstract class ListCell(string symbol, string iconSlot) : ButtonWidget($"PopupPinoList.swf:{symbol}")
{
    private const int IconSize = 118;

    protected void Show(Icon icon, string value, bool isInTeam)
    {
        Bind<FrameImage>(iconSlot).ShowIcon(icon, size: IconSize);
        SetText("txtLv", value);
        SetVisible("mcEquip", isInTeam);
    }
}

/// <summary>A doll in a list.</summary>
public class DollListPopupPanel() : ListCell("mcPinoPnlNormal", "mcPinoIconPosition")
{
    public void SetInformation(int dollId, int rarity, string value, bool isInTeam) =>
        Show(Icon.Doll(dollId, rarity), value, isInTeam);
}

/// <summary>A piece of clothing in a list.</summary>
public class AvatarListPopupPanel() : ListCell("mcAvaterPnlNormal", "mcAvaterPosition")
{
    public void SetInformation(EditAvatarListData avatar, string value, bool isInTeam)
    {
        Show(EditUtil.IconOf(avatar), value, isInTeam);
        SetFrame("mcAttri", avatar.DollType - 1);
    }
}

/// <summary>A film in a list. Its other marks are hidden until the list shows them.</summary>
public class FilmListPopupPanel : ListCell
{
    public FilmListPopupPanel()
        : base("mcFilmPnlNormal", "mcFilmIconPosition")
    {
        foreach (string mark in (string[])["mc00PartsBONUS", "mcGrayOut", "mc00REmark00", "mcLimit"])
            SetVisible(mark, false);
    }

    public void SetInformation(EnhanceFilmInfo film, string value, bool isInTeam, bool isLocked)
    {
        Show(Icon.Film(film.FilmId), value, isInTeam);
        SetVisible("mcIconFilmLock", isLocked);
    }
}
