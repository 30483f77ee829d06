/*
 * Builds meshes from small JSON shape descriptions and checks their geometry rather than exact
 * vertices. A description goes through ContentPack.Parse into a ContentLibrary, and Find then
 * yields the finished mesh. The tests measure volume, normals, bone weights, placement on hills
 * and vertex colours, mostly with tolerances because curved surfaces are approximated by
 * triangles.
 */
namespace Vantrel.Tests.Runtime;

public class ModellingTests
{
    /// <summary>
    /// Wraps one shape in a pack with a single figure called "it". The shape must be a complete
    /// JSON object, as it is pasted into the list unchanged.
    /// </summary>
    private static Mesh Make(string shape)
    {
        var library = new ContentLibrary();
        library.Add(ContentPack.Parse("test.json", """{"Figure": {"it": {"shapes": [""" + shape + "]}}}"));
        return library.Find<Mesh>("it")!;
    }

    // What a closed surface holds; less than nothing where its triangles show their inside.
    private static float Volume(Mesh mesh) =>
        mesh.Parts[0]
            .Chunk(3)
            .Sum(corners =>
                -Vector3.Dot(mesh.Positions[corners[0]], Vector3.Cross(mesh.Positions[corners[1]], mesh.Positions[corners[2]]))
                / 6
            );

    /// <summary>
    /// The expected volumes can be worked out by hand. A tube of radius 0.5 and length 2 holds
    /// 1.57, and its two round ends add 0.52, together 2.09. With flat ends and length 1 it holds
    /// 0.785. The cone of radius 2 and height 1 holds 4.19. Because the volume is signed, triangles
    /// turned inside out would give a negative number and fail.
    /// </summary>
    [Theory]
    [InlineData("""{"t": "Ball", "at": [2, 0, 0], "size": [1, 0.5, 0.2], "rot": [10, 20, 30]}""", 0.39f)]
    [InlineData("""{"t": "Tube", "points": [[2, -1, 0, 0.5], [2, 1, 0, 0.5]], "columns": 32}""", 2.09f)]
    [InlineData(
        """{"t": "Tube", "points": [[0, 2, 0, 0.5], [1, 2, 0, 0.5]], "columns": 32, "start": "flat", "end": "flat"}""",
        0.78f
    )]
    [InlineData(
        """
            {"t": "Tube", "points": [[0, 2, 0, 0.5], [0, 0, 0, 0.5]], "around": [9, 0, 0], "columns": 32, "start": "flat",
              "end": "flat"}
            """,
        1.56f
    )]
    [InlineData(
        """
            {"t": "Tube", "rows": 24, "columns": 32,
              "points": [[2, 1, 0, 0.3], [1.3, 0.7, 0, 0.3], [1, 0, 0, 0.3], [1.3, -0.7, 0, 0.3], [2, -1, 0, 0.3],
              [2.7, -0.7, 0, 0.3], [3, 0, 0, 0.3]], "start": "flat", "end": "flat"}
            """,
        1.33f
    )]
    [InlineData("""{"t": "Tube", "points": [[2, 0, 0, 2], [2, 1, 0, 0.01]], "columns": 32, "start": "flat"}""", 4.19f)]
    [InlineData(
        """
            {"t": "Tube", "points": [[2, 0, 0, 1], [2, 1, 0, 1], [2, 1, 0, 0.8], [2, 0.2, 0, 0.8]], "rows": 30, "columns": 32,
              "start": "flat", "end": "flat"}
            """,
        1.7f
    )]
    [InlineData(
        """
            {"t": "Slab", "at": [2, 0, 0], "depth": 0.5, "points": [[-1, -1], [1, -1], [1, 1], [-1, 1]],
              "isSharp": true, "rows": 16}
            """,
        2.5f
    )]
    public void ShapesAreClosedAndShowTheirOutside(string shape, float volume)
    {
        using var game = new TestGame();
        Assert.InRange(Volume(Make(shape)), volume * 0.9f, volume * 1.1f);
        // The option is inserted right behind the opening brace, so each shape text must begin
        // with one. Mirroring adds a second half of equal volume. If the mirrored triangles kept
        // their winding, their signed volume would cancel the first half to about zero instead of
        // doubling it.
        Assert.InRange(Volume(Make(shape.Insert(1, "\"mirror\": true, "))), volume * 1.8f, volume * 2.2f);
    }

    [Fact]
    public void EvenAFlatTopLooksUp()
    {
        using var game = new TestGame();
        var mesh = Make("""{"t": "Ball", "power": 6}""");
        // Picks a vertex at the very top near the middle. If none matches, the index is -1 and the
        // next line throws, so the test can't pass by missing its target.
        int top = Array.FindIndex(mesh.Positions, place => place.Y > 0.9999f && MathF.Abs(place.X) < 1e-3f);
        Assert.Equal(1, mesh.Normals[top].Y, 2);
    }

    [Fact]
    public void AShapeFollowsItsBonesFromJointToJoint()
    {
        using var game = new TestGame();
        var library = new ContentLibrary();
        // Upper sits at the origin and Lower one unit below it, while the tube runs from 0 down to
        // -2. The joint is therefore at -1, halfway along the tube.
        library.Add(
            ContentPack.Parse(
                "test.json",
                """
                {"templates": {"Arm": {"kids": [{"name": "Upper", "kids": [{"name": "Lower", "pos": [0, -1, 0]}]}]}},
                 "Figure": {"it": {"skeleton": "res:Arm", "shapes": [{"t": "Tube", "bones": ["Upper", "Lower"],
                   "points": [[0, 0, 0, 0.1], [0, -2, 0, 0.1]]}]}}}
                """
            )
        );
        var mesh = library.Find<Mesh>("it")!;
        Assert.Equal(["Upper", "Lower"], mesh.BoneNames);
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            float lower = mesh.Weights[i].Weights.Y;
            float height = mesh.Positions[i].Y;
            // The two weights add up to 1 at every vertex. Above -0.6 only Upper pulls and below
            // -1.4 only Lower, so blending stays within 0.4 of the joint. X and Y belong to the
            // bones in the order of BoneNames.
            Assert.Equal(1, mesh.Weights[i].Weights.X + lower, 3);
            if (height > -0.6f)
                Assert.Equal(0, lower, 3);
            if (height < -1.4f)
                Assert.Equal(1, lower, 3);
        }
    }

    [Fact]
    public void ShadesLieWhereThingsAreStrewnOnHillyGround()
    {
        using var game = new TestGame();
        var library = new ContentLibrary();
        // Trees and Shades share count, distance and seed but differ in shape, and only Trees has
        // a variety. Equal positions thus show that variety doesn't disturb where things are
        // placed.
        library.Add(
            ContentPack.Parse(
                "test.json",
                """
                {"ShapeSet": {"Hills": {"shapes": [{"t": "Ground", "flat": 2, "hills": 8}]},
                    "Tall": {"shapes": [{"t": "Ball", "size": [0.1, 5, 0.1]}]}, "Flat": {"shapes": [{"t": "Ball",
                      "size": [0.1, 0.01, 0.1]}]}},
                 "Figure": {"Land": {"sets": ["res:Hills"]},
                    "Trees": {"standsOn": "res:Hills", "shapes": [{"t": "Scatter", "count": 1, "from": 20, "seed": 4,
                      "variety": 0.5, "sets": ["res:Tall"]}]},
                    "Shades": {"standsOn": "res:Hills", "shapes": [{"t": "Scatter", "count": 1, "from": 20, "seed": 4,
                      "sets": ["res:Flat"]}]}}}
                """
            )
        );
        // With a count of one, the centre of the mesh's bounds stands for the place where the
        // single thing was put.
        Vector3 Middle(string figure) => library.Find<Mesh>(figure)!.Bounds.Centre;
        var shade = Middle("Shades");
        Assert.InRange(Vector3.Distance(Middle("Trees"), shade), 0, 0.01f);
        // Makes sure the chosen spot isn't level with zero, as otherwise ignoring the hills would
        // go unnoticed.
        Assert.True(MathF.Abs(shade.Y) > 0.1f);
        // Takes the mean height of the ground's vertices within 1.5 units, measured across the
        // ground only. Average throws if there are none nearby.
        float nearest = library
            .Find<Mesh>("Land")!
            .Positions.Where(place => Vector2.Distance(new(place.X, place.Z), new(shade.X, shade.Z)) < 1.5f)
            .Average(place => place.Y);
        Assert.InRange(shade.Y, nearest - 0.7f, nearest + 0.7f);
    }

    [Fact]
    public void ColoursChangeAlongAShapeAndAtSharpEdges()
    {
        using var game = new TestGame();
        var mesh = Make(
            """
            {"t": "Tube", "colours": ["#000000@0", "#ffffff@0.5", "#ff0000@0.5", "#ff0000@1"],
              "points": [[0, 0, 0, 0.1], [0, 1, 0, 0.1]], "rows": 4}
            """
        );
        var half = mesh
            .Positions.Zip(mesh.Colours)
            .Where(corner => MathF.Abs(corner.First.Y - 0.5f) < 1e-4f)
            .Select(corner => corner.Second)
            .Distinct();
        // Two colours share the stop at 0.5, so the vertices there must exist in both pure white
        // and pure red, with no blend between them. Distinct keeps the order of first appearance,
        // hence white comes first.
        Assert.Equal([new Rgba(255, 255, 255, 255), new Rgba(255, 0, 0, 255)], half);
    }
}
