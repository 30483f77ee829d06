/*
 * Answers from a member's position alone whether an action is open to him, without any state. Each
 * right is an explicit list of positions, not a comparison of ranks, so a new position has no
 * rights of its own until it is added to them. MEMBER and APPRENTICE appear in none of these
 * lists.
 */
using static Vantrel.Records.ClubPositionType;

namespace Vantrel.Records;

/// <summary>What each position may do in a club. The game enables its buttons by it, and the server judges by it.</summary>
public static class ClubPositionUtil
{
    public static bool CanChangeClubName(ClubPositionType own) => own is MASTER;

    public static bool CanChangeEmblem(ClubPositionType own) => own is MASTER or SUB_MASTER;

    public static bool CanEditProfile(ClubPositionType own) => own is MASTER or SUB_MASTER;

    public static bool CanAssignPosition4Master(ClubPositionType own) => own is MASTER;

    public static bool CanAssignPosition(ClubPositionType own) => own is MASTER or SUB_MASTER;

    public static bool CanExceptMember(ClubPositionType own) => own is MASTER;

    public static bool CanChangeMasterRequest(ClubPositionType own) => own is MASTER;

    /// <summary>
    /// The master is refused here, while the other tests of a single position admit him.
    /// </summary>
    public static bool CanPermitMasterRequest(ClubPositionType own) => own is SUB_MASTER;

    public static bool CanChangeTime4Astro(ClubPositionType own) => own is MASTER;

    public static bool CanChangeWantedContent(ClubPositionType own) => own is MASTER or SUB_MASTER;

    public static bool CanSentScoutRequest(ClubPositionType own) => own is MASTER or SUB_MASTER or ADOPTER;

    public static bool CanApplyRequest(ClubPositionType own) => own is MASTER or SUB_MASTER or ADOPTER;

    public static bool CanBuyObject(ClubPositionType own) => own is MASTER;

    public static bool CanChangeObject(ClubPositionType own) => own is MASTER;

    public static bool CanInvestObject(ClubPositionType own) => own is MASTER;

    public static bool CanExceptObject(ClubPositionType own) => own is MASTER;

    public static bool CanSetTeam(ClubPositionType own) => own is MASTER or SUB_MASTER;

    public static bool CanEditStrategy(ClubPositionType own) => own is MASTER or SUB_MASTER or STRATEGY_PLANER;

    /// <summary>
    /// A sub-master may act on another sub-master or a plain member, but nobody may act on MASTER
    /// or APPRENTICE through this test.
    /// </summary>
    public static bool CanChangePosition(ClubPositionType own, ClubPositionType other) =>
        CanAssignPosition(own) && other is not (MASTER or APPRENTICE);

    /// <summary>
    /// The last arm takes APPRENTICE and also any number outside the enum, so an unknown position
    /// gets a title instead of an exception.
    /// </summary>
    public static string TitleOf(ClubPositionType position) =>
        position switch
        {
            MASTER => "クラブマスター",
            SUB_MASTER => "サブマスター",
            ADOPTER => "採用担当",
            STRATEGY_PLANER => "作戦担当",
            MEMBER => "メンバー",
            _ => "見習い",
        };
}
