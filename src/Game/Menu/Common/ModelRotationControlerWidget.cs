using Vantrel.Gui;

namespace Menu;

/// <summary>An area over a model that turns it as the player drags.</summary>
public class ModelRotationControlerWidget : FrameImage
{
    private float currentX;

    /// <summary>The next move begins a drag.</summary>
    private bool mouseUpFlg = true;

    public ModelRotationControlerWidget() { }

    public ModelRotationControlerWidget(string path)
        : base(path) { }

    /// <summary>Degrees for each unit of the interface.</summary>
    public float rollSpeed { get; set; } = 1;

    public SceneObject? gameObj { get; set; }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        MouseEnabled = true;
        OnMouseMoveCallback += Turn;
    }

    protected override void OnDestroy() => EndDrag(Input);

    private void Turn(Widget widget)
    {
        if (!gameObj.Exists())
            return;
        float x = MousePosition.X;
        if (mouseUpFlg)
            BeginDrag(x);
        var model = gameObj.Transform;
        model.LocalRotation = Quaternion.Normalize(Rotations.Euler(0, (currentX - x) * rollSpeed, 0) * model.LocalRotation);
        currentX = x;
    }

    private void BeginDrag(float x)
    {
        (mouseUpFlg, currentX) = (false, x);
        Input.OnMouseUpAnyCallback += EndDrag; // the release may be anywhere
    }

    private void EndDrag(InputManager input)
    {
        mouseUpFlg = true;
        input.OnMouseUpAnyCallback -= EndDrag;
    }
}
