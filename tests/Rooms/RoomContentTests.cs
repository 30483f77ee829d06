using Vantrel.Media;
using Vantrel.Server;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Rooms;

public class RoomContentTests
{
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
            Assert.All(
                plan.Spots.Zip(points),
                pair => Assert.InRange(Rotations.Angle(Rotations.Euler(0, pair.First.Facing, 0), pair.Second.rotation), 0, 0.5f)
            );
        }
        var parts = SampleWorld
            .Tables.All<Staff>()
            .SelectMany(staff => new[] { staff.Top, staff.Bottom, staff.Accessory })
            .Where(id => id != 0);
        Assert.All(parts, id => Assert.True(library.IsTemplate($"Characters/Avatar/Ava_{id}")));
    }
}
