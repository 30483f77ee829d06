using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>A player in a list of members, applicants or candidates. A tap beside its buttons opens his profile.</summary>
public abstract class PlayerPanel : FrameImage
{
    private readonly Parts mParts;

    protected PlayerPanel(string path, Parts parts)
        : base(path)
    {
        mParts = parts;
        BindButton(parts.Ground, SystemSound.Open, OpenProfile);
    }

    /// <summary>The names of the parts in which the rows' symbols differ.</summary>
    protected sealed record Parts(
        string Ground = "mcMemberPnl00",
        string Portrait = "mcAvaterIconPosition",
        string Strength = "txtAstro"
    );

    protected UserInfoData User { get; private set; } = new();

    public virtual void SetInformation(UserInfoDataModel model)
    {
        User = model.UserInfoData;
        Bind<FrameImage>(mParts.Portrait).ShowPortrait(User);
        SetText("txtUserName", model.UserName);
        SetText("txtLv", model.UserLevel);
        SetText(mParts.Strength, model.AstroDeckBattleParam);
        SetText("txtScore", model.Participation);
        SetText("txtLogin", model.LastVisitAt);
    }

    private void OpenProfile()
    {
        var profiles = Bars.Footer.globalMenu.commonProfilePopup;
        if (User.UserId == ServiceLocator.Get<MenuClubStorage>()?.getData.UserId)
            profiles.popupProfile.Request();
        else
            profiles.popupOtherProfile.Request(User.UserId);
    }
}
