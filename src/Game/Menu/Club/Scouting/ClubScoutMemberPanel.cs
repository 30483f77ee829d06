/*
 * Draws a player with a tick box whose state lives in the shared list of user ids, not in the row.
 * SetInformation therefore redraws the box, and a row reused for another player shows that
 * player's tick.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>A player with a box to tick.</summary>
public class ClubScoutMemberPanel : PlayerPanel
{
    private readonly List<int> mTicked;
    private readonly FrameImage mCheckBox;

    /// <param name="ticked">The user ids of all rows that are.</param>
    public ClubScoutMemberPanel(List<int> ticked, Action onChanged)
        : base("MenuClub.swf:mcPnlMemberScout", new Parts("mcMemberPnl01", "mcAvaterPosition", "txtGvg"))
    {
        mTicked = ticked;
        mCheckBox = Bind<FrameImage>("mcCheckBox");
        mCheckBox.OnTap(
            SystemSound.Choose,
            () =>
            {
                // Remove returns false if the id was not in the list, and only then is it added:
                // one tap ticks, the next unticks, and no id is entered twice.
                if (!ticked.Remove(User.UserId))
                    ticked.Add(User.UserId);
                ShowTick();
                onChanged();
            }
        );
    }

    public override void SetInformation(UserInfoDataModel model)
    {
        base.SetInformation(model);
        SetText("txtLv", model.WellFormedUserLevel);
        ShowTick();
    }

    private void ShowTick() => mCheckBox.CurrentFrame = mTicked.Contains(User.UserId) ? 1 : 0;
}
