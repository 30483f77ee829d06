/*
 * Plays one member of a practice guild battle by sending the game's uplink messages over a test
 * socket, and reads the same battle straight from the server's memory. A test usually begins with
 * InStillBattle, which joins, enters and brings the battle to its start with the computer kept
 * quiet. After that, requests go through Ask, which numbers them, while helpers such as Knows and
 * Empties change the server's objects directly without a message.
 */
using Vantrel.Records;
using Vantrel.Server.Battle.Gvg;

namespace Vantrel.Tests.Server;

/// <summary>A person in the practice room without a game, who can also look into the server's battle.</summary>
internal sealed class Contestant(TestServer server, Visitor visitor)
{
    public Visitor Visitor => visitor;
    /// <summary>
    /// Opened on construction and replaced by Reconnect.
    /// </summary>
    public TestSocket Socket { get; private set; } = visitor.Connect("gvg");
    /// <summary>
    /// The first request gets 1. The count goes on over a reconnect, so new requests don't reuse
    /// old ids.
    /// </summary>
    public int LastId { get; private set; }

    /// <summary>
    /// Looked up at each access, so it shows the server's present state. It throws if the account
    /// has no practice match.
    /// </summary>
    public GuildBattle Battle => visitor.With(account => account.Realm.InMemory<Matches>().Of(account, isPractice: true)!.Battle);
    public Member Me => Battle.PlaceOf(visitor.UserId)!;
    public Side Own => Battle.SideOf(Me);
    public Side Other => Battle.Against(Me);

    /// <summary>He stands alone in a battle that has just begun, and the computer does nothing in front.</summary>
    public static async Task<Contestant> InStillBattle(TestServer server)
    {
        var contestant = new Contestant(server, await server.Join());
        contestant.Enter();
        contestant.StartStill();
        return contestant;
    }

    public Downlink_Battle_StaticInitializationData Enter()
    {
        // Both requests go out before an answer is read. The dynamic answer is read as well,
        // though only the static one is returned, so that it isn't left over for a later read.
        Ask(Ops.Uplink_Battle_RequestStaticInitializationData, new());
        Ask(Ops.Uplink_Battle_RequestDynamicInitializationData, new());
        Socket.Next(Ops.Downlink_Battle_UpdateDynamicInitializationData);
        return Socket.Next(Ops.Downlink_Battle_UpdateStaticInitializationData);
    }

    public void StartStill()
    {
        // This comes before the clock moves, so that no member takes a turn while the time passes.
        foreach (var member in Battle.Members)
            member.NextTurn = int.MaxValue;
        // Second is negative before the start, so its negation is the time left: at -30, 30
        // seconds pass and the battle stands at 0.
        server.Pass(TimeSpan.FromSeconds(-Battle.Second));
        // Reads off what arrived meanwhile, so that a test sees only what follows.
        Socket.Codes();
    }

    public void Reconnect() => Socket = visitor.Connect("gvg");

    public void Ask<TView, TWriter>(UpOp<TView, TWriter> op, TWriter request, int? id = null)
        where TView : BinarizedData, new()
        where TWriter : Uplink_RequestDataGenerator
    {
        // A given id is used as it is and doesn't advance the count. A test can thus repeat a
        // request under its old id, as a client does that missed the answer.
        request.RequestId = id ?? ++LastId;
        Socket.Send(op, request);
    }

    public Downlink_Battle_DynamicData Update()
    {
        // Older messages are read off first, so that the data returned is the answer to this
        // request and not an earlier update.
        Socket.Codes();
        Ask(Ops.Uplink_Battle_RequestDynamicData, new());
        return Socket.Next(Ops.Downlink_Battle_UpdateDynamicData);
    }

    /// <summary>With his first three dolls, on the first of the other club, unless he is told otherwise.</summary>
    public void Attack(Member? defender = null, int[]? dolls = null, int? state = null) =>
        Ask(
            Ops.Uplink_Battle_NormalAttack,
            new()
            {
                AttackerId = [.. dolls ?? Me.Dolls.Take(3).Select(doll => doll.Id)],
                DefenderId = (defender ?? Other.Members[0]).Id,
                State = state ?? (Battle.CoreAttack == null ? 0 : 1),
            }
        );

    /// <summary>The upload of a duel with the first of the other club, whose first doll takes damage.</summary>
    public Uplink_Battle_NormalAttackResultDataGenerator Upload(int points = 100, int damage = 50) =>
        new()
        {
            _DollData =
            [
                .. Me.Dolls.Select(doll => new DynamicLocalPlayerDollDataGenerator
                {
                    CharacterId = doll.Id,
                    RemainSkillRecastTurn = [.. doll.Recasts.Select(_ => 3)],
                }),
            ],
            _AttackResultData = new()
            {
                AttackerId = Me.Id,
                DefenderId = Other.Members[0].Id,
                DebugData = [""],
                AttackerTeamResultData = new()
                {
                    TotalGvgPoint = points,
                    TotalDamage = damage,
                    TargetResultData =
                    [
                        new()
                        {
                            // The two halves mirror each other: the attacker's half lists damage
                            // to his own doll, so this 7 is the defender's TotalDamage, and the
                            // damage in the defender's half is the attacker's.
                            _CharacterId = Me.Dolls[0].Id,
                            Damage = 7,
                            BurstDiffPoint = 90,
                        },
                    ],
                },
                DefenderTeamResultData = new()
                {
                    TotalGvgPoint = 11,
                    TotalDamage = 7,
                    TargetResultData = [new() { _CharacterId = Other.Members[0].Dolls[0].Id, Damage = damage }],
                },
            },
        };

    /// <summary>
    /// The change is applied to the finished upload just before it is sent, and reaches only the
    /// attack result, not the doll data. The points stay at 100 unless it alters them.
    /// </summary>
    public void Settle(Action<AttackResultDataGenerator>? change = null, int damage = 50)
    {
        var upload = Upload(damage: damage);
        change?.Invoke(upload._AttackResultData);
        Ask(Ops.Uplink_Battle_NormalAttackResultData, upload);
    }

    /// <summary>
    /// Only sends; an answer stays on the socket for the caller to read.
    /// </summary>
    public void ChangeRow(int row) => Ask(Ops.Uplink_Battle_RequestChangeFormation, new() { Formation = row });

    public Downlink_Battle_RecoverData Recover(bool resumes = false)
    {
        Ask(Ops.Uplink_Battle_RecoverData, new() { IsResume = resumes });
        return Socket.Next(Ops.Downlink_Battle_RecoverData);
    }

    /// <summary>
    /// Index 0 is the slot that Knows fills, so the two work together without arguments.
    /// </summary>
    public void UseTactics(int index = 0, Member? target = null) =>
        Ask(
            Ops.Uplink_Battle_TacticsSkill,
            new()
            {
                AttackerId = Me.Id,
                DefenderId = (target ?? Other.Members[0]).Id,
                SkillIndex = index,
            }
        );

    /// <summary>Makes these his first tactics, and gives him the TP for them.</summary>
    public void Knows(int tacticsId)
    {
        // Replaces whatever is in the first slot, on the server only.
        Me.Tactics[0] = new KnownTactics
        {
            Id = tacticsId,
            Level = 1,
            UsesLeft = 2,
        };
        Me.Tp = 100;
    }

    /// <summary>Sends the whole of a club but him to the back row for good.</summary>
    public void Empties(Side side)
    {
        // He is left out by identity, so his own club can be passed as well and he then stands
        // alone in front.
        foreach (var member in side.Members.Where(member => member != Me))
        {
            member.IsInFront = false;
            member.WaitsUntil = 999;
        }
    }
}
