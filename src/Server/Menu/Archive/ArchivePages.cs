/*
 * Turns an archive entry into the records of its page. Detail writes the whole page and takes its
 * character header from Names, while Illustrations needs only an owned doll. Nothing is kept
 * between calls: the texts come from the world's tables, and what is open comes from the account
 * and its ArchiveIndex, so both must belong to the same account. The kind of an entry follows from
 * the table that holds its id, which works because dolls, persons and enemies share no ids.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Writes the pages of dolls, persons and enemies as far as an account has unlocked them.</summary>
internal static class ArchivePages
{
    /// <summary>
    /// Both the last illustration and the awakening voice test for exactly this count, so they open
    /// together.
    /// </summary>
    private const int FullyAwakened = 11;

    // An encounter is no quest: its id has the shape of one, with the doll for its owner and the section 0.
    private const int EncounterIds = 500_000_000;
    /// <summary>
    /// With a doll id of 101, the encounter gets 500_000_000 + 101 * 10_000 = 501_010_000.
    /// </summary>
    private const int OwnerUnit = 10_000;

    /// <summary>
    /// An enemy is in neither table, so its second name and actor stay empty.
    /// </summary>
    public static CommonArchiveCharacterHeaderGenerator Names(World world, ArchiveEntry entry)
    {
        var doll = world.Find<Doll>(entry.Id);
        var person = world.Find<PersonPage>(entry.Id);
        return new()
        {
            CharacterName = entry.Name,
            DollAnotherName = doll?.SecondName ?? person?.SecondName ?? "",
            VoiceActorName = doll?.Actor ?? person?.Actor ?? "",
            CharacterId = entry.Id,
            ArchiveId = entry.Id,
            ArchiveType = (int)entry.Type,
        };
    }

    /// <summary>
    /// The header reads the bookmarks as they are now. Once the entry has been opened, the index no
    /// longer counts it as new, so whether this is the first visit has to come from the caller.
    /// </summary>
    public static ArchiveDetailInfoGenerator Detail(Account account, ArchiveIndex index, ArchiveEntry entry, bool isFirstVisit)
    {
        var world = account.World;
        var doll = account.Get<Dolls>().Find(entry.Id);
        // The cast gives both lookups one type. An enemy leaves this null, and the lines below
        // then turn to EnemyPage.
        var portrait = world.Find<DollPage>(entry.Id) as IPortrait ?? world.Find<PersonPage>(entry.Id);
        return new()
        {
            CommonArchiveTopHeader = index.Header(),
            CommonArchiveCharacterHeader = Names(world, entry),
            ModelId = entry.Id,
            ArchiveVisitedFlg = Flag(!isFirstVisit),
            CharacterDescription = portrait?.Introduction ?? world.Get<EnemyPage>(entry.Id).Description,
            ArchiveSelfIntroduction = new()
            {
                ShortSelfIntroduction = portrait?.Short ?? "",
                LongSelfIntroduction = portrait?.Long ?? "",
            },
            ArchiveDetailProfileList =
                portrait == null ? ProfileOf(world.Get<EnemyPage>(entry.Id)) : ProfileOf(portrait, isDoll: doll != null),
            ArchiveDetailRelationTagList = [.. portrait?.Relations.Select(relation => Tag(index, relation)) ?? []],
            ArchiveDetailStoryList = doll == null ? [] : [.. Stories(account, entry)],
            ArchiveDetailVoiceList =
                doll == null ? [] : [.. Enum.GetValues<ArchiveVoiceId>().Select(voice => Voice(world, doll, voice))],
        };
    }

    private static List<ArchiveDetailProfileGenerator> ProfileOf(EnemyPage enemy) =>
        [
            Row(ProfileType.Enemy, (int)ArchiveProfileType.Race, enemy.Race),
            Row(ProfileType.Enemy, (int)ArchiveProfileType.FullLength, enemy.Length),
            Row(ProfileType.Enemy, (int)ArchiveProfileType.ARCHIVE_PROFILE_DEBRI_RISK, $"{enemy.Risk}"),
        ];

    /// <summary>
    /// A row's id is the text's place in the array, 0 to 13 for a doll and 0 to 11 for a person, so
    /// moving a text in the table changes its ProfileId.
    /// </summary>
    private static List<ArchiveDetailProfileGenerator> ProfileOf(IPortrait portrait, bool isDoll) =>
        [.. portrait.Profile.Select((text, id) => Row(isDoll ? ProfileType.Doll : ProfileType.Person, id, text))];

    private static ArchiveDetailVoiceGenerator Voice(World world, OwnedDoll doll, ArchiveVoiceId voice) =>
        new() { VoiceId = (int)voice, EnableFlg = Flag(HasSaid(world, doll, voice)) };

    /// <summary>
    /// All three rows are returned whatever the doll has reached; a closed one keeps its title and
    /// has the flag 0.
    /// </summary>
    public static List<ArchiveIllustGenerator> Illustrations(OwnedDoll doll) =>
        [
            Illustration(ArchiveIllustId.Card, "舞台写真", true),
            Illustration(ArchiveIllustId.Figure, "立ち姿", doll.LimitBreaks > 0),
            Illustration(ArchiveIllustId.Smile, "とっておきの笑顔", doll.AwakeCount == FullyAwakened),
        ];

    private static int Flag(bool isSet) => isSet ? 1 : 0;

    private static ArchiveIllustGenerator Illustration(ArchiveIllustId id, string title, bool isOpen) =>
        new()
        {
            IllustId = (int)id,
            IllustTitle = title,
            EnableFlg = Flag(isOpen),
        };

    private static ArchiveDetailProfileGenerator Row(ProfileType type, int id, string text) =>
        new()
        {
            ProfileType = (int)type,
            ProfileId = id,
            Description = text,
        };

    private static ArchiveDetailRelationTagGenerator Tag(ArchiveIndex index, Relation relation)
    {
        // The id alone is enough, as no two types share one, but a relation to an id without an
        // entry throws here. A locked entry never counts as new, so its tag has EnableFlg 0 and
        // ArchiveVisitedFlg 1.
        var other = index.Entries.First(entry => entry.Id == relation.Id);
        return new()
        {
            ArchiveType = (int)other.Type,
            ArchiveId = other.Id,
            ModelId = other.Id,
            Title = other.IsUnlocked ? other.Name : "",
            Description = relation.Description,
            EnableFlg = Flag(other.IsUnlocked),
            ArchiveVisitedFlg = Flag(!index.IsNew(other)),
        };
    }

    private static IEnumerable<ArchiveDetailStoryGenerator> Stories(Account account, ArchiveEntry doll)
    {
        yield return Story(EAdventureDataType.Encounter, EncounterIds + doll.Id * OwnerUnit, $"{doll.Name}との出会い", true);
        // One episode is one section of the doll's quests. It takes its id from the first quest
        // and opens when the last is cleared, so the series must come in playing order.
        var episodes = account.World.Series(QuestKind.Doll, doll.Id).GroupBy(quest => QuestIds.SectionOf(quest.Id));
        // Zip stops at the shorter side: three sections with two titles give two episodes, and a
        // doll without titles has the encounter alone.
        foreach (var (quests, title) in episodes.Zip(account.World.Get<Doll>(doll.Id).Episodes ?? []))
            yield return Story(
                EAdventureDataType.Chara,
                quests.First().Id,
                title,
                account.Get<QuestProgress>().HasCleared(quests.Last().Id)
            );
    }

    private static ArchiveDetailStoryGenerator Story(EAdventureDataType type, int id, string title, bool isOpen) =>
        new()
        {
            AdventureDataType = (int)type,
            StoryId = id,
            Title = isOpen ? title : "",
            Description = "",
            EnableFlg = Flag(isOpen),
        };

    // Her cap moves on with each limit break, and a voice that was heard at an earlier one stays.
    private static bool HasSaid(World world, OwnedDoll doll, ArchiveVoiceId voice) =>
        voice switch
        {
            ArchiveVoiceId.LEVELUP_VOICE_ID => doll.Level >= 2,
            ArchiveVoiceId.ENHANCEMENT_MAX_VOICE_ID => doll.Level >= LevelCaps.Doll(world.Get<Doll>(doll.DollId).Grade, 0),
            ArchiveVoiceId.INTIMATENESS_1_VOICE_ID => Values.ClosenessLevel(doll) >= 1,
            ArchiveVoiceId.INTIMATENESS_2_VOICE_ID => Values.ClosenessLevel(doll) >= 2,
            ArchiveVoiceId.AWAKENING_VOICE_ID => doll.AwakeCount == FullyAwakened,
            ArchiveVoiceId.GENTOTSU_VOICE_ID => doll.LimitBreaks >= 1,
            _ => doll.LimitBreaks >= LevelCaps.MostLimitBreaks,
        };
}
