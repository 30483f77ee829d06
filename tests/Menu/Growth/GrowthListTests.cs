/*
 * Builds small doll and film records in memory and checks the order in which the rules of
 * GrowthLists put them. Read turns a filled generator into the view that the rules accept, and
 * Doll and Film pass it the fields that matter here. The inputs tie on purpose, so the expected
 * numbers reveal the second key and not just the first. The last test needs no records and asks
 * StarChoice about an empty choice.
 */
using Menu;
using Vantrel.Records;

namespace Vantrel.Tests.Menu;

/// <summary>Where the lists of growth order things otherwise than those of a team.</summary>
public class GrowthListTests
{
    /// <summary>
    /// Generate has to run before the view is made, since the view reads the bytes that it leaves
    /// in the writer.
    /// </summary>
    private static T Read<T>(BinarizedDataGenerator record, Func<byte[], T> view)
    {
        var writer = new ByteBufferWriter();
        record.Generate(writer);
        return view(writer.Buffer);
    }

    private static EnhanceCommonInfo Doll(int number, int id, string rarity, int role, int level, int hp) =>
        Read(
            new EnhanceCommonInfoGenerator
            {
                UserDollId = number,
                DollId = id,
                Rarity = rarity,
                Type = role,
                DollLevel = level,
                Hp = hp,
                DollName = "",
                DollResultSerif = "",
                LevelInfoList = [],
            },
            bytes => new EnhanceCommonInfo(bytes, 0)
        );

    private static EnhanceFilmInfo Film(int number, int id, int rarity, int role) =>
        Read(
            new EnhanceFilmInfoGenerator
            {
                UserFilmId = number,
                FilmId = id,
                Rarity = rarity,
                Type = role,
                Title = "",
                QuestTitle = "",
                QuestDesc = "",
                TacticsTitle = "",
                TacticsDesc = "",
            },
            bytes => new EnhanceFilmInfo(bytes, 0)
        );

    /// <summary>
    /// Ties tell the cases apart. By Rarity, dolls 1 and 2 share "30" and go by number; by Type and
    /// Level the lower DollId leads, so 2 (1003) comes before 1 (1004).
    /// </summary>
    [Theory]
    [InlineData(DollSortType.Rarity, 0, new[] { 3, 1, 2, 4 })]
    [InlineData(DollSortType.Type, 0, new[] { 4, 3, 2, 1 })]
    [InlineData(DollSortType.Level, 0, new[] { 2, 1, 4, 3 })]
    [InlineData(DollSortType.Hp, 3, new[] { 1, 2, 3 })]
    public void DollsFallBackOnTheirNumberExceptByRoleAndLevel(DollSortType type, int stars, int[] expected)
    {
        // Numbers and ids run in opposite directions, 1 to 4 against 1004 to 1001, so a fallback
        // on the wrong one turns the expected order round.
        EnhanceCommonInfo[] dolls =
        [
            Doll(2, id: 1003, "30", role: 2, level: 9, hp: 50),
            Doll(1, id: 1004, "30", role: 2, level: 9, hp: 50),
            Doll(3, id: 1002, "31", role: 1, level: 5, hp: 50),
            Doll(4, id: 1001, "20", role: 1, level: 5, hp: 90),
        ];
        var rules = GrowthLists.Dolls;
        // With stars at 3, doll 4 and its "20" drop out before the sort, though its 90 Hp would
        // lead; the other three tie at 50 and go by number. With 0 all four stay.
        var shown = rules.Sort(rules.Filter(dolls, new() { RARITY_VALUE = stars }), rules.KeyOf((int)type));
        Assert.Equal(expected, shown.Select(doll => doll.UserDollId));
    }

    [Theory]
    [InlineData(FilmSortType.RARITY_HIGH, new[] { 3, 2, 1 })]
    [InlineData(FilmSortType.TYPE, new[] { 1, 3, 2 })]
    public void FilmsOfARoleGoByKindAndCopiesStayInTheirOrder(FilmSortType type, int[] expected)
    {
        // Films 3 and 2 are copies of id 9 and stand in falling order, so a fallback on their
        // number would swap them. By TYPE all roles are equal and id 5 goes first.
        EnhanceFilmInfo[] films =
        [
            Film(3, id: 9, rarity: 4, role: 1),
            Film(2, id: 9, rarity: 4, role: 1),
            Film(1, id: 5, rarity: 1, role: 1),
        ];
        Assert.Equal(expected, GrowthLists.Sale.Sort(films, GrowthLists.Sale.KeyOf((int)type)).Select(film => film.UserFilmId));
    }

    /// <summary>
    /// A bare comparison of chosen with needed stars would let zero pass for zero; the empty choice
    /// has to be refused all the same.
    /// </summary>
    [Fact]
    public void NoStarsCannotBeConfirmedEvenWhereNoneAreNeeded() =>
        Assert.False(
            new StarChoice(GrowthRules.GetCanLimitBreakNeedCount(grade: 5, starGrade: 2, limitBreaks: 0), []).IsCanLimitbreak
        );
}
