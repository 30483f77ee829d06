/*
 * Lists the islands from the server, each with its name and icon, and leads on to the detail
 * screen of the one clicked. Request fills the list when the answer arrives; a click then writes
 * the island into the archive's shared selection and opens the detail.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The islands that the player has reached.</summary>
public sealed class ArchivePlaceTop : AbstractArchivePopup
{
    private readonly ListWidget<ArchiveIsland> mArchivePlaceScroll;

    public ArchivePlaceTop()
        : base("mc02IslandSelect")
    {
        SetText("txtTitle", "島めぐり");
        mArchivePlaceScroll = Bind<ListWidget<ArchiveIsland>>("mc02_ScrollArea01");
        mArchivePlaceScroll.Rows.Add<ButtonWidget>(
            "Archive.swf:mc02Island",
            (row, island) =>
            {
                row.SetText("Txt_Island01", island.IslandName);
                // The icon is handed to the callback straight away, with no loading step in
                // between.
                row.Bind<FrameImage>("mcPosition")
                    .ShowPicture(done => done(ResourceManager.Instance.GetIslandIcon(island.IslandId)), size: 170);
            }
        );
        mArchivePlaceScroll.Rows.OnClicked = OnPlacePanelClick;
    }

    protected override void Request() =>
        Calls.GetArchiveIslandIconListInfo.Send(
            WhileOpen<ArchiveIslandIconListInfo>(info =>
            {
                Appear();
                mArchivePlaceScroll.Show(info.ArchiveIslandListList);
            }),
            OnRefused()
        );

    private static void OnPlacePanelClick(ArchiveIsland island)
    {
        SystemSound.Play(SystemSound.Confirm);
        // The copy changes only the id, and the other fields of the selection stay as they were.
        // It is stored before the detail screen opens, while only the name is passed along
        // directly.
        Manager.archiveBoundaryModel = Selection with { archiveId = island.IslandId };
        Manager.GetArchivePlaceDetailTop().OpenPopup(island.IslandName);
    }
}
