/*
 * Holds the sample tables against what relies on them: the models in the content, the arts that
 * the battle rules know, and the notation for items. All tests read one shared World. Where whole
 * lists are compared, the check works both ways, so a model without a row fails just like a row
 * without a model.
 */
using Vantrel.Battle;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class SampleWorldTests
{
    private static readonly World sWorld = SampleWorld.Tables;

    [Fact]
    public void EveryDollAndAvatarPartHasItsModelAndEveryModelItsRow()
    {
        var library = new ContentLibrary(typeof(GameManager).Assembly);
        library.Add(ContentPack.ReadFolder(SampleWorld.ContentFolder));
        // Keeps only paths that are the prefix followed by digits: Characters/Doll/Dol_1014 gives
        // 1014, while Characters/Doll/Dol_1014_PreloadDesc is passed over.
        IEnumerable<int> Models(string prefix) =>
            library
                .Paths.Where(path =>
                    path.StartsWith(prefix, StringComparison.OrdinalIgnoreCase) && path[prefix.Length..].All(char.IsAsciiDigit)
                )
                .Select(path => int.Parse(path[prefix.Length..]));
        // Duplicates are not removed before the comparison at the end, so the three tables have to
        // keep their ids apart.
        int[] parts =
        [
            .. sWorld.All<Hair>().Select(hair => hair.Id),
            .. sWorld.All<Face>().Select(face => face.Id),
            .. sWorld.All<Clothes>().Select(piece => piece.Id),
        ];

        var dolls = sWorld.All<Doll>().Select(doll => (int)doll.Id);
        // Enemies with a model below 2000 borrow the figure of a doll. Union then drops repeated
        // numbers, since several enemies may share one model.
        var inTheirShape = sWorld.All<Enemy>().Select(enemy => enemy.Model).Where(model => model < 2000);
        Assert.Equal(Models("Characters/Doll/Dol_").Order(), dolls.Union(inTheirShape).Order());
        // Each doll model needs two descriptions, for example Doll/Dol_1014 and
        // Doll/Dol_1014_Battle_000000. An enemy needs one, under Doll or Enemy depending on its
        // model number.
        string[] described =
        [
            .. Models("Characters/Doll/Dol_").SelectMany(id => new[] { $"Doll/Dol_{id}", $"Doll/Dol_{id}_Battle_000000" }),
            .. sWorld
                .All<Enemy>()
                .Select(enemy => enemy.Model < 2000 ? $"Doll/Dol_{enemy.Model}" : $"Enemy/Ene_{enemy.Model}_Battle_000000"),
        ];
        Assert.Empty(described.Select(name => $"Characters/{name}_PreloadDesc").Except(library.Paths));
        // Accessories, from 50000 on, are not worn by players.
        Assert.Equal(Models("Characters/Avatar/Ava_").Where(id => id < 50_000).Order(), parts.Order());
    }

    [Fact]
    public void NoQuestOfTheStoryRecommendsLessThanTheOneBeforeIt()
    {
        Quest[] story = [.. sWorld.All<Quest>().Where(quest => sWorld.KindOf(quest.Id) == QuestKind.Main)];
        // Zipping the list with itself moved on by one gives neighbours: a, b, c becomes (a, b)
        // and (b, c). Table order therefore counts, and equal strengths pass.
        foreach (var (before, quest) in story.Zip(story.Skip(1)))
            Assert.True(
                quest.Strength >= before.Strength,
                $"content/World/quests/main.tsv recommends {quest.Strength} for {quest.Id}, but {before.Strength} for {before.Id} before it."
            );
    }

    [Fact]
    public void NoLevelIsLeftOut()
    {
        // Comparing with a full range finds gaps, repeated levels and rows out of order at once.
        Assert.Equal(Enumerable.Range(1, 100), sWorld.All<PlayerLevel>().Select(row => (int)row.Level));
        Assert.Equal(Enumerable.Range(1, LevelCaps.HighestLevel), sWorld.All<GrowthLevel>().Select(row => row.Level));
    }

    [Fact]
    public void EverySkillIsMadeOfArtsThatTheBattleRulesKnowAndTellsItsValues()
    {
        // Skills that are used and those that last are kept apart because their arts are looked up
        // differently: the former need an ArtAction, the latter an effect id other than None.
        Skill[] used = [.. sWorld.All<FilmSkill>(), .. sWorld.All<Burst>(), .. sWorld.All<EnemySkill>()];
        Skill[] lasting = [.. sWorld.All<Passive>(), .. sWorld.All<EnemyPassive>()];

        Assert.All(used.SelectMany(skill => skill.Arts), use => Assert.NotNull(ArtAction.Find(use.Art.Verb, use.Art.Effect)));
        Assert.All(
            lasting.SelectMany(skill => skill.Arts),
            use => Assert.NotEqual(EArtEffectId.None, ArtEffectIdCreator.Create(use.Art.Verb, use.Art.Effect))
        );
        // A brace left in the text means a value was not filled in. The lookbehind lets 10% pass
        // but catches a bare 0%.
        Assert.All(
            used.Concat(lasting).Concat(sWorld.All<Tactics>()),
            skill => Assert.DoesNotMatch(@"[{}]|(?<!\d)0%", skill.TextAt(1))
        );
    }

    /// <summary>
    /// An item is written as a name, or a kind and an id, with an optional quality letter and
    /// count. Without them the count is 1 and the quality 'a', so clothes:30002c is one piece of
    /// quality 'c'.
    /// </summary>
    [Theory]
    [InlineData("money*300", GenericItemType.Ico_Main, 1002, 300, 'a')]
    [InlineData("redVial*2", GenericItemType.Ico_EnhanceItem, 5, 2, 'a')]
    [InlineData("star:1014*3", GenericItemType.Cha_Icon_d, 1014, 3, 'a')]
    [InlineData("doll:1014", GenericItemType.Cha_Icon_c, 1014, 1, 'a')]
    [InlineData("film:12*2", GenericItemType.Fil_l, 12, 2, 'a')]
    [InlineData("clothes:30002c", GenericItemType.Ico_Avater, 30002, 1, 'c')]
    [InlineData("hair:10003", GenericItemType.Ico_Head, 10003, 1, 'a')]
    [InlineData("face:20002", GenericItemType.Ico_Face, 20002, 1, 'a')]
    [InlineData("voice:3001", GenericItemType.Ico_Voice, 3001, 1, 'a')]
    [InlineData("stamps:1", GenericItemType.Stamp, 1, 1, 'a')]
    public void EveryKindOfItemIsReadAndDescribed(string text, GenericItemType kind, int id, int count, char quality)
    {
        var item = sWorld.ParseItem(text);

        Assert.Equal(new Item(kind, id, count, quality), item);
        // The pattern also fails when Describe returns null.
        Assert.True(sWorld.Describe(item) is { Name.Length: > 0, Text.Length: > 0 });
    }
}
