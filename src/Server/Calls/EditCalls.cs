/*
 * Answers the call for the quest team list with the teams up to Teams.LastQuest, plus the
 * account's dolls, clothes and films to fill them from. Register supplies the filter, and Write
 * reads the account and its world and builds the answer in one go.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Growth;

namespace Vantrel.Server;

/// <summary>The player's teams.</summary>
internal sealed class EditCalls : ICalls
{
    public void Register(Api api) => api.On(Calls.GetQuestTeamList, account => Write(account, team => team.Id <= Teams.LastQuest));

    /// <summary>Some of the teams, with everything that could be put into them.</summary>
    private static EditTeamDataGenerator Write(Account account, Func<Team, bool> isWanted)
    {
        var (world, teams) = (account.World, account.Get<Teams>().All);
        // Gathered from all teams, before isWanted narrows them, so a film that sits only in a
        // team left out of TeamList still counts as carried in FilmList.
        var carried = teams.SelectMany(team => team.Films).ToHashSet();
        // A world without player skills yields empty texts here instead of an error.
        var skill = world.All<PlayerSkill>().FirstOrDefault();
        return new()
        {
            PlayerSkillName = skill?.Name ?? "",
            PlayerSkillDetail = skill?.Text ?? "",
            TeamList = [.. teams.Where(isWanted).Select(team => new EditTeamListDataGenerator
            {
                TeamId = team.Id,
                TeamName = $"チーム{team.Id}",
                UserDollIdList = [.. team.Dolls],
                UserFilmIdList = [.. team.Films],
                EquipAvatarIdList = [.. team.Clothes],
            })],
            DollList = [.. account.Get<Dolls>().All.Select(doll => DollRecords.Edit(world, doll))],
            AvatarList = [.. account.Get<Wardrobe>().Clothes.Select(piece => AvatarRecords.Edit(world, piece))],
            FilmList = [.. account.Get<Films>().All.Select(film => FilmRecords.Enhance(world, film, carried.Contains(film.Number)))],
        };
    }
}
