/*
 * Checks how JSON packs become templates, scenes and other assets. ContentPack parses a text or
 * file, resolving tables on the way, and a ContentLibrary builds objects from it when they are
 * asked for by path; BuildAll builds the lot. Links begin with @ for an object in the same
 * template or scene, and with res: for another asset. The private classes at the end are the
 * components and assets that the texts name, so their field names and order are part of what is
 * tested.
 */
namespace Vantrel.Tests.Runtime;

public class ContentTests
{
    /// <summary>
    /// Dol_9001 writes one pair with named fields and one as a bare list, to cover both forms.
    /// Dol_9002 builds on it, the scene builds on Dol_9002, and Hop nests components. Several tests
    /// share this text, so a change here moves their expected values.
    /// </summary>
    private const string Doll = """
        // Comments and trailing commas are welcome.
        {"templates": {
          "Characters/Doll/Dol_9001": {"layer": "Invisible", "comps": [
              {"t": "Bones", "mPairList": [{"Key": "#HeadUp", "Value": "@Hip/Head"}, ["#Damage", "@Hip"]]},
              {"t": "Moves", "curve": [[0, 0, 0, 0], [1, 2, 0, 0]], "state": "running", "times": {"3": 0.5},
                "next": "@Hip:Bones"}],
            "kids": [{"name": "Hip", "pos": [0, 0.9, 0], "comps": ["Bones"], "kids": [{"name": "Head", "pos": [0, 0.6, 0]}]}]},
          "Characters/Doll/Dol_9002": {"use": "Characters/Doll/Dol_9001", "scale": 2, "comps": [{"t": "Moves",
            "colour": "#ff0000"}],
            "kids": [{"name": "Hip", "kids": [{"name": "Tail", "rot": [0, 90, 0]}]}]},
          "Hop": {"comps": [{"t": "Steps", "commands": [{"t": "Step", "length": 15}, {"t": "Step", "length": 3, "off": true}]}]},
        },
        "Sheet": {"Data/Sheet": {"title": "a", "doll": "res:Characters/Doll/Dol_9001"}},
        "scenes": {"Fie_9001": {"roots": [
          {"name": "Field", "tag": "SceneRoot", "comps": [{"t": "Moves", "target": "@Doll/Hip/Head", "sheet": "res:Data/Sheet"}]},
          {"name": "Doll", "use": "Characters/Doll/Dol_9002", "off": true}]}}}
        """;

    private static ContentLibrary Library(string text)
    {
        // Class names such as Bones and Moves are looked up in the assembly given here, which has
        // to be the one with the classes below.
        var library = new ContentLibrary(typeof(ContentTests).Assembly);
        library.Add(ContentPack.Parse("test.json", text));
        return library;
    }

    [Fact]
    public void ATemplateIsBuiltFromItsText()
    {
        using var game = new TestGame();
        var doll = Library(Doll).Template("Characters/Doll/Dol_9001")!;
        // The name is the last part of the path, as the text gives none.
        Assert.Equal(("Dol_9001", Layers.Invisible), (doll.Name, doll.Layer));
        var head = doll.Transform.Child("Hip/Head")!;
        // A # text becomes the hash of the name after it, and an @ path becomes the transform of
        // that child.
        Assert.Equal(
            [(NameHash.Key("HeadUp"), head), (NameHash.Key("Damage"), head.Parent!)],
            doll.Get<Bones>()!.List.Select(pair => (pair.Key, pair.Value))
        );
        var moves = doll.Get<Moves>()!;
        // The curve rises from 0 to 2 with flat ends, so halfway it is 1. The state is written in
        // small letters, and the key "3" is read as an integer.
        Assert.Equal((1f, State.Running, 0.5f), (moves.Curve.Evaluate(0.5f), moves.State, moves.Times[3]));
        Assert.Same(head.Parent!.Get<Bones>(), moves.Next);
        // A template is built but not awake, even with all its fields filled.
        Assert.Equal(0, moves.Wakes);
    }

    [Fact]
    public void AVariantChangesOnlyWhatItNames()
    {
        using var game = new TestGame();
        var library = Library(Doll);
        var variant = library.Template("Characters/Doll/Dol_9002")!;
        // Hip at 0.9 and Head at 0.6 above it make 1.5, doubled by the variant's scale. The
        // variant names Hip too, which adds to the inherited one instead of making a second.
        Assert.Equal(new Vector3(0, 3, 0), variant.Transform.Child("Hip/Head")!.Position);
        Assert.NotNull(variant.Transform.Child("Hip/Tail"));
        // Naming Moves again changes the inherited component, so there is one, with the old state
        // and the new colour.
        var moves = Assert.Single(variant.GetAllInChildren<Moves>());
        Assert.Equal((State.Running, Colour.Parse("#f00")), (moves.State, moves.Colour));
        // The inherited link leads to the variant's own Hip and not to that of the template it
        // builds on.
        Assert.Same(variant.Transform.Child("Hip")!.Get<Bones>(), moves.Next);
        // The tail must not leak into the shared base template.
        Assert.Null(library.Template("Characters/Doll/Dol_9001")!.Transform.Child("Hip/Tail"));
    }

    [Fact]
    public void ComponentsWrittenInsideAnotherSitOnItsObject()
    {
        using var game = new TestGame();
        var steps = Library(Doll).Find<Steps>("Hop")!;
        Assert.Equal([15, 3], steps.List.Select(step => step.Length));
        Assert.Equal([true, false], steps.List.Select(step => step.Enabled));
        // The nested steps are components like others: a search from the object finds the same two
        // in the same order.
        Assert.Equal(steps.List, steps.Object.GetAllInChildren<Step>());
    }

    [Fact]
    public void ASceneLoadsWithAllItsLinksBeforeAnythingWakes()
    {
        using var game = new TestGame(new Platform { Content = Library(Doll) });
        // An unknown scene gives null, without an exception.
        Assert.Null(App.Scenes.LoadAsync("Fie_9002"));
        App.Scenes.LoadAsync("Fie_9001");
        // The scene is there after this step; FindTagged relies on it.
        game.Step();
        var field = App.Scenes.FindTagged("SceneRoot")!.Get<Moves>()!;
        // Field comes before Doll in the text, yet its target was already set when it woke. Waking
        // object by object during the build would leave null here.
        Assert.Equal((1, "Head"), (field.Wakes, field.TargetAtWake));
        // A res: link gives the very template the library hands out, not a copy of it.
        Assert.Same(App.Content.Template("Characters/Doll/Dol_9001"), field.Sheet!.Doll);
        var doll = App.Scenes.Get("Fie_9001")!.Roots[1];
        // The doll is off, so its components have not woken.
        Assert.Equal(("Doll", false, 0), (doll.Name, doll.ActiveSelf, doll.Get<Moves>()!.Wakes));
    }

    /// <summary>
    /// Each row holds a text with one mistake and a part of the message it must give. The last row
    /// expects an empty text, which fits any message, and so checks the place alone.
    /// </summary>
    [Theory]
    [InlineData("""{"templates":{"a":{"comps":["Bnes"]}}}""", "no Component 'Bnes'")]
    [InlineData(
        """{"templates":{"a":{"comps":[{"t":"Moves","sped":1}]}}}""",
        "Moves has no field 'sped', only curve, state, colour"
    )]
    [InlineData("""{"templates":{"a":{"position":[1,2,3]}}}""", "no field 'position'")]
    [InlineData("""{"templates":{"a":{"comps":[{"t":"Moves","target":"@Hip"}]}}}""", "no object 'Hip'")]
    [InlineData("""{"templates":{"a":{"comps":[{"t":"Moves","next":"@"}]}}}""", "'' has no Bones")]
    [InlineData("""{"templates":{"a":{"comps":[{"t":"Moves","sheet":"res:x"}]}}}""", "no Sheet 'x'")]
    [InlineData(
        """{"templates":{"a":{"comps":[{"t":"Moves","state":"flying"}]}}}""",
        "State has no 'flying', only Still, Running"
    )]
    [InlineData("""{"templates":{"a":{"comps":[{"t":"Moves","colour":"red"}]}}}""", "'red' is no colour")]
    [InlineData("""{"templates":{"a":{"pos":[1,2]}}}""", "3 numbers")]
    [InlineData("""{"templates":{"a":{"kids":[{"use":"a"}]}}}""", "uses itself")]
    [InlineData("""{"templates":{"a":{"use":"b"}}}""", "no template 'b'")]
    [InlineData("""{"scenes":{"a":{"roots":[{"layer":"Sky"}]}}}""", "no layer 'Sky'")]
    [InlineData("""{"Sheets":{"a":{}}}""", "no class 'Sheets'")]
    [InlineData("""{"templates":{"a":{},"a":{}}}""", "written twice")]
    [InlineData("""{"tables":[{"columns":["a","b"],"make":{},"rows":[["1"]]}]}""", "1 values for 2 columns")]
    [InlineData("""{"tables":[{"columns":["a"],"make":{"templates":{"x$a":{}}},"rows":[["1"],["1"]]}]}""", "'x1' exists already")]
    [InlineData("""{"phrases":{},"templates":{"x":{"kids":[["!Twins"]]}}}""", "There is no phrase Twins")]
    [InlineData("""{"phrases":{"Kid name":[{"name":"$name"}]},"templates":{"x":{"kids":[["!Kid"]]}}}""", "Kid takes: name")]
    [InlineData("""{"phrases":{"Kid":[["!Kid"]]},"templates":{"x":{"kids":[["!Kid"]]}}}""", "Kid is made of itself")]
    [InlineData("""{"tables":{"columns":["a"],"make":{},"rows":[]}}""", "Tables are a list")]
    [InlineData(
        """{"tables":[{"columns":["a"],"make":{"templates":{"x$a":{"name":"$b"}}},"rows":[["1"]]}]}""",
        "no column for '$b'"
    )]
    [InlineData("""{"tables":[{"columns":["a"],"make":{"templates":{"x":{}}},"rows":1}]}""", "\"rows\" are a list")]
    [InlineData("""{"tables":[{"make":{},"rows":"World/cats.tsv"}]}""", "no file 'World/cats.tsv'")]
    [InlineData(
        """{"templates":{"x1":{}},"tables":[{"columns":["a"],"make":{"templates":{"x$a":{}}},"rows":[["1"]]}]}""",
        "'x1' exists already"
    )]
    [InlineData("""{"templates":{"a":{}""", "")]
    public void AMistakeIsReportedWithItsPlace(string text, string problem)
    {
        using var game = new TestGame();
        var error = Assert.Throws<ContentException>(() => Library("\n\n" + text).BuildAll());
        Assert.StartsWith("test.json:3: ", error.Message);
        Assert.Contains(problem, error.Message);
    }

    [Fact]
    public void ATableMakesAThingOfEveryRow()
    {
        using var game = new TestGame();
        var library = Library(
            """
            {"tables": [{"columns": ["id", "idle", "tails"], "make": {"templates": {"Pet_$id": {"name": "Pet$idle",
              "scale": "$id", "kids": ["$tails"]}}},
              "rows": [[1, "Sits", []], [2, "Runs", [{"name": "Left"}, {"name": "Right"}]]]}]}
            """
        );
        // $id serves in the path as text and in scale as a number. "$tails" stands for a whole
        // list, whose entries become the children: none in the first row, two in the second.
        Assert.Equal(
            [("PetSits", 1f, 0), ("PetRuns", 2f, 2)],
            new[] { "Pet_1", "Pet_2" }
                .Select(path => library.Template(path)!)
                .Select(pet => (pet.Name, pet.Transform.Scale.X, pet.Transform.Children.Count))
        );
    }

    [Fact]
    public void ATableTakesWhatTheServersTablesSay()
    {
        using var game = new TestGame();
        var folder = Directory.CreateTempSubdirectory("vantrel-content-");
        try
        {
            // The line with # is no row. Tom's row ends before the coat column, so his coat is
            // empty.
            File.WriteAllText(Path.Combine(folder.FullName, "cats.tsv"), "# Pets\nid\tname\tcoat\n1\tMia\tred\n2\tTom\n");
            // The first row has an empty key, and it is the one Tom's missing coat finds.
            File.WriteAllText(Path.Combine(folder.FullName, "coats.tsv"), "coat\tscale\n\t1\nred\t3\n");
            string file = Path.Combine(folder.FullName, "pets.json");
            File.WriteAllText(
                file,
                """
                {"tables": [
                  {"rows": "cats.tsv", "make": {"templates": {"Cat_$id": {"name": "$name"}}}},
                  {"columns": ["id"], "from": {"cat": "cats.tsv $id", "coat": "coats.tsv $cat.coat"},
                   "make": {"templates": {"Toy_$id": {"name": "$cat.name$coat.scale"}}}, "rows": [
                    ["1"],
                    ["2"]]}],
                 "templates": {"Cat_2": {"name": "Exception"}}}
                """
            );
            var library = new ContentLibrary(typeof(ContentTests).Assembly);
            library.Add(ContentPack.Read(folder.FullName, file));
            // Cat_2 comes from a row and is also written out, and the written one is found. Toy_1
            // follows cat 1 to its coat: Mia, red, 3. Toy_2 reaches the row with the empty key:
            // Tom, 1.
            Assert.Equal(
                ["Mia", "Exception", "Mia3", "Tom1"],
                new[] { "Cat_1", "Cat_2", "Toy_1", "Toy_2" }.Select(path => library.Template(path)!.Name)
            );

            File.WriteAllText(file, File.ReadAllText(file).Replace("""["2"]""", """["3"]"""));
            var error = Assert.Throws<ContentException>(() => ContentPack.Read(folder.FullName, file));
            // Reading alone already fails, before a template is asked for. The line is that of the
            // row asking for cat 3, not a line of cats.tsv.
            Assert.Equal("pets.json:6: cats.tsv has no row '3'.", error.Message);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public void AMistakeInARowIsFoundThereAndSparesTheOthers()
    {
        using var game = new TestGame();
        var library = Library(
            """
            {"tables": [{"columns": ["id", "tail"], "make": {"templates": {"Pet_$id": {"kids": [{"use": "Tail_$tail"}]}}},
              "rows": [
                [1, "long"],
                [2, "lnog"]]}],
             "templates": {"Tail_long": {}}}
            """
        );
        Assert.Equal(
            "test.json:4: There is no template 'Tail_lnog'.",
            Assert.Throws<ContentException>(() => library.Template("Pet_2")).Message
        );
        // The other row still builds after the failure. Its child has no name of its own and takes
        // that of its template.
        Assert.NotNull(library.Template("Pet_1")!.Transform.Child("Tail_long"));
    }

    [Fact]
    public void ARemovedFileTakesItsAssetsAlong()
    {
        using var game = new TestGame();
        var library = Library(Doll);
        var more = ContentPack.Parse("more.json", """{"templates": {"Extra": {}}}""");
        library.Add(more);
        // The template is built before its pack is removed, so what was already built has to be
        // forgotten too.
        Assert.NotNull(library.Template("Extra"));
        library.Remove(more);
        Assert.Null(library.Template("Extra"));
        Assert.NotNull(library.Template("Hop"));
    }

    /// <summary>
    /// The message for an unknown state lists these names in this order.
    /// </summary>
    private enum State
    {
        Still,
        Running,
    }

    /// <summary>
    /// Field order matters: the bare list in Doll fills Key first and Value second.
    /// </summary>
    [Authored]
    private struct Pair
    {
        [Authored]
        public int Key;

        [Authored]
        public Transform Value;
    }

    private sealed class Bones : Component
    {
        /// <summary>
        /// The text names this private field in full, as mPairList.
        /// </summary>
        [Authored]
        private List<Pair> mPairList = [];
        public List<Pair> List => mPairList;
    }

    private sealed class Sheet
    {
        [Authored]
        public string Title { get; set; } = "";

        [Authored]
        public SceneObject? Doll { get; set; }
    }

    /// <summary>
    /// The message for an unknown field is expected to begin its list with curve, state, colour, so
    /// these three stay first and in this order.
    /// </summary>
    private sealed class Moves : Component
    {
        [Authored]
        public Curve Curve { get; set; } = new();

        [Authored]
        public State State { get; set; }

        [Authored]
        public Colour Colour { get; set; }

        [Authored]
        public Dictionary<int, float> Times { get; set; } = [];

        /// <summary>
        /// The link names an object, and its Bones is what lands here; an object without one is
        /// reported as a mistake.
        /// </summary>
        [Authored]
        public Bones? Next { get; set; }

        [Authored]
        public Transform? Target { get; set; }

        [Authored]
        public Sheet? Sheet { get; set; }
        /// <summary>
        /// Counts the calls of Wake, so that tests can tell a template or an inactive object, at 0,
        /// from one that woke once.
        /// </summary>
        public int Wakes { get; private set; }
        public string? TargetAtWake { get; private set; }

        protected override void Wake()
        {
            Wakes++;
            // The name is taken at this moment, so a target linked later would leave null and fail
            // the scene test.
            TargetAtWake = Target?.Object.Name;
        }
    }

    private sealed class Step : Component
    {
        /// <summary>
        /// The text calls this field length, without the m.
        /// </summary>
        [Authored]
        private int mLength;
        public int Length => mLength;
    }

    private sealed class Steps : Component
    {
        /// <summary>
        /// The name given here is what the text uses, in place of one taken from the field.
        /// </summary>
        [Authored("commands")]
        private List<Step> mStepList = [];
        public List<Step> List => mStepList;
    }
}
