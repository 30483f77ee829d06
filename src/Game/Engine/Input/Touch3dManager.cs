namespace Vantrel.Engine;

/// <summary>Tells which object of the scene lies under the finger when it touches down and when it is lifted.</summary>
public class Touch3dManager
{
    public Action<SceneObject>? OnTouchDownCallback;
    public Action<SceneObject>? OnTouchUpCallback;

    public Touch3dManager(InputManager manager)
    {
        manager.OnMouseDownAnyCallback += OnMouseDown;
        manager.OnMouseUpAnyCallback += OnMouseUp;
    }

    private void OnMouseDown(InputManager manager) => Report(manager.LastButtonDownPositionAny, OnTouchDownCallback);

    private void OnMouseUp(InputManager manager) => Report(manager.LastButtonUpPositionAny, OnTouchUpCallback);

    private static void Report(Vector3 position, Action<SceneObject>? callback)
    {
        if (callback == null || Camera.Main is not { } camera)
            return;
        var ray = camera.ScreenRay(new Vector2(position.X, position.Y));
        if (Physics.Raycast(ray) is { } hit)
            Multicast.Raise(callback, hit.Object);
    }
}
