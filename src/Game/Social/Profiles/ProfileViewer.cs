using Menu;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>What every kind of profile tells of a player.</summary>
/// <param name="UserId">0 for the player himself.</param>
public sealed record ProfileReferenceModel(
    int UserId,
    ProfileUserData User,
    ProfileClubData Club,
    IReadOnlyList<ProfileDollData> Dolls,
    int GvgTime1,
    int GvgTime2
);

/// <summary>Scrolls the one page of a profile.</summary>
public class ProfileScroll : ListWidget<ProfileReferenceModel>;

/// <summary>A popup that shows a profile. It stays shut until the server has sent one.</summary>
public abstract class ProfileViewer : ProfilePopupBase, IService
{
    private readonly ProfileScroll mScrollParent;

    protected ProfileViewer(string symbol)
        : base(symbol)
    {
        mScrollParent = Bind<ProfileScroll>(Window + "mcScrollParent");
        mScrollParent.Rows.Add(CreatePage, (page, profile) => page.SetView(profile));
        BindButton(Window + "mcCommonMBtnRed", SystemSound.Cancel, ClosePopup);
    }

    protected abstract ProfilePage CreatePage();

    protected void SetView(ProfileReferenceModel profile)
    {
        // What the player has just changed stays in sight.
        if (IsOpen)
            mScrollParent.Refresh([profile]);
        else
            mScrollParent.Show([profile]);
        OpenPopup();
    }
}
