/*
 * Fills the status tab with level, gauges and marks. SetData leaves the bar values to ExpGauge and
 * ClosenessGauge, and turns counts into lit marks through Light, which also darkens the rest, so
 * nothing of the previous doll stays lit.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>How far a doll has grown.</summary>
public class DollDetailStatusWidget : FrameImage, IDollDetailWindow
{
    private const int MAX_LIMIT_BREAK = 4;
    private const int MAX_AWAKE_STAGE = 2;

    /// <summary>The marks of each stage of awakening; one more step completes the stage.</summary>
    private static readonly int[] sMaxAwake = [3, 6];

    public DollDetailStatusWidget()
        : base("PopupPinoDetail.swf:mcdetail00")
    {
        SetAwake(0);
    }

    /// <summary>For a count of final awakenings; the marks tell as much.</summary>
    public FrameImage? FinalAwakeCountIcon { get; set; }

    public void SetData(DollDetailInfo doll)
    {
        SetText("txt00", $"{doll.Level}/{doll.MaxLevel}");
        var (exp, needed) = ExpGauge.Of(doll.Level, doll.MaxLevel, doll.Exp, doll.LevelInfoListList);
        Bind<ProgressBar>("mcLVgauge/mcGaugeMain").Show(exp, needed);
        Light("mcLimitBreakMark", MAX_LIMIT_BREAK, doll.LimitCount);
        SetAwake(doll.AwakeLevel);
        SetText("txt03", $"{doll.FriendShipCount}/{CommonConst.MAX_FRIEND_SHIPLEVEL_COUNT}");
        Bind<ProgressBar>("mcShingauge/mcGaugeMain").Show(ClosenessGauge.Of(doll.FriendShipExp), ClosenessGauge.Full);
        SetFrame("mcType", doll.DollType - 1);
        SetNumber("txt05", doll.BpScore);
    }

    private void SetAwake(int count)
    {
        int stage = 0;
        // Takes off each completed stage, its marks plus the completing step. 3 stays in stage 0
        // with three lit; 4 becomes stage 1 with none; 10 leaves 6, all lit; 11 reaches stage 2.
        // The stage is checked first, as sMaxAwake has no entry for 2.
        while (stage < MAX_AWAKE_STAGE && count > sMaxAwake[stage])
            count -= sMaxAwake[stage++] + 1;
        // Runs to MAX_AWAKE_STAGE inclusive, because the final stage has a picture of its own but
        // no marks to light.
        for (int i = 0; i <= MAX_AWAKE_STAGE; i++)
            SetVisible($"mcAwakeMark/mcAwake{i:D2}", i == stage);
        if (stage < MAX_AWAKE_STAGE)
            Light($"mcAwakeMark/mcAwake{stage:D2}/mcAwakeMark", sMaxAwake[stage], count);
    }

    private void Light(string marks, int all, int lit)
    {
        for (int i = 0; i < all; i++)
            SetFrame($"{marks}{i:D2}", i < lit ? 1 : 0);
    }
}
