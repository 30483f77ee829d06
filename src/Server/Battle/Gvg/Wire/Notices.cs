/*
 * Turns one piece of news into the cut-in for one reader, or into null where there is none to
 * show. Of picks the content by the type of the news, and Write adds the number of its kind and
 * its priority.
 */
using Vantrel.Records;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Writes the small cut-ins that tell everybody what the others do.</summary>
internal static class Notices
{
    /// <summary>
    /// The position is sent as MessageType, from 0 for Attack to 4 for Tactics, so a new kind put
    /// in between would renumber those after it.
    /// </summary>
    private enum Kind
    {
        Attack,
        Break,
        Join,
        Shoot,
        Tactics,
    }

    /// <summary>
    /// A Struck with a defender is a duel and one without is a shot, so the narrower case must come
    /// first. The reader matters only for arrivals: nobody is told of his own, and departures give
    /// null.
    /// </summary>
    public static Downlink_Battle_GvgCutinDataGenerator? Of(News news, Member reader) =>
        news switch
        {
            Struck { Defender: { } defender } duel => Write(
                Kind.Attack,
                new GvgCutinContent_AttackGenerator
                {
                    AttackerId = duel.Attacker.Id,
                    DefenderId = defender.Id,
                    Point = duel.Result.AttackerTeamResultData.TotalGvgPoint,
                    KilledCount = duel.Felled,
                }
            ),
            Struck shot => Write(
                Kind.Shoot,
                new GvgCutinContent_ShootGenerator
                {
                    AttackerId = shot.Attacker.Id,
                    Point = shot.Result.AttackerTeamResultData.TotalGvgPoint,
                }
            ),
            Broke broke => Write(
                Kind.Break,
                new GvgCutinContent_BreakGenerator
                {
                    AttackerId = broke.Victor.Id,
                    DefenderId = broke.Broken.Id,
                    Point = broke.Points,
                }
            ),
            TacticsUsed used => Write(
                Kind.Tactics,
                new GvgCutinContent_TacticsGenerator { AttackerId = used.User.Id, TacticsId = used.User.Tactics[used.Index].Id }
            ),
            PresenceChanged { Member: { IsPresent: true } comer } when comer != reader => Write(
                Kind.Join,
                new GvgCutinContent_JoinGenerator { CharacterId = comer.Id }
            ),
            _ => null,
        };

    // Attacks are the first to be dropped from a full queue.
    private static Downlink_Battle_GvgCutinDataGenerator Write(Kind kind, GvgCutinContentGenerator content) =>
        new()
        {
            MessageType = (int)kind,
            Priority = kind == Kind.Attack ? 0 : 1,
            _Content = content,
        };
}
