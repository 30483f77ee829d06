/*
 * Shows and saves the player's teams: the quest teams up to Teams.LastQuest, the guild team and
 * the support team. Save builds a new Team from the request, has TeamRules check it, puts it in
 * place of the old one and announces it. Every call answers through WriteKindOf and Write, which
 * send the teams of the kind concerned along with all dolls, clothes and films to choose from.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The player's teams.</summary>
internal sealed class EditCalls : ICalls
{
    /// <summary>
    /// Stands for a locked place in the film list of a request. Save turns it into Team.Blank, so
    /// the marker never reaches a stored team.
    /// </summary>
    private const int LockedFilmSlot = -1;

    public void Register(Api api)
    {
        api.On(Calls.GetQuestTeamList, account => WriteKindOf(account, Teams.LastQuest));
        api.On(Calls.GetGvGTeamList, account => WriteKindOf(account, Teams.Guild)).Entered(Guide.ArenaNote);
        api.On(Calls.GetSupportList, account => WriteKindOf(account, Teams.Support)).Entered(Guide.Support);
        api.On(Calls.EditTeam, (account, asked) => Save(account, asked, isSupport: false));
        api.On(Calls.EditSupportTeam, (account, asked) => Save(account, asked, isSupport: true));
    }

    private static EditTeamDataGenerator Save(Account account, UpLink_DecisionTeamData asked, bool isSupport)
    {
        var teams = account.Get<Teams>();
        var old = teams[asked.TeamId];
        // Each call may save only its own kind of team: the support call just the support team,
        // and the other call everything but that one.
        if (isSupport != (old.Id == Teams.Support))
            throw new Refused("その編成はありません。");
        // The new team is built beside the old one, which stays untouched until the check has
        // passed. A support team keeps its old clothes, whatever the request holds for them.
        var team = new Team(
            old.Id,
            Dolls: [.. asked.UserDollIdListList],
            Films: [.. asked.UserFilmIdListList.Select(number => number == LockedFilmSlot ? Team.Blank : number)],
            Clothes: isSupport ? old.Clothes : [.. asked.EquipAvatarIdListList]
        );
        TeamRules.Check(account, team);
        // The new team takes the old one's index, so the order of the list stays the same.
        teams.All[teams.All.IndexOf(old)] = team;
        account.Announce(Happened.TeamSaved, team.Id);
        return WriteKindOf(account, team.Id);
    }

    /// <summary>
    /// Quest teams are sent as a group: after saving one of them, all teams with ids up to
    /// LastQuest come back. For guild or support only that single team does.
    /// </summary>
    private static EditTeamDataGenerator WriteKindOf(Account account, int teamId) =>
        Write(account, team => teamId <= Teams.LastQuest ? team.Id <= Teams.LastQuest : team.Id == teamId);

    /// <summary>Some of the teams, with everything that could be put into them.</summary>
    private static EditTeamDataGenerator Write(Account account, Func<Team, bool> isWanted)
    {
        var world = account.World;
        var teams = account.Get<Teams>().All;
        // Taken from all teams, not just the wanted ones, so a film in the guild team is also
        // marked as carried when the quest teams are shown.
        var carried = teams.SelectMany(team => team.Films).ToHashSet();
        // Only the first row of the table is shown; with an empty table the name and detail stay
        // blank.
        var skill = world.All<PlayerSkill>().FirstOrDefault();
        return new()
        {
            PlayerSkillName = skill?.Name ?? "",
            PlayerSkillDetail = skill?.Text ?? "",
            TeamList =
            [
                .. teams
                    .Where(isWanted)
                    .Select(team => new EditTeamListDataGenerator
                    {
                        TeamId = team.Id,
                        TeamName = $"チーム{team.Id}",
                        UserDollIdList = [.. team.Dolls],
                        UserFilmIdList = [.. team.Films],
                        EquipAvatarIdList = [.. team.Clothes],
                    }),
            ],
            DollList = [.. account.Get<Dolls>().All.Select(doll => DollRecords.Edit(world, doll))],
            AvatarList = [.. account.Get<Wardrobe>().Clothes.Select(piece => AvatarRecords.Edit(world, piece))],
            FilmList =
            [
                .. account.Get<Films>().All.Select(film => FilmRecords.Enhance(world, film, carried.Contains(film.Number))),
            ],
        };
    }
}
