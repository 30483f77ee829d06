/*
 * Walks through the rows of the sample world and looks up the assets, stories, sounds and related
 * rows that each one needs. The static fields hold what is there, gathered once for all tests.
 * Needs does not fail by itself but notes each gap in mMissing, and every test ends by asserting
 * that this list is empty, so one run names all gaps together. A new test needs that closing
 * assertion too, or it would pass whatever is missing.
 */
using Vantrel.Assets;
using Vantrel.Media;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Battle;

namespace Vantrel.Tests.Server;

/// <summary>For whoever adds to the world: names the files in which a new doll, quest, island, enemy or skill is still missing.</summary>
public class WholenessTests
{
    private static readonly World sWorld = SampleWorld.Tables;
    private static readonly string sSounds = Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets");
    private static readonly HashSet<string> sPaths =
    [
        .. ContentPack.ReadFolder(SampleWorld.ContentFolder).SelectMany(pack => pack.Paths),
    ];
    /// <summary>
    /// Has to stand below sSounds and sPaths, because static fields are initialised in the order of
    /// the text and this one reads both. If the packer calls Assert.Fail here, the class cannot be
    /// initialised and none of its tests can pass.
    /// </summary>
    private static readonly ICollection<string> sStories = new ContentPacker(SampleWorld.ContentFolder, sSounds, Assert.Fail)
        .CompileStories(sPaths)
        .Keys;

    /// <summary>
    /// Starts empty for each test, since xUnit creates a new instance every time.
    /// </summary>
    private readonly List<string> mMissing = [];

    [Fact]
    public void EveryDollIsInAllHerFiles()
    {
        var sounds = new SharedSheets(File.ReadAllText(Path.Combine(sSounds, "shared.txt")));
        var featured = sWorld.All<GachaSet>().SelectMany(set => set.Featured).ToHashSet();
        foreach (var doll in sWorld.All<Doll>())
        {
            int id = doll.Id;
            string who = $"{doll.Name} ({id})";
            Needs(sPaths.Contains($"Characters/Doll/Dol_{id}"), "Assets/Figures/Doll/dolls.json", who);
            Needs(sStories.Contains($"Encounter_{id}_00_00_00_00"), "Story/Scripts/encounters.story", who);
            // Without Episodes the length is null, the comparison is false and the loop does not
            // run. Episode 1 of doll 1014 is looked up as Chara_1014_01_.
            for (int episode = 1; episode <= doll.Episodes?.Length; episode++)
                Needs(HasStory($"Chara_{id}_{episode:D2}_"), "Story/Scripts/secrets.story", $"{who}, episode {episode}");
            Needs(sWorld.Find<DollPage>(id) != null, "Menu/Archive/dolls.tsv", who);
            // Only dolls that some gacha set features need a catch phrase, just as only those of
            // grade 4 need an opening line.
            if (featured.Contains(Item.Doll(id)))
                Needs(sPaths.Contains($"Gacha/p_pickup_{id}"), "Menu/Gacha/pictures.json", $"the catch phrase of {who}");
            if (doll.Grade == 4)
                Needs(
                    sPaths.Contains($"Introduction/Introduction_{id}"),
                    "Menu/Gacha/pictures.json",
                    $"the opening line of {who}"
                );
            // The doll's own sound name must resolve to the sound of her weapon, so changing
            // Weapon in the table calls for a change in shared.txt as well.
            Needs(
                sounds.Resolve($"SoundEffect/SFX_{id}").Path == $"SoundEffect/SFX_{doll.Weapon}",
                "Media/Sound/shared.txt",
                $"the sound of the weapon of {who}"
            );
            // Here it is enough that the name resolves to something other than itself. Which voice
            // it leads to is not checked.
            Needs(
                sounds.Resolve($"Voice/CommonVoice/{id}").Path != $"Voice/CommonVoice/{id}",
                "Media/Sound/shared.txt",
                $"the voice of {who}"
            );
        }
        Assert.True(mMissing is [], string.Join('\n', mMissing));
    }

    [Fact]
    public void EveryStepOfTheStoryIsInAllItsFiles()
    {
        // Dividing by 100 drops the last two digits, so all steps that differ only in those share
        // one section.
        var sections = sWorld.All<Section>().Select(section => section.Id / 100).ToHashSet();
        foreach (var step in sWorld.All<MainQuest>())
        {
            int id = step.Id;
            Needs(sWorld.Find<Chapter>(step.ChapterId) != null, "World/chapters.tsv", $"{step.ChapterId}, the chapter of {id}");
            // A step that is a tale passes without a row among the quests.
            Needs(step.IsTale || sWorld.Find<Quest>(id) != null, "World/quests/main.tsv", $"{id}");
            // The name is cut from the last eight digits of the id: 100010203 gives
            // Main_0001_02_03_.
            Needs(
                HasStory($"Main_{id / 10_000 % 10_000:D4}_{id / 100 % 100:D2}_{id % 100:D2}_"),
                "Story/Scripts/main",
                $"the story of {id}"
            );
            Needs(sections.Contains(id / 100), "Menu/Archive/sections.tsv", $"the section of {id}");
        }
        Assert.True(mMissing is [], string.Join('\n', mMissing));
    }

    [Fact]
    public void EveryIslandIsInAllItsFiles()
    {
        var noted = sWorld.All<IslandNote>().Select(note => note.Island).ToHashSet();
        foreach (var island in sWorld.All<Island>())
        {
            string which = $"{island.Name} ({island.Id})";
            Needs(sPaths.Contains(AssetKind.IslandTop.Of(island.Id)), "Menu/Quest/pictures.json", which);
            Needs(noted.Contains(island), "Menu/Archive/islands.tsv", which);
        }
        Assert.True(mMissing is [], string.Join('\n', mMissing));
    }

    [Fact]
    public void EveryBattleHasItsFieldsEnemiesAndBlows()
    {
        // A missing field is listed once for each quest that uses it, so that the message names
        // them all.
        foreach (var quest in sWorld.All<Quest>())
        foreach (short field in quest.Fields)
            Needs(sPaths.Contains($"Fie_{field}"), "Battle/Quest/fields.json", $"{field}, the field of {quest.Id}");
        foreach (var enemy in sWorld.All<Enemy>())
            Needs(
                sPaths.Contains($"Characters/{(enemy.Model > Ids.LastDoll ? "Enemy/Ene" : "Doll/Dol")}_{enemy.Model}"),
                "Assets/Figures/creatures.json",
                $"{enemy.Model}, the model of {enemy.Name} ({enemy.Id})"
            );
        var blows = sWorld.All<EnemySkill>().Select(skill => (skill.Name, skill.Blow));
        foreach (var (skill, blow) in blows.Concat(sWorld.All<FilmSkill>().Select(skill => (skill.Name, skill.Blow))))
            Needs(
                blow == Skill.PlainBlow || sPaths.Contains($"CutSceneScript/Quest/QuestSkillEffect_10{blow}_Defender_00"),
                "Battle/blows.json",
                $"{blow}, the blow of {skill}"
            );
        Assert.True(mMissing is [], string.Join('\n', mMissing));
    }

    [Fact]
    public void EverySkillHasItsIconAndThoseOfEnemiesAreTried()
    {
        IEnumerable<Skill> shown = [.. sWorld.All<Burst>(), .. sWorld.All<Passive>(), .. sWorld.All<FilmSkill>()];
        foreach (var skill in shown)
            Needs(
                sPaths.Contains(AssetKind.PassiveSkill.Of(skill.Id)),
                "Assets/Pictures/skills.json",
                $"the icon of {skill.Name} ({skill.Id})"
            );
        // Gathers the skills of every enemy in the proving quests. Prepend puts the enemy itself
        // beside its other forms, so the skills of both count.
        var tried = Proving
            .Quests.SelectMany(id => sWorld.Get<Quest>(id).Waves.SelectMany(wave => wave))
            .SelectMany(enemy => enemy.FormsIn(sWorld).Prepend(enemy))
            .SelectMany(enemy => enemy.Skills.Select(move => move.Skill.Name))
            .ToHashSet();
        // Skills are matched by name, so rows that share a name count as tried together.
        foreach (var skill in sWorld.All<EnemySkill>())
            Needs(tried.Contains(skill.Name), "World/quests/proving.tsv", $"an enemy with {skill.Name} ({skill.Id})");
        Assert.True(mMissing is [], string.Join('\n', mMissing));
    }

    /// <summary>
    /// Callers end the beginning with an underscore, so that a number matches only as a whole.
    /// </summary>
    private static bool HasStory(string beginning) => sStories.Any(name => name.StartsWith(beginning, StringComparison.Ordinal));

    /// <summary>
    /// The file only tells the reader where to add the entry; it is not opened or checked.
    /// </summary>
    private void Needs(bool isThere, string file, string what)
    {
        if (!isThere)
            mMissing.Add($"content/{file} lacks {what}.");
    }
}
