namespace Menu;

/// <summary>The members of a club. They are still to come.</summary>
public class ClubMemberListPopup
{
    public void OpenPopup() => Coming.Tell("メンバー一覧");
}
