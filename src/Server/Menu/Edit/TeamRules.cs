/*
 * Validates a proposed team against the account that wants to save it, throwing Refused at the
 * first broken rule and returning nothing when all hold. Check compares the array sizes first,
 * then applies the helper and duplicate rules to the raw numbers, and only then looks up the owned
 * dolls that the remaining rules need.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>What a team must be like before it is saved.</summary>
internal static class TeamRules
{
    public static void Check(Account account, Team team)
    {
        // Sizes must match before anything else, because later steps index dolls by position.
        var blank = Team.Empty(team.Id);
        if (
            (team.Dolls.Length, team.Films.Length, team.Clothes.Length)
            != (blank.Dolls.Length, blank.Films.Length, blank.Clothes.Length)
        )
            throw new Refused("編成の枠の数が正しくありません。");
        CheckHelper(team);
        CheckOnce(team.Dolls, team.Films, team.Clothes);

        // Blank and helper slots both become null, so a team of only a helper is refused below,
        // and films under a helper are too.
        var dolls = Array.ConvertAll(
            team.Dolls,
            number => number is Team.Blank or Team.Helper ? null : account.Get<Dolls>()[number]
        );
        if (dolls.All(doll => doll == null))
            throw new Refused("ピノを1体以上編成してください。");
        if (team.Id == Teams.Support)
            CheckSupport(account.World, dolls);
        // Two film slots belong to each doll: slots 4 and 5 go with dolls[2], and the odd one is
        // its second film. Indexing before filtering keeps the true positions.
        foreach (var (slot, number) in team.Films.Index().Where(slot => slot.Item != Team.Blank))
        {
            _ = account.Get<Films>()[number];
            var doll = dolls[slot / 2] ?? throw new Refused("ピノのいない枠にフィルムは装備できません。");
            if (slot % 2 == 1 && doll.AwakeCount < (int)AwakeCategoryValue.AwakeSecond)
                throw new Refused("2枚目のフィルムは、覚醒MAXのピノだけが装備できます。");
        }
        foreach (int number in team.Clothes.Where(number => number != Team.Blank))
            _ = account.Get<Wardrobe>()[number];
    }

    private static void CheckHelper(Team team)
    {
        int helpers = team.Dolls.Count(number => number == Team.Helper);
        if (team.Id <= Teams.LastQuest && helpers != 1)
            throw new Refused("助っ人の枠を1つ入れてください。");
        if (team.Id > Teams.LastQuest && helpers != 0)
            throw new Refused("この編成に助っ人の枠は入れられません。");
    }

    private static void CheckOnce(params int[][] lists)
    {
        foreach (int[] slots in lists)
        {
            // Zero and negative numbers may repeat. [5, 0, 0, 7] passes; [5, 0, 5] has one
            // distinct value of two and is refused.
            int[] filled = Array.FindAll(slots, number => number > 0);
            if (filled.Distinct().Count() < filled.Length)
                throw new Refused("同じものをひとつの編成で2回は使えません。");
        }
    }

    private static void CheckSupport(World world, OwnedDoll?[] dolls)
    {
        if (dolls[0] == null)
            throw new Refused("最初の枠にピノを編成してください。");
        // From slot 1 on, a doll's Force must equal its slot number; empty slots pass.
        foreach (var (slot, doll) in dolls.Index().Skip(1))
            if (doll != null && (int)world.Get<Doll>(doll.DollId).Force != slot)
                throw new Refused("枠と同じ属性のピノを編成してください。");
    }
}
