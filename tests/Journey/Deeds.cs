/*
 * Extends Visitor with deeds that tests await in order to move a mission's count. A deed that
 * lacks something first changes the account directly through With, then makes the real server
 * call, so the count comes from the server's own handling. Ids are looked up in the sample tables,
 * mostly as the first row that fits, and a lookup that finds nothing throws. The two deeds that
 * play over a socket also take the TestServer, since time has to pass on it before their result is
 * there.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Menu;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Journey;

/// <summary>
/// What missions ask for, each done once by the calls that the game makes. The player is first given what it takes.
/// </summary>
internal static class Deeds
{
    private const int OpenClub = 6;
    /// <summary>
    /// Serves as the doll's id, as the id in `star:1001` and as the DollStoneId, so a change must
    /// suit all three.
    /// </summary>
    private const int Doll = 1001;

    private static World World => SampleWorld.Tables;

    extension(Visitor player)
    {
        public Task ReadsInTheArchive(ArchiveType type, int id)
        {
            // Both calls take the same request; the type only decides which of them gets it.
            var entry = new UpLink_ArchiveDetailGenerator { ArchiveType = (short)type, ArchiveId = id };
            return type == ArchiveType.GLOSSARY
                ? player.Call(Calls.GetGlossaryArchiveDetailInfo, entry)
                : player.Call(Calls.GetArchiveDetailInfo, entry);
        }

        /// <summary>The first battle of those that the mission counts something in.</summary>
        public Task WinsAQuestFor(Mission mission)
        {
            // Asks the mission itself, by handing it the event that a win would raise, so no
            // counting rule is repeated here. A cleared quest is tried by its own id, a beaten
            // enemy by each foe of each wave, and anything else by the quest's prize with its
            // kind. A quest without a prize never counts in that last case.
            bool Counts(Quest quest) =>
                mission.Hears switch
                {
                    Happened.QuestCleared => mission.Counts(new(mission.Hears, quest.Id, 1)),
                    Happened.EnemyBeaten => quest.Waves.Any(wave =>
                        wave.Any(foe => mission.Counts(new(mission.Hears, foe.Id, 1)))
                    ),
                    _ => quest.Prize is { } prize && mission.Counts(new(mission.Hears, prize.Id, 1, prize.Kind)),
                };
            // A festival's mission is sought among event quests and any other among main quests;
            // First throws if none of that kind counts.
            var kind = mission.Festival == null ? QuestKind.Main : QuestKind.Event;
            var quest = World.All<Quest>().First(quest => World.KindOf(quest.Id) == kind && Counts(quest));
            // The quest is entered as cleared beforehand, so the win below is a repeat and not a
            // first clearing.
            player.With(account => account.Get<QuestProgress>().Clear(quest.Id, []));
            return player.Win(quest.Id);
        }

        public async Task ReachesTheNextLevel()
        {
            // One point short of the level's row: where that says 100 he gets 99, and a win that
            // brings a single point is enough.
            player.With(account => account.Player.Exp = account.Player.LevelRow.Exp - 1);
            await player.Win(World.All<MainQuest>().First(step => !step.IsTale).Id);
        }

        public Task ReadsATale()
        {
            // The account is moved to the last tale before it is reported as read, so the report
            // fits where he stands in the story.
            int tale = World.All<MainQuest>().Last(step => step.IsTale).Id;
            player.With(account => account.SkipTo(tale));
            return player.Call(Calls.GetFinalizeData, Questing.Told(tale));
        }

        public Task SavesATeam()
        {
            // The team goes back just as it stands, so the saving has to count by itself, without
            // any change.
            var team = player.With(account => account.Get<Teams>()[1]);
            return player.Call(
                Calls.EditTeam,
                new()
                {
                    TeamId = team.Id,
                    UserDollIdList = [.. team.Dolls],
                    UserFilmIdList = [.. team.Films],
                    EquipAvatarIdList = [.. team.Clothes],
                }
            );
        }

        // Nothing is granted here, so the account must already hold a rainbowVial.
        public Task LevelsADoll() =>
            player.Call(
                Calls.GrowDoll,
                new() { UserDollId = player.OwnDoll, ItemList = [new() { MaterialCode = "rainbowVial", Count = 1 }] }
            );

        public Task BreaksADollsLimit()
        {
            // Gives the one star that the request then spends.
            player.With(account => account.Holds($"star:{Doll}"));
            return player.Call(
                Calls.LimitBreak,
                new() { UserDollId = player.OwnDoll, StoneList = [new() { DollStoneId = Doll, Count = 1 }] }
            );
        }

        public Task AwakensAnAbility() =>
            player.Call(Calls.Awake, new() { UserDollId = player.OwnDoll, AwakeId = World.All<Awakening>()[0].Id });

        public Task AwakensADollFully()
        {
            // Both values are written straight to the doll before the call, since the deeds for a
            // single awakening would not bring her this far.
            player.With(account =>
            {
                account.Doll(Doll).AwakeCount = 3;
                account.Doll(Doll).Closeness = 200;
            });
            return player.Call(Calls.AwakeFully, new() { UserDollId = player.OwnDoll });
        }

        // NewFilm runs twice, so the film that is fed and the one that is used up are two copies
        // with different numbers.
        public Task FeedsAFilm() =>
            player.Call(
                Calls.GrowFilm,
                new() { TargetUserFilmId = player.NewFilm(), UserFilmIdMaterialList = [player.NewFilm()] }
            );

        public Task BreaksAFilmsLimit()
        {
            // Reckoned from the rarity of the same first film that NewFilm adds. Holding, request
            // and film must agree, so take all three from one row.
            int memory = GrowthRules.NeedMemoryCount(World.All<Film>()[0].Rarity);
            player.With(account => account.Holds($"memory*{memory}"));
            return player.Call(Calls.GrowFilmByItem, new() { TargetFilmId = player.NewFilm(), MemoryMaterialCount = memory });
        }

        public Task Draws(EGachaType kind)
        {
            // The request wants the id of a draw within the set, not that of the set. Step draws
            // have a call of their own.
            int draw = World.All<GachaSet>().First(set => set.Kind == kind).Draws[0].Id;
            return kind == EGachaType.Step
                ? player.Call(Calls.GetStepGachaResult, new() { GachaId = draw })
                : player.Call(Calls.GetGachaResult, new() { GachaId = draw });
        }

        public Task DrawsForATicket()
        {
            // Here the set's own id is sent, with the ticket beside it. The first set must
            // therefore have a ticket, or the index throws.
            var set = World.All<GachaSet>()[0];
            return player.Call(Calls.GetTicketGachaResult, new() { GachaBannerId = set.Id, GachaTicketId = set.Tickets[0].Id });
        }

        public Task TakesADollOutOfTheBox() => player.Call(Calls.ReceivePresent, new() { TargetIds = [] });

        public Task Buys() => player.Call(Calls.Buy, new() { ShopItemId = CheapestFor("gems"), Count = 1 });

        public Task ExchangesInTheMall() => player.Call(Calls.Exchange, new() { ExchangeItemId = CheapestFor("astroMedals") });

        public Task ExchangesAtTheFestival() =>
            player.Call(
                Calls.EventExchange,
                new() { EventId = World.All<Festival>()[0].Id, ExchangeItemId = CheapestFor("eventMedals") }
            );

        public Task HasClothesMade() =>
            player.Call(Calls.MakeAvatar, new() { SalonProductionRecipeId = World.All<Recipe>()[0].Id });

        // Sends the outfit that he already wears. Top and bottom need both the number of the owned
        // piece and its id; hair, face and voice need the id alone.
        public Task DressesUp()
        {
            var look = player.With(account => account.Get<Wardrobe>().Worn);
            var outfit = new CommonViewDressedAvatarItemGenerator
            {
                TopsUserAvatarId = look.TopNumber,
                TopsId = look.Top,
                BottomsUserAvatarId = look.BottomNumber,
                BottomsId = look.Bottom,
                HairPartsId = look.Hair,
                FacePartsId = look.Face,
                VoicePartsId = look.Voice,
            };
            return player.Call(Calls.DressUp, new() { CommonViewDressedAvatarItem = outfit });
        }

        public Task Follows() => player.Call(Calls.Follow, new() { UserId = player.Stranger });

        public Task Yells() => player.Call(Calls.SendYell, new() { UserId = player.Stranger, FriendMessage = "がんばって" });

        public Task AnswersAYell()
        {
            // Needs a yell in the account that can still be answered; First throws without one.
            int yell = player.With(account => account.Get<Yells>().All.First(yell => yell.CanBeAnswered).Number);
            return player.Call(Calls.ReplyToYell, new() { MessageId = yell, FriendMessage = "ありがとう" });
        }

        public Task JoinsAClub() => player.Call(Calls.JoinClub, new() { ClubId = OpenClub });

        public Task AcceptsAnInvitation()
        {
            int club = player.With(account => account.Get<Letters>().Invitations[0].Id);
            return player.Call(Calls.ClubJoin, new() { ClubId = club, IsJoin = 1 });
        }

        public async Task SpinsTheWheel(TestServer server)
        {
            // The room's id comes from the login info, so that call must precede the connection.
            // Send gives nothing to await, and the wheel's result needs the 30 seconds played on
            // the server.
            var park = await player.Call(Calls.GetLoginInfo, new() { ConnectionType = 1 });
            player.Connect("Lobby", park.RoomId).Send(Ops.Uplink_Lobby_RunMoneyWheel, new());
            server.Play(seconds: 30);
        }

        /// <summary>He is there for the start; his side begins with a lead that nobody makes up.</summary>
        public async Task WinsALeagueBattle(TestServer server)
        {
            // The order matters: the battle belongs to a club, and the match that is looked up
            // below is expected to exist once the player has joined, connected and asked for both
            // sets of data.
            await player.JoinsAClub();
            var socket = player.Connect("gvg", server: Stadium.LeagueServer);
            socket.Send(Ops.Uplink_Battle_RequestStaticInitializationData, new() { RequestId = 1 });
            socket.Send(Ops.Uplink_Battle_RequestDynamicInitializationData, new() { RequestId = 2 });
            player.With(account =>
                account.Realm.InMemory<Matches>().Of(account, isPractice: false)!.Battle.PlaceOf(account.UserId)!.Score =
                    100_000_000
            );
            socket.Close();
            // Lets the battle run out, so that one deed serves both the missions for fighting and
            // those for winning.
            server.Pass(TimeSpan.FromMinutes(25));
        }

        // The number of the owned doll, which requests ask for, as against her id in the tables.
        private int OwnDoll => player.With(account => account.Doll(Doll).Number);

        // Looked up anew at each use: the first account that is not his own and that he does not
        // follow yet. After Follows it yields someone else.
        private int Stranger =>
            player.With(account =>
                account
                    .Realm.Accounts.First(other =>
                        other != account && !account.Realm.Get<Follows>().Has(account.UserId, other.UserId)
                    )
                    .UserId
            );

        // Adds another copy at each call and returns its number, so two calls never name the same
        // film.
        private int NewFilm() => player.With(account => account.Get<Films>().Add(World.All<Film>()[0].Id).Number);
    }

    /// <summary>
    /// Compares the price alone, not what is sold. Without an offer in that currency MinBy has
    /// nothing to return and the access to Id throws.
    /// </summary>
    private static int CheapestFor(string currency) =>
        World.All<Offer>().Where(offer => offer.IsPaidIn(World.ParseItem(currency))).MinBy(offer => offer.Cost.Count)!.Id;
}
