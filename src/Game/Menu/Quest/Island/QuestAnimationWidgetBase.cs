/*
 * Plays a clear animation over the whole menu and then hands control back. QuestManager.Celebrate
 * picks the subclass, calls SetView to fill in the texts and then Play, whose callback leads to
 * the next notice. The subclasses differ in their symbol and in which text fields receive the
 * cleared and the coming chapter.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// The applause for what has been cleared, and the name of what comes next. Nothing else can be touched meanwhile.
/// </summary>
public abstract class QuestAnimationWidgetBase(string symbol) : FrameImage($"{MenuQuest.SwfName}:{symbol}")
{
    private const string Animation = "mcClearChapterAnim";

    public abstract void SetView(ClearInfoData clear);

    public void Play(Action onFinished)
    {
        // Touches end here instead of reaching the island and buttons below.
        MouseEnabled = true;
        ServiceLocator.Require<GuiManager>().Root_Popup.AddChild(this);
        // The empty handler swallows the back key, which would otherwise still leave the menu.
        TakeBackKey(() => { });
        Bind<AnimationWidget>(Animation)
            .PlayThen(
                0,
                LastFrame,
                () =>
                {
                    // It goes before the callback, which may open the next message.
                    RemoveFromParent();
                    onFinished();
                }
            );
    }

    /// <summary>
    /// Number 3 with the title X becomes "3章 X"; a chapter gets 編 instead.
    /// </summary>
    protected void ShowEpisode(string path, ChapterInfo info) => Write(path, $"{info.EpisodeNumber}章 {info.EpisodeTitle}");

    protected void ShowChapter(string path, ChapterInfo info) => Write(path, $"{info.ChapterNumber}編 {info.ChapterTitle}");

    private void Write(string path, string text) => SetText($"{Animation}/{path}", text);
}

/// <summary>After the last quest of a chapter.</summary>
public class ChapterClearAnimationWidget() : QuestAnimationWidgetBase("mcClearChapter")
{
    public override void SetView(ClearInfoData clear)
    {
        ShowEpisode("mcTxtEpisode/txtEpisode", clear.NowChapter);
        ShowChapter("mcTxtCurrentChapter/txtChapter", clear.NowChapter);
        ShowChapter("mcTxtNextChapter/txtChapter", clear.NextChapter);
    }
}

/// <summary>After the last chapter of an episode.</summary>
public class EpisodeClearAnimationWidget() : QuestAnimationWidgetBase("mcClearEpisode")
{
    public override void SetView(ClearInfoData clear)
    {
        // In this symbol the fields named txtChapter take the episode and those named txtEpisode
        // the chapter, so go by the parent's name.
        ShowEpisode("mcTxtCurrentEpisode/txtChapter", clear.NowChapter);
        ShowEpisode("mcTxtNextEpisode/txtChapter", clear.NextChapter);
        ShowChapter("mcTxtCurrentChapter/txtEpisode", clear.NowChapter);
        ShowChapter("mcTxtNextChapter/txtEpisode", clear.NextChapter);
    }
}
