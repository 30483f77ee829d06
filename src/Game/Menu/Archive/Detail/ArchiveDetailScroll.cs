/*
 * Draws the mixed items of a character's popup page, choosing the cell by the type of the item.
 * The constructor registers one cell and one drawing method for each type that
 * ArchiveDetailPage.Of puts into a page, and SetContent swaps the items when the popup turns to
 * another page. Cells with prose are resized after their text is laid out, since its height is
 * known only then. A relation's cell also acts as a link, which opens the entry it names.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The list that shows any page of a character's popup, with a kind of cell for each kind of item.</summary>
public sealed class ArchiveDetailScroll : ListWidget<object>
{
    /// <summary>
    /// Counted above and below the text: a text 60 high makes a cell 60 + 2 * 14 = 88 high.
    /// </summary>
    private const float TextMargin = 14;

    public ArchiveDetailScroll()
        : base("Archive.swf:mc00_ScrollArea00")
    {
        // The introduction of an enemy holds its info and then a string, and so becomes a profile
        // cell with this text cell under it.
        Add<FrameImage, string>("mc00PopupTxt", DrawText);
        Add<FrameImage, ArchiveDetailInfo>("mc00Profile_Deburi", DrawDebriProfile);
        Add<FrameImage, ArchiveDetailProfile>("mc00ProfileTxt", DrawProfile);
        Add<FrameImage, ArchiveDetailPage.RelationObi>("mc00Tag_SubTitle", (cell, _) => cell.SetText("TxtSubTitle", "関連"));
        Add<ArchiveDetailRelationBtn, ArchiveDetailRelationTag>("mc00Tag", (cell, tag) => cell.SetInformation(tag));
        Add<ArchiveDetailStoryPanel, ArchiveDetailPage.NumberedStory>(
            "mc00Pnl01_Story",
            (cell, row) => cell.SetInformation(row.Story, row.OrderNum)
        );
        Add<ArchiveDetailVoicePanel, ArchiveDetailVoice>("mc00Pnl00_Voice", (cell, voice) => cell.SetInformation(voice));
    }

    public void SetContent(ArchiveDetailPage page)
    {
        // The old items go before the column count changes, so that they are not arranged by the
        // new page's count; voices use two columns, other pages one.
        ScrollArea.ClearItem();
        ScrollArea.ItemNumberInOneLine = page.Columns;
        Show(page.Items);
    }

    private static void DrawText(FrameImage cell, string text) =>
        Fit(cell, cell.Bind<RubyedTextField>("TxtLaw").ShowProse(RubyedTextField.FONT_M, text));

    private static void DrawProfile(FrameImage cell, ArchiveDetailProfile row)
    {
        // The title is null if the description fails this test or if SetProfileTitleTxt knows no
        // such row. Both fields are then set to nothing, so a cell that is used again keeps no
        // words of an earlier row.
        string? title = row.Description == "" ? null : ArchiveUtil.SetProfileTitleTxt(row.ProfileType, row.ProfileId);
        cell.Bind<RubyedTextField>("TxtProfile00").ShowProse(RubyedTextField.FONT_S, title ?? "");
        Fit(
            cell,
            cell.Bind<RubyedTextField>("TxtProfile01")
                .ShowProse(RubyedTextField.FONT_S, title == null ? "" : row.Description, RubyedTextField.HALIGN_RIGHT)
        );
    }

    /// <summary>
    /// Fills two fixed lines from the profile rows of the whole answer. If an id occurs twice the
    /// last row counts, and if it is absent the value passed on is null.
    /// </summary>
    private static void DrawDebriProfile(FrameImage cell, ArchiveDetailInfo info)
    {
        Line("mc00ProfileTxt_Deburi00", ArchiveProfileType.Race);
        Line("mc00ProfileTxt_Deburi01", ArchiveProfileType.FullLength);

        void Line(string area, ArchiveProfileType id)
        {
            // The same number serves as profile id and as text key, so the two enumerations must
            // agree on these members.
            cell.SetText(area + "/TxtProfile00", (ArchiveEnemyProfileLocalizeKey)id);
            cell.SetText(
                area + "/TxtProfile01",
                info.ArchiveDetailProfileListList.LastOrDefault(row => row.ProfileId == (int)id)?.Description
            );
        }
    }

    /// <summary>A cell is as high as its text.</summary>
    private static void Fit(FrameImage cell, float textHeight) =>
        cell.Clip.FixedBounds = cell.Clip.FixedBounds with { Height = textHeight + 2 * TextMargin };

    /// <summary>
    /// The type test decides which items this cell takes, and so the cast in the drawing call
    /// cannot fail. A new kind of item needs its own registration in the constructor.
    /// </summary>
    private void Add<TCell, TItem>(string symbol, Action<TCell, TItem> draw)
        where TCell : Widget, new() =>
        Rows.Add<TCell>($"{MenuArchive.SwfName}:{symbol}", (cell, item) => draw(cell, (TItem)item), item => item is TItem);
}

/// <summary>Somebody who belongs to a character. It leads to that page, or lies under a cover and does nothing.</summary>
public sealed class ArchiveDetailRelationBtn : FrameImage
{
    private const float IconSize = 80;

    private readonly ButtonWidget mRelationTagButton;
    private ArchiveDetailRelationTag mRelation = new();

    public ArchiveDetailRelationBtn()
    {
        mRelationTagButton = BindButton(
            "mc00TagBase_Img01",
            SystemSound.Confirm,
            () => ArchiveManeger.Instance.OpenDetail((ArchiveType)mRelation.ArchiveType, mRelation.ModelId, mRelation.ArchiveId)
        );
    }

    public void SetInformation(ArchiveDetailRelationTag tag)
    {
        // The button's handler reads this field at the click, so it leads to the entry that was
        // set last.
        mRelation = tag;
        bool isOpen = tag.EnableFlg == 1;
        mRelationTagButton.IsButtonEnabled = isOpen;
        SetText("TxtTag00", isOpen ? tag.Title : "");
        // The description shows on a locked tag too; only the title, the picture and the link are
        // held back.
        SetText("TxtTag01", tag.Description);
        SetVisible("mcCharaPnlMask", !isOpen);
        if (isOpen)
            Bind<FrameImage>("mc00Position").ShowPicture(ArchiveUtil.IconOf(tag.ModelId), size: IconSize);
        else
            Bind<FrameImage>("mc00Position").ClearPicture();
    }
}
