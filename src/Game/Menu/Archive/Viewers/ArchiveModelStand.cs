using Vantrel.Assets;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// The lectern before the camera, with one model on it. The model is as large as it can be: it draws back as far as a motion or
/// a turn needs to stay whole in the picture, and comes forward again.
/// </summary>
public sealed class ArchiveModelStand : Component
{
    private const string TAG = "ArchiveTag";

    // The shares of half the picture that are free of the header and the name.
    private const float FreeAbove = 0.68f;
    private const float FreeBeside = 0.98f;

    /// <summary>It rests a little smaller than it could be, so that it has begun to draw back before it has to.</summary>
    private const float Ease = 0.84f;

    // How eagerly it goes back and forward, for each second.
    private const float BackRate = 10;
    private const float ForwardRate = 1.2f;

    /// <summary>Shows only under a model.</summary>
    [Authored]
    private SceneObject mLectern = null!;

    private readonly Mesh mPose = new();
    private int mRequest;

    public SceneObject? Model { get; private set; }

    /// <param name="place">Of its feet, as the camera sees them.</param>
    /// <param name="onShown">Not called where the stand has been cleared meanwhile.</param>
    public void Show(ArchiveType type, int modelId, Vector3 place, Action<SceneObject>? onShown = null)
    {
        Clear();
        var resources = ResourceManager.Instance;
        int request = mRequest;
        using var _ = resources.For(TAG);
        if (type == ArchiveType.DEBRI)
            resources.CreateEnemyAsync(modelId, OnLoaded, GameConfig.AnimatorType.Battle, 0);
        else
            resources.CreateDollAsync(modelId, OnLoaded, GameConfig.AnimatorType.Battle, 0, useInvisibleLayer: false);

        void OnLoaded(SceneObject? model)
        {
            if (request != mRequest || model == null)
                Release(model);
            else
            {
                Place(model, place);
                onShown?.Invoke(model);
            }
        }
    }

    public void Clear()
    {
        mRequest++;
        if (mLectern.Exists())
            mLectern.SetActive(false);
        if (Model.Exists())
        {
            // It may go back into a pool.
            Model.Transform.LocalScale = Vector3.One;
            Model.GetInChildren<SkinnedMeshRenderer>()?.CastsShadow = true;
        }
        if (Model != null)
            Release(Model);
        Model = null;
    }

    protected override void LateUpdate()
    {
        if (!Model.Exists())
            return;
        float scale = Model.Transform.LocalScale.X;
        float largest = LargestScale(Model);
        float wanted = largest * Ease;
        scale += (wanted - scale) * Math.Min(App.Clock.Delta * (wanted < scale ? BackRate : ForwardRate), 1);
        Model.Transform.LocalScale = new Vector3(Math.Min(scale, largest));
    }

    protected override void OnDestroy()
    {
        Clear();
        mPose.Dispose();
    }

    private static void Release(SceneObject? model)
    {
        ResourceManager.Instance.DestroyGameObject(model);
        ResourceManager.Instance.RemoveAllResourcesCacheByTag(TAG, false);
    }

    private void Place(SceneObject model, Vector3 place)
    {
        Model = model;
        model.Transform.SetParent(Camera.RequireMain().Transform);
        model.Transform.LocalPosition = place;
        model.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        model.Transform.LocalScale = Vector3.One;
        model.SetActive(true);
        model.GetInChildren<Animator>()?.ShowPose();
        // It would fall through the lectern on to the floor.
        model.GetInChildren<SkinnedMeshRenderer>()?.CastsShadow = false;
        model.Transform.LocalScale = new Vector3(LargestScale(model) * Ease);
        mLectern.Transform.Position = model.Transform.Position;
        mLectern.SetActive(true);
    }

    /// <summary>At which the first corner of the present pose would touch an edge of the free picture.</summary>
    private float LargestScale(SceneObject model)
    {
        var camera = Camera.RequireMain();
        var place = model.Transform.LocalPosition;
        float scale = model.Transform.LocalScale.X;
        if (model.GetInChildren<SkinnedMeshRenderer>() is not { } skin)
            return scale;
        skin.Bake(mPose);
        var toCamera = skin.Transform.ToWorld * camera.Transform.ToLocal;
        float slope = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        float above = slope * FreeAbove;
        float beside = slope * camera.Aspect * FreeBeside;
        // How much of the room between the feet and each edge is taken.
        float taken = 0;
        foreach (var corner in mPose.Positions)
        {
            var offset = Vector3.Transform(corner, toCamera) - place;
            taken = Math.Max(taken, (Math.Abs(offset.X) - beside * offset.Z) / (beside * place.Z));
            taken = Math.Max(taken, (offset.Y - above * offset.Z) / (above * place.Z - place.Y));
        }
        return taken > 0 ? scale / taken : scale;
    }
}
