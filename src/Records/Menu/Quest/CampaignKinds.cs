namespace Vantrel.Records;

/// <summary>The kind of quest that a campaign is for; the records call it QuestTarget.</summary>
public enum CampaignTarget
{
    Main = 1,
    Week = 2,
    Pino = 3,
    Search = 4,
}

/// <summary>What a campaign does.</summary>
public enum BoostType
{
    LessAp = 1,
    MoreDrops = 2,
    MoreCloseness = 3,
}
