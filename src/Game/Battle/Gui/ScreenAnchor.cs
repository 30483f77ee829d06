using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle;

/// <summary>Lays widgets over points of the scene: boxes, numbers, icons, messages and markers.</summary>
public static class ScreenAnchor
{
    public static readonly Vector2 OffScreen = new(99999, 99999);

    private const float HeadRadius = 0.42f;

    private static readonly int sHead = HashCodeUtility.GetHashCode("Head");
    private static readonly int sMiddle = HashCodeUtility.GetHashCode("Middle");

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

    /// <summary>The head of a two-legged figure as the main camera sees it, from the front or from behind.</summary>
    public static Area? FindHead(BattleCharacter character)
    {
        if (!character.IsVisible)
            return null;
        var head = character.Bone(sHead);
        if (head == character.transform)
            return null;
        return Find(head.Point(sFace)) is { } middle && Find(head.Point(sFace + new Vector3(0, HeadRadius, 0))) is { } top
            ? new Area(middle.X, middle.Y, 0, 0).Widened(Vector2.Distance(middle, top))
            : null;
    }

    /// <summary>By what one knows a character: the head, or the middle of a body without one.</summary>
    public static Vector2? FindFace(BattleCharacter character) =>
        FindHead(character)?.Middle ?? Find(character.Bone(sMiddle).Position);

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
