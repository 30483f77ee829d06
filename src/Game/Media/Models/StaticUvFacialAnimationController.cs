namespace Vantrel.Media;

/// <summary>Moves the corners of a face as well, but in its own copy of a mesh that others share.</summary>
public sealed class StaticUvFacialAnimationController : DynamicUvFacialAnimationController
{
    private Mesh? mCopy;

    protected override void Start()
    {
        GDebug.Assert(mTargetMesh != null, $"mTargetMesh is NULL.({Object.Name})");
        if (mTargetMesh == null || Object.GetInChildren<SkinnedMeshRenderer>() is not { SharedMesh: { } shared } renderer) return;
        renderer.SharedMesh = mTargetMesh = mCopy = MeshMerger.Merge([new MeshPiece(shared)], keepsParts: true);
    }

    protected override void OnDestroy() => mCopy?.Dispose();
}
