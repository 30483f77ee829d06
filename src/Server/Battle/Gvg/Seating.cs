using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Storage;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Who is to stand on one side. Guests fill the places that are left.</summary>
/// <param name="Rank">From 1 to 6; the guests' strength goes by it.</param>
internal sealed record Entry(int ClubId, string Name, int Emblem, int Rank, IReadOnlyList<Account?> Places)
{
    /// <summary>Its people, then its residents.</summary>
    /// <param name="moment">For a battle of the past: people who have joined since are left out.</param>
    public static Entry Of(Realm realm, Club club, DateTime? moment = null) =>
        new(
            club.Id,
            club.Name,
            club.Emblem,
            club.Rank,
            [
                .. club
                    .Members.Select(member => (member.Joined, Account: new Account(realm, member.UserId)))
                    .Where(one => one.Account.IsResident || !(one.Joined > moment))
                    .Select(one => one.Account)
                    .OrderBy(account => account.IsResident),
            ]
        );
}

/// <summary>Makes a new battle of two entries.</summary>
internal sealed class Seating(Realm realm, BattleKind kind, Dice? dice = null)
{
    public const int Places = Club.MostMembers;

    private readonly World mWorld = realm.World;
    private readonly Dice mDice = dice ?? new() { State = (ulong)realm.Random.NextInt64() };

    /// <summary>The side that plays at the pace of the rivals.</summary>
    public int RivalTeam { get; init; } = 1;

    public GuildBattle Make(Entry first, Entry second)
    {
        Entry[] entries = [first, second];
        var guests = mDice.Shuffled(mWorld.All<Guest>());
        // One in each of the two middle quarters, so that they never meet.
        var bonusTimes = mDice.Shuffled([BonusTimeIn(quarter: 1), BonusTimeIn(quarter: 2)]);
        Side SideOf(Entry entry, int team) =>
            new()
            {
                Team = team,
                ClubId = entry.ClubId,
                Name = entry.Name,
                Emblem = entry.Emblem,
                BonusBegins = bonusTimes[team],
                Members = [.. Enumerable.Range(0, Places).Select(slot => SeatIn(team, slot))],
            };

        Member SeatIn(int team, int slot)
        {
            var own = entries[team];
            var guest = guests[team * Places + slot];
            return Seat(own.Places.ElementAtOrDefault(slot), guest, TeamOf(guest, own, entries[1 - team], slot), team, slot);
        }

        return new()
        {
            Id = realm.NextNumber<GuildBattle>(),
            Kind = kind.Code,
            Dice = mDice,
            Second = -kind.Countdown,
            Sides = [SideOf(first, 0), SideOf(second, 1)],
        };
    }

    /// <param name="account">None for the guest.</param>
    public Member Seat(Account? account, Guest guest, List<Fighter> fighters, int team, int slot)
    {
        var pause = team == RivalTeam ? kind.RivalPause : kind.Pause;
        Duelist[] dolls =
        [
            .. fighters.Select(
                (fighter, index) =>
                    new Duelist
                    {
                        Id = new CharacterId(team, slot, index + 1, CharacterId.ECharacterType.Normal).Id,
                        Fighter = fighter,
                        Hp = fighter.Status.Hp,
                        Recasts = new int[fighter.Films.Length],
                    }
            ),
        ];
        return new()
        {
            Team = team,
            Slot = slot,
            UserId = account?.UserId ?? Guest.UserId,
            AccountId = account?.Id ?? guest.AccountId,
            Name = account?.Get<Player>().Name ?? guest.Name,
            Look = account?.Get<Wardrobe>().Worn ?? guest.LookIn(mWorld),
            Dolls = dolls,
            Tactics = TacticsOf(fighters),
            Hand = Referee.Deal(mWorld, mDice, dolls),
            Pause = pause,
            NextTurn = mDice.Between(2, pause.Shortest),
            Bp = kind.MaxBp,
            Tp = kind.FirstTp,
            Items = kind.Items,
        };
    }

    private int BonusTimeIn(int quarter) =>
        kind.Length / 4 * quarter + mDice.Between(0, Math.Max(kind.Length / 4 - kind.BonusTime, 0));

    // A copy, since the account's own dolls may grow during the battle.
    private static List<Fighter> FightersOf(Entry entry, int slot) =>
        entry.Places.ElementAtOrDefault(slot) is { } account ? StoredForm.Copy(Lineup.Of(account, Teams.Guild)) : [];

    // In the league whomever the computer plays is a match for who stands opposite, so that no club runs away with its battles
    // or from them.
    private List<Fighter> TeamOf(Guest guest, Entry own, Entry other, int slot)
    {
        var fighters = FightersOf(own, slot);
        bool isGuest = fighters is [];
        if (kind.IsPractice)
            return isGuest ? guest.TeamAt(mWorld, kind.GuestGrowthAt(own.Rank)) : fighters;

        var opposite = FightersOf(other, slot);
        if (opposite is [])
            return isGuest ? guest.TeamAt(mWorld, kind.GuestGrowthAt(Math.Min(own.Rank, other.Rank))) : fighters;
        if (isGuest)
            return Matched(guest.TeamLike(mWorld, opposite), opposite, kind.RivalStrength);
        if (own.Places[slot] is { IsResident: false })
            return fighters;
        if (other.Places[slot] is { IsResident: false })
            return Matched(fighters, opposite, kind.RivalStrength);
        bool isWeaker = Lineup.Strength(fighters) < Lineup.Strength(opposite);
        return isWeaker ? Matched(fighters, opposite, kind.ResidentStrength) : fighters;
    }

    /// <param name="share">What each doll gets of the values of the one opposite.</param>
    private static List<Fighter> Matched(List<Fighter> fighters, List<Fighter> opposite, float share) =>
        [.. fighters.Zip(opposite, (doll, rival) => doll with { Status = rival.Status * share })];

    /// <summary>As team edit lists them: those of awakened dolls, then those of films, a level for each bearer.</summary>
    private KnownTactics[] TacticsOf(List<Fighter> fighters)
    {
        var ofDolls = fighters
            .Where(fighter => fighter.Doll.Stage > 0)
            .Select(fighter => mWorld.Get<Doll>(fighter.Doll.DollId).Tactics);
        var ofFilms = fighters.SelectMany(fighter => fighter.Films).Select(film => mWorld.Get<Film>(film.FilmId).Tactics);
        return
        [
            .. ofDolls
                .Concat(ofFilms)
                .GroupBy(tactics => tactics)
                .Select(same => new KnownTactics
                {
                    Id = same.Key.Id,
                    Level = Math.Min(same.Count(), LevelCaps.Tactics),
                    UsesLeft = same.Key.Uses,
                }),
        ];
    }
}
