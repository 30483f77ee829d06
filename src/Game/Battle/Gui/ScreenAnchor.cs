using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle;

/// <summary>Lays widgets over points of the scene: boxes, numbers, icons, messages and markers.</summary>
public static class ScreenAnchor
{
    public static readonly Vector2 OffScreen = new(99999, 99999);

    private const float FaceRadius = 0.42f;

    private static readonly int sHead = HashCodeUtility.GetHashCode("Head");

    /// <summary>From the joint of the head.</summary>
    private static readonly Vector3 sFace = new(0, 0.42f, 0.2f);

    /// <summary>A point of a character's model by the hash of its name; the model itself where it has no such point.</summary>
    public static Transform Bone(this BattleCharacter character, int key) =>
        character.Body.GetInChildren<SpecialBoneDictionary>(true)?[key] ?? character.Body.Transform;

    /// <summary>
    /// Moves a widget to where the main camera shows a point, or off the screen when that lies behind the camera.
    /// </summary>
    /// <param name="offset">In pixels, upwards.</param>
    /// <returns>Whether the point is in front of the camera.</returns>
    public static bool PlaceOver(this Widget widget, Vector3 point, Vector2 offset = default)
    {
        var place = Find(point, offset);
        widget.Position = place ?? OffScreen;
        return place != null;
    }

    /// <summary>The faces that the main camera sees of two-legged figures.</summary>
    public static IEnumerable<Area> FindFaces(IEnumerable<BattleCharacter> characters)
    {
        foreach (var character in characters)
        {
            if (!character.IsVisible)
                continue;
            var head = character.Bone(sHead);
            if (head == character.transform)
                continue;
            var middle = head.Point(sFace);
            var top = head.Point(sFace + new Vector3(0, FaceRadius, 0));
            bool isTurnedAway = Vector3.Dot(middle - Camera.RequireMain().Transform.Position, head.Forward) > 0;
            if (!isTurnedAway && Find(middle) is { } place && Find(top) is { } edge)
                yield return new Area(place.X, place.Y, 0, 0).Widened(Vector2.Distance(place, edge));
        }
    }

    /// <summary>Lets a widget grow as the camera comes closer to a point.</summary>
    public static void ScaleByDistance(
        this Widget widget,
        Vector3 point,
        float near = BattleConfig.CharacterInfo3dLerpDistanceNear,
        float far = BattleConfig.CharacterInfo3dLerpDistanceFar,
        float nearScale = BattleConfig.CharacterInfo3dLerpScaleMax,
        float farScale = BattleConfig.CharacterInfo3dLerpScaleMin
    )
    {
        if (Camera.Main is not { } camera)
            return;
        float away = Math.Clamp((Vector3.Distance(point, camera.Transform.Position) - near) / (far - near), 0, 1);
        widget.Scale = new Vector2(float.Lerp(nearScale, farScale, away));
    }

    private static Vector2? Find(Vector3 point, Vector2 offset = default)
    {
        var pixel = Camera.Main?.WorldToScreen(point) ?? default;
        var fromTopLeft = new Vector2(pixel.X + offset.X, App.Screen.Height - pixel.Y - offset.Y);
        return pixel.Z > 0 ? ServiceLocator.Require<GuiManager>().ScreenToUi(fromTopLeft) : null;
    }
}
