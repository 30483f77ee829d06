namespace Vantrel.Assets;

/// <summary>
/// Frees what was made for one figure when the figure ends or goes back to its pool. What it shares with templates and
/// other figures is not its to free.
/// </summary>
public abstract class FigureCleanUp : Component, IRecyclable
{
    private Mesh? mMesh;
    private Texture? mAtlas;

    public void Own(Mesh? mesh, Texture? atlas = null)
    {
        Free();
        (mMesh, mAtlas) = (mesh, atlas);
    }

    public void OnRecycled() => Free();

    protected override void OnDestroy() => Free();

    private void Free()
    {
        ResourceManager.Instance.DestroyReference(mAtlas);
        mAtlas?.Dispose();
        mMesh?.Dispose();
        (mMesh, mAtlas) = (null, null);
    }
}

public sealed class DestroyAvatarComponents : FigureCleanUp;

public sealed class DestroyAvatarUnionComponents : FigureCleanUp;

public sealed class DestroyDollComponents : FigureCleanUp;
