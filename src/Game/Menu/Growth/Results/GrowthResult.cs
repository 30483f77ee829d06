/*
 * Shows the values after growth with their gains, while the staging plays. Subclasses fill in
 * their own titles and then call Open, which hides the screen, the bars and the spacers and starts
 * the cutscene. The close button works only on the last frame; it resets the staging, brings back
 * what was hidden and calls cbClose.
 */
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// The new values before the staging. It takes the place of its screen, and cannot be closed before it has played.
/// </summary>
public abstract class GrowthResult : FrontPopupBaseWidget
{
    private const string Values = "mc04Parts00_Anime/";
    private const int BlankDigit = 10;

    private readonly Widget mScreen;
    private readonly int mLastFrame;
    private Action? mShowBars;
    private SpacerType? mSpacers;

    protected GrowthResult(string path, int lastFrame, Widget screen)
        : base(path)
    {
        mScreen = screen;
        mLastFrame = lastFrame;
        SetKeyframe_OpeningEnd(lastFrame);
        SetKeyframe_ClosingEnd(lastFrame);
        BindButton("mc00Btn00_Cancel01", onClickClose);
    }

    public Action? cbClose { get; init; }

    private static CutSceneEnhanceStaging Staging => ServiceLocator.Require<CutSceneEnhanceStaging>();

    private static SpacerManager Spacers => ServiceLocator.Require<SpacerManager>();

    /// <summary>The back key does nothing here.</summary>
    public override void ClosePopup() { }

    protected void Open(DefenderType kind, Grown prev, Grown after, string note = "")
    {
        foreach (var (row, value) in after.Values.Index())
        {
            SetNumber($"{Values}Txt_Status0{row}", value);
            // With 120 before and 150 after, the text is "+30". Both arrays must have the same
            // order, and prev at least as many rows as after.
            int gain = value - prev.Values[row];
            SetText($"{Values}Txt_StatusUp0{row}", $"+{gain}");
            SetVisible($"{Values}mcUp0{row}", gain != 0);
        }
        SetText(Values + "Txt_StatusUp03", note);
        mScreen.IsVisible = false;
        mShowBars = Bars.HideForAWhile();
        // Keeps the type saved first. If Open ran twice without a close, the current type would
        // already be None, and restoring it would leave the spacers off.
        mSpacers = mSpacers ?? Spacers._SpacerType;
        Spacers._SpacerType = SpacerType.None;
        ShowPopup();
        Staging.StartCutScene(kind, after.Picture);
    }

    /// <summary>A level of one digit stands at the left.</summary>
    protected void SetLevel(string band, int prevLv, int afterLv)
    {
        foreach (var (side, level) in ((int[])[prevLv, afterLv]).Index())
        {
            string digits = $"{band}/mc0{side}LevelCount/mcApCurrent0{side}/mcDigit";
            // Level 7 sets digit 1 to 7 and digit 0 to the blank frame; level 35 sets them to 3
            // and 5. There are two digits, so levels up to 99 fit.
            SetFrame(digits + 1, level < 10 ? level : level / 10);
            SetFrame(digits + 0, level < 10 ? BlankDigit : level % 10);
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        RestoreSpacers();
    }

    private void RestoreSpacers()
    {
        // Runs on close and again on destroy; the null set below makes the second run do nothing.
        // Get with "?." is used because the service may already be gone at destroy.
        if (mSpacers is { } type)
            ServiceLocator.Get<SpacerManager>()?._SpacerType = type;
        mSpacers = null;
    }

    private void onClickClose()
    {
        if (!IsOpen || CurrentFrame != mLastFrame)
            return;
        SystemSound.Play(SystemSound.Cancel);
        ReleaseBackKey();
        SetCurrentState(State_Closed);
        IsVisible = false;
        Staging.ResetCutscene();
        RestoreSpacers();
        mShowBars?.Invoke();
        mScreen.IsVisible = true;
        cbClose?.Invoke();
    }
}
