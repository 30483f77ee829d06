/*
 * Checks how the guild battle server deals with its sockets and its clock: who hears what and
 * when, repeated requests, lost connections, a killed server, and the chat log of each club. A
 * Contestant wraps a visitor with a socket; Enter makes him part of the battle, and Play or Pass
 * moves the server's time. An ordinary battle starts at second -15 and ends at 300, which explains
 * most of the durations used here. Messages are read off the socket as a test goes, so the order
 * of the reads matters.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Menu;

namespace Vantrel.Tests.Server;

/// <summary>
/// Anna and Ben are two visitors who meet in the same battle, and the tests compare what reaches
/// one of them with what reaches the other.
/// </summary>
public class GuildSocketTests
{
    [Fact]
    public async Task ASocketHearsNothingUntilItHasAskedHowTheBattleStands()
    {
        await using var server = new TestServer("ready");
        var anna = new Contestant(server, await server.Join());
        var ben = new Contestant(server, await server.Join());
        anna.Enter();
        server.Play(20);
        Assert.Empty(ben.Socket.Codes());

        ben.Ask(Ops.Uplink_Battle_RequestStaticInitializationData, new());
        server.Play(10);
        // The set-up alone does not subscribe him: ten more seconds of battle bring nothing but
        // its answer.
        Assert.Equal([NetworkOpCode.Downlink_Battle_UpdateStaticInitializationData], ben.Socket.Codes());

        ben.Ask(Ops.Uplink_Battle_RequestDynamicInitializationData, new());
        // Anna's entry started the clock at -15, and 20 + 10 seconds have been played since.
        Assert.Equal(15, ben.Socket.Next(Ops.Downlink_Battle_UpdateDynamicInitializationData).Time, 0.01);
        Assert.Equal(ben.Me.Id, anna.Socket.Next(Ops.Downlink_Battle_CharacterAttendance)._CharacterId);
        ben.Socket.Close();
        // Anna is told of type 0 when Ben comes in and of type 1 once his socket is closed.
        Assert.Equal([0, 1], anna.Socket.All(Ops.Downlink_Battle_UpdatePlayerType).Select(change => change.NewType));

        var late = new Contestant(server, await server.Join());
        late.Ask(Ops.Uplink_Battle_RequestStaticInitializationData, new());
        // A third visitor who asks while this battle is running gets an error and nothing else.
        Assert.Equal([NetworkOpCode.Downlink_Battle_ResponseError], late.Socket.Codes());
    }

    [Theory]
    [InlineData("ready")]
    [InlineData("veteran")]
    [InlineData("new")]
    public async Task TheSetUpNamesOnlyWhatItListsAndDollsHaveTheirTeamsValues(string beginning)
    {
        await using var server = new TestServer(beginning);
        var he = new Contestant(server, await server.Join());
        var setUp = he.Enter();
        var constants = setUp.ConstantData;
        var players = setUp._StaticTeamDataList.SelectMany(team => team._StaticPlayerDataList).ToList();
        var dolls = players.SelectMany(player => player._DollDataList).ToList();
        IEnumerable<SkillData> skills =
        [
            .. constants._ActiveSkillDataList,
            .. constants._BurstSkillDataList,
            .. constants._PassiveSkillDataList,
            .. constants._TacticsSkillDataList,
        ];
        // Skills are named in four places: the dolls' skill parameters, their status skills, their
        // burst skill and the players' tactics.
        var named = dolls
            .SelectMany(doll =>
                doll.StaticSkillComponentData._SkillParameterList.Select(skill => skill.SkillId)
                    .Concat(doll.StaticStatusComponentData.SkillDataList.Select(skill => skill.SkillId))
                    .Append(doll._MasterData.BurstSkillId)
            )
            .Concat(
                players
                    .SelectMany(player => player.StaticTacticsComponentData._TacticsSkillDataList)
                    .Select(tactics => tactics.SkillId)
            );

        Assert.Equal(20, players.DistinctBy(player => player.AccountId).Count(player => player._DollDataListCount > 0));
        // The comparison works both ways: a skill that is named but not listed fails, and so does
        // one that is listed but never named. Only the names are made distinct, so a skill listed
        // twice fails too. The arts below are held to the same rule.
        Assert.Equal(named.Distinct().Order(), skills.Select(skill => skill.Id).Order());
        Assert.Equal(
            skills.SelectMany(skill => skill.ArtParameterRawDataList).Select(use => use.ArtId).Distinct().Order(),
            constants._ArtDataList.Select(art => art.Id).Order()
        );
        // The values are computed again from the visitor's own account, and the order of the dolls
        // has to agree as well.
        Assert.Equal(
            he.Visitor.With(account => Lineup.Of(account, Teams.Guild).ConvertAll(fighter => fighter.Status.Atk)),
            players
                .Single(player => player._CharacterId == setUp.LocalPlayerCharacterId)
                ._DollDataList.Select(doll => doll.StaticAttackableComponentData.AtkPoint)
        );
    }

    [Fact]
    public async Task ARequestThatComesTwiceIsCarriedOutOnceEvenOverANewSocket()
    {
        await using var server = new TestServer("ready");
        var he = await Contestant.InStillBattle(server);
        he.Attack();
        he.Socket.Break();
        he.Reconnect();

        // The same number is sent again over the new socket. The answer is the attack that he
        // already began, not a second one.
        he.Ask(Ops.Uplink_Battle_RequestData, new(), he.LastId);
        Assert.Equal(he.LastId, he.Socket.Next(Ops.Downlink_Battle_PlayNormalAttack).RequestId);
        he.Settle();
        he.Ask(Ops.Uplink_Battle_NormalAttackResultData, he.Upload(), he.LastId);
        // The repeated upload is answered again but not applied again: the score stays at 100, and
        // BP at 70 after one attack.
        Assert.Equal(2, he.Socket.All(Ops.Downlink_Battle_NormalAttackResultDataSelf).Count);
        Assert.Equal((100, 70, true), (he.Me.Score, he.Me.Bp, he.Me.IsPresent));

        var again = new Contestant(server, he.Visitor);
        again.Enter();
        again.Attack();
        // A second client of the same visitor makes a new request, which must not be taken for a
        // repeat: 70 - 30 = 40.
        Assert.Equal(40, he.Me.Bp);
    }

    [Fact]
    public async Task UpdatesComeOftenWithGrowingTimesUntilTheResult()
    {
        await using var server = new TestServer("ready");
        var anna = new Contestant(server, await server.Join());
        var ben = new Contestant(server, await server.Join());
        anna.Enter();
        ben.Enter();
        // Ben's socket takes nothing more from here on. The server has to drop him and go on for
        // the others.
        ben.Socket.IsClogged = true;
        // From -15 this reaches second 301, just past the end.
        server.Play(316);

        var pushed = anna.Socket.All(Ops.Downlink_Battle_UpdateDynamicData);
        List<float> times =
        [
            .. pushed
                .Concat(anna.Socket.All(Ops.Downlink_Battle_AttackResultData).Select(attack => attack.DynamicData))
                .Concat(anna.Socket.All(Ops.Downlink_Battle_PlayTacticsSkill).Select(tactics => tactics.DynamicData))
                .Select(update => update.Time)
                .Order(),
        ];
        // The times come from three kinds of messages, so they are sorted before neighbours are
        // compared. No two may be equal, and no gap may be longer than 2 seconds.
        Assert.All(times.Zip(times.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 0.0005, 2));
        Assert.Equal(300, pushed.First(update => update.NetworkSequence == (int)BattleNetworkSequence.Result).Time, 0.1);
        var result = pushed[^1].Get_NetworkSequenceData(0).As<NetworkSequenceData_Result>();
        Assert.Equal(anna.Battle.Sides.Select(side => side.Score), result._DynamicTeamDataList.Select(team => team.Score));
        Assert.Equal(anna.Battle.Members.Max(member => member.Score), result.MvpScore);
        Assert.False(ben.Socket.IsOpen);
        Assert.True(ben.Me.Attacks > 0, "The computer has played for him.");
    }

    [Fact]
    public async Task AKilledServerPlaysTheTimeThatItMissed()
    {
        await using var server = new TestServer("ready");
        var he = new Contestant(server, await server.Join());
        he.Enter();
        he.StartStill();
        server.Play(1);
        he.Attack();
        he.Settle();
        // The battle stands at second 12 here, 1 + 11 after the start at 0.
        server.Play(11);
        int id = he.Battle.Id;
        server.Kill();
        server.Start();
        server.Pass(TimeSpan.FromSeconds(100));

        he.Reconnect();
        he.Enter();
        // The 100 seconds after the restart are added to the 12, in the same battle. His one duel
        // gave 100 points, so a higher score and a second attack show that those seconds were
        // really played.
        Assert.Equal((id, 112), (he.Battle.Id, he.Battle.Second));
        Assert.True(he.Me is { Score: > 100, Attacks: > 1 });

        // 112 + 200 lies past the end at 300, so entering now opens the next battle at -15. The
        // finished one leaves no record.
        server.Pass(TimeSpan.FromSeconds(200));
        he.Enter();
        Assert.Equal((id + 1, -15), (he.Battle.Id, he.Battle.Second));
        Assert.Empty(server.Realm.Enter(server.Realm.All<BattleRecord>));
    }

    [Fact]
    public async Task ALeagueBattleWaitsForItsFirstPersonAndLeavesItsRecordUnasked()
    {
        await using var server = new TestServer("veteran");
        var visitor = await server.Join();
        int id = visitor.With(account =>
            account
                .Realm.InMemory<Matches>()
                .OpenLeague(Entry.Of(account.Realm, account.Realm.All<Club>()[^1]), Entry.Of(account.Realm, account.Club!))
                .Battle.Id
        );
        // Three hours pass with nobody there, yet the first person finds the clock at -70: it runs
        // only from his arrival.
        server.Pass(TimeSpan.FromHours(3));

        var socket = visitor.Connect("gvg", server: 2);
        socket.Send(Ops.Uplink_Battle_RequestStaticInitializationData, new() { RequestId = 1 });
        socket.Send(Ops.Uplink_Battle_RequestDynamicInitializationData, new() { RequestId = 2 });
        Assert.Equal(-70, socket.Next(Ops.Downlink_Battle_UpdateDynamicInitializationData).Time, 0.01);
        socket.Close();
        await server.Restart();
        // 1270 seconds bring the battle from -70 to 1200. Nobody is connected and nobody asks, and
        // the record must be written all the same, even across the restart.
        server.Pass(TimeSpan.FromSeconds(1270));

        var record = server.Realm.Enter(() => server.Realm.Find<BattleRecord>(id))!;
        // Only the visitor was there in person. The points on both sides were made without him.
        Assert.Equal(
            [visitor.UserId],
            record.Sides.SelectMany(side => side.Members).Where(member => member.WasPresent).Select(member => member.UserId)
        );
        Assert.All(record.Sides, side => Assert.True(side.Score > 0));
        Assert.Contains(record.Sides[0].Members, member => member.UserId == Guest.UserId);
    }

    [Fact]
    public async Task EachClubHasALogOfItsOwnWithTheBattlesLines()
    {
        await using var server = new TestServer("ready");
        var anna = new Contestant(server, await server.Join());
        var ben = new Contestant(server, await server.Join());
        // Gathers the messages from the log lists that have arrived, both those asked for and
        // those pushed during the battle.
        List<ChatMessageData> Heard(Contestant he) =>
            [
                .. he
                    .Socket.All(Ops.Downlink_Chat_SetChatLogList)
                    .SelectMany(list => list.LogDataList)
                    .Select(line => line.Message),
            ];
        static void Ask(Contestant he) =>
            he.Socket.Send(Ops.Uplink_Chat_GetChatLogList, new() { ChatType = (int)EChatType.Gvg, LogListSize = 20 });
        foreach (var he in new[] { anna, ben })
        {
            he.Enter();
            Ask(he);
        }
        var text = new ChatTextMessageDataGenerator { TextMessage = "いくぞ", MessageBalloonType = 1 };
        anna.Socket.Send(Ops.Uplink_Chat_SendChatLogMessage, new() { ChatType = (int)EChatType.Gvg, Message = text });
        // 315 seconds from -15 are the whole battle, up to second 300.
        server.Play(315);

        Assert.Single(Heard(anna), message => message.Type == (int)EChatMessageType.Text);
        Ask(anna);
        // The size of 20 holds for each type and not for the whole list: 20 system lines and the
        // one text make 21.
        Assert.Equal(
            [20, 1],
            Heard(anna).CountBy(message => message.Type).OrderByDescending(kind => kind.Key).Select(kind => kind.Value)
        );
        var lines = Heard(ben).ConvertAll(message => message.As<GvgChatActionData>());
        // Ben's list has system lines only, so Anna's text has stayed in her own club's log.
        Assert.All(lines, line => Assert.Equal((int)EChatMessageType.System, line.Type));
        // These categories must occur, but others may occur besides them.
        Assert.Superset(new HashSet<int> { 256, 260, 512 }, lines.Select(line => line.SystemCategory).ToHashSet());
        Assert.All(
            lines.Where(line => line.SystemCategory == 512),
            line => Assert.Contains(ben.Battle.Members, member => member.AccountId == line.TargetPlayerAccountId)
        );
    }
}
