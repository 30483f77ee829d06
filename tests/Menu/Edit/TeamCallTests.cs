/*
 * Checks the calls that save a team or lock a film against a TestServer, without any screen. The
 * tests join as a Visitor, build Team values from what the account owns, send them and then look
 * at the answer, the account and the events caught by an Ear. Teams 1 to 5 are quest teams, 6 is
 * the guild team and 7 the support team; EditTeam takes the first six, EditSupportTeam only the
 * last. In the slot lists 0 is empty and -1 is the helper, and two films in a row belong to one
 * doll slot.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Tests.Server;

public class TeamCallTests
{
    /// <summary>
    /// Must not be the number of anything the account owns, or the refusals expected for it would
    /// not come.
    /// </summary>
    private const int Foreign = 987_654;

    /// <summary>
    /// Passes the slots on as they are, wrong lengths and unknown numbers included, so that the
    /// server is the one to judge them.
    /// </summary>
    private static UpLink_DecisionTeamDataGenerator Request(Team team) =>
        new()
        {
            TeamId = team.Id,
            UserDollIdList = [.. team.Dolls],
            UserFilmIdList = [.. team.Films],
            EquipAvatarIdList = [.. team.Clothes],
        };

    /// <summary>
    /// Builds a new array, because a Team copied by the with expression still shares its arrays
    /// with the account, and writing into them would change the saved team.
    /// </summary>
    private static int[] With(int[] slots, int index, int number) => [.. slots[..index], number, .. slots[(index + 1)..]];

    /// <summary>
    /// Turned into text because arrays compare by reference: a slot overwritten in the same array
    /// would go unnoticed.
    /// </summary>
    private static string Describe(Visitor visitor) =>
        visitor.With(account => System.Text.Json.JsonSerializer.Serialize(account.Get<Teams>().All));

    /// <summary>
    /// The cases start from saved or empty teams and name words of the message, so a refusal for
    /// another reason fails too. Film index 8, for instance, belongs to doll slot 4, where the
    /// helper stands, so a film there has no doll. In the last case the doll of support slot 2 is
    /// put into slot 3, whose attribute it does not have.
    /// </summary>
    [Fact]
    public async Task ABadTeamIsRefusedAndNothingChanges()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var (quest, guild, support) = anna.With(account =>
            (account.Get<Teams>()[1], account.Get<Teams>()[6], account.Get<Teams>()[7])
        );
        // This film must not be in the quest team already, or the cases using it would be refused
        // as duplicates.
        int spareFilm = anna.With(account => account.Get<Films>().All[^1].Number);
        string before = Describe(anna);
        // Set up before the first call, so that a save slipping through in any case is heard.
        var ear = new Ear(server);
        (ApiCall Call, Team Team, string Words)[] cases =
        [
            (Calls.EditTeam, quest with { Id = 8 }, "その編成はありません"),
            (Calls.EditTeam, support, "その編成はありません"),
            (Calls.EditSupportTeam, guild, "その編成はありません"),
            (Calls.EditTeam, quest with { Dolls = quest.Dolls[1..] }, "枠の数"),
            (Calls.EditTeam, quest with { Films = [.. quest.Films, 0] }, "枠の数"),
            (Calls.EditTeam, quest with { Clothes = [] }, "枠の数"),
            (Calls.EditTeam, quest with { Dolls = With(quest.Dolls, 0, Foreign) }, "ピノ"),
            (Calls.EditTeam, quest with { Films = With(quest.Films, 0, Foreign) }, "フィルム"),
            (Calls.EditTeam, quest with { Clothes = With(quest.Clothes, 5, -1) }, "衣装"),
            (Calls.EditTeam, quest with { Dolls = With(quest.Dolls, 0, quest.Dolls[1]) }, "2回"),
            (Calls.EditTeam, quest with { Films = With(quest.Films, 0, quest.Films[2]) }, "2回"),
            (Calls.EditTeam, quest with { Clothes = With(quest.Clothes, 9, quest.Clothes[0]) }, "2回"),
            (Calls.EditTeam, quest with { Dolls = With(quest.Dolls, 0, 0) }, "ピノのいない枠"),
            (Calls.EditTeam, quest with { Films = With(quest.Films, 8, spareFilm) }, "ピノのいない枠"),
            (Calls.EditTeam, quest with { Films = With(quest.Films, 1, spareFilm) }, "2枚目"),
            (Calls.EditTeam, Team.Empty(1), "1体以上"),
            (Calls.EditTeam, Team.Empty(6), "1体以上"),
            (Calls.EditTeam, quest with { Dolls = With(quest.Dolls, 4, 0) }, "助っ人の枠を1つ"),
            (Calls.EditTeam, quest with { Dolls = With(quest.Dolls, 3, -1) }, "助っ人の枠を1つ"),
            (Calls.EditTeam, guild with { Dolls = With(guild.Dolls, 4, -1) }, "入れられません"),
            (Calls.EditSupportTeam, support with { Dolls = With(support.Dolls, 4, -1) }, "入れられません"),
            (Calls.EditSupportTeam, support with { Dolls = With(support.Dolls, 0, 0) }, "最初の枠"),
            (Calls.EditSupportTeam, Team.Empty(7) with { Dolls = [support.Dolls[0], 0, 0, support.Dolls[2], 0, 0] }, "同じ属性"),
        ];

        foreach (var (call, team, words) in cases)
            Assert.Contains(words, await anna.Refusal(call, Request(team)));
        await anna.Refusal(Calls.ToggleProtection, new UpLink_SetFilmLockGenerator { TargetFilmId = Foreign, IsLocked = 1 });

        Assert.Equal(before, Describe(anna));
        Assert.Empty(ear.Heard(Happened.TeamSaved));
    }

    /// <summary>
    /// One film goes into support team 7 and quest team 3 and then leaves them one after the other.
    /// IsEquipment stays 1 after it has left team 3, since team 7 still has it, and turns 0 only
    /// after the second removal.
    /// </summary>
    [Fact]
    public async Task ASaveIsAnsweredWithTheTeamsOfItsKindAndAFilmIsEquippedWhileAnyTeamHasIt()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ear = new Ear(server);
        var (doll, film) = anna.With(account => (account.Doll(1001).Number, account.Get<Films>().All[^1].Number));
        // The support team keeps no clothes: this list is too short and its number unknown, yet
        // the save succeeds and 11 zeros come back.
        var support = Team.Empty(7) with
        {
            Dolls = [doll, 0, 0, 0, 0, 0],
            Films = With(new int[12], 0, film),
            Clothes = [Foreign],
        };
        // The helper may stand in the first slot as well. The -1 among the films is accepted but
        // stored as 0; the film at index 4 is the first one of doll slot 2.
        var quest = Team.Empty(3) with { Dolls = [-1, 0, doll, 0, 0], Films = [0, -1, 0, 0, film, -1, 0, 0, 0, 0] };

        var answer = await anna.Call(Calls.EditSupportTeam, Request(support));
        Assert.Equal(new int[11], Assert.Single(answer.TeamListList).EquipAvatarIdListList);
        answer = await anna.Call(Calls.EditTeam, Request(quest));
        Assert.Equal([1, 2, 3, 4, 5], answer.TeamListList.Select(team => team.TeamId));
        // The answer's list counts from 0, so entry 2 is team 3.
        Assert.Equal([0, 0, 0, 0, film, 0, 0, 0, 0, 0], answer.GetTeamList(2).UserFilmIdListList);

        answer = await anna.Call(Calls.EditTeam, Request(quest with { Films = new int[10] }));
        Assert.Equal(1, answer.FilmListList.Last().IsEquipment);
        answer = await anna.Call(Calls.EditSupportTeam, Request(support with { Films = new int[12] }));
        Assert.Equal(0, answer.FilmListList.Last().IsEquipment);
        Assert.Equal([7, 3, 3, 7], ear.Heard(Happened.TeamSaved).Select(saved => saved.Id));
    }

    /// <summary>
    /// IsLocked is the state wanted and not a command to flip it: sending 1 twice must leave the
    /// film locked. The state is read back through another call, so it has to be stored.
    /// </summary>
    [Fact]
    public async Task TheLockIsSetAndNotToggled()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        int film = anna.With(account => account.Get<Films>().All[0].Number);
        foreach (int isLocked in (int[])[0, 1, 1, 0])
        {
            await anna.Call(Calls.ToggleProtection, new() { TargetFilmId = film, IsLocked = isLocked });
            Assert.Equal(isLocked, (await anna.Call(Calls.GetGvGTeamList)).GetFilmList(0).IsLocked);
        }
    }
}
