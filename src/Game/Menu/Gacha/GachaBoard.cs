using Vantrel.Assets;

namespace Menu;

/// <summary>A board in the scene that carries one picture at a time. Only the last request counts.</summary>
internal sealed class GachaBoard(SceneObject? board)
{
    private static readonly Vector3 sOutOfSight = new(9999);

    private Sprite? mSprite;
    private int mRequest;

    /// <summary>Whether a picture is on its way.</summary>
    public bool IsAwaited { get; private set; }

    public void Show(PictureLoad load)
    {
        Clear();
        int request = mRequest;
        IsAwaited = true;
        load(sprite =>
        {
            if (request == mRequest)
                Put(sprite);
            else
                ResourceManager.Instance.UnloadSimpleObject(sprite);
        });
    }

    public void Clear()
    {
        mRequest++;
        ResourceManager.Instance.UnloadSimpleObject(mSprite);
        Put(null);
    }

    public void Park()
    {
        if (board.Exists())
            board.Transform.LocalPosition = sOutOfSight;
    }

    private void Put(Sprite? sprite)
    {
        mSprite = sprite;
        IsAwaited = false;
        if (!board.Exists())
            return;
        var renderer = board.Require<Renderer>();
        renderer.OwnMaterial.MainTexture = sprite?.Texture;
        renderer.Enabled = sprite != null;
    }
}
