/*
 * Draws clothes slots and the dolls they strengthen. The frame chooses the look, and a filled one
 * then gets its icon, role and numbers. The main panel builds on the smaller one and adds words.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>One slot for clothes: a piece with its role and values, or nothing.</summary>
public class AvatarEditSubPanelWidget : FrameImage
{
    private const int Filled = 0;
    private const int Empty = 1;

    public virtual void SetView(EditAvatarListData? avatar)
    {
        CurrentFrame = avatar == null ? Empty : Filled;
        if (avatar == null)
            return;
        Bind<FrameImage>("mcAvaterPosition").ShowIcon(EditUtil.IconOf(avatar));
        // Roles count from 1 and frames from 0, so role 3 shows frame 2.
        SetFrame("mcAttri", avatar.DollType - 1);
        SetNumber("txtATKPlus", avatar.Atk);
        SetNumber("txtDEFPlus", avatar.Def);
    }
}

/// <summary>The large slot of the main piece, which has room for words too.</summary>
public class AvatarEditMainPanelWidget : AvatarEditSubPanelWidget
{
    /// <summary>
    /// Set it before SetView, which reads it only while drawing; true leaves the detail text blank.
    /// </summary>
    public bool IsSubAvatar { get; set; }

    public override void SetView(EditAvatarListData? avatar)
    {
        // The base sets the frame even for null, so it must run before the return below.
        base.SetView(avatar);
        if (avatar == null)
            return;
        SetText("txtAvaterName", avatar.AvatarName);
        SetText("txtQuality", EditConst.AVATAR_QUALITY[avatar.Quality]);
        SetText("txtAvaterDetail", IsSubAvatar ? "" : avatar.Detail);
    }
}

/// <summary>What the team's clothes add to one of its dolls.</summary>
public class AvatarEditDollPanelWidget : FrameImage
{
    private const int DollLook = 0;
    private const int EmptyLook = 1;
    private const int HelperLook = 2;

    public void SetViewDoll(EditDollListData doll, IReadOnlyList<EditAvatarListData?> avatars)
    {
        CurrentFrame = DollLook;
        // Only the share of the clothes, without her own values or films; a doll who gains nothing
        // shows +0.
        var bonus = EditUtil.CalcDollAndAvatar(doll, avatars);
        Bind<FrameImage>("mcIconPosition").ShowIcon(Icon.Doll(doll.DollId, doll.Rarity));
        SetFrame("mcAttri", doll.DollType - 1);
        SetText("mcPinoDetailTxt/txtATKPlus", $"+{bonus.Atk}");
        SetText("mcPinoDetailTxt/txtDEFPlus", $"+{bonus.Def}");
    }

    public void SetEmptyView() => CurrentFrame = EmptyLook;

    public void SetHelperView() => CurrentFrame = HelperLook;
}
