using Vantrel.Rooms;

namespace Vantrel.Tests.Rooms;

public class ToastViewTests
{
    /// <param name="others">Where each stands, and where it looks. The player looks ahead from the middle.</param>
    /// <param name="expected">Degrees from there to the camera: right is 90.</param>
    [Theory]
    [InlineData("a friend opposite, and one to the right", "0 1.9 180, 0.95 0.95 270", 270)]
    [InlineData("a friend opposite, and one to the left", "0 1.9 180, -0.95 0.95 90", 90)]
    [InlineData("a friend who comes from the left", "-1.4 0 90", 50)]
    public void TheCameraOfAToastSeesTheFaces(string who, string others, float expected)
    {
        using var game = new TestGame();
        var company = $"0 0 0, {others}".Split(", ").Select(Place).ToList();
        var view = ToastView.Create(company, company).Transform;
        Assert.True(expected == MathF.Round(Rotations.ToEuler(view.Rotation).Y), $"{who}: {Rotations.ToEuler(view.Rotation).Y}");
        Assert.Equal(expected > 180, view.LocalScale.X < 0);

        static Transform Place(string place)
        {
            float[] numbers = [.. place.Split(' ').Select(float.Parse)];
            var stands = new SceneObject().Transform;
            stands.Position = new(numbers[0], 0, numbers[1]);
            stands.Rotation = Rotations.Euler(0, numbers[2], 0);
            return stands;
        }
    }
}
