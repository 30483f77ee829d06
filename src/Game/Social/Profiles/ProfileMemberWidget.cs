/*
 * Adapts the visited profile to members of the club. ProfileMemberWidget supplies the clip, the
 * request and the page, and ProfileMemberDetail overrides how the figure, the record and the dolls
 * are drawn.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>The profile of a member of the player's club.</summary>
public class ProfileMemberWidget() : VisitedProfile("mcPopupProfileMember", Calls.GetMemberProfile)
{
    protected override string FollowedText => $"{UserName}をフォローしました。";

    protected override ProfilePage CreatePage() => new ProfileMemberDetail();
}

/// <summary>A member's page: his whole figure, what counts in guild battles, and his dolls by name.</summary>
public class ProfileMemberDetail() : ProfilePage("mcProfileMemberWin")
{
    protected override void SetThumbnail(FrameImage slot, ProfileReferenceModel profile)
    {
        var resources = ResourceManager.Instance;
        // Clears the previous figure first, so that drawing again does not stack pictures. If no
        // avatar can be made, the slot stays empty.
        slot.RemoveAllChildren(isDestroy: true);
        if (
            resources.CreateAvatar(AvatarPartsInfo.Of(profile.User.ThumnnailInfo), GameConfig.AnimatorType.Battle, 0)
            is not { } avatar
        )
            return;
        // The picture is made asynchronously from the avatar, so the avatar is destroyed in the
        // callback and not right after this call.
        var picture = resources.CreateAvatar3dThumbAsync(
            avatar,
            _ => resources.DestroyObject(avatar),
            isHidePlayerToMainCamera: true
        );
        slot.AddChild(new TextureWidget(picture, isAutoRelease: false));
    }

    protected override void SetRecord(ProfileReferenceModel profile)
    {
        SetStrength(Status + "txtCount02", Status + "mcDeckRank01", profile.User.GvgDeckRank);
        SetText("mcProfileItem/txtGVGScore", Score(profile.User.AstroVictory, profile.User.AstroDefeat));
    }

    /// <summary>
    /// Any IsAwake other than 0 picks the awake icon. The returned name is the text for the doll.
    /// </summary>
    protected override string ShowDoll(FrameImage slot, ProfileDollData doll)
    {
        var resources = ResourceManager.Instance;
        slot.ShowPicture(
            done => done(doll.IsAwake != 0 ? resources.GetAwakeDollIcon(doll.Id) : resources.GetDollIcon(doll.Id)),
            size: DollSize
        );
        return doll.Name;
    }
}
