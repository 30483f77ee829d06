/*
 * Checks the rules behind the team screens without opening one: the sort keys and filters of
 * EditLists, the loading of decks into EditStorage, the recommendations and the tactics count.
 * Storage writes a hand-made answer through the generators, reads it back as EditTeamData and
 * loads both of its teams, while Doll, Film and Piece fill the rows. The tests then compare item
 * numbers, or the draft in temporarySaveData, which the recommendations change in place. Expected
 * values follow from the small tables in Storage, so a changed row there can shift several tests.
 */
using Menu;
using Vantrel.Records;

namespace Vantrel.Tests.Menu;

/// <summary>
/// Sorting, filtering, loading and recommending, on a few things whose attributes and roles do not go together.
/// </summary>
public class EditRulesTests
{
    /// <summary>
    /// The day numbers in the tables are added to this date, so day 2 is shown as 2027/01/03.
    /// </summary>
    private static readonly DateTime sDay = new(2027, 1, 1);

    /// <summary>
    /// The arguments become the second team; null counts as an empty list, and a list may be
    /// shorter or longer than the slots. Team 1 has dolls, films and clothes of its own and is
    /// loaded first, so whatever LoadDeck fails to clear shows up in the draft of team 2.
    /// </summary>
    private static EditStorage Storage(int[] dolls, int[]? films = null, int[]? clothes = null)
    {
        var writer = new ByteBufferWriter();
        new EditTeamDataGenerator
        {
            PlayerSkillName = "",
            PlayerSkillDetail = "",
            TeamList =
            [
                new()
                {
                    TeamId = 1,
                    TeamName = "",
                    UserDollIdList = [1, 2, 3, 4, -1],
                    UserFilmIdList = [1, 0, 2, 0, 3, 0, 4],
                    EquipAvatarIdList = [1, 2],
                },
                new()
                {
                    TeamId = 2,
                    TeamName = "",
                    UserDollIdList = [.. dolls],
                    UserFilmIdList = [.. films ?? []],
                    EquipAvatarIdList = [.. clothes ?? []],
                },
            ],
            // csharpier-ignore
            DollList =
            [
                // number, id, rarity, attribute, role, level, atk, def, hp, limit, awake, day
                Doll(1, 1004, 30, 1, 2, 5, 10, 40, 200, 0, 3, 2),
                Doll(2, 1003, 42, 2, 2, 9, 30, 10, 100, 1, 11, 1),
                Doll(3, 1002, 31, 2, 1, 5, 20, 30, 400, 1, 4, 4),
                Doll(4, 1001, 20, 3, 2, 1, 40, 20, 300, 4, 0, 3),
            ],
            FilmList =
            [
                Film(1, id: 9, rarity: 1, attribute: 1, role: 3, level: 7, atk: 50, def: 50, hp: 0, limit: 2, day: 1),
                Film(2, id: 5, rarity: 4, attribute: 3, role: 1, level: 2, atk: 0, def: 0, hp: 100, limit: 0, day: 3),
                Film(3, id: 5, rarity: 4, attribute: 3, role: 1, level: 8, atk: 20, def: 60, hp: 300, limit: 3, day: 2),
                Film(4, id: 2, rarity: 2, attribute: 1, role: 1, level: 1, atk: 30, def: 5, hp: 10, limit: 1, day: 4),
            ],
            AvatarList =
            [
                Piece(1, id: 30003, rarity: 2, role: 2, atk: 10, def: 50, day: 3),
                Piece(2, id: 30002, rarity: 4, role: 1, atk: 40, def: 20, day: 1),
                Piece(3, id: 30001, rarity: 3, role: 2, atk: 20, def: 5, day: 2),
                Piece(4, id: 30004, rarity: 1, role: 4, atk: 90, def: 10, day: 4),
            ],
        }.Generate(writer);
        var storage = new EditStorage(EditType.Quest) { getData = new EditTeamData(writer.Buffer, 0) };
        // LoadDeck takes a position and not a TeamId: 0 is team 1 and 1 is team 2. Team 2 must
        // come last, as the tests read the draft it leaves.
        storage.LoadDeck(0);
        storage.LoadDeck(1);
        return storage;
    }

    /// <summary>
    /// Rarity has two digits, of which the first is shown and filtered as stars, so 31 and 30 both
    /// count as 3. TacticsId comes from the number, 1 for odd and 0 for even, and the tactics test
    /// relies on that.
    /// </summary>
    private static EditDollListDataGenerator Doll(
        int number,
        int id,
        int rarity,
        int attribute,
        int role,
        int level,
        int atk,
        int def,
        int hp,
        int limit,
        int awake,
        int day
    ) =>
        new()
        {
            UserDollId = number,
            DollId = id,
            Rarity = rarity,
            Attribute = attribute,
            DollType = role,
            DollLevel = level,
            DollAtk = atk,
            DollDef = def,
            DollHp = hp,
            DollLimit = limit,
            DollAwakeCount = awake,
            DollGetDate = sDay.AddDays(day),
            TacticsId = number % 2,
            DollName = "",
            DollAnotherName = "",
            DollBurstName = "",
            DollBurstDetail = "",
            DollPassive = "",
            Lane1 = "",
            Lane2 = "",
            Lane3 = "",
            TacticsTitle = "",
            TacticsDesc = "",
        };

    /// <summary>
    /// TacticsId is not set and reads back as 0, so films share their tactics with the dolls of
    /// even number.
    /// </summary>
    private static EnhanceFilmInfoGenerator Film(
        int number,
        int id,
        int rarity,
        int attribute,
        int role,
        int level,
        int atk,
        int def,
        int hp,
        int limit,
        int day
    ) =>
        new()
        {
            UserFilmId = number,
            FilmId = id,
            Rarity = rarity,
            Attribute = attribute,
            Type = role,
            Level = level,
            Atk = atk,
            Def = def,
            Hp = hp,
            FilmLimitCount = limit,
            OptainDate = sDay.AddDays(day),
            Title = "",
            QuestTitle = "",
            QuestDesc = "",
            TacticsTitle = "",
            TacticsDesc = "",
        };

    /// <summary>
    /// Clothes are given a role but no attribute, which is why the first filter value is compared
    /// with the role for them.
    /// </summary>
    private static EditAvatarListDataGenerator Piece(int number, int id, int rarity, int role, int atk, int def, int day) =>
        new()
        {
            UserAvatarId = number,
            AvatarId = id,
            Rarity = rarity,
            DollType = role,
            Atk = atk,
            Def = def,
            OptainDate = sDay.AddDays(day),
            AvatarName = "",
            Quality = "a",
            Detail = "",
            SKillArtText = "",
        };

    /// <summary>
    /// Each row names a list, the label of a sort key, two filter values (0 lets everything
    /// through) and the expected items as number:text. HP with 2 and 3 leaves doll 3 alone: dolls 2
    /// and 3 have attribute 2, but only rarity 31 gives three stars. The label 属性 sorts by role and
    /// not by Attribute. 覚醒 sorts by the count but shows a step, so 11, 4, 3 and 0 read 2, 1, 0 and
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("dolls", "レアリティ", 0, 0, "2:4 3:3 1:3 4:2")]
    [InlineData("dolls", "属性", 0, 0, "3:ストライク 2:ガード 1:ガード 4:ガード")]
    [InlineData("dolls", "Lv", 0, 0, "2:9 3:5 1:5 4:1")]
    [InlineData("dolls", "ATK", 2, 0, "2:30 3:20")]
    [InlineData("dolls", "DEF", 0, 3, "1:40 3:30")]
    [InlineData("dolls", "HP", 2, 3, "3:400")]
    [InlineData("dolls", "限界突破", 0, 0, "4:4 3:1 2:1 1:0")]
    [InlineData("dolls", "覚醒", 0, 0, "2:2 3:1 1:0 4:0")]
    [InlineData("dolls", "入手日", 0, 3, "3:2027/01/05 1:2027/01/03")]
    [InlineData("films", "レアリティ", 0, 0, "2:4 3:4 4:2 1:1")]
    [InlineData("films", "属性", 0, 0, "2:ストライク 3:ストライク 4:ストライク 1:アシスト")]
    [InlineData("films", "Lv", 1, 0, "1:7 4:1")]
    [InlineData("films", "ATK", 0, 0, "1:50 4:30 3:20 2:0")]
    [InlineData("films", "DEF", 0, 4, "3:60 2:0")]
    [InlineData("films", "HP", 0, 0, "3:300 2:100 4:10 1:0")]
    [InlineData("films", "限界突破", 0, 0, "3:3 1:2 4:1 2:0")]
    [InlineData("films", "入手日", 3, 0, "2:2027/01/04 3:2027/01/03")]
    [InlineData("clothes", "レアリティ", 0, 0, "2:4 3:3 1:2 4:1")]
    [InlineData("clothes", "属性", 0, 0, "2:ストライク 3:ガード 1:ガード 4:ヒール")]
    [InlineData("clothes", "ATK", 2, 0, "3:20 1:10")]
    [InlineData("clothes", "DEF", 0, 4, "2:20")]
    [InlineData("clothes", "入手日", 2, 0, "1:2027/01/04 3:2027/01/03")]
    [InlineData("clothes", "ATK", 5, 0, "")]
    public void ListsAreFilteredAndSorted(string list, string label, int attribute, int stars, string expected)
    {
        var storage = Storage([]);
        Assert.Equal(
            expected,
            list switch
            {
                "dolls" => Cells(EditLists.Dolls, storage.dollList, doll => doll.UserDollId),
                "films" => Cells(EditLists.Films, storage.filmList, film => film.UserFilmId),
                _ => Cells(EditLists.Avatars, storage.avatarList, piece => piece.UserAvatarId),
            }
        );

        string Cells<T>(ListRules<T> rules, List<T> all, Func<T, int> number)
        {
            // Single also fails the test when a label is missing or belongs to two keys.
            var key = rules.Keys.Single(key => key.Label == label);
            // AWAKE_VALUE filters by attribute, or by role for clothes, whatever its name says.
            // Without isAscending the highest value comes first, except for roles, which run
            // upwards from 1.
            var shown = rules.Sort(rules.Filter(all, new() { AWAKE_VALUE = attribute, RARITY_VALUE = stars }), key);
            return string.Join(' ', shown.Select(item => $"{number(item)}:{key.Text(item)}"));
        }
    }

    /// <summary>
    /// Dolls 3 and 1 share level 5 and stand as 3, 1 in both directions, following their ids 1002
    /// and 1004, so only the key itself is turned round. Sorting by Type gives the same list either
    /// way: role 1 first, then dolls 2, 1, 4 of role 2, whose rarities fall from 42 over 30 to 20.
    /// </summary>
    [Theory]
    [InlineData(DollSortType.Level, new[] { 4, 3, 1, 2 })]
    [InlineData(DollSortType.Type, new[] { 3, 2, 1, 4 })]
    public void TheOtherWayRoundKeepsTheTieBreakAndLeavesRolesAlone(DollSortType type, int[] expected) =>
        Assert.Equal(
            expected,
            EditLists.Dolls.Sort(Storage([]).dollList, EditLists.KeyOf(type), isAscending: true).Select(doll => doll.UserDollId)
        );

    /// <summary>
    /// Number 99 belongs to nothing and becomes 0, while -1 is kept among dolls and films. Film 1
    /// at index 2 goes too, because indexes 2 and 3 belong to doll slot 1, which 99 left empty. The
    /// twelfth piece of clothing lies beyond the 11 slots and is dropped.
    /// </summary>
    [Fact]
    public void WhatAnAnswerLacksIsEmptyAndNeverLeftOverFromTheTeamBefore()
    {
        var storage = Storage([2, 99, -1], films: [99, -1, 1], clothes: [99, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 4]);
        var deck = storage.temporarySaveData;
        Assert.Equal([2, 0, -1, 0, 0], deck.DollList);
        Assert.Equal([0, -1, 0, 0, 0, 0, 0, 0, 0, 0], deck.FilmList);
        Assert.Equal([0, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0], deck.AvatarList);

        // Changing the doll of slot 0 must leave the -1 in its second film place alone.
        deck.PutDoll(0, 3);
        Assert.Equal(-1, deck.FilmList[1]);
        // The answer has two teams, so position 2 does not exist and there must be nothing to
        // decide.
        storage.LoadDeck(2);
        Assert.False(storage.isDecisionDeck);
    }

    /// <summary>
    /// The results fit plain sums of atk, def and hp. Dolls 3, 1 and 2 have 450, 250 and 140; films
    /// 3, 2 and 1 have 380, 100 and 100, where film 2 goes first with the higher rarity. Film 4,
    /// with 45, is not reached and stays at index 3. The helper's slot and the empty one get
    /// nothing.
    /// </summary>
    [Fact]
    public void TheStrongestDollsGetTheStrongestFilmsForAsLongAsTheyLast()
    {
        var storage = Storage([1, 2, -1, 3, 0], films: [3, 0, 0, 4]);
        Recommendations.RecommendFilmSelect(storage);
        Assert.Equal([2, 0, 1, 4, 0, 0, 3, 0, 0, 0], storage.temporarySaveData.FilmList);

        // Doll 4, with 360, now comes second and takes film 2, so doll 2 needs the fourth film.
        // That is film 4, which moves from its second place to its first, from index 3 to index 2.
        storage = Storage([1, 2, 3, 4, -1], films: [3, 0, 0, 4]);
        Recommendations.RecommendFilmSelect(storage);
        Assert.Equal([1, 0, 4, 0, 3, 0, 2, 0, 0, 0], storage.temporarySaveData.FilmList);
    }

    /// <summary>
    /// Piece 1 starts in slot 4 and has to move, as no piece may be worn twice. By sums the order
    /// is 4, 2, 1, 3 (100, 60, 60, 25), rarity putting 2 before 1. Defense takes the pieces of role
    /// 2 first, 1 and 3, and then the others, again by sum: 4 before 2, although 2 has more def.
    /// </summary>
    [Theory]
    [InlineData(RecommendType.Parameter, new[] { 4, 2, 1, 3, 0 })]
    [InlineData(RecommendType.Defense, new[] { 1, 3, 4, 2, 0 })]
    public void ClothesOfTheChosenRoleComeFirst(RecommendType type, int[] expected)
    {
        var storage = Storage([], clothes: [0, 0, 0, 0, 1]);
        Recommendations.RecommendAvatarSelect(storage, type);
        Assert.Equal(expected, storage.temporarySaveData.AvatarList[..5]);
    }

    /// <summary>
    /// A doll counts from an awake count of 4: doll 3 does, doll 1 with 3 does not, so tactics 1
    /// reaches level 1. Tactics 0 gets doll 2 and four films, five in all, and is held at 3.
    /// </summary>
    [Fact]
    public void TacticsComeFromAwakenedDollsAndFilmsAndStopAtLevelThree()
    {
        var storage = Storage([1, 3, 2, 4], films: [1, 0, 2, 0, 3, 4]);
        Assert.Equal(
            [(1, 1), (0, 3)],
            EditUtil.CalcTacticsList(storage.DeckDolls, storage.DeckFilms).Select(entry => (entry.Id, entry.Level))
        );
    }
}
