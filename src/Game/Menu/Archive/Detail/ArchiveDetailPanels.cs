/*
 * Draws the list cells of stories and voices, which may still be locked. The base constructor
 * wires the open half's button to OnBtn and disables the locked half's; SetInformation then
 * remembers its row, and Choose switches the halves and returns the visible one for the texts.
 * OnBtn reads what was remembered at the moment of the click, so a cell that is filled again acts
 * for its latest row.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>A cell that has an open and a locked half, and shows one of them. Only the open one's button works.</summary>
public abstract class ArchiveDetailPanel : FrameImage
{
    private readonly string mOpenHalf;
    private readonly string mLockedHalf;

    protected ArchiveDetailPanel(string openHalf, string lockedHalf, string button)
    {
        mOpenHalf = openHalf;
        mLockedHalf = lockedHalf;
        BindButton($"{openHalf}/{button}", SystemSound.Confirm, OnBtn);
        Bind<ButtonWidget>($"{lockedHalf}/{button}").IsButtonEnabled = false;
    }

    protected abstract void OnBtn();

    /// <summary>Returns the half that shows.</summary>
    protected FrameImage Choose(bool isOpen)
    {
        // Both halves are set each time, since the cell may have shown the other one for an
        // earlier row.
        SetVisible(mOpenHalf, isOpen);
        SetVisible(mLockedHalf, !isOpen);
        return Bind<FrameImage>(isOpen ? mOpenHalf : mLockedHalf);
    }
}

/// <summary>One of a character's stories.</summary>
public sealed class ArchiveDetailStoryPanel()
    : ArchiveDetailPanel("mc00Pnl01Story", "mc00Pnl01Story_OFF/mc00Pnl01Story00", "mc00Pnl01_BtnStory")
{
    private ArchiveDetailStory mStory = new();

    /// <summary>
    /// orderNum is the story's place in the answer, counted from 0, and goes to SetFrame unchanged.
    /// Only an EnableFlg of 1 opens the cell; any other value hides the title behind question
    /// marks.
    /// </summary>
    public void SetInformation(ArchiveDetailStory story, int orderNum)
    {
        mStory = story;
        bool isOpen = story.EnableFlg == 1;
        var half = Choose(isOpen);
        half.SetText("TxtPnl00", isOpen ? story.Title : "???");
        half.SetText("TxtPnl01", isOpen ? "ストーリーを再生" : "ストーリー未開放");
        half.SetFrame("mc00Pnl01DollEP", orderNum);
    }

    protected override void OnBtn() => ArchiveStories.Play(mStory);
}

/// <summary>One of a doll's voices.</summary>
public sealed class ArchiveDetailVoicePanel() : ArchiveDetailPanel("mc00Pnl00_Voice1", "mc00Pnl00Voice_OFF", "mc00Pnl00_BtnVoice")
{
    private static readonly Dictionary<ArchiveVoiceId, ArchiveLocalizeKey> sWords = new()
    {
        [ArchiveVoiceId.LEVELUP_VOICE_ID] = ArchiveLocalizeKey.ArchiveLevelup,
        [ArchiveVoiceId.ENHANCEMENT_MAX_VOICE_ID] = ArchiveLocalizeKey.ArchiveEnhancementMax,
        [ArchiveVoiceId.INTIMATENESS_1_VOICE_ID] = ArchiveLocalizeKey.ArchiveIntimateness1,
        [ArchiveVoiceId.INTIMATENESS_2_VOICE_ID] = ArchiveLocalizeKey.ArchiveIntimateness2,
        [ArchiveVoiceId.AWAKENING_VOICE_ID] = ArchiveLocalizeKey.ArchiveAwakening,
        [ArchiveVoiceId.GENTOTSU_VOICE_ID] = ArchiveLocalizeKey.ArchiveGentotsu,
        [ArchiveVoiceId.GENTOTSU_4_VOICE_ID] = ArchiveLocalizeKey.ArchiveGentotsu4,
    };

    private int mVoiceId;

    public void SetInformation(ArchiveDetailVoice voice)
    {
        mVoiceId = voice.VoiceId;
        // An open voice whose id is not in the table has no caption to show, but its button still
        // works, as OnBtn needs only the id.
        string caption = sWords.TryGetValue((ArchiveVoiceId)mVoiceId, out var word) ? DisplayText.Of(word) : "";
        Choose(voice.EnableFlg == 1).SetText("TxtPnl00", caption);
    }

    /// <summary>
    /// The row gives only the voice; whose voice it is comes from the manager's current selection
    /// at the click.
    /// </summary>
    protected override void OnBtn() => ArchiveUtil.PlayVoice(ArchiveManeger.Instance.archiveBoundaryModel.modelId, mVoiceId);
}
