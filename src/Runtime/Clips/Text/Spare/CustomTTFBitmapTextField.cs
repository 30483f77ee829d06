namespace Vantrel.Runtime.Clips;

/// <summary>
/// A text that is drawn into one picture together with what lies in it, and drawn again only after it has changed.
/// </summary>
public sealed class CustomTTFBitmapTextField(TextStyle style, float width, float height) : TextField(style, width, height)
{
    private CustomBitmapData? mBitmapData;
    private Bitmap? mBitmap;
    private int mDrawnVersion = -1;
    private bool mIsFlushing;

    /// <summary>Draws the picture only after a change, not in every frame.</summary>
    public bool IsEnableCheckDirty { get; set; } = true;

    /// <summary>Makes the picture as large as the text instead of its authored box.</summary>
    public bool IsEnableShrinkToFit { get; set; }

    public bool IsDirty => !IsEnableCheckDirty || mDrawnVersion != Layout.Version;

    public override void OnRemove() => FreePicture();

    protected internal override void UpdateFrame()
    {
        base.UpdateFrame();
        if (!IsDirty)
            return;
        FlushText();
        mDrawnVersion = Layout.Version;
    }

    protected internal override void Draw(DrawList list, in DrawState state)
    {
        if (mIsFlushing)
            base.Draw(list, state);
        else if (mBitmap != null && state.Below(mBitmap, out var below))
            mBitmap.Draw(list, below);
    }

    private void FlushText()
    {
        var area = ShrinkToFit();
        int pixelsX = (int)area.Width;
        int pixelsY = (int)area.Height;
        if (
            mBitmapData == null
            || mBitmap == null
            || (mBitmapData.Texture.Width, mBitmapData.Texture.Height) != (pixelsX, pixelsY)
        )
        {
            FreePicture();
            if (pixelsX <= 0 || pixelsY <= 0)
                return;
            mBitmapData = new CustomBitmapData(pixelsX, pixelsY);
            mBitmap = new Bitmap(mBitmapData.Texture, new Area(0, 0, pixelsX, pixelsY), pixelsX, pixelsY);
        }
        mBitmap.Position = new Vector2(area.X, area.Y);
        mIsFlushing = true;
        mBitmapData.draw(this, Matrix3x2.CreateTranslation(-area.X, -area.Y));
        mIsFlushing = false;
    }

    private void FreePicture()
    {
        mBitmapData?.Dispose();
        mBitmapData = null;
        mBitmap = null;
        mDrawnVersion = -1;
    }

    private Area ShrinkToFit()
    {
        if (!IsEnableShrinkToFit)
            return new Area(0, 0, SrcWidth, SrcHeight);
        var text = Layout.Area;
        float left = Align == 0 ? 0 : text.X;
        float right = Align == 2 ? SrcWidth : text.Right;
        return new Area(left, 0, right - left, text.Bottom);
    }
}
