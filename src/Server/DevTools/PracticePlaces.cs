/*
 * Keeps the seating of the practice room in one array of holders and applies it when a match entry
 * is made. The constructor seats the residents, Write shows the places to the client, and Take
 * moves an account to a free one. TeamOf and Fix then read the same array, so a battle's teams
 * follow the places taken here.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;

namespace Vantrel.Server.DevTools;

/// <summary>Who has taken which of the practice room's places: those of team 0, then those of team 1.</summary>
internal sealed class PracticePlaces
{
    private const string Free = "Empty";

    /// <summary>
    /// Indexes into mHolders, given to the residents in this order.
    /// </summary>
    private static readonly int[] sOfResidents = [1, 6, 10, 13];

    private readonly Realm mRealm;
    /// <summary>
    /// The index holds both facts: divided by Seating.Places it gives the team, and the remainder
    /// gives the place within the team. Null is a free place.
    /// </summary>
    private readonly Account?[] mHolders = new Account?[2 * Seating.Places];

    public PracticePlaces(Realm realm)
    {
        mRealm = realm;
        // Zip stops at the shorter side: with fewer than four residents the later places stay
        // free, and further residents get none.
        foreach (var (place, resident) in sOfResidents.Zip(realm.Accounts.Where(account => account.IsResident)))
            mHolders[place] = resident;
    }

    public ClientGvgRoomLoginListDataGenerator Write() =>
        new()
        {
            LoginList =
            [
                .. mHolders.Select(
                    (holder, place) =>
                        new ClientGvgRoomLoginDataGenerator
                        {
                            SnsUserId = "",
                            _CharacterId = IdOf(place),
                            CharacterName = holder?.Get<Player>().Name ?? "",
                            SnsUserAccountId = holder?.Id ?? Free,
                        }
                ),
            ],
        };

    public void Take(Account account, int characterId)
    {
        // The fallback is -1 because 0 is a real place.
        int place = Enumerable.Range(0, mHolders.Length).FirstOrDefault(place => IdOf(place) == characterId, -1);
        int earlier = Array.IndexOf(mHolders, account);
        if (place < 0)
            throw new Refused("There is no such place.");
        // Taking one's own place again succeeds quietly. Without this the next check would refuse
        // it, as the place has a holder: the account itself.
        if (place == earlier)
            return;
        if (mHolders[place] != null)
            throw new Refused("That place is taken.");
        if (mRealm.InMemory<Matches>().RunningPractice?.Battle.PlaceOf(account.UserId) != null)
            throw new Refused("Your battle is still running.");
        // The old place is given up only after every check has passed, so a refused move costs
        // nothing.
        if (earlier >= 0)
            mHolders[earlier] = null;
        mHolders[place] = account;
    }

    /// <summary>0 for one who holds no place.</summary>
    public int TeamOf(Account account) => Math.Max(Array.IndexOf(mHolders, account), 0) / Seating.Places;

    /// <summary>Gives a team's places to their holders, and those that are left to the others of the entry.</summary>
    public Entry Fix(Entry entry, int team)
    {
        // Leaves out whoever holds a place in either team, so nobody is seated twice. Places held
        // by A, nobody, nobody and a remaining X become A, X, null.
        var others = new Queue<Account?>(entry.Places.Except(mHolders));
        var held = mHolders.Skip(team * Seating.Places).Take(Seating.Places);
        return entry with { Places = [.. held.Select(holder => holder ?? (others.TryDequeue(out var next) ? next : null))] };
    }

    /// <summary>
    /// Write sends these ids and Take searches by them, so both must go through this one formula.
    /// </summary>
    private static int IdOf(int place) =>
        new CharacterId(place / Seating.Places, place % Seating.Places, 0, CharacterId.ECharacterType.Normal).Id;
}
