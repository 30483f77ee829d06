/*
 * Checks the rules that the server keeps in a guild battle by sending requests as a Contestant and
 * reading both the answers and the battle's own state. A table of forged requests shows that a
 * refusal sends one error and leaves the stored battle as it was. The other tests follow accepted
 * requests through duels, chains, waits, core attacks and tactics. They usually set HP, BP or the
 * chain directly on the server's objects, then send a request, let time pass and compare numbers.
 * Changes made between Attack and Settle stand for what others did during the duel.
 */
using Vantrel.Records;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Storage;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

/// <summary>
/// The server runs inside the test, so he.Me, he.Own and he.Other are the live objects that its
/// rules work on. Writing to them takes effect at once, without a request.
/// </summary>
public class GuildRuleTests
{
    /// <summary>
    /// Before may change the battle as it likes, since the state is recorded only after it. Forged
    /// must send exactly one request, because the test expects a single error that carries the last
    /// request's number. A new entry should leave only one reason for refusal, or it proves nothing
    /// about the rule in its name.
    /// </summary>
    private static readonly Dictionary<string, (Action<Contestant> Before, Action<Contestant> Forged)> sForgeries = new()
    {
        ["no doll"] = (_ => { }, he => he.Attack(dolls: [])),
        ["four dolls"] = (_ => { }, he => he.Attack(dolls: [.. he.Me.Dolls.Take(4).Select(doll => doll.Id)])),
        ["a doll twice"] = (_ => { }, he => he.Attack(dolls: [he.Me.Dolls[0].Id, he.Me.Dolls[0].Id])),
        ["another's doll"] = (_ => { }, he => he.Attack(dolls: [he.Own.Members[1].Dolls[0].Id])),
        ["a fallen doll"] = (he => he.Me.Dolls[0].Hp = 0, he => he.Attack()),
        ["too little BP"] = (he => he.Me.Bp = 20, he => he.Attack()),
        ["on a mate"] = (_ => { }, he => he.Attack(he.Own.Members[1])),
        ["on the back row"] = (he => he.Other.Members[0].IsInFront = false, he => he.Attack()),
        ["from the back row"] = (he => he.ChangeRow(1), he => he.Attack()),
        ["as in a core attack"] = (_ => { }, he => he.Attack(state: 1)),
        ["before the start"] = (
            he =>
            {
                // A battle that has not begun has no zero point yet, so both are set: the missing
                // start and a second below zero.
                he.Battle.Zero = null;
                he.Battle.Second = -3;
            },
            he => he.Attack()
        ),
        ["after the end"] = (he => he.Battle.IsOver = true, he => he.Attack()),
        ["an upload without a duel"] = (_ => { }, he => he.Settle()),
        ["an upload twice"] = (
            he =>
            {
                // The first upload is good and closes the duel. The same call again then has no
                // duel to belong to.
                he.Attack();
                he.Settle();
            },
            he => he.Settle()
        ),
        ["an upload for another opponent"] = (he => he.Attack(he.Other.Members[1]), he => he.Settle()),
        ["an upload for other dolls"] = (he => he.Attack(dolls: [he.Me.Dolls[1].Id]), he => he.Settle()),
        ["a million points"] = (
            he => he.Attack(),
            he => he.Settle(result => result.AttackerTeamResultData.TotalGvgPoint = 1_000_000)
        ),
        ["points taken away"] = (he => he.Attack(), he => he.Settle(result => result.DefenderTeamResultData.TotalGvgPoint = -5)),
        ["a doll felled without a blow"] = (
            he => he.Attack(),
            he => he.Settle(result => result.AttackerTeamResultData.TotalDamage = 0, he.Other.Members[0].Dolls[0].MaxHp)
        ),
        ["endless healing"] = (
            he => he.Attack(),
            he => he.Settle(result => result.AttackerTeamResultData.TargetResultData[0].Damage = int.MinValue)
        ),
        ["an endless drain"] = (
            he => he.Attack(),
            he => he.Settle(result => result.DefenderTeamResultData.TargetResultData[0].BurstDiffPoint = short.MinValue)
        ),
        ["four defenders"] = (
            he => he.Attack(he.Other.Members[^1]),
            he =>
                he.Settle(result =>
                {
                    // The duel was fought with the last opponent, so the upload has to name him
                    // too; otherwise it would be refused for the wrong opponent and not for its
                    // four dolls.
                    result.DefenderId = he.Other.Members[^1].Id;
                    result.DefenderTeamResultData.TargetResultData =
                    [
                        .. he
                            .Other.Members[^1]
                            .Dolls[..4]
                            .Select(doll => new AttackTargetResultDataGenerator { _CharacterId = doll.Id, Damage = 1 }),
                    ];
                })
        ),
        ["unknown tactics"] = (_ => { }, he => he.UseTactics(index: -1)),
        ["tactics without TP"] = (he => he.Me.Tp = 0, he => he.UseTactics()),
        ["tactics used up"] = (he => he.Me.Tactics[0].UsesLeft = 0, he => he.UseTactics()),
        ["tactics on a mate"] = (he => he.Knows(503), he => he.UseTactics(target: he.Own.Members[1])),
        ["another's tactics"] = (
            he => he.Knows(501),
            he => he.Ask(Ops.Uplink_Battle_TacticsSkill, new() { AttackerId = he.Own.Members[1].Id })
        ),
        ["a third row"] = (_ => { }, he => he.ChangeRow(2)),
        ["forward while broken"] = (Break, he => he.ChangeRow(0)),
        ["an item at full BP"] = (_ => { }, he => he.Ask(Ops.Uplink_Battle_UseBpRecoveryItem, new())),
        ["a fourth item"] = (
            he =>
            {
                // BP is lowered as well, since an item at full BP is refused anyway and would hide
                // that none are left.
                he.Me.Items = 0;
                he.Me.Bp = 5;
            },
            he => he.Ask(Ops.Uplink_Battle_UseBpRecoveryItem, new())
        ),
        ["healing at full HP"] = (_ => { }, he => he.Ask(Ops.Uplink_Battle_UseHpRecovery, new())),
        ["healing without BP"] = (
            he =>
            {
                // One doll is hurt so that full HP cannot be the reason; 29 BP are too few for
                // healing.
                he.Me.Bp = 29;
                he.Me.Dolls[0].Hp = 1;
            },
            he => he.Ask(Ops.Uplink_Battle_UseHpRecovery, new())
        ),
        ["a cheer in peace"] = (_ => { }, he => he.Ask(Ops.Uplink_Battle_Encourage, new())),
        ["the answer to a request that never came"] = (_ => { }, he => he.Ask(Ops.Uplink_Battle_RequestData, new())),
    };

    /// <summary>
    /// Only the names are handed to the theory. The runner can list and print strings, which it
    /// could not do with the delegates.
    /// </summary>
    public static TheoryData<string> Forgeries => [.. sForgeries.Keys];

    [Theory, MemberData(nameof(Forgeries))]
    public async Task WhatIsRefusedChangesNothing(string name)
    {
        // The order matters: prepare, drop the messages that the preparation caused, record the
        // state, then forge. Recording earlier would make the preparation itself look like a
        // change.
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        sForgeries[name].Before(he);
        he.Socket.Codes();
        // The stored form is compared as text, so a change in any stored value of the battle is
        // found, not only in those a rule is about.
        string before = StoredForm.Write(he.Battle);

        sForgeries[name].Forged(he);

        Assert.Equal(he.LastId, he.Socket.Next(Ops.Downlink_Battle_ResponseError).RequestId);
        Assert.Empty(he.Socket.Codes());
        Assert.Equal(before, StoredForm.Write(he.Battle));
    }

    /// <summary>
    /// Anna attacks Ben and uploads a result whose numbers partly contradict the server's state.
    /// What counts are the differences, and Ben gets the same duel told from the side of those who
    /// were hit.
    /// </summary>
    [Fact]
    public async Task ADuelIsAppliedAsDifferencesAndPassedOnAsDamageTaken()
    {
        await using var server = new TestServer("ready");
        var anna = new Contestant(server, await server.Join());
        var ben = new Contestant(server, await server.Join());
        anna.Enter();
        ben.Enter();
        anna.StartStill();
        var attacker = anna.Me.Dolls[0];
        var target = ben.Me.Dolls[0];

        anna.Attack(ben.Me);
        var own = anna.Socket.Next(Ops.Downlink_Battle_PlayNormalAttack).DynamicData.Get_DynamicLocalPlayerData(0);
        // The attack costs 30 of the 100 BP at once, before any result is uploaded.
        Assert.Equal((70, 30), (own.Bp, own.Tp));
        Assert.Equal(anna.Me.Dolls.Take(3).Select(doll => doll.Id), own._DriveData.DollIdsList.Distinct().Order());

        // The doll falls while the duel is still being played. The 500 points of healing in the
        // upload must not raise it again, so it stays at 0.
        attacker.Hp = 0;
        anna.Settle(
            result =>
            {
                result.AttackerTeamResultData.TargetResultData[0].Damage = -500;
                // The rest was poison.
                result.AttackerTeamResultData.TotalDamage = 45;
                // The uploaded HP of 20 is not taken over. The damage is MaxHp - 30, so the
                // server's own sum leaves 30.
                result.DefenderTeamResultData.TargetResultData[0].Hp = 20;
            },
            damage: target.MaxHp - 30
        );
        Assert.Equal((30, 0, 90), (target.Hp, attacker.Hp, attacker.Burst));
        Assert.Equal((100, 11), (anna.Own.Score, ben.Own.Score));
        Assert.Equal([2], attacker.Recasts);
        var seen = ben.Socket.Next(Ops.Downlink_Battle_AttackResultData);
        // The upload counts damage dealt and Ben's message counts damage taken, so the teams
        // change places: the 45 that Anna dealt stand with the defenders, the 7 dealt to her with
        // the attackers.
        Assert.Equal(
            (7, 45),
            (seen._AttackResultData.AttackerTeamResultData.TotalDamage, seen._AttackResultData.DefenderTeamResultData.TotalDamage)
        );
        // Ben asked for nothing, so his message carries request number 0. Anna must not get this
        // message for the others as well.
        Assert.Equal(0, seen.DynamicData.RequestId);
        Assert.DoesNotContain(NetworkOpCode.Downlink_Battle_AttackResultData, anna.Socket.Codes());
    }

    /// <summary>
    /// In the attacker's game the target ended with 20 HP, while on the server others have brought
    /// it down to 100. The full difference would fell it, so it keeps 1 HP unless the blows alone
    /// suffice: 99 falls one short, 100 fells it. The upload is accepted in all three cases.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(99, 1)]
    [InlineData(100, 0)]
    public async Task WhoStoodInHisGameButHasLostHpToOthersSinceFallsOnlyToBlows(int dealt, int left)
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        var poisoned = he.Other.Members[0].Dolls[0];
        var target = he.Other.Members[0].Dolls[1];
        he.Attack();
        poisoned.Hp = 10;
        target.Hp = 100;
        he.Settle(result =>
        {
            result.AttackerTeamResultData.TotalDamage = dealt;
            result.DefenderTeamResultData.TargetResultData =
            [
                .. new[] { poisoned, target }.Select(doll => new AttackTargetResultDataGenerator
                {
                    _CharacterId = doll.Id,
                    Hp = 20,
                    Damage = doll.MaxHp - 20,
                }),
            ];
        });
        Assert.Equal((left, 1), (target.Hp, he.Me.Attacks));
    }

    /// <summary>
    /// A connected player may take 250 seconds. One who is away still has his duel after 19 seconds
    /// but has lost it after 50, so the computer takes over somewhere between the two.
    /// </summary>
    [Theory]
    [InlineData(false, 250, true)]
    [InlineData(true, 19, true)]
    [InlineData(true, 50, false)]
    public async Task ADuelIsHisHoweverLongHeThinks_UntilTheComputerHasTakenOver(bool isAway, int seconds, bool counts)
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        he.Attack();
        if (isAway)
            he.Socket.Close();
        server.Pass(TimeSpan.FromSeconds(seconds));
        if (isAway)
            he.Reconnect();
        he.Settle();
        Assert.Equal(counts, he.Socket.Codes().Contains(NetworkOpCode.Downlink_Battle_NormalAttackResultDataSelf));
    }

    [Fact]
    public async Task TheTenthLinkIsAShotAndAChainBreaksAfterHalfAMinute()
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        // Nine mates link by hand at second 0, which leaves the tenth link to his own attack.
        for (int link = 1; link <= 9; link++)
            he.Own.Chain.Link(he.Own.Members[link], second: 0);
        Assert.Equal(1, he.Update().Get_DynamicLocalPlayerData(0)._DriveLane.IsPressAttack);

        he.Attack();
        var shot = he.Socket.Next(Ops.Downlink_Battle_CoreAttackResultDataSelf)._AttackResultData;
        Assert.Equal(he.Other.CoreId, shot.DefenderId);
        Assert.Equal(3, shot.AttackerTeamResultData.TargetResultDataListCount);
        int[] told =
        [
            shot.AttackerTeamResultData.TotalGvgPoint,
            shot.AttackerTeamResultData.RobbedGvgPoint,
            shot.DefenderTeamResultData.TotalDamage,
        ];
        // The total, the points robbed and the damage to the core are one and the same number, and
        // the side's score is nothing else.
        Assert.All(told, points => Assert.Equal(he.Own.Score, points));
        // The expected score is only met roughly. With attack values that add up to 1500, plain is
        // 11 and the expectation 11 * 3 * 2.5 * 1.1 = 90.75, so scores from 72.6 to about 99.8
        // pass.
        double plain = he.Me.Dolls.Take(3).Sum(doll => doll.Fighter.Status.Atk) * 1.1 / 150;
        Assert.InRange(he.Own.Score / (plain * 3 * 2.5 * 1.1), 0.8, 1.1);

        he.Attack();
        var before = he.Socket.Next(Ops.Downlink_Battle_PlayNormalAttack).BeforeAttackerIdList;
        // The newest link comes first and five are told: himself as 0, then the mates 9 down to 6.
        Assert.Equal([0, 9, 8, 7, 6], before.Select(id => ((CharacterId)id).MainId));
        server.Pass(TimeSpan.FromSeconds(29));
        // The shot counted as the tenth link. The duel begun after it has no result yet and adds
        // nothing.
        Assert.Equal(10, he.Own.Chain.Count);
        server.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(0, he.Own.Chain.Count);
    }

    /// <summary>
    /// Rest takes 30 seconds and brings 60 BP (10 to 70), a break takes 60 seconds and brings 20
    /// (10 to 30). Both end with full HP.
    /// </summary>
    [Theory]
    [InlineData(false, 30, 70)]
    [InlineData(true, 60, 30)]
    public async Task AWaitPaysOnceWhenItIsOver(bool isBroken, int seconds, int bp)
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        he.Me.Dolls[1].Hp = 1;
        if (isBroken)
            Break(he);
        else
            he.ChangeRow(1);
        // BP is set after the break, because the attack in it costs BP.
        he.Me.Bp = 10;

        server.Pass(TimeSpan.FromSeconds(seconds - 1));
        // One second too early, asking to resume changes nothing: the wait is not finished and the
        // full length is still reported.
        var early = he.Recover(resumes: true);
        var own = early.GetDynamicData(0).Get_DynamicLocalPlayerData(0);
        Assert.Equal((0, seconds), (early.IsFinishedRecover, (int)(isBroken ? own.DeadRecoveryTime : own.RestRecoveryTime)));

        server.Pass(TimeSpan.FromSeconds(1));
        // Asking without resuming says that the wait is over but leaves him in the back. Resuming
        // brings him forward, and the BP checked afterwards show that the repeated question paid
        // nothing more.
        Assert.Equal((1, false), (he.Recover().IsFinishedRecover, he.Me.IsInFront));
        Assert.Equal((1, true), (he.Recover(resumes: true).IsFinishedRecover, he.Me.IsInFront));
        Assert.Equal((bp, he.Me.MaxHp), (he.Me.Bp, he.Me.Hp));
    }

    [Fact]
    public async Task ACoreAttackKeepsThreeShotsForPeopleAndEndsWithTheLast()
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        he.Empties(he.Other);
        server.Play(1);
        var rush = he.Update().Get_NetworkSequenceData(0).As<NetworkSequenceData_CoreAttack>();
        Assert.Equal((0, 37f, 10), (rush.AttackerTeamId, rush.RemainTime, rush.RemainAttackCount));

        server.Play(5);
        // The computer leaves the ten shots alone for the first seconds, then takes seven and
        // stops at three. About 7 of the 37 seconds are left when he fires these, so it is the
        // last shot and not the clock that ends the attack.
        Assert.Equal(10, he.Battle.CoreAttack!.ShotsLeft);
        server.Play(25);
        Assert.Equal(3, he.Battle.CoreAttack!.ShotsLeft);
        for (int shot = 0; shot < 3; shot++)
            he.Attack();
        Assert.Equal((3, null), (he.Me.Shots, he.Battle.CoreAttack));
        Assert.Equal(10, he.Other.Front.Count());
    }

    [Fact]
    public async Task HeCheersOnceInFiveSecondsWhileHisCoreIsAttackedAndIsRevivedAfterwards()
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        he.Empties(he.Own);
        Break(he);
        he.Me.Bp = 100;

        // Six cheers go out, one a second from 0 to 5. Only those at 0 and 5 are answered, each
        // with 5 BP more.
        for (int second = 0; second <= 5; second++, server.Play(1))
            he.Ask(Ops.Uplink_Battle_Encourage, new());
        Assert.Equal([105, 110], he.Socket.All(Ops.Downlink_Battle_EncourageLocalPlayer).Select(answer => answer.Bp));
        server.Play(30);
        // Being revived by the end of the core attack brings full HP but no BP, unlike a wait that
        // is sat out.
        Assert.Equal((null, true, he.Me.MaxHp, 110), (he.Battle.CoreAttack, he.Me.IsInFront, he.Me.Hp, he.Me.Bp));
    }

    [Fact]
    public async Task TacticsAddUpAndEndByTimeOrByAttacks()
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        foreach (int id in new[] { 510, 511, 501, 508 })
        {
            he.Knows(id);
            he.UseTactics();
        }
        var rates = he.Update().BasicData.Get_DynamicCharacterData(0).As<DynamicPlayerData>()._StatusEffectParameterData;
        // Rates of tactics in force are added, not multiplied. Float sums are not exact, hence the
        // tolerance.
        Assert.Equal(
            [0.45f, 0.4f, -0.2f],
            [rates.AttackRate, rates.DamageRate, rates.BpCostRate],
            (a, b) => MathF.Abs(a - b) < 0.001f
        );

        for (int duel = 0; duel < 2; duel++)
        {
            he.Attack();
            he.Settle();
        }
        // A cost rate of -0.2 makes an attack cost 30 * 0.8 = 24, so two leave 52.
        Assert.Equal(100 - 2 * 24, he.Me.Bp);
        Assert.Equal([501], he.Me.InForce.Select(tactics => tactics.Id));
        server.Pass(TimeSpan.FromSeconds(60));
        Assert.Equal([508], he.Own.InForce.Select(tactics => tactics.Id));
    }

    [Fact]
    public async Task EveryTacticsOfTheWorldDoesSomething()
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        // HP and rates of all members in one line of text, so an effect shows on whichever side it
        // lands.
        string Standing() =>
            string.Join(' ', he.Battle.Members.Select(member => $"{member.Hp}{StoredForm.Write(he.Battle.RatesOf(member))}"));
        foreach (var tactics in SampleWorld.Tables.All<Tactics>())
        {
            // With a doll at 1 HP, healing has something to change. The battle is shared by the
            // whole loop and earlier effects may linger, so each tactics is compared only with the
            // state just before it.
            he.Me.Dolls[0].Hp = 1;
            string before = Standing();
            he.Knows(tactics.Id);
            he.UseTactics();
            Assert.Equal(1, he.Socket.Next(Ops.Downlink_Battle_PlayTacticsSkill).RestUsageCount);
            Assert.True(before != Standing(), tactics.Name);
            Assert.All(tactics.Arts, use => Assert.Equal((tactics.Reach, tactics.Arts[0].Turns), (use.Art.Target, use.Turns)));
        }
    }

    /// <summary>The answers in a duel fell his last doll.</summary>
    private static void Break(Contestant he)
    {
        he.Attack();
        // The HP is changed between attack and upload, since a fallen doll could not have been
        // sent into the duel. The first doll keeps 1 HP for the uploaded damage to take.
        foreach (var doll in he.Me.Dolls)
            doll.Hp = doll == he.Me.Dolls[0] ? 1 : 0;
        he.Settle();
    }
}
