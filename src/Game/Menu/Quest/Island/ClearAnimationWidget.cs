/*
 * Plays a full announcement over the menus when a chapter or an episode has been cleared. The kind
 * of clear picks the symbol at construction and the text fields in Play. Play fills in the texts,
 * puts the widget on the popup root, and removes it after the last frame before reporting back
 * through onFinished.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// The applause for a finished chapter or episode, and the name of the next. Nothing else can be touched meanwhile.
/// </summary>
public class ClearAnimationWidget(ClearInfoData clear) : FrameImage($"{MenuQuest.SwfName}:{Symbol(clear)}")
{
    private const string Animation = "mcClearChapterAnim";

    public void Play(Action onFinished)
    {
        var (now, next) = (clear.NowChapter, clear.NextChapter);
        if ((ClearType)clear.Type == ClearType.Chapter)
        {
            Write("mcTxtEpisode/txtEpisode", Episode(now));
            Write("mcTxtCurrentChapter/txtChapter", Chapter(now));
            Write("mcTxtNextChapter/txtChapter", Chapter(next));
        }
        else
        {
            Write("mcTxtCurrentEpisode/txtChapter", Episode(now));
            Write("mcTxtNextEpisode/txtChapter", Episode(next));
            Write("mcTxtCurrentChapter/txtEpisode", Chapter(now));
            Write("mcTxtNextChapter/txtEpisode", Chapter(next));
        }
        // Makes this widget take the touches that would otherwise reach the menus below, while the
        // empty back key action makes that key do nothing.
        MouseEnabled = true;
        ServiceLocator.Require<GuiManager>().Root_Popup.AddChild(this);
        TakeBackKey(() => { });
        Bind<AnimationWidget>(Animation)
            .PlayThen(
                0,
                LastFrame,
                () =>
                {
                    // Taken off the screen first, so whatever onFinished opens is not covered by
                    // it.
                    RemoveFromParent();
                    onFinished();
                }
            );
    }

    /// <summary>
    /// Uses the same test as Play and must stay in step with it, because the two branches there
    /// write to differently named text fields.
    /// </summary>
    private static string Symbol(ClearInfoData clear) =>
        (ClearType)clear.Type == ClearType.Chapter ? "mcClearChapter" : "mcClearEpisode";

    private static string Episode(ChapterInfo info) => $"{info.EpisodeNumber}章 {info.EpisodeTitle}";

    private static string Chapter(ChapterInfo info) => $"{info.ChapterNumber}編 {info.ChapterTitle}";

    private void Write(string path, string text) => SetText($"{Animation}/{path}", text);
}
