namespace Vantrel.Assets;

/// <summary>
/// Frees what was made for one figure when the figure ends or goes back to its pool. What it shares with templates and
/// other figures is not its to free.
/// </summary>
public abstract class FigureCleanUp : Component, IRecyclable
{
    private Mesh? mMesh;
    private Texture? mAtlas;
    private int? mCategory;

    /// <param name="category">Where the uses of an atlas are counted that other figures may share.</param>
    public void Own(Mesh? mesh, Texture? atlas = null, int? category = null)
    {
        Free();
        mMesh = mesh;
        mAtlas = atlas;
        mCategory = category;
    }

    public void OnRecycled()
    {
        // The pool shows a copy before it is dressed anew, and these clothes would be painted once more.
        if (mMesh != null)
            Object
                .GetAllInChildren<SkinnedMeshRenderer>(inactiveToo: true)
                .Find(skin => skin.SharedMesh == mMesh)
                ?.SetMaterials();
        Free();
    }

    protected override void OnDestroy() => Free();

    private void Free()
    {
        mMesh?.Dispose();
        if (mCategory is { } category)
            using (ResourceManager.Instance.InCategory(category))
                ResourceManager.Instance.UnloadSimpleObject(mAtlas);
        else
            mAtlas?.Dispose();
        mMesh = null;
        mAtlas = null;
    }
}

public sealed class DestroyAvatarComponents : FigureCleanUp;

public sealed class DestroyAvatarUnionComponents : FigureCleanUp;

public sealed class DestroyDollComponents : FigureCleanUp;
