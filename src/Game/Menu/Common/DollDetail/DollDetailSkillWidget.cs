/*
 * Fills the skill tab from one DollDetailInfo. The panel is used again for the next doll, so
 * SetData sets each text and each visibility anew on every call.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A doll's burst, her tactics and what her attribute means.</summary>
public class DollDetailSkillWidget() : FrameImage("PopupPinoDetail.swf:mcdetail01"), IDollDetailWindow
{
    /// <summary>
    /// The same step that completes the first stage in DollDetailStatusWidget: three marks and one
    /// more.
    /// </summary>
    private const int AwakeningOfTactics = 4;
    private const int IconSize = 76;

    /// <summary>For what the doll likes to eat, which the panel does not show.</summary>
    public TextField? txDollFood { get; set; }

    public void SetData(DollDetailInfo doll)
    {
        SetText("mcPnlBurst/txtBurstName", doll.BurstName);
        SetNumber("mcPnlBurst/txtLv", doll.BurstLevel);
        SetVisible("mcPnlBurst/txtLv", doll.BurstLevel != 0);
        SetText("mcPnlBurst/txtDetail", doll.BurstDesc);

        SetText("mcPnlTac00/txtTacName", doll.TacticsName);
        SetNumber("mcPnlTac00/txtTP", doll.TacticsTp);
        SetText("mcPnlTac00/txtDetail", doll.TacticsDesc);
        var icon = Bind<FrameImage>("mcPnlTac00/mcTacIconPosition");
        icon.ShowPicture(done => ResourceManager.Instance.GetTacticsIconAsync(doll.TacticsId, done), size: IconSize);
        // Icon and empty mark exclude each other: at awake level 3 the mark shows, from 4 on the
        // icon. Name, TP and description are filled either way.
        icon.IsVisible = doll.AwakeLevel >= AwakeningOfTactics;
        SetVisible("mcPnlTac00/mcTacEmpty", !icon.IsVisible);

        SetText("mcPnlPinoSpecial/txtAttributeDesc", doll.AttributeDesc);
    }
}
