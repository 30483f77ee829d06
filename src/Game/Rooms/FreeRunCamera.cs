using Vantrel.Chat;
using Vantrel.Gui;

namespace Vantrel.Rooms;

/// <summary>The main camera as the room uses it.</summary>
public static class FreeRunCamera
{
    private const float CloseRange = 6.5f;

    private static readonly PerGame<bool> sIsControl = new(() => true);

    public static Camera MainCamera => Camera.RequireMain();

    /// <summary>False while a cut scene has the camera.</summary>
    public static bool IsControl
    {
        get => sIsControl.Value;
        set => sIsControl.Value = value;
    }

    public static Transform GetTransform() => MainCamera.Transform;

    public static Vector3 GetPosition() => GetTransform().Position;

    /// <summary>A cut scene that has the camera keeps it.</summary>
    public static void SetPosition(Vector3 position)
    {
        if (IsControl)
            GetTransform().Position = position;
    }

    public static Quaternion GetRotation() => GetTransform().Rotation;

    /// <summary>A cut scene that has the camera keeps it.</summary>
    public static void SetRotation(Quaternion rotation)
    {
        if (IsControl)
            GetTransform().Rotation = rotation;
    }

    /// <summary>Whether a place is in the picture, and near enough for names and balloons.</summary>
    public static bool CheckDispRange(Vector3 position) => ChatBalloonListWidget.CheckDispRange(MainCamera, position);

    /// <summary>Whether somebody who stands there would fill the picture.</summary>
    public static bool IsClose(Vector3 position) => Vector3.Distance(GetPosition(), position + Vector3.UnitY) < CloseRange;

    /// <summary>Where a widget must stand to lie over a place of the field.</summary>
    public static Vector2 WorldToScreenPosition(Vector3 position) =>
        ServiceLocator.Require<GuiManager>().WorldToUi(MainCamera, position);
}
