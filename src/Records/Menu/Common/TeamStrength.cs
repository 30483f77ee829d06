namespace Vantrel.Records;

/// <summary>How strong a doll is in her team, and the team as a whole.</summary>
public static class TeamStrength
{
    /// <summary>What the piece in a team's first slot counts, per mille.</summary>
    public const int MAIN_AVATAR = 1200;

    /// <summary>The strengths at which the ranks from C on end. Nobody grows out of the last.</summary>
    public static IReadOnlyList<int> DECK_RANK_THRESHOLD { get; } = [39_999, 69_999, 99_999, 119_999, 999_999_999];

    /// <summary>A doll with her films and with those of the team's clothes that suit her role.</summary>
    /// <param name="clothes">By slot; an empty one has no role.</param>
    public static DollStatusDataModel CalcDollStatus(
        DollStatusDataModel doll,
        ERoleType role,
        IReadOnlyList<(ERoleType Role, DollStatusDataModel Values)> clothes,
        IEnumerable<DollStatusDataModel> films
    )
    {
        foreach (var film in films)
            doll += film;
        for (int slot = 0; slot < clothes.Count; slot++)
        {
            var (suits, values) = clothes[slot];
            int share = slot == 0 ? MAIN_AVATAR : 1000;
            if (suits == role)
                doll += new DollStatusDataModel(0, values.Atk * share / 1000, values.Def * share / 1000);
        }
        return doll;
    }

    /// <param name="helper">Counts only when none of her values is 0.</param>
    public static int CalcDeckStatus(IEnumerable<DollStatusDataModel> dolls, DollStatusDataModel helper = default)
    {
        List<DollStatusDataModel> all = IsWhole(helper) ? [.. dolls, helper] : [.. dolls];
        var sum = all.Aggregate(default(DollStatusDataModel), (a, b) => a + b);
        return IsWhole(sum)
            ? (int)Math.Floor(sum.Hp * 0.33 + ((double)sum.Atk / all.Count + (double)sum.Def / all.Count * 0.5))
            : 0;
    }

    public static DeckRank CalcDeckRank(int deckStatus) =>
        DeckRank.C + DECK_RANK_THRESHOLD.SkipLast(1).Count(threshold => deckStatus >= threshold);

    private static bool IsWhole(DollStatusDataModel values) => values is { Hp: not 0, Atk: not 0, Def: not 0 };
}
