/*
 * Holds the sections of a doll panel, each of which fills its own group of widgets. The burst,
 * passive, lane and status sections take the doll's record in SetViewDoll. The sections for film
 * slots take just a status code there, which decides what is visible, and offer their text fields
 * and icon place for the caller to fill.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A doll's burst, as a section of a larger panel.</summary>
public class DollPanelBurstWidget : FrameImage
{
    public void SetViewDoll(EditDollListData doll)
    {
        SetText("txtBurstName", doll.DollBurstName);
        SetText("txtBurstDetail", doll.DollBurstDetail);
    }
}

/// <summary>Her passive skill.</summary>
public class DollPanelDollPassiveWidget : FrameImage
{
    public void SetViewDoll(EditDollListData doll) => SetText("txtDollPassiveDetail", doll.DollPassive);
}

/// <summary>Her three lanes, in which two digits stand for a drive.</summary>
public class DollPanelLaneWidget : FrameImage
{
    public void SetViewDoll(EditDollListData doll)
    {
        // Each lane is read in pairs, the first digit for the base frame and the second for
        // mcDriveAtri: "1203" gives place 0 the frames 1 and 2, and place 1 the frames 0 and 3.
        // The length must be even, as a lone last digit has no pair[1].
        foreach (var (lane, digits) in new[] { doll.Lane1, doll.Lane2, doll.Lane3 }.Index())
        foreach (var (place, pair) in digits.Chunk(2).Index())
        {
            var drive = Bind<FrameImage>($"mcLanePosition{lane:D2}/mcDrive{place:D2}");
            drive.SetFrame("mcDriveBase", pair[0] - '0');
            drive.SetFrame("mcDriveAtri", pair[1] - '0');
            drive.SetVisible("mcDriveAtri", false);
        }
    }
}

/// <summary>Her own values and how far she has grown.</summary>
public class DollPanelStatusWidget : FrameImage
{
    private const int AwakeMarks = 6;

    public void SetViewDoll(EditDollListData doll)
    {
        SetNumber("txtDetailHP", doll.DollHp);
        SetNumber("txtDetailATK", doll.DollAtk);
        SetNumber("txtDetailDEF", doll.DollDef);
        SetNumber("txtDetailBp", doll.DollBp);
        SetNumber("txtDetailFriendship", doll.FriendshipCurrent);
        for (int mark = 0; mark < LevelCaps.MostLimitBreaks; mark++)
            SetFrame($"mcLimitMark{mark:D2}", mark < doll.DollLimit ? 1 : 0);
        for (int mark = 0; mark <= AwakeMarks; mark++)
        {
            // Mark 6 stands in for the six others once the count passes 6: a count of 4 shows
            // marks 0 to 5 with the first four on frame 1, and a count of 7 shows mark 6 alone.
            SetVisible($"mcAwakeMark{mark:D2}", (mark == AwakeMarks) == (doll.DollAwakeCount > AwakeMarks));
            if (mark < AwakeMarks)
                SetFrame($"mcAwakeMark{mark:D2}", mark < doll.DollAwakeCount ? 1 : 0);
        }
    }
}

/// <summary>What a film slot gives her, or why it gives nothing.</summary>
public abstract class DollPanelSlotWidget(string root, string icon) : FrameImage
{
    public TextField txtSkillName => Bind<TextField>($"{root}/txtSkillName");
    public TextField txtSkillDetail => Bind<TextField>($"{root}/txtSkillDetail");
    public FrameImage IconPosition => Bind<FrameImage>($"{root}/{icon}");

    /// <summary>
    /// Any status other than the two codes counts as a filled slot and shows the root.
    /// </summary>
    public void SetViewDoll(int status)
    {
        SetVisible("txtNotEquip", status == EditConst.BLANK_CODE);
        SetVisible("txtNotAwake", status == EditConst.LOCKED_CODE);
        SetVisible(root, status is not (EditConst.BLANK_CODE or EditConst.LOCKED_CODE));
    }
}

public class DollPanelSkillWidget() : DollPanelSlotWidget("mcNormal", "mcSkillIconPosition")
{
    public TextField txtSkilLV => Bind<TextField>("mcNormal/txtSkilLV");
    public TextField txtRecast => Bind<TextField>("mcNormal/txtRecast");
}

public class DollPanelPassiveWidget() : DollPanelSlotWidget("mcPassiveNormal", "mcSkillIconPosition");

public class DollPanelTacticsWidget() : DollPanelSlotWidget("mcNormal", "mcTacIconPosition")
{
    public TextField txtRecast => Bind<TextField>("mcNormal/txtRecast");
}
