using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle;

/// <summary>Lays widgets over points of the scene: boxes, numbers, icons, messages and markers.</summary>
public static class ScreenAnchor
{
    public static readonly Vector2 OffScreen = new(99999, 99999);

    private const float Near = 1,
        Far = 60,
        NearScale = 1.4f,
        FarScale = 0.7f;

    /// <summary>A point of a character's model by the hash of its name; the model itself where it has no such point.</summary>
    public static Transform Bone(this BattleCharacter character, int key) =>
        character.gameObject!.GetInChildren<SpecialBoneDictionary>(true)?[key] ?? character.transform!;

    /// <summary>
    /// Moves a widget to where the main camera shows a point, or off the screen when that lies behind the camera.
    /// </summary>
    /// <param name="offset">In pixels, upwards.</param>
    /// <returns>Whether the point is in front of the camera.</returns>
    public static bool PlaceOver(this Widget widget, Vector3 point, Vector2 offset = default)
    {
        var pixel = Camera.Main?.WorldToScreen(point) ?? default;
        bool isInFront = pixel.Z > 0;
        var fromTopLeft = new Vector2(pixel.X + offset.X, App.Screen.Height - pixel.Y - offset.Y);
        widget.Position = isInFront ? ServiceLocator.Require<GuiManager>().ScreenToUi(fromTopLeft) : OffScreen;
        return isInFront;
    }

    /// <summary>Lets a widget grow as the camera comes closer to a point.</summary>
    public static void ScaleByDistance(this Widget widget, Vector3 point)
    {
        if (Camera.Main is not { } camera)
            return;
        float away = Math.Clamp((Vector3.Distance(point, camera.Transform.Position) - Near) / (Far - Near), 0, 1);
        widget.Scale = new Vector2(float.Lerp(NearScale, FarScale, away));
    }
}
