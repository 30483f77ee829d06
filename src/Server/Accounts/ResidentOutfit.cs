/*
 * Turns a resident's row into belongings for a fresh account. Give sets name, comment and level,
 * then adds dolls with their films, then clothes, and trims the guild team last. Amounts and
 * levels come from Scaled, which finds a place in a range by the row's Growth, and Pick draws a
 * table row of about the wanted rarity. Residents.MoveIn calls Give once, right after it has made
 * the account.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>Gives a new resident what a player would own who has come as far as his row says.</summary>
internal sealed class ResidentOutfit(Account account, Resident row)
{
    private const int ClothesSlots = 11;
    private const string Qualities = "abcd";

    private readonly World mWorld = account.World;

    public void Give()
    {
        var player = account.Get<Player>();
        player.Name = row.Name;
        player.Comment = row.Comment;
        player.Level = row.Level.Level;

        // One of each role beside the favourite, so that every helper list finds somebody.
        GiveDoll(row.Favourite);
        foreach (var role in mWorld.All<Doll>().Where(doll => doll != row.Favourite).GroupBy(doll => doll.Role))
            GiveDoll(Pick(role, doll => doll.Grade, Scaled(2, 4)));
        GiveClothes();
        // Teams fill themselves with what there is.
        var guildTeam = account.Get<Teams>()[Teams.Guild];
        // Clears the places from GuildDolls on and keeps those before it. Two films go with a
        // doll, so 3 dolls keep film places 0 to 5. A number beyond the array's length throws.
        guildTeam.Dolls.AsSpan(row.GuildDolls).Clear();
        guildTeam.Films.AsSpan(2 * row.GuildDolls).Clear();
    }

    private void GiveDoll(Doll kind)
    {
        var doll = account.Get<Dolls>().Add(kind.Id);
        doll.LimitBreaks = Scaled(0, LevelCaps.MostLimitBreaks);
        // The cap is asked of the doll herself, so her limit breaks are set before this.
        doll.Level = Scaled(1, Levels.Cap(mWorld, doll));
        doll.AwakeCount = Scaled(0, (int)AwakeCategoryValue.AwakeSecond);
        // A floor under the random closeness: stage 0 has none, stage 1 gets at least two levels'
        // worth, stage 2 three.
        int closeEnough = doll.Stage == 0 ? 0 : (doll.Stage + 1) * Levels.ClosenessPerLevel;
        Levels.AddCloseness(doll, Math.Max(closeEnough, Scaled(0, Levels.MostCloseness)));

        for (int slot = 0; slot < Values.FilmSlots(doll); slot++)
        {
            var suited = mWorld.All<Film>().Where(film => film.Role == kind.Role);
            var film = account.Get<Films>().Add(Pick(suited, film => film.Rarity, Scaled(1, 4)).Id);
            film.LimitBreaks = Scaled(0, LevelCaps.MostLimitBreaks);
            film.Level = Scaled(1, Levels.Cap(mWorld, film));
        }
    }

    private void GiveClothes()
    {
        var wardrobe = account.Get<Wardrobe>();
        OwnedClothes Add(Clothes piece) => wardrobe.Add(piece.Id, Qualities[Scaled(0, Qualities.Length - 1)]);

        // The voice follows from the row's id and not from chance; the remainder keeps the index
        // inside the table.
        var voice = mWorld.All<Voice>()[row.Id % mWorld.All<Voice>().Count];
        wardrobe.Add(new Item(GenericItemType.Ico_Head, row.Hair.Style));
        wardrobe.Add(new Item(GenericItemType.Ico_Face, row.Face.Style));
        wardrobe.Add(new Item(GenericItemType.Ico_Voice, voice.Id));
        wardrobe.Wear(row.Hair, row.Face, voice);
        wardrobe.Wear(Add(row.Top), Add(row.Bottom));
        // The target is drawn once, from 2 to 11, but the wardrobe is counted again on each pass,
        // so clothes it already holds count towards it.
        for (int count = Scaled(2, ClothesSlots); wardrobe.Clothes.Count < count; )
            Add(Pick(mWorld.All<Clothes>(), piece => piece.Rarity, Scaled(1, 4)));
    }

    /// <summary>As far between two numbers as the resident has come, give or take a little.</summary>
    private int Scaled(int least, int most)
    {
        // For growth 50 and the range 2 to 4, share is 0.475 to 0.525; times 3 and cut to a whole
        // number that is 1, so the result is 3. At growth 100 the share can pass 1, hence the cap
        // at most.
        double share = row.Growth / 100.0 * (0.95 + 0.1 * account.Random.NextDouble());
        return Math.Min(least + (int)(share * (most - least + 1)), most);
    }

    /// <summary>
    /// Rows equally far from the wanted rarity share a group: if 3 is wanted and only 2 and 4
    /// exist, both are drawn from. Without rows, First throws.
    /// </summary>
    private T Pick<T>(IEnumerable<T> rows, Func<T, int> rarity, int wanted)
    {
        var nearest = rows.GroupBy(one => Math.Abs(rarity(one) - wanted)).OrderBy(group => group.Key).First().ToList();
        return nearest[account.Random.Next(nearest.Count)];
    }
}
