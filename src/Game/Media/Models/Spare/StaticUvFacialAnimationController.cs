namespace Vantrel.Media;

/// <summary>Moves the corners of a face as well, but in its own copy of a mesh that others share.</summary>
public sealed class StaticUvFacialAnimationController : DynamicUvFacialAnimationController
{
    private Mesh? mCopy;

    protected override Mesh Take(Mesh mesh)
    {
        mCopy?.Dispose();
        mCopy = MeshMerger.Merge([new MeshPiece(mesh)], keepsParts: true);
        Object.GetInChildren<SkinnedMeshRenderer>(inactiveToo: true)?.SharedMesh = mCopy;
        return mCopy;
    }

    protected override void OnDestroy() => mCopy?.Dispose();
}
