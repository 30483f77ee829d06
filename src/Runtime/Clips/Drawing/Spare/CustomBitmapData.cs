namespace Vantrel.Runtime.Clips;

/// <summary>A picture into which display objects are drawn.</summary>
public sealed class CustomBitmapData(int width, int height) : IDisposable
{
    private readonly DrawList mList = new();

    public Texture Texture { get; } = new(width, height, isRenderTarget: true) { IsPremultiplied = true };

    /// <summary>
    /// Draws an object, placed by the matrix alone, into the empty picture, or with <paramref name="addSelf"/> over what it
    /// shows.
    /// </summary>
    public void draw(DisplayObject? source, Matrix3x2? matrix = null, bool addSelf = false)
    {
        if (!addSelf)
            Clear();
        if (source == null)
            return;
        mList.Show(source, new DrawState(matrix ?? Matrix3x2.Identity, Colour.White, new Area(0, 0, width, height)));
        App.Graphics.Draw(mList, Texture);
    }

    public void Dispose() => Texture.Dispose();

    private void Clear()
    {
        var place = new SceneObject("DynCamera");
        var camera = place.Add<Camera>();
        camera.TargetTexture = Texture;
        camera.CullingMask = 0;
        camera.Background = new Colour(0, 0, 0, 0);
        camera.Render();
        place.DestroyNow();
    }
}
