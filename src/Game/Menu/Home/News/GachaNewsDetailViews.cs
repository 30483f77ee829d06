/*
 * Builds the panels that describe a new doll or a new film in the news show. The constructor of
 * each derived view fills pictures, texts, frames and numbers from a single record, and the base
 * class holds the tactics section that both symbols have. PlayView then adds the finished panel to
 * the GUI root and plays it from frame 0 to its last frame. The view does not take itself down
 * again: whoever calls PlayView has to remove it.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Describes what the news show holds up.</summary>
public abstract class GachaNewsDetailView(string symbol) : AnimationWidget($"NewPino.swf:{symbol}")
{
    protected const string Skill = "mc06Popup/mc00PnlSkill/";
    protected const string Tactics = "mc06Popup/mc00PnlTac/";
    protected const int IconSize = 84;

    protected static ResourceManager Resources => ResourceManager.Instance;

    public void PlayView()
    {
        ServiceLocator.Require<GuiManager>().Root.AddChild(this);
        PlayAnimation(0, LastFrame);
    }

    /// <summary>
    /// The slot is a parameter because the symbols name it differently: mcIconPosition02 for a
    /// doll, mcIconPosition04 for a film.
    /// </summary>
    protected void ShowTactics(string slot, int iconId, string name, string text)
    {
        Bind<FrameImage>(Tactics + slot).ShowPicture(done => Resources.GetTacticsIconAsync(iconId, done), size: IconSize);
        SetText(Tactics + "txtTacticsName", name);
        SetText(Tactics + "txtTacticsDetail", text);
    }
}

/// <summary>The panel of a new doll.</summary>
public class GachaNewsDollDetailView : GachaNewsDetailView
{
    public GachaNewsDollDetailView(GachaNewsDollInfo doll)
        : base("mcNewPinoDetail")
    {
        Bind<FrameImage>("mcIcon_f_position")
            .ShowPicture(done => Resources.GetDollAnotherNameImgAsync(doll.DollIconId, done), size: 300);
        Bind<FrameImage>("mcIcon_a_position")
            .ShowPicture(done => Resources.GetStoryHelperAsync(doll.DollIconId, done), size: 280);
        // Rarity counts in tens and frames count from 0, so a rarity of 30 shows frame 2.
        SetFrame("mcRareMark", doll.Rarity / 10 - 1);
        // Attributes count from 1, so attribute 1 shows frame 0.
        SetFrame("mcAtri", doll.Attribute - 1);
        SetText("mcCVwin/txtCVname", doll.CharacterVoice);
        SetText(Skill + "txtBurstName", doll.BurstName);
        SetText(Skill + "txtBurstDetail", doll.BurstDesc);
        ShowTactics("mcIconPosition02", doll.TacticsIconId, doll.TacticsName, doll.TacticsDesc);
        SetNumber(Tactics + "TxtTP", doll.TacticsPoint);
        SetText("mc06Popup/mcPinoCharacter/txtPinoCharaDetail", doll.DollPassive);
    }
}

/// <summary>The panel of a new film.</summary>
public class GachaNewsFilmDetailView : GachaNewsDetailView
{
    public GachaNewsFilmDetailView(GachaNewsFilmInfo film)
        : base("mcNewFilmDetail")
    {
        Bind<FrameImage>(Skill + "mcIconPosition03")
            .ShowPicture(done => Resources.GetPassiveSkillIconAsync(film.SkillIconId, done), size: IconSize);
        SetFrame("mcAtri", film.Attribute - 1);
        SetText(Skill + "txtSkillName", film.SkillName);
        SetText(Skill + "txtSkillDetail", film.SkillDesc);
        SetNumber(Skill + "txtRecast", film.Recast);
        ShowTactics("mcIconPosition04", film.TacticsIconId, film.TacticsName, film.TacticsDesc);
        // The doll's symbol spells this field TxtTP, so ShowTactics cannot set it under one name
        // for both.
        SetNumber(Tactics + "txtTP", film.TacticsPoint);
    }
}
