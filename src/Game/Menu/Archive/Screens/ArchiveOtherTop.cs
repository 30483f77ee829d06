/*
 * Lists titles fetched from the server and opens the text of a clicked one in the shared popup.
 * The generic base builds the rows and handles the scroll position; the two subclasses supply the
 * request, the title and what reading means. A click stores the position under the screen's own
 * key, and the popup's back callback reopens the list without deleting it, so that Show can
 * restore it.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// A list of titles, each of which opens a popup with its text. It keeps its place while the player reads, also a story.
/// </summary>
public abstract class ArchiveOtherTop<TRow> : AbstractArchivePopup
    where TRow : notnull
{
    private readonly ListWidget<TRow> mList;
    /// <summary>
    /// Each subclass passes its own key, so the stories and the glossary do not overwrite each
    /// other's position.
    /// </summary>
    private readonly int mScrollKey;

    protected ArchiveOtherTop(string title, int scrollKey)
        : base("mc05OthersSelect")
    {
        mScrollKey = scrollKey;
        SetText("txtTitle", title);
        mList = Bind<ListWidget<TRow>>("mc02_ScrollArea00");
        mList.EmptyMessage = "";
        mList.Rows.Add<ButtonWidget>(
            "Archive.swf:mc05Words_Pnl00",
            (row, item) =>
            {
                row.SetText("TxtPnl00", TitleOf(item));
                row.SetVisible("mcNew", IsNew(item));
            }
        );
        mList.Rows.OnClicked = OnPanelClick;
    }

    public override void OpenPopUp()
    {
        // An ordinary opening forgets the stored position first, so the list starts afresh instead
        // of where an earlier visit left it.
        ServiceLocator.Require<SharedDataManager>().RuntimeData.DeleteKey(mScrollKey);
        base.OpenPopUp();
    }

    /// <summary>
    /// Calls the base opening directly and so passes by the override above, which would delete the
    /// position that is to be restored.
    /// </summary>
    public void OpenPopUp4RestoreScroll() => base.OpenPopUp();

    protected abstract string TitleOf(TRow row);

    protected virtual bool IsNew(TRow row) => false;

    protected abstract void Read(TRow row, ArchiveOtherPopup popup);

    protected void Show(CommonArchiveTopHeader header, IEnumerable<TRow> rows)
    {
        Appear(header);
        mList.Show(rows);
        // Restoring comes after the rows are in the list. Where it reports success, the rows are
        // handed over once more so that the list matches the restored position.
        if (mList.RestoreScrollPositionFromSharedData(mScrollKey, FrontScrollWidget.DEFAULT_TAB_KEY, autoRelease: true))
            mList.Refresh(rows);
    }

    private void OnPanelClick(TRow row)
    {
        SystemSound.Play(SystemSound.Confirm);
        // The position goes first into the list's own store and from there into the shared data.
        // Both happen before Read, because Read opens the popup whose back callback relies on
        // them.
        mList.SaveScrollPosition(FrontScrollWidget.DEFAULT_TAB_KEY);
        mList.SaveScrollPositionToSharedData(mScrollKey);
        Read(row, Manager.GetArchiveOtherPopup());
    }
}

/// <summary>The sections of the tale that can be read again.</summary>
public sealed class ArchiveStoryTop() : ArchiveOtherTop<ArchiveChapter>("ストーリー", SharedDataKey.ArchiveStoryScroll)
{
    protected override void Request() =>
        Calls.GetStoryArchiveTopInfo.Send(
            WhileOpen<ArchiveStoryTopInfo>(info => Show(info.CommonArchiveTopHeader, info.ArchiveChapterListList)),
            OnRefused()
        );

    protected override string TitleOf(ArchiveChapter chapter) => chapter.ChapterTitle;

    protected override void Read(ArchiveChapter chapter, ArchiveOtherPopup popup) =>
        popup.OpenPopUp(
            chapter.MainStoryName + chapter.EpisodeName + chapter.ChapterName + chapter.ChapterTitle,
            chapter.Summary,
            onBack: OpenPopUp4RestoreScroll,
            onPlay: () => ArchiveStories.Play(chapter)
        );
}

/// <summary>The words of the world.</summary>
public sealed class ArchiveGlossaryTop() : ArchiveOtherTop<ArchiveGlossary>("用語集", SharedDataKey.ArchiveGlossaryScroll)
{
    protected override void Request() =>
        Calls.GetGlossaryArchiveTopInfo.Send(
            WhileOpen<ArchiveGlossaryTopInfo>(info => Show(info.CommonArchiveTopHeader, info.ArchiveGlossaryListList)),
            OnRefused()
        );

    protected override string TitleOf(ArchiveGlossary word) => word.ModelName;

    protected override bool IsNew(ArchiveGlossary word) => word.NewFlg == 1;

    /// <summary>
    /// The popup opens at once with the text that came with the list, and the detail request
    /// follows. A refusal closes the popup again, which runs its back callback and so leads back to
    /// the list.
    /// </summary>
    protected override void Read(ArchiveGlossary word, ArchiveOtherPopup popup)
    {
        popup.OpenPopUp(word.ModelName, word.Description, onBack: OpenPopUp4RestoreScroll);
        Calls.GetGlossaryArchiveDetailInfo.Send(
            new() { ArchiveType = (int)ArchiveType.GLOSSARY, ArchiveId = word.ArchiveId },
            WhileOpen(() => OpenArchiveCoin(word.ArchiveVisitedFlg)),
            WhileOpen(popup.ClosePopup)
        );
    }
}
