using System.Collections;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>The scene of the encyclopedia: a reading room, and over it one screen at a time.</summary>
public class MenuArchive : FrontScreen, ISplitInitialize
{
    [SceneEntry(ESceneCategory.Menu, SwfName)]
    public const string SceneName = "MenuArchive";
    public const string SwfName = "Archive.swf";

    private const int Music = 2;

    /// <summary>What a model stands on.</summary>
    [Authored]
    private ArchiveModelStand mStand = null!;

    public IEnumerator SplitInitialize()
    {
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        yield return null;
        Bars.Show(header: false);
        yield return null;
        CheckReturnADV();
    }

    protected override void TakeDown()
    {
        ServiceLocator.Get<SoundManager>()?.StopAllVoice();
        Bars.Hide();
        UnregisterServices();
    }

    protected override IEnumerator? MenuStart()
    {
        SetCategory(EResourceCategory.MenuArchive);
        RegisterSplitInitialize(this);
        return null;
    }

    /// <summary>Opens the top, or the screen from which a story was played.</summary>
    private void CheckReturnADV()
    {
        var (fromDetail, fromChapter) = ArchiveStories.TakeSavedManagers();
        var manager = fromDetail ?? fromChapter ?? new ArchiveManeger();
        manager.Stand = mStand;
        Register(manager);
        var header = manager.GetArchiveHeader();
        ServiceLocator.Require<GuiManager>().Root_CutIn.AddChild(header);
        // The header is always there, also while a screen still waits for its answer.
        header.TakeBackKey(manager.OnBackKey);
        if (fromDetail != null)
            manager.GetArchiveCharaDetailTop().OpenPopUp();
        else if (fromChapter != null)
            manager.GetArchiveStoryTop().OpenPopUp4RestoreScroll();
        else
            manager.GetArchiveTop().OpenPopUp();
    }
}
