/*
 * Shows the profile of one island as a single page of headed texts. OpenPopup gathers all entries
 * into one ArchiveExec and gives the list that page as its only row, so the list serves just to
 * scroll it. ClosePopup runs OnBack after closing, so a caller that wants to return somewhere has
 * to set it.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>What is known of an island, as one long page over its picture.</summary>
public sealed class ArchivePlaceIntroducePopup : FrontPopupBaseWidget
{
    /// <summary>By <see cref="ArchivePlaceIntroductionType"/>, which counts from 1.</summary>
    private static readonly string[] sHeadings =
    [
        "層",
        "統治者",
        "国の広さ",
        "国規模",
        "人口",
        "気候",
        "治安",
        "問題",
        "認知度",
        "人物観",
        "概要",
        "歴史",
        "備考",
    ];

    private readonly ListWidget<ArchiveExec> mScroll;

    public ArchivePlaceIntroducePopup()
        : base("Archive.swf:mc02IslandSelect")
    {
        BindButton("mcBackBtn", ClosePopup);
        mScroll = Bind<ListWidget<ArchiveExec>>("mc02_ScrollArea01");
        mScroll.EmptyMessage = "";
        mScroll.Rows.Add(
            () => new EmptyWidget { FixedLocalBoundsRect = new ArchiveExec().Extent },
            (row, page) =>
            {
                // A row may still hold an earlier page, and the page's widget may still hang in
                // another row. Both ties are cut before the widget is added here, and the row then
                // takes the page's real extent in place of that of an empty one.
                row.RemoveAllChildren();
                page.sWidget.RemoveFromParent();
                row.AddChild(page.sWidget);
                row.FixedLocalBoundsRect = page.Extent;
            }
        );
    }

    public Action? OnBack { get; set; }

    /// <summary>
    /// Subtracting LAYE turns a type into an index: LAYE itself gives the first heading, and a type
    /// two above it the third, 国の広さ. Outside the thirteen headings the result is null, not an
    /// exception.
    /// </summary>
    public static string? MakeIntroduceTitle(int type) =>
        sHeadings.ElementAtOrDefault(type - (int)ArchivePlaceIntroductionType.LAYE);

    public void OpenPopup(string title, ArchiveIslandInfo info)
    {
        SetText("txtTitle", title);
        var page = new ArchiveExec();
        foreach (var profile in info.ArchiveIslandProfileListList)
            page.AddText(MakeIntroduceTitle(profile.ProfileId), profile.Description);
        ShowPopup();
        mScroll.Show([page]);
    }

    public override void ClosePopup()
    {
        base.ClosePopup();
        OnBack?.Invoke();
    }
}
