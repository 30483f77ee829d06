using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// What several screens draw of clubs and their members. A picture that comes too late for its slot is dropped.
/// </summary>
public static class ClubPictures
{
    private const int RowEmblemSize = 92;
    private const int PortraitSize = 102;

    public static void ShowEmblem(this Widget slot, int emblemId, float size) =>
        slot.ShowPicture(done => ResourceManager.Instance.GetTeamEmblemAsync(emblemId, done), size: size);

    /// <summary>At its full size; the slot's own scale fits it in.</summary>
    public static void ShowFacility(this Widget slot, int objectId) =>
        slot.ShowPicture(done => ResourceManager.Instance.GetGuiItemAsync(objectId, done));

    public static void ShowPortrait(this Widget slot, UserInfoData user) => slot.ShowIcon(PortraitOf(user), size: PortraitSize);

    /// <summary>Has a portrait drawn ahead of its list. It stays for the scene.</summary>
    public static void PreparePortrait(UserInfoData user) =>
        PortraitOf(user).Load(sprite => ResourceManager.Instance.UnloadSimpleObject(sprite));

    /// <summary>The texts and the mark that every picture of a club has.</summary>
    public static void ShowClub(this Widget card, ClubInfoDataModel model, float emblemSize)
    {
        var club = model.ClubInfoData;
        card.SetText("txtClubName", club.ClubName);
        card.SetText("txtLeader", club.ClubLeaderName);
        card.SetText("txtMess", club.Comment);
        card.SetText("txtRanking", model.WellFormedRankingTxt);
        card.SetText("txtWinLose", model.WellFormedWinLoseTxt);
        card.SetText("txtMember", model.WellFormedMemberTxt);
        card.SetFrame("mcCondition", club.ChatRank - 1);
        card.Bind<FrameImage>("mcEmblemPosition").ShowEmblem(club.ClubEmblemId, emblemSize);
    }

    public static void ShowClubRow(this Widget row, ClubInfoDataModel model)
    {
        row.ShowClub(model, RowEmblemSize);
        row.SetText("txtAstroTime1", GvgTimeConst.GvgStartTimeDic.GetValueOrDefault(model.ClubInfoData.GvgTime1, "--"));
        row.SetText("txtAstroTime2", GvgTimeConst.GvgStartTimeDic.GetValueOrDefault(model.ClubInfoData.GvgTime2, "--"));
    }

    public static void ShowConditions(this Widget card, ClubInfoData club)
    {
        card.SetFrame("mcCondition00", club.JoinStatus - 1);
        card.SetFrame("mcCondition10", club.ExperienceCode - 1);
        card.SetFrame("mcCondition20", club.MoodCode - 1);
    }

    private static Icon PortraitOf(UserInfoData user) =>
        Icon.Player(user.UserId, new AvatarPartsInfo(user.HairId, user.FaceId, user.TopsId, user.BottomsId, 0));
}
