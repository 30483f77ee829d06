/*
 * Shows a spinning, bobbing marker at a goal. The base object carries position and visibility,
 * while the model cloned below it is animated locally, so Show and Hide work before the model has
 * loaded. The owner calls Update in each frame and Destroy at the end.
 */
namespace Vantrel.Rooms;

/// <summary>The marker over the place to which the player's avatar walks.</summary>
internal sealed class FreeRunMoveTarget
{
    private const string ObjectPath = "Characters/Obj/Obj_9001";

    /// <summary>Degrees in a frame.</summary>
    private const float RotationSpeed = 1;

    /// <summary>Degrees of its bobbing in a second.</summary>
    private const float AngleApeed = 5;

    private readonly SceneObject mBaseObject = new("MoveTarget");
    private readonly BorrowedTemplate mTemplate = new(ObjectPath);
    private SceneObject? mModelObject;
    private float mAngle;

    public FreeRunMoveTarget()
    {
        Hide();
        mTemplate.Load(OnCreated);
    }

    /// <summary>For whoever waits for the model.</summary>
    public Action? OnCreatedAction { get; set; }

    public void Show(Vector3 position)
    {
        mBaseObject.Transform.Position = position;
        mBaseObject.SetActive(true);
    }

    public void Hide() => mBaseObject.SetActive(false);

    public void Update()
    {
        if (mModelObject?.Transform is not { } model)
            return;
        // At 5 degrees a second it takes 18 seconds to reach 90, where the sine lifts the model by
        // 1.
        mAngle += App.Clock.Delta * AngleApeed;
        // Normalizing keeps rounding errors from building up over many frames.
        model.LocalRotation = Quaternion.Normalize(model.LocalRotation * Rotations.AngleAxis(RotationSpeed, Vector3.UnitY));
        model.LocalPosition = model.LocalPosition with { Y = MathF.Sin(float.DegreesToRadians(mAngle)) };
    }

    public void Destroy()
    {
        mBaseObject.Destroy();
        // If loading is still under way, the template is given back on arrival and OnCreated does
        // not run.
        mTemplate.Release();
    }

    private void OnCreated()
    {
        mModelObject = mTemplate.CloneInto(mBaseObject);
        if (mModelObject != null)
            OnCreatedAction?.Invoke();
    }
}
