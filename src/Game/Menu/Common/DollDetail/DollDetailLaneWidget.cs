using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A doll's three lanes, of three drives each.</summary>
public class DollDetailLaneWidget() : FrameImage("PopupPinoDetail.swf:mcdetail03"), IDollDetailWindow
{
    private const int Drives = 3;

    public void SetData(DollDetailInfo doll)
    {
        SetLane(0, doll.Lane1);
        SetLane(1, doll.Lane2);
        SetLane(2, doll.Lane3);
    }

    /// <param name="digits">Two for each drive: its kind, and an attribute that is not shown.</param>
    private void SetLane(int lane, string digits)
    {
        for (int drive = 0; drive < Drives; drive++)
        {
            string place = $"mcDriveLanePosition{lane:D2}/mcDrive{drive:D2}";
            char kind = digits.ElementAtOrDefault(2 * drive);
            SetFrame(place + "/mcDriveBase", char.IsAsciiDigit(kind) ? kind - '0' : 0);
            SetVisible(place + "/mcDriveAtri", false);
        }
    }
}
