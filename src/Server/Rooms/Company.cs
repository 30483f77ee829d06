/*
 * Keeps a room's residents acting through one queue of timed deeds, which Tick works off as they
 * fall due. Gather fills it with repeating deeds, a stroll for each resident and two for the room
 * as a whole, and Disperse empties it. Greet, Hear, GatherRound and Send add single deeds, and a
 * deed may plan further ones, as a walk plans its own arrival. Tick runs nothing until Stir has
 * been called, and pauses again once three minutes have passed since the last call.
 */
using System.Numerics;
using Vantrel.Records;
using Vantrel.Runtime;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;

namespace Vantrel.Server.Rooms;

/// <summary>
/// The residents who keep a room alive while a player is in it. All their times are seconds, drawn between two.
/// </summary>
internal sealed class Company(Room room)
{
    /// <summary>Units that an avatar walks in a second.</summary>
    private const float WalkingSpeed = 10;

    private static readonly TimeSpan sPatience = TimeSpan.FromMinutes(3);
    private static readonly (double, double) sStroll = (5, 15);
    private static readonly (double, double) sPastime = (15, 35);
    private static readonly (double, double) sComingOrGoing = (60, 120);

    /// <summary>Long enough for the newcomer's game to have loaded the room.</summary>
    private static readonly (double, double) sGreeting = (6, 8);
    private static readonly (double, double) sAnswer = (2, 4);
    private static readonly (double, double) sReaction = (0.3, 1);

    /// <summary>
    /// Ordered by the time a deed is due; deeds due at the same moment come out in no set order.
    /// Who is null for deeds of the room itself, which do not depend on anybody's presence.
    /// </summary>
    private readonly PriorityQueue<(Occupant? Who, Action Deed), DateTime> mPlans = new();
    private DateTime mLastStir;
    /// <summary>
    /// Flipped before it is looked at, so starting from true the first line goes unanswered and the
    /// second is answered. All speakers share the one count.
    /// </summary>
    private bool mAnswersNext = true;

    private Realm Realm => room.Realm;
    private Random Random => Realm.Random;
    private DateTime Now => Realm.Clock.Now;

    /// <summary>
    /// A new list on each call, so a deed may let residents in or out while it works through one.
    /// Whoever has said farewell is left out, although he still stands in the room.
    /// </summary>
    public List<Occupant> Present => [.. room.Occupants.Where(occupant => occupant is { IsResident: true, IsLeaving: false })];

    /// <summary>Brings the room to life for the first player.</summary>
    public void Gather()
    {
        foreach (var resident in Present)
            Repeat(resident, sStroll, () => Stroll(resident));
        var (fewest, most) = room.CompanySize;
        // The upper bound of Next is exclusive, hence the one added: a size of (3, 5) gives 3, 4
        // or 5 newcomers. LetOneIn plans their strolls, and adds nobody when no regular is free.
        for (int left = room.KeepsResidents ? 0 : Random.Next(fewest, most + 1); left > 0; left--)
            LetOneIn();
        Repeat(null, sPastime, PassTime);
        Repeat(null, sComingOrGoing, ComeOrGo);
    }

    /// <summary>Ends all that after the last.</summary>
    public void Disperse()
    {
        mPlans.Clear();
        mAnswersNext = true;
        // Clearing the plans has also dropped the departures under way, so those who are leaving
        // must go now even where residents are kept. The list is copied first because the loop
        // takes people out of the room.
        foreach (var resident in room.Occupants.Where(one => one.IsLeaving || !room.KeepsResidents).ToList())
            room.Leave(resident);
    }

    /// <summary>A player has sent something. Without that they rest, and the silence shows idle players out.</summary>
    public void Stir() => mLastStir = Now;

    public void Tick()
    {
        // Deeds that fall due during a rest stay in the queue and run at the first tick after the
        // next Stir. A repeating one then runs only once, as its next time counts from now.
        while (Now - mLastStir < sPatience && mPlans.TryPeek(out var plan, out var time) && time <= Now)
        {
            // Taken out before it runs, since the deed may put new plans in front. A plan for
            // somebody who has left meanwhile is dropped, which also ends his repeating stroll.
            mPlans.Dequeue();
            if (plan.Who == null || room.Occupants.Contains(plan.Who))
                plan.Deed();
        }
    }

    /// <summary>Takes a resident in, who strolls about from then on.</summary>
    public Occupant LetIn(Account account)
    {
        var resident = room.Enter(account);
        Repeat(resident, sStroll, () => Stroll(resident));
        return resident;
    }

    public void Greet(Occupant newcomer) =>
        Plan(
            newcomer,
            Draw(sGreeting),
            () =>
            {
                if (AnyBut(newcomer) is { } greeter)
                    Say(greeter, Occasion.Greeting, newcomer);
            }
        );

    /// <summary>Every second line is answered, in the log in which it was written.</summary>
    public void Hear(Occupant speaker, EChatType channel)
    {
        mAnswersNext = !mAnswersNext;
        if (mAnswersNext)
            return;
        Plan(
            speaker,
            Draw(sAnswer),
            () =>
            {
                if (AnyBut(speaker) is { } listener)
                    Say(listener, Occasion.Answer, speaker, room.ChatLogOf(speaker.Account, channel));
            }
        );
    }

    /// <summary>
    /// Some come and stand in a ring with whoever has opened a round. It is open to his right, where the camera goes.
    /// </summary>
    public void GatherRound(Occupant opener)
    {
        const float radius = 1.15f;
        const float degreesApart = 76;
        Occupant[] others = [.. Present.Where(resident => resident != opener)];
        Random.Shuffle(others);
        var toMiddle = Vector3.Transform(Vector3.UnitZ, opener.Rotation) * radius;
        var middle = opener.Position + toMiddle;
        // Next(2, 4) gives 2 or 3, and Take copes with fewer residents.
        foreach (var (index, resident) in others.Take(Random.Next(2, 4)).Index())
        {
            // The opener stands at 0 degrees of the ring, the others at 76, 152 and 228, which
            // leaves the widest gap between the last of them and the opener.
            var place = middle - Vector3.Transform(toMiddle, Rotations.Euler(0, degreesApart * (index + 1), 0));
            Send(
                resident,
                sReaction,
                place,
                middle,
                () =>
                {
                    // The round may have ended during the walk; joining then would open a new one.
                    if (room.Cheers.IsRunning)
                        room.Cheers.Join(resident);
                }
            );
        }
    }

    /// <summary>After a pause a resident walks to a place, turns to what he has come for, and does something.</summary>
    public void Send(Occupant resident, (double, double) pause, Vector3 place, Vector3 sight, Action deed) =>
        Plan(
            resident,
            Draw(pause),
            () =>
            {
                // Planned before the move, because the walking time must be measured from where he
                // stands now.
                Plan(
                    resident,
                    SecondsTo(place, resident),
                    () =>
                    {
                        Face(resident, sight);
                        deed();
                    }
                );
                room.Move(resident, place);
            }
        );

    public void Say(Occupant speaker, Occasion occasion, Occupant to, ChatLog? log = null) =>
        (log ?? room.Log).Say(speaker.Account, ResidentLines.Pick(Realm, occasion, to.Name));

    // With a little to spare: a turn that comes early would stop the walk.
    private static double SecondsTo(Vector3 place, Occupant walker) =>
        Vector3.Distance(place, walker.Position) / WalkingSpeed + 0.6;

    private Occupant? LetOneIn() => Any(room.Regulars) is { } account ? LetIn(account) : null;

    private void ComeOrGo()
    {
        int count = Present.Count;
        var (fewest, most) = room.CompanySize;
        // With a size of (3, 5), somebody comes at 3 or fewer, nobody at 5, and at 4 it is an even
        // chance. If no regular is free to come, the branch for leaving is tried instead.
        bool comes = count < most && (count <= fewest || Random.Next(2) == 0);
        if (comes && LetOneIn() is { } newcomer)
        {
            Greet(newcomer);
        }
        else if (count > fewest && !room.Cheers.IsBusy && Any(Present.FindAll(room.CanSpare)) is { } leaver)
        {
            // Set before the farewell, so that during the seconds until he goes he is not picked
            // to greet, answer or leave a second time.
            leaver.IsLeaving = true;
            Say(leaver, Occasion.Farewell, CompanionOf(leaver));
            Plan(leaver, Draw(sAnswer), () => room.Leave(leaver));
        }
    }

    private void PassTime()
    {
        if (room.Cheers.IsBusy || Any(Present) is not { } resident)
            return;
        // Of ten draws, one opens a toast, two send a stamp, two a gesture and five make small
        // talk.
        switch (Random.Next(10))
        {
            case 0:
                room.Cheers.Join(resident);
                break;
            case 1 or 2:
                room.Log.Say(resident.Account, ChatContent.Stamp(StampSets.Any(Realm)));
                break;
            case 3 or 4:
                room.Log.Say(resident.Account, ChatContent.Stamp(StampId.Gestures[Random.Next(StampId.Gestures.Count)]));
                break;
            default:
                Say(resident, room.SmallTalk, CompanionOf(resident));
                break;
        }
    }

    private void Stroll(Occupant resident)
    {
        const float elbowRoom = 3;
        const float scatter = 1.6f;
        // Evaluated only once the checks below have passed. The resident himself counts among the
        // occupants, so he never picks a spot within 3 units of where he stands.
        var free = room
            .GuestSpots.Select(spot => room.Plan.Spots[spot])
            .Where(spot => room.Occupants.All(other => Vector3.Distance(other.Position, spot.Position) > elbowRoom));
        if (room.Cheers.IsBusy || room.IsOccupied(resident) || Any([.. free]) is not { } goal)
            return;
        // Shifts the goal by up to 0.8 units either way along X and Z, so that residents do not
        // all stop on the exact spot.
        var place = goal.Position + new Vector3(Random.NextSingle() - 0.5f, 0, Random.NextSingle() - 0.5f) * scatter;
        double way = SecondsTo(place, resident);
        room.Move(resident, place);
        var target = resident.Position;
        Plan(
            resident,
            way + Draw(sReaction),
            () =>
            {
                // If he has been sent elsewhere in the meantime, his position differs and this
                // turn is left out, as it would disturb the later walk.
                if (resident.Position == target)
                    Face(resident, CompanionOf(resident).Position);
            }
        );
    }

    private void Face(Occupant resident, Vector3 place) =>
        room.Turn(resident, Rotations.Look(place - resident.Position, Vector3.UnitY, resident.Rotation));

    /// <summary>
    /// Counts from the realm's clock, which stands still during a call, so a deed planned with a
    /// positive delay cannot run within the same tick.
    /// </summary>
    private void Plan(Occupant? who, double seconds, Action deed) => mPlans.Enqueue((who, deed), Now.AddSeconds(seconds));

    private void Repeat(Occupant? who, (double, double) pause, Action deed) =>
        Plan(
            who,
            Draw(pause),
            () =>
            {
                // The next turn is planned first, so a deed that throws does not end the
                // repetition.
                Repeat(who, pause, deed);
                deed();
            }
        );

    /// <summary>
    /// For (5, 15) a random 0.5 gives 10 seconds; the upper end itself is never reached.
    /// </summary>
    private double Draw((double Least, double Most) seconds) =>
        seconds.Least + (seconds.Most - seconds.Least) * Random.NextDouble();

    private Occupant? AnyBut(Occupant one) => Any(Present.FindAll(resident => resident != one));

    // There always is one, since without a player nothing happens here.
    private Occupant CompanionOf(Occupant resident)
    {
        // Players count here too, as do residents about to leave, unlike in AnyBut.
        Occupant[] others = [.. room.Occupants.Where(other => other != resident)];
        return others[Random.Next(others.Length)];
    }

    /// <summary>
    /// An empty list must be caught first, since Next(0) returns 0 and the index would be out of
    /// range.
    /// </summary>
    private T? Any<T>(List<T> things)
        where T : class => things.Count == 0 ? null : things[Random.Next(things.Count)];
}
