/*
 * Turns a profile model into texts, numbers, frames and pictures on a Flash symbol. SetView is the
 * entry: it fills the status block, then passes on to the record, the club and the doll panels.
 * The virtual steps let a derived page change how the thumbnail, record, invitation, battle times
 * and dolls are shown without repeating the rest. A page may be filled again with another profile,
 * so the club and doll parts set visibility both ways.
 */
using Menu;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>
/// The page of a profile. It fills those blocks that its symbol has, and as it is it serves for any other player.
/// </summary>
public class ProfilePage(string symbol) : FrameImage($"PopupProfile.swf:{symbol}")
{
    protected const string Status = "mcProfileStatus/";
    protected const string Personal = "mcProfilePersonal/";
    protected const int DollSize = 92;

    private const string Team = "mcProfileTeam/";
    private const string Astro = "mcProfileAstro/";
    private const int DollSlots = 5;
    private const int EmblemSize = 92;

    public virtual void SetView(ProfileReferenceModel profile)
    {
        SetThumbnail(Bind<FrameImage>(Status + "mcAvaterPosition"), profile);
        SetText(Status + "txtUserName", profile.User.Name);
        SetText(Status + "txtMess", profile.User.Comment);
        SetNumber(Status + "txtCount00", profile.User.Level);
        SetRecord(profile);
        // Not every symbol has a club block, so its presence is tested before SetClub touches the
        // paths below it.
        if (GetChildObjectByName("mcProfileTeam") != null)
            SetClub(profile.Club);
        // Runs over all five slots and not over the dolls: with three dolls, slots 3 and 4 get
        // null and are hidden, which also clears dolls left from an earlier profile.
        for (int slot = 0; slot < DollSlots; slot++)
            SetDollPanel(slot, profile.Dolls.ElementAtOrDefault(slot));
    }

    protected static string Score(int wins, int losses) => $"{wins}勝{losses}敗";

    /// <summary>
    /// A slot that the table does not know gives "--:--" and no exception.
    /// </summary>
    public static string StartOf(int slot) => GvgTimeConst.GvgStartTimeDic.GetValueOrDefault(slot, "--:--");

    protected virtual void SetThumbnail(FrameImage slot, ProfileReferenceModel profile) =>
        slot.ShowIcon(Icon.Player(profile.UserId, profile.User.ThumnnailInfo));

    /// <summary>How strong he is, and how and when he fights.</summary>
    protected virtual void SetRecord(ProfileReferenceModel profile)
    {
        var user = profile.User;
        SetStrength(Status + "txtCount01", Status + "mcDeckRank00", user.QuestDeckRank);
        SetStrength(Astro + "textCount", Astro + "mcDeckRank01", user.GvgDeckRank);
        SetText(Personal + "txtPersonalWinLose", Score(user.AstroVictory, user.AstroDefeat));
        SetText(Personal + "txtJoin", $"{user.AstroFrequencyOfParticipation}/{user.AstroFrequency}");
        SetClubInvitation((ClubInvitation)user.GvgInvitationStatus);
        SetGvgTimes(profile.GvgTime1, profile.GvgTime2);
    }

    /// <summary>
    /// Shows one strength twice: as the number itself and as the rank frame that is calculated from
    /// it.
    /// </summary>
    protected void SetStrength(string number, string rank, int strength)
    {
        SetNumber(number, strength);
        SetFrame(rank, EditUtil.CalcDeckRankConvertFrameNum(strength));
    }

    protected virtual void SetClubInvitation(ClubInvitation invitation)
    {
        // The number from the server was cast without a check. One that the enum does not define
        // leaves the text as it is, where the plain comparison would have shown it as a refusal.
        if (Enum.IsDefined(invitation))
            SetText(Personal + "txtInvitation", invitation == ClubInvitation.WISH ? "希望する" : "希望しない");
    }

    protected virtual void SetGvgTimes(int first, int second)
    {
        SetText(Personal + "txtFirstGVG", StartOf(first));
        SetText(Personal + "txtSecondGVG", StartOf(second));
    }

    /// <summary>Shows a doll in a slot, and returns the words below her.</summary>
    protected virtual string ShowDoll(FrameImage slot, ProfileDollData doll)
    {
        slot.ShowIcon(Icon.Doll(doll.Id, doll.Rarity), size: DollSize);
        return $"Lv {doll.Level}";
    }

    private void SetDollPanel(int index, ProfileDollData? doll)
    {
        // Slots are written with two digits, so index 3 gives
        // "mcProfileAstro/mcPinoIconPosition03".
        var icon = $"{Astro}mcPinoIconPosition{index:D2}";
        var plate = $"{Astro}mcPinoName{index:D2}";
        var words = $"{Astro}txtPinoName{index:D2}";
        foreach (string part in (string[])[icon, plate, words])
            SetVisible(part, doll != null);
        // ShowDoll draws the icon and also supplies the caption, so an override can change both
        // together.
        if (doll != null)
            SetText(words, ShowDoll(Bind<FrameImage>(icon), doll));
    }

    private void SetClub(ProfileClubData club)
    {
        // The notice and the club block exclude each other. Without a club the method ends after
        // this switch, and the hidden block keeps its old contents.
        SetVisible("mcClubNot", club.Id == ClubLimits.NoClub);
        SetVisible("mcProfileTeam", club.Id != ClubLimits.NoClub);
        if (club.Id == ClubLimits.NoClub)
            return;
        SetText(Team + "txtClubName", club.Name);
        SetText(Team + "txtWinLose", Score(club.TotalWinRecord, club.TotalLoseRecord));
        SetText(Team + "txtMember", $"{club.MemberCurrent}／{club.MemberMax}人");
        SetText(Team + "txtLeader", club.LeaderUserName);
        // Rank 0 means no place yet and is shown as "-位"; 5 is shown as "5位".
        SetText(Team + "txtRanking", club.Ranking == 0 ? "-位" : $"{club.Ranking}位");
        // Club ranks count from 1 and frames from 0, so rank 1 shows frame 0.
        SetFrame(Team + "mcClubRank", club.ClubRank - 1);
        SetFrame(Team + "mcCondition", club.ClubCondition);
        Bind<FrameImage>(Team + "mcEmblemPosition")
            .ShowPicture(done => ResourceManager.Instance.GetTeamEmblemAsync(club.EmblemId, done), size: EmblemSize);
    }
}
