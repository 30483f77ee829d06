using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Above every screen of the archive: how many of its entries were read, and the coins that they brought.</summary>
public sealed class ArchiveHeader : FrameImage
{
    public const string Title = "アーカイブ";

    public ArchiveHeader()
        : base("Archive.swf:mcMain") => ShowArchiveHeader(Title);

    /// <summary>For a screen about which there is nothing to count.</summary>
    public void ShowArchiveHeader(string title)
    {
        SetText("mc00Header_PageTitle/TxtPageTitle00", title);
        ShowNumbers(false);
        IsVisible = true;
    }

    public void ShowArchiveHeader(string title, CommonArchiveTopHeader header) =>
        ShowArchiveHeader(title, header.ArchiveCoin, header.RegistrationCount, header.VisitedCount);

    public void ShowArchiveHeader(string title, int coin, int registrationCount, int visitedCount)
    {
        ShowArchiveHeader(title);
        SetText("mc00Header_Number/TxtNumber01", $"{visitedCount}/{registrationCount}");
        SetNumber("mc00Header_Money/TxtMoney", coin);
        ShowNumbers(true);
    }

    public void Hide() => IsVisible = false;

    private void ShowNumbers(bool areShown)
    {
        SetVisible("mc00Header_Number", areShown);
        SetVisible("mc00Header_Money", areShown);
    }
}
