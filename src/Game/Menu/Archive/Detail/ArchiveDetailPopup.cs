/*
 * Steps through the pages of one entry inside a single popup. OpenPopup takes over the list and
 * draws the requested page through SetDisp, which the two buttons call again with an index one
 * lower or one higher. Title, button captions, list and mPopupArrayNum change together there, so
 * they stay on the same page.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Shows a character's pages one at a time; its two buttons are named after the pages that they lead to.</summary>
public sealed class ArchiveDetailPopup : ArchivePopupBase
{
    private const string Body = "mc00ArchivePopup01/";
    private const string PreBtn = Body + "mc00PopupBtn00";
    private const string NextBtn = Body + "mc00PopupBtn01";
    private const float IconSize = 96;

    private readonly ArchiveDetailScroll mScroll = new();
    private IReadOnlyList<ArchiveDetailPage> mPages = [];
    private int mPopupArrayNum;

    public ArchiveDetailPopup()
        : base("mc00ArchivePopup00")
    {
        Bind<FrameImage>(Body + "mc00Area00").MouseEnabled = true;
        Bind<FrameImage>(Body + "mcPage").AddChild(mScroll);
        BindButton(PreBtn, SystemSound.Confirm, () => SetDisp(mPopupArrayNum - 1));
        BindButton(NextBtn, SystemSound.Confirm, () => SetDisp(mPopupArrayNum + 1));
        BindButton(Body + "mc00CloseBtn00", ClosePopup);
    }

    private FrameImage IconPosition => Bind<FrameImage>(Body + "mcPosition");

    /// <summary>
    /// The page must be a valid index into the list, because SetDisp looks it up without a check.
    /// </summary>
    public void OpenPopup(IReadOnlyList<ArchiveDetailPage> pages, int page)
    {
        var selection = ArchiveManeger.Instance.archiveBoundaryModel;
        mPages = pages;
        IconPosition.ShowPicture(done => done(ArchiveUtil.GetIcon(selection.archiveType, selection.modelId)), size: IconSize);
        ShowPopup();
        SetDisp(page);
    }

    public override void HidePopup()
    {
        base.HidePopup();
        ArchiveUtil.StopVoices();
    }

    /// <summary>Goes at once, with the page that it belongs to.</summary>
    public void Clear()
    {
        // ArchiveCharaDetailTop.Clear stops the voices before it calls this, so only the key, the
        // state and the picture are dealt with here.
        ReleaseBackKey();
        SetCurrentState(State_Closed);
        IsVisible = false;
        IconPosition.ClearPicture();
    }

    private void SetDisp(int page)
    {
        mPopupArrayNum = page;
        SetText(Body + "TitleTxt00", mPages[page].Caption);
        // Outside the list ElementAtOrDefault gives null: on page 0 of 3 the previous button hides
        // and the next one is named after page 1. Hiding the buttons at the ends also keeps their
        // clicks within the list.
        Lead(PreBtn, mPages.ElementAtOrDefault(page - 1));
        Lead(NextBtn, mPages.ElementAtOrDefault(page + 1));
        mScroll.SetContent(mPages[page]);
    }

    private void Lead(string button, ArchiveDetailPage? page)
    {
        SetVisible(button, page != null);
        if (page != null)
            SetText(button + "/BtnTxt00", page.Caption);
    }
}
