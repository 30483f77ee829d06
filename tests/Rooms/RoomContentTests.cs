/*
 * Checks room data without playing a visit: how sign numbers are split into bits, and whether the
 * server's room plans and staff clothes match the client's content.
 */
using Vantrel.Media;
using Vantrel.Rooms;
using Vantrel.Server.Rooms;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Rooms;

public class RoomContentTests
{
    /// <summary>Signs travel as the bits of one number.</summary>
    [Theory]
    [InlineData(22, "1 2 4")]
    [InlineData(0b1010, "1 3")]
    [InlineData(0, "")]
    [InlineData(-5, "")]
    public void SignsAreReadFromTheirBits(int bits, string expected)
    {
        // The count says how many bits are set, and the index picks the n-th of them from the
        // lowest up: 22 is 10110 in binary, which gives 1, 2 and 4. Zero and negative numbers give
        // none.
        var signs = Enumerable.Range(0, FreeRunUtility.GetBitFlagCount(bits)).Select(i => FreeRunUtility.GetBitFlag(bits, i));
        Assert.Equal(expected, string.Join(' ', signs));
    }

    [Fact]
    public void ServerAndFieldsAgreeOnTheLandingPoints_AndTheStaffsClothesExist()
    {
        using var game = new TestGame();
        var library = new ContentLibrary(typeof(GameManager).Assembly);
        library.Add(ContentPack.ReadFolder(SampleWorld.ContentFolder));

        foreach (var plan in SampleWorld.Tables.All<RoomPlan>())
        {
            var points = library.Find<ExtractTransformData>($"ScriptableObject/Fie_{plan.Field}")!.LandingPointList;
            Assert.Equal(plan.Spots.Select(spot => spot.Position), points.Select(point => point.position));
            // Zip would stop at the shorter list, but the comparison above has already proved
            // equal lengths.
            Assert.All(
                plan.Spots.Zip(points),
                pair => Assert.InRange(Rotations.Angle(Rotations.Euler(0, pair.First.Facing, 0), pair.Second.rotation), 0, 0.5f)
            );
        }
        // An id of 0 means that no piece is worn there, so it has no template.
        var parts = SampleWorld
            .Tables.All<Staff>()
            .SelectMany(staff => new[] { staff.Top, staff.Bottom, staff.Accessory })
            .Where(id => id != 0);
        Assert.All(parts, id => Assert.True(library.IsTemplate($"Characters/Avatar/Ava_{id}")));
    }
}
