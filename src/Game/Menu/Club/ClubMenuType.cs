namespace Menu;

/// <summary>The screens of a club. The teams have no tile in its menu.</summary>
public enum ClubMenuType
{
    CLUB_INFOMATION,
    CLUB_NAME,
    CLUB_EMBLEM,
    CLUB_INTRODUCTION,
    MEMBER_LIST,
    CLUB_SEARCH,
    TEAM_EDIT,
    RECRUITING_CONDITIONS,
    MEMBER_SCOUT,
    FACILITY_EDIT,
    STRATEGY_BOARD,
    APPLICANT_USER_LIST,
    ASTRO_TIME,
}
