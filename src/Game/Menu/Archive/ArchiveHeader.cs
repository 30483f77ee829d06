using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Above every screen of the archive: how many of its entries were read, and the coins that they brought.</summary>
public sealed class ArchiveHeader : FrameImage
{
    private const string Title = "アーカイブ";

    public ArchiveHeader()
        : base("Archive.swf:mcMain")
    {
        SetText("mc00Header_PageTitle/TxtPageTitle00", Title);
        ShowNumbers(false);
    }

    public void ShowArchiveHeader(CommonArchiveTopHeader header)
    {
        SetText("mc00Header_Number/TxtNumber01", $"{header.VisitedCount}/{header.RegistrationCount}");
        SetNumber("mc00Header_Money/TxtMoney", header.ArchiveCoin);
        ShowNumbers(true);
    }

    private void ShowNumbers(bool areShown)
    {
        SetVisible("mc00Header_Number", areShown);
        SetVisible("mc00Header_Money", areShown);
    }
}
