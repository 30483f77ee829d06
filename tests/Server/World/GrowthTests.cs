/*
 * Checks the arithmetic of growth and strength, and that the records sent to the game agree with
 * it. No server is needed: the tests build owned dolls and films over the sample tables, let
 * Levels, Values, Fighter or TeamStrength work on them, and compare the results. Records go
 * through Sent, which writes them to bytes and reads them back as the game's type, so that a field
 * written in the wrong place shows up as well. AllAre then holds one expected value against the
 * same value in several records.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Worlds;
using static Vantrel.Records.DollActiveSkillStatus;

namespace Vantrel.Tests.Server;

public class GrowthTests
{
    /// <summary>
    /// Shared by the tests, which only read its rows; what they change are the owned dolls and
    /// films.
    /// </summary>
    private static readonly World sWorld = SampleWorld.Tables;

    /// <summary>From level 1 with 40 of 100; the next levels take 150 and 200, and 4 is the cap.</summary>
    [Theory]
    [InlineData(59, 1, 99, 1, 99)]
    [InlineData(60, 1, 100, 1, 100)]
    [InlineData(61, 2, 1, 2, 1)]
    [InlineData(210, 2, 150, 3, 0)]
    [InlineData(410, 3, 200, 4, 0)]
    [InlineData(int.MaxValue, 4, 0, 4, 0)]
    public void DollsAndFilmsDifferWhereAnAmountFillsALaterLevelExactly(
        int amount,
        int dollLevel,
        int dollExp,
        int filmLevel,
        int filmExp
    )
    {
        // Indexed by level, so entry 0 is unused. With 210 the total is 250; level 1 takes 100 and
        // leaves exactly the 150 of level 2. A doll stays there with a full bar, while a film
        // moves on to level 3 with 0. In level 1, where both begin, an exact fill of 100 moves
        // neither. The largest int must end at the cap although 40 more would overflow.
        int[] needed = [0, 100, 150, 200, 250];

        Assert.Equal(new Experience(dollLevel, dollExp), new Experience(1, 40).AddToDoll(amount, cap: 4, needed));
        Assert.Equal(new Experience(filmLevel, filmExp), new Experience(1, 40).AddToFilm(amount, cap: 4, needed));
    }

    [Theory]
    [InlineData(2, 0, 40)]
    [InlineData(2, 4, 80)]
    [InlineData(3, 1, 60)]
    [InlineData(4, 3, 90)]
    [InlineData(4, 4, 99)]
    public void GrowthEndsAtTheCapWhereTheScreensStillFindTheLevelsEntry(int grade, int breaks, int cap)
    {
        var doll = new OwnedDoll { DollId = sWorld.All<Doll>().First(row => row.Grade == grade).Id, LimitBreaks = breaks };
        var film = new OwnedFilm { FilmId = sWorld.All<Film>().First(row => row.Rarity == grade).Id, LimitBreaks = breaks };

        Levels.AddExp(sWorld, doll, int.MaxValue);
        Levels.AddExp(sWorld, film, int.MaxValue);
        Levels.AddCloseness(doll, int.MaxValue);

        // At the cap no experience is left over, however much was added. Closeness has a limit of
        // its own, 399, which depends on neither grade nor limit breaks.
        Assert.Equal((cap, 0, 399, cap, 0), (doll.Level, doll.Exp, doll.Closeness, film.Level, film.Exp));
        // The entry is looked up with the level itself as index, so the list must reach as far as
        // the cap.
        Assert.True(Sent<DollDetailInfo>(DollRecords.Detail(sWorld, doll)).GetLevelInfoList(cap) > 0);
        Assert.Equal(cap, Sent<EnhanceFilmInfo>(FilmRecords.Enhance(sWorld, film, false)).FilmMaxLevelBefore);
        // The way back from a level to its limit breaks must agree with the caps: for grade 4,
        // level 90 has to give 3.
        Assert.Equal(breaks, DollRecords.Unowned(sWorld, doll.DollId, cap).LimitBreaks);
        Assert.Equal(Values.Of(sWorld, film), Values.Of(sWorld, FilmRecords.Unowned(sWorld, film.FilmId, cap)));
    }

    [Fact]
    public void RarerDollsAreStrongerAtEveryLevel()
    {
        for (int level = 1; level <= LevelCaps.HighestLevel; level++)
        {
            // Averages are compared, so a single doll may still be weaker than one of a lower
            // grade.
            var means = sWorld
                .All<Doll>()
                .GroupBy(doll => doll.Grade, doll => doll.Atk * doll.Curve.FactorAt(level))
                .OrderBy(grade => grade.Key)
                .Select(grade => grade.Average())
                .ToList();
            // The averages stand in the order of the grades, so sorting them by size must change
            // nothing.
            Assert.Equal(means.Order(), means);
        }
    }

    [Fact]
    public void EveryStepOfGrowthMakesADollStronger()
    {
        var doll = DollRecords.Unowned(sWorld, 1001);
        // The steps work on the same doll one after another, so each is measured on top of those
        // before it.
        Action[] steps =
        [
            () => doll.Level++,
            () => doll.LimitBreaks++,
            .. Enumerable.Repeat(
                () =>
                {
                    // The braces make this lambda an Action. As a bare expression it would return
                    // the count, Repeat would yield functions of int, and those don't fit into the
                    // array.
                    doll.AwakeCount++;
                },
                11
            ),
        ];
        foreach (var step in steps)
        {
            int before = TeamStrength.CalcDeckStatus([Values.Of(sWorld, doll)]);
            step();
            Assert.True(TeamStrength.CalcDeckStatus([Values.Of(sWorld, doll)]) > before);
        }
    }

    [Fact]
    public void EveryRecordOfOneDollShowsTheSameValues()
    {
        var row = sWorld.All<Doll>().First(doll => doll.Grade == 4);
        var doll = new OwnedDoll
        {
            Number = 77,
            DollId = row.Id,
            Level = 72,
            Exp = 9,
            LimitBreaks = 2,
            AwakeCount = 6,
            Closeness = 250,
        };
        // Both lists are empty, so nothing adds to the doll's own values and the fighter's status
        // can serve as the expected one for all records.
        var fighter = Fighter.Of(sWorld, doll, [], []);

        var edit = Sent<EditDollListData>(DollRecords.Edit(sWorld, doll));
        var enhance = Sent<EnhanceCommonInfo>(DollRecords.Enhance(sWorld, doll, isInTeam: false));
        var detail = Sent<DollDetailInfo>(DollRecords.Detail(sWorld, doll));
        var gacha = Sent<GachaDollData>(DollRecords.Gacha(sWorld, doll));
        var profile = Sent<ProfileDollData>(DollRecords.Profile(sWorld, doll));
        var helper = Sent<SupporterData>(DollRecords.Supporter(sWorld, fighter));
        var battle = Sent<StaticBattleCharacter_Doll_QuestData>(BattleDoll.InQuest(sWorld, fighter, 0));
        var body = battle.StaticDamageableComponentData;
        var master = battle._MasterData;
        var values = fighter.Status;

        AllAre(
            41,
            edit.Rarity,
            int.Parse(enhance.Rarity),
            detail.Rarity,
            gacha.Rarity,
            profile.Rarity,
            helper.DollRarity,
            battle.Rarity
        );
        AllAre(72, edit.DollLevel, enhance.DollLevel, detail.Level, gacha.Level, profile.Level, helper.DollLevel);
        // At grade 4, two limit breaks raise the cap to 80.
        AllAre(80, enhance.DollLimitLevel, detail.MaxLevel);
        AllAre(77, edit.UserDollId, enhance.UserDollId, gacha.UserDollId, helper.UserDollId);
        AllAre(6, edit.DollAwakeCount, enhance.AwakeCount, detail.AwakeLevel);
        AllAre(2, edit.FriendshipCurrent, enhance.IntimacyLevel, detail.FriendShipCount, battle.FriendShipLevel);
        // The burst starts at level 1 and gains one with each limit break, so 2 breaks give 3. The
        // burst texts below are therefore those of level 3.
        AllAre(3, detail.BurstLevel, battle.StaticBurstComponentData.Level);
        AllAre(values.Hp, edit.DollHp, enhance.Hp, gacha.Hp, helper.DollBattleParamHp, body.MaxHp);
        AllAre(
            values.Atk,
            edit.DollAtk,
            enhance.Atk,
            gacha.Atk,
            helper.DollBattleParamAtk,
            battle.StaticAttackableComponentData.AtkPoint
        );
        AllAre(values.Def, edit.DollDef, enhance.Def, gacha.Def, helper.DollBattleParamDef, body.DefPoint);
        // The role is sent twice in these records, as type and as attribute, and both must match.
        AllAre((int)row.Role, edit.DollType, edit.Attribute, enhance.Type, enhance.Attribute, detail.DollType, detail.Attribute);
        AllAre((int)row.Role, gacha.Type, gacha.Attribute, master.DollType, master.ForceType);
        AllAre(row.Bp, edit.DollBp, enhance.Bp, detail.BpScore, gacha.Bp, master.CostBp);
        AllAre(row.Burst.TextAt(3), edit.DollBurstDetail, detail.BurstDesc, gacha.BurstDesc);
    }

    [Fact]
    public void BothRecordsOfAFilmShowTheSameValues()
    {
        var film = new OwnedFilm
        {
            FilmId = 40,
            Level = 33,
            LimitBreaks = 2,
        };
        var enhance = Sent<EnhanceFilmInfo>(FilmRecords.Enhance(sWorld, film, isInTeam: false));
        var gacha = Sent<GachaFilmData>(FilmRecords.Gacha(sWorld, film));

        AllAre(Values.Of(sWorld, film), new(enhance.Hp, enhance.Atk, enhance.Def), new(gacha.Hp, gacha.Atk, gacha.Def));
        AllAre(sWorld.Get<Film>(40).Skill.TextAt(3), enhance.QuestDesc, gacha.SkillDesc);
        // The skill's level is the limit breaks plus one, here 2 + 1.
        Assert.Equal((3, 80, 99), (enhance.QuestLevel, enhance.FilmMaxLevelBefore, enhance.FilmMaxLevelAfter));
    }

    /// <summary>
    /// The second slot opens at an awake count of 11. Films fill the slots from the front without a
    /// gap: if only the second film is there, its skill takes the first slot.
    /// </summary>
    [Theory]
    [InlineData(10, false, false, Unequipped, Locked)]
    [InlineData(10, true, true, Equiped, Locked)]
    [InlineData(11, false, false, Unequipped, Unequipped)]
    [InlineData(11, false, true, Equiped, Unequipped)]
    [InlineData(11, true, true, Equiped, Equiped)]
    public void ADollFightsWithTheSkillsOfHerFilms(int count, bool hasFirst, bool hasSecond, params DollActiveSkillStatus[] slots)
    {
        var doll = new OwnedDoll { DollId = 1001, AwakeCount = count };
        OwnedFilm?[] films = [hasFirst ? new() { FilmId = 1, LimitBreaks = 4 } : null, hasSecond ? new() { FilmId = 2 } : null];

        var skills = BattleDoll.InQuest(sWorld, Fighter.Of(sWorld, doll, films, []), 0).StaticSkillComponentData!;

        Assert.Equal(slots, skills.ActiveSkillInformation!.Select(slot => (DollActiveSkillStatus)slot));
        // Only films that found an open slot bring their skill. With a count of 10 and two films,
        // that is the first one alone, at level 4 + 1 = 5.
        Assert.Equal(
            films
                .OfType<OwnedFilm>()
                .Take(slots.Count(slot => slot == Equiped))
                .Select(film => ((int)sWorld.Get<Film>(film.FilmId).Skill.Id, film.LimitBreaks + 1)),
            skills._SkillParameter!.Select(skill => (skill.SkillId, skill.Level))
        );
    }

    [Fact]
    public void ClothesCountForTheirRoleOnlyAndTheMainPieceAFifthMore()
    {
        (ERoleType, DollStatusDataModel)[] clothes =
        [
            (ERoleType.Heal, new(0, 101, 999)),
            default,
            (ERoleType.Attack, new(0, 50, 50)),
            (ERoleType.Heal, new(0, 101, 1)),
        ];

        // The first piece is the main one, and its fifth more is rounded down: 101 becomes 121,
        // and 999 becomes 1198. The other Heal piece counts as it is, while the default entry and
        // the Attack piece add nothing. The last argument is added unchanged.
        Assert.Equal(
            new(1000 + 30, 100 + 121 + 101 + 20, 10 + 1198 + 1 + 10),
            TeamStrength.CalcDollStatus(new(1000, 100, 10), ERoleType.Heal, clothes, [new(30, 20, 10)])
        );
    }

    [Fact]
    public void ATeamsStrengthSumsItsHpAndAveragesTheRest()
    {
        DollStatusDataModel doll = new(1500, 400, 300);

        Assert.Equal(1540, TeamStrength.CalcDeckStatus([doll, doll]));
        Assert.Equal(1540, TeamStrength.CalcDeckStatus([doll], helper: doll));
        // A helper without Hp leaves the result as it was, even though her other values are higher
        // than the team's.
        Assert.Equal(1540, TeamStrength.CalcDeckStatus([doll, doll], helper: new(0, 500, 400)));
        Assert.Equal(0, TeamStrength.CalcDeckStatus([]));
        // Each pair of numbers lies just below and exactly on the border of a rank, so the border
        // itself belongs to the higher one.
        Assert.Equal(
            "C B B A A S S SS",
            string.Join(
                ' ',
                new[] { 39_998, 39_999, 69_998, 69_999, 99_998, 99_999, 119_998, 119_999 }.Select(TeamStrength.CalcDeckRank)
            )
        );
    }

    private static void AllAre<T>(T expected, params T[] values) => Assert.All(values, value => Assert.Equal(expected, value));

    private static T Sent<T>(BinarizedDataGenerator record)
        where T : BinarizedData
    {
        var writer = new ByteBufferWriter();
        record.Generate(writer);
        // The constructor taking a buffer and a position is looked up at run time. The constraint
        // on T doesn't demand it, so a type without one fails here and not when compiling.
        return (T)Activator.CreateInstance(typeof(T), writer.Buffer, 0)!;
    }
}
