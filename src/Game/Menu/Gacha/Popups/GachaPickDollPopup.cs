/*
 * Shows dolls in a list and passes the tapped one to the callback from the constructor. OpenPopup
 * opens the window and fills the list, and Draw paints each cell. The popup does not close itself
 * on a choice, so that is left to the callback.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The dolls of which the last step of a set brings one.</summary>
public class GachaPickDollPopup : FrontPopupBaseWidget
{
    private const int PortraitSize = 140;
    private const int NameWidth = 230;

    private readonly ListWidget<GachaDollData> mList;

    public GachaPickDollPopup(Action<GachaDollData> cbSelectDoll)
        : base($"{MenuGacha.SwfName}:mcPopupPinoSelect")
    {
        BindButton("mcPopupPinoList/mc00Btn00_Cancel01", ClosePopup);
        mList = Bind<ListWidget<GachaDollData>>("mcPopupPinoList/mcScrollParent");
        // Two cells to a line: five dolls take three lines.
        mList.ScrollArea.ItemNumberInOneLine = 2;
        mList.Rows.Add<ButtonWidget>($"{MenuGacha.SwfName}:McPnlPino", Draw);
        mList.Rows.OnClicked = doll =>
        {
            // A tap counts only while the window is open.
            if (IsOpen)
                cbSelectDoll(doll);
        };
    }

    public void OpenPopup(IEnumerable<GachaDollData> dolls)
    {
        OpenPopup();
        mList.Show(dolls);
    }

    private static void Draw(Widget cell, GachaDollData doll)
    {
        // Both pictures are asked for by the doll's id and reach their slots through the done
        // callback.
        var pictures = ResourceManager.Instance;
        cell.SetFrame("mcRarrity0040", doll.Rarity);
        cell.SetFrame("mcAtriMark", doll.Attribute - 1);
        cell.Bind<FrameImage>("PositionChrImg")
            .ShowPicture(done => pictures.GetDollSkillIconAsync(doll.DollId, done), size: PortraitSize);
        cell.Bind<FrameImage>("PositionName")
            .ShowPicture(done => pictures.GetStoryHelperAsync(doll.DollId, done), size: NameWidth);
    }
}
