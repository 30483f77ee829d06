using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>A doll, a person, an enemy or a word, as one account stands to it.</summary>
/// <param name="Since">When it was unlocked; none while it is locked.</param>
internal sealed record ArchiveEntry(ArchiveType Type, int Id, string Name, DateTime? Since)
{
    public bool IsUnlocked => Since != null;
}

/// <summary>What an account has unlocked in the archive, worked out for one call.</summary>
internal sealed class ArchiveIndex
{
    private readonly Account mAccount;

    public ArchiveIndex(Account account)
    {
        mAccount = account;
        var world = account.World;
        var dolls = account.Get<Dolls>();
        var met = Progress
            .Cleared.Keys.SelectMany(
                id => world.FindQuest(id)?.Waves.SelectMany(wave => wave) ?? [],
                (id, enemy) => (enemy.Model, Date: Progress.DateOf(id))
            )
            .ToLookup(meeting => meeting.Model, meeting => meeting.Date);
        Entries =
        [
            .. world
                .All<DollPage>()
                .Select(page => new ArchiveEntry(
                    ArchiveType.DOLL,
                    page.Id,
                    world.Get<Doll>(page.Id).Name,
                    dolls.Find(page.Id)?.Date
                )),
            .. world
                .All<PersonPage>()
                .Select(page => new ArchiveEntry(ArchiveType.PERSON, page.Id, page.Name, After(page.After))),
            .. world
                .All<EnemyPage>()
                .Select(page => new ArchiveEntry(
                    ArchiveType.DEBRI,
                    page.Id,
                    world.All<Enemy>().First(enemy => enemy.Model == page.Id).Name,
                    met[page.Id].Min()
                )),
            .. world.All<Word>().Select(word => new ArchiveEntry(ArchiveType.GLOSSARY, word.Id, word.Name, After(word.After))),
        ];
    }

    /// <summary>The locked ones too, in the order of their tables.</summary>
    public List<ArchiveEntry> Entries { get; }

    /// <summary>A section plays all its scripts, and so waits for all its quests.</summary>
    public List<Section> Sections =>
        [
            .. mAccount
                .World.All<Section>()
                .Where(section => mAccount.World.All<MainQuest>().Where(section.Holds).All(step => Progress.HasCleared(step.Id))),
        ];

    /// <summary>Of several that came together, a doll goes before a person and a later row before an earlier.</summary>
    public ArchiveEntry Latest =>
        Entries
            .Where(entry => entry is { IsUnlocked: true, Type: ArchiveType.DOLL or ArchiveType.PERSON })
            .OrderByDescending(entry => (entry.Since, entry.Type == ArchiveType.DOLL, entry.Id))
            .First();

    private QuestProgress Progress => mAccount.Get<QuestProgress>();

    public static Refused NoSuchEntry() => new("この項目は、まだアーカイブにありません。");

    public IEnumerable<ArchiveEntry> Of(ArchiveType type) => Entries.Where(entry => entry.Type == type);

    /// <summary>By what a request names: an entry that is unknown, locked or not of these types is refused.</summary>
    public ArchiveEntry Demand(int type, int id, params ArchiveType[] types) =>
        Entries.Find(entry => entry.Id == id && (int)entry.Type == type && entry.IsUnlocked && types.Contains(entry.Type))
        ?? throw NoSuchEntry();

    public bool IsNew(ArchiveEntry entry) => entry.IsUnlocked && !mAccount.Get<Bookmarks>().Opened.Contains(entry.Id);

    public CommonArchiveTopHeaderGenerator Header() =>
        new()
        {
            ArchiveCoin = mAccount.Count(Item.ArchiveCoins(1)),
            RegistrationCount = Entries.Count(entry => entry.IsUnlocked),
            VisitedCount = Entries.Count(entry => entry.IsUnlocked && !IsNew(entry)),
        };

    private DateTime? After(MainQuest? step) => step == null ? mAccount.Made : Progress.DateOf(step.Id);
}
