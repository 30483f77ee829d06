/*
 * Fills a doll's status panel in two passes. Show writes what she is now and ends by calling
 * ShowPrediction with a choice of no materials, so the panel starts without a gain. ShowPrediction
 * can then be called alone with each new choice, and rewrites only the level, the level-up badge
 * and the gauges. Pictures are asked for again only when the doll's id differs from the last one
 * pictured.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The doll as she is, and the level that the chosen materials would give her.</summary>
public sealed class DollStatusPanel(Widget screen)
{
    private const int PortraitSize = 222;
    private const int NameSize = 316;
    private const int AwakeMarks = 9;
    private const int BlankMark = 2;

    private readonly FrameImage mPanel = screen.Bind<FrameImage>("mc01Status");
    /// <summary>
    /// Stays 0 until the first pictures are asked for; ShowPictures sets it, so a redraw of the
    /// same doll loads nothing.
    /// </summary>
    private int mPicturedDoll;

    public void Show(EnhanceCommonInfo doll)
    {
        if (doll.DollId != mPicturedDoll)
            ShowPictures(doll.DollId);
        mPanel.SetText("Txt_Status00", $"BP:{doll.Bp}");
        mPanel.SetNumber("Txt_Status04", doll.DollLimitLevel);
        mPanel.SetText("Txt_Status07", $"{doll.IntimacyLevel}/3");
        mPanel.SetFrame("mc01ClosenessGauge/ClosenessGauge/mc00EXPGaugeOrange", ClosenessGauge.Of(doll.IntimacyExp));
        // The frame is one less than the attribute, so attribute 1 shows frame 0.
        SetBalanceTypeIcon(doll.Attribute - 1);
        mPanel.SetFrame("mc00Type_All", doll.Attribute - 1);
        SetRarityIcon(doll.RarityFrame);
        mPanel.SetNumber("Txt_Status09", doll.Hp);
        mPanel.SetNumber("Txt_Status10", doll.Atk);
        mPanel.SetNumber("Txt_Status11", doll.Def);
        mPanel.ShowLimitBreaks("mc00Limit", doll.LimitBreakCount);
        SetAwakeLevel(doll.AwakeCount);
        ShowPrediction(new MaterialChoice(doll, []));
    }

    public void SetBalanceTypeIcon(int frame) => mPanel.SetFrame("mc00Atri", frame);

    public void SetRarityIcon(int frame) => mPanel.SetFrame("mc01RAREPosition", frame);

    public void ShowPrediction(MaterialChoice choice)
    {
        var doll = choice.Doll;
        var then = choice.Prediction;
        int gained = then.Level - doll.DollLevel;
        mPanel.ShowLevel("Txt_Status02", "Txt_Status12", doll.DollLevel, then.Level);
        mPanel.SetVisible("mc01Parts00_LvUp", gained != 0);
        mPanel.SetText("mc01Parts00_LvUp/Txt_Lv", $"Lv{gained}アップ!");
        // Blue is what she has now and is left at (0, 0) once a level is gained, since it would
        // belong to a level left behind. Yellow is what the materials bring: (1, 1) fills it at
        // the highest level, where the level table is not asked.
        mPanel.ShowExp(
            "mc00Exp",
            blue: gained == 0
                ? ExpGauge.Of(doll.DollLevel, doll.DollLimitLevel, doll.DollCurrentExp, doll.LevelInfoListList)
                : default,
            yellow: choice.IsEmpty ? default
                : choice.IsPredictionLevelMax ? (1, 1)
                : (then.Exp, doll.GetLevelInfoList(then.Level))
        );
    }

    private void ShowPictures(int dollId)
    {
        mPicturedDoll = dollId;
        var resources = ResourceManager.Instance;
        screen
            .Bind<FrameImage>("mc00Position")
            .ShowPicture(done => resources.GetDollSkillCutinIconAsync(dollId, done), size: PortraitSize);
        mPanel.Bind<FrameImage>("mc00Position").ShowPicture(done => resources.GetStoryHelperAsync(dollId, done), size: NameSize);
    }

    // Only the marks of the open page show.
    private void SetAwakeLevel(int count)
    {
        // The stage picks the page and is also taken off the count. At stage 0 a count of 2 lights
        // slots 0 and 1; at stage 1 a count of 7 lights the slots of page 1 below 6. A stage other
        // than 0 or 1 matches no page, so the marks are all blank.
        int stage = EditUtil.AwakeStage(count);
        for (int slot = 0; slot < AwakeMarks; slot++)
        {
            // Places start again from 0 on the second page, as the mark names there do.
            var (page, place) = slot < GrowthRules.SlotsOfFirstPage ? (0, slot) : (1, slot - GrowthRules.SlotsOfFirstPage);
            mPanel.SetFrame(
                $"mc00Awake/mc0{page}IconAwake0{place}",
                page != stage ? BlankMark
                    : slot < count - stage ? 1
                    : 0
            );
        }
        mPanel.SetVisible("mc00Awake/mc01PartsAwake_Img", count == (int)AwakeCategoryValue.AwakeSecond);
    }
}
