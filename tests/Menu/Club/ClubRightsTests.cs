/*
 * Checks who may make each club-changing call by sending real requests to a test server and
 * comparing both the status and whether the stored club differs. A table maps each call to a
 * request builder, the positions allowed and whether another master's call lands in his own club.
 * Check plays one account through every position, then as an outsider, then as the master of
 * another club. Before each of these runs Arrange clears all clubs and builds a new scene, whose
 * ids the request builder needs, so a request can only be built after arranging.
 */
using Vantrel.Records;
using Vantrel.Server.Menu;
using Vantrel.Server.Storage;
using static Vantrel.Records.ClubPositionType;

namespace Vantrel.Tests.Server;

public class ClubRightsTests
{
    /// <summary>
    /// Arrange buys this facility and puts it into slot 0, so that there is something to take out
    /// or to invest in.
    /// </summary>
    private const int Placed = 201;
    /// <summary>
    /// Bought by Arrange but left out of the slots, so that SetObject can put it into slot 1.
    /// </summary>
    private const int Spare = 101;
    /// <summary>
    /// Must stay out of what Arrange buys, or BuyingObject would have nothing new to buy.
    /// </summary>
    private const int ForSale = 203;

    private static readonly ClubPositionType[] sMaster = [MASTER];
    private static readonly ClubPositionType[] sLeaders = [MASTER, SUB_MASTER];
    private static readonly ClubPositionType[] sRecruiters = [MASTER, SUB_MASTER, ADOPTER];

    private static readonly Outcome sDenied = new(403, false);
    /// <summary>
    /// Accepted, yet the observed club stays as it was, because the call acted on another club or
    /// on none.
    /// </summary>
    private static readonly Outcome sUntouched = new(200, false);
    private static readonly Outcome sChanged = new(200, true);

    /// <summary>
    /// What each call asks, and who may. Some name no club and no member, so that another master makes them in his own.
    /// </summary>
    private static readonly Dictionary<
        ApiCall,
        (Func<Scene, BinarizedDataGenerator> Request, ClubPositionType[] Allowed, bool IsForAnyClub)
    > sCalls = new()
    {
        [Calls.UpdateClubName] = (
            at => new UpLink_ClubNameGenerator { ClubId = at.Club, ClubName = "新しい名前" },
            sMaster,
            false
        ),
        [Calls.UpdateClubIntro] = (
            at => new UpLink_ClubIntroGenerator { ClubId = at.Club, IntroText = "ようこそ" },
            sLeaders,
            false
        ),
        [Calls.UpdateClubConditions] = (
            at => new UpLink_ClubConditionsGenerator
            {
                ClubId = at.Club,
                JoinStatusCode = 3,
                ExperienceCode = 3,
                MoodCode = 3,
            },
            sLeaders,
            false
        ),
        [Calls.UpdateClubTeamConfig] = (
            at => new UpLink_ClubGvGTimeConfigGenerator
            {
                ClubId = at.Club,
                GvgTime1 = 1,
                GvgTime2 = 4,
            },
            sMaster,
            false
        ),
        [Calls.UpdateEmblemSelect] = (_ => new UpLink_SetEmblemGenerator { EmblemId = 3 }, sLeaders, true),
        [Calls.UpdateStrategy] = (
            _ => new UpLink_ClubTeamStrategyGenerator { StrategyList = [new() { Time = 5, Text = "突撃" }] },
            [.. sLeaders, STRATEGY_PLANER],
            true
        ),
        [Calls.ClubApproval] = (at => new UpLink_ClubApprovalGenerator { UserId = at.Applicant }, sRecruiters, false),
        [Calls.ClubRejection] = (at => new UpLink_ClubRejectionGenerator { UserId = at.Applicant }, sRecruiters, false),
        [Calls.ClubUserExclusion] = (at => new UpLink_ClubSecessionGenerator { UserId = at.Heir }, sMaster, false),
        [Calls.UpdateClubUserPosition] = (
            at => new UpLink_UpdateClubUserPositionGenerator { UserId = at.Heir, PositionCode = 3 },
            sLeaders,
            false
        ),
        [Calls.CancelChangeMaster] = (at => new UpLink_CancelChangeMasterGenerator { UserId = at.Heir }, sMaster, false),
        [Calls.UserInvitation] = (at => new UpLink_UserInvitationGenerator { UserId = [at.Applicant] }, sRecruiters, true),
        [Calls.UserStopInvitation] = (at => new UpLink_UserStopInvitationGenerator { UserId = [at.Invited] }, sRecruiters, true),
        [Calls.InvestmentClub] = (
            _ => new UpLink_InvestmentClubGenerator { InvestmentValue = 1 },
            Enum.GetValues<ClubPositionType>(),
            true
        ),
        [Calls.BuyingObject] = (_ => new UpLink_BuyingObjectGenerator { ObjectId = ForSale }, sMaster, true),
        [Calls.SetObject] = (_ => new UpLink_SetObjectGenerator { ObjectId = Spare, SlotNumber = 1 }, sMaster, true),
        [Calls.ExceptObject] = (_ => new UpLink_ExceptObjectGenerator { ObjectId = Placed, SlotNumber = 0 }, sMaster, true),
        [Calls.InvestmentObject] = (
            _ => new UpLink_InvestmentObjectGenerator { ObjectId = Placed, InvestmentValue = 1 },
            sMaster,
            true
        ),
    };

    /// <summary>
    /// The theory gets plain paths and the test looks its row up again by path, so two calls with
    /// the same path would make Single throw.
    /// </summary>
    public static TheoryData<string> Paths => [.. sCalls.Keys.Select(call => call.Path)];

    [Theory, MemberData(nameof(Paths))]
    public Task OnlyThoseWithTheRightChangeAClub(string path)
    {
        var (request, allowed, isForAnyClub) = sCalls.Single(call => call.Key.Path == path).Value;
        // UpdateStrategy, for example, expects 200 and a change from a SUB_MASTER, 403 from a
        // MEMBER, and 200 without a change here from the other master. UpdateClubName names the
        // observed club, so that master gets 403.
        return Check(
            path,
            request,
            position => allowed.Contains(position) ? sChanged : sDenied,
            sDenied,
            isForAnyClub ? sUntouched : sDenied
        );
    }

    [Fact]
    public async Task TheWaysInAndOutAreTheSameForEveryPosition()
    {
        // An outsider's new club is a different one, so success leaves the observed club
        // unchanged.
        await Check(
            Calls.CreateClub.Path,
            _ => new UpLink_CreateClubDataGenerator { ClubName = "新しい一座" },
            _ => sDenied,
            sUntouched,
            sDenied
        );
        await Check(
            Calls.JoinClub.Path,
            at => new UpLink_JoinClubDataGenerator { ClubId = at.Club },
            _ => sDenied,
            sChanged,
            sDenied
        );
        // Leaving without a club is accepted and does nothing; the other master leaves his own
        // club, not the observed one.
        await Check(Calls.LeaveClub.Path, _ => null, _ => sChanged, sUntouched, sUntouched);
    }

    /// <summary>
    /// Arrange addresses the offer to the second resident and never to the caller, so even the
    /// master who made it is refused.
    /// </summary>
    [Fact]
    public Task NobodyAnswersAnOfferInTheHeirsPlace() =>
        Check(
            Calls.ApplyReplaceLeader.Path,
            at => new UpLink_ApplyReplaceLeaderGenerator { NoticeId = at.Offer, IsReplace = 1 },
            _ => sDenied,
            sDenied,
            sDenied
        );

    private static async Task Check(
        string path,
        Func<Scene, BinarizedDataGenerator?> request,
        Func<ClubPositionType, Outcome> ofMember,
        Outcome ofOutsider,
        Outcome ofOtherMaster
    )
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        async Task Send(ClubPositionType? position, bool leadsAnother, Outcome expected)
        {
            var scene = anna.With(account => Arrange(account, position, leadsAnother));
            // The number of invitations is appended because Scouting looks them up through the
            // realm. An invitation sent or withdrawn thus counts as a change even where the club's
            // own record stays the same.
            string State() =>
                anna.With(account =>
                {
                    // Looked up anew at each reading. The club has to exist after the call too,
                    // even when its master has just left it.
                    var club = account.Realm.Find<Club>(scene.Club)!;
                    return StoredForm.Write(club) + Scouting.Invited(account.Realm, club).Count;
                });
            // Read after arranging and before sending, so that only the call itself can count as a
            // change.
            string before = State();

            int status = (await server.Send(path, anna.Token, request(scene))).Status;

            // Path and position stand on both sides only so that a failure tells which run it was.
            Assert.Equal((path, position, expected), (path, position, new Outcome(status, State() != before)));
        }

        foreach (var position in Enum.GetValues<ClubPositionType>())
            await Send(position, leadsAnother: false, ofMember(position));
        await Send(null, leadsAnother: false, ofOutsider);
        await Send(null, leadsAnother: true, ofOtherMaster);
    }

    /// <summary>
    /// A null position keeps Anna out of the observed club; with leadsAnother she founds a second
    /// one instead.
    /// </summary>
    private static Scene Arrange(ServerAccount anna, ClubPositionType? position, bool leadsAnother)
    {
        var realm = anna.Realm;
        // The same accounts play in every run, so the clubs of the last run must go before new
        // ones are founded.
        foreach (var old in realm.All<Club>())
            realm.Remove<Club>(old.Id);
        // Needs at least four residents, used by index: a master when Anna is not one, the heir,
        // the applicant and the invited player.
        var others = realm.Accounts.Where(other => other.IsResident).ToList();
        Club Found(ServerAccount master, string name)
        {
            Membership.Found(master, name);
            var house = master.Club!.House;
            // Has to cover both purchases below and leave enough for the later purchase of
            // ForSale.
            house.Money = 100_000;
            house.Buy(realm.World.Get<Facility>(Placed));
            house.Buy(realm.World.Get<Facility>(Spare));
            house.Place(Placed, slot: 0);
            return master.Club;
        }

        var master = position == MASTER ? anna : others[0];
        var club = Found(master, "本家");
        // A null position compares as false, so an outsider is not admitted. The comparison also
        // relies on MASTER having the lowest value of the enum.
        if (position > MASTER)
            Membership.Admit(club, anna, position.Value);
        if (leadsAnother)
            Found(anna, "分家");
        Membership.Admit(club, others[1], MEMBER);
        // The heir is admitted first, then appointed. This leaves a pending succession, whose
        // letter becomes the Offer id of the scene.
        Offices.Appoint(Seat.Of(master), others[1].UserId, MASTER);
        Membership.Knock(others[2], club);
        Scouting.Invite(Seat.Of(master), [others[3].UserId]);
        return new(club.Id, others[1].UserId, others[2].UserId, others[3].UserId, club.Succession!.Letter);
    }

    private sealed record Scene(int Club, int Heir, int Applicant, int Invited, int Offer);

    /// <summary>
    /// Being a record, it compares by value. ChangesClub speaks of the club in Scene.Club, not of
    /// the caller's own.
    /// </summary>
    private sealed record Outcome(int Status, bool ChangesClub);
}
