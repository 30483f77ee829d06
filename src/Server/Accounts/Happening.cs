using Vantrel.Records;

namespace Vantrel.Server.Accounts;

/// <summary>What can be announced. The id is that of the row it is about (quest, doll, item...), unless said otherwise.</summary>
internal enum Happened
{
    /// <summary>For the new account's share of shared things; its own subjects begin by themselves.</summary>
    AccountMade,
    FirstVisitOfDay,

    /// <summary>Once for each level; the id is the level reached.</summary>
    PlayerLevelled,

    /// <summary>The id is the progress reached.</summary>
    TutorialAdvanced,
    ItemPaid,

    /// <summary>Not for what went to the present box: that is granted when it is taken out.</summary>
    ItemGranted,
    QuestCleared,
    EnemyBeaten,
    StoryRead,
    TeamSaved,
    DollLevelled,
    DollLimitBroken,
    DollAwakened,
    FilmGrown,
    FilmSold,
    DrawMade,
    Bought,
    Exchanged,
    ClothesMade,
    DressedUp,

    /// <summary>The id is the other player's user id.</summary>
    Followed,
    Unfollowed,
    YellSent,
    IntroductionWritten,
    PasswordSet,
    ChatSent,
    WheelSpun,
    ClubJoined,
    Invested,
    GuildBattleFought,
    GuildBattleWon,
    ArchiveEntryRead,
}

/// <summary>Something that an account did or got. Items of different kinds share ids, so theirs is told too.</summary>
internal readonly record struct Happening(Happened Kind, int Id, int Count, GenericItemType ItemKind = default);

/// <summary>Hears all announcements, residents' too, inside the transaction that makes them. Every such class is found.</summary>
internal interface IListener
{
    void Hear(Account account, Happening happening);
}
