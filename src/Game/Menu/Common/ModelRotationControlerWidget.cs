using Vantrel.Gui;

namespace Menu;

/// <summary>An area over a model that turns it as the player drags.</summary>
public class ModelRotationControlerWidget : FrameImage
{
    private float mCurrentX;

    /// <summary>The next move begins a drag.</summary>
    private bool mIsMouseUp = true;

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
        if (mIsMouseUp)
            BeginDrag(x);
        var model = gameObj.Transform;
        model.LocalRotation = Quaternion.Normalize(Rotations.Euler(0, (mCurrentX - x) * rollSpeed, 0) * model.LocalRotation);
        mCurrentX = x;
    }

    private void BeginDrag(float x)
    {
        mIsMouseUp = false;
        mCurrentX = x;
        Input.OnMouseUpAnyCallback += EndDrag; // the release may be anywhere
    }

    private void EndDrag(InputManager input)
    {
        mIsMouseUp = true;
        input.OnMouseUpAnyCallback -= EndDrag;
    }
}
