namespace Vantrel.Runtime;

/// <summary>Lets the earlier pictures of the camera on its object linger, so that what moves leaves a smear.</summary>
public sealed class MotionBlur : Component, IImageEffect
{
    // With all of the last picture, nothing new would ever be seen.
    private const float MostAmount = 0.92f;
    private const int Shrink = 2;

    private Material? mMaterial;
    private Texture? mLast;
    private Texture? mNext;

    /// <summary>The share of the last picture in the next.</summary>
    [Authored]
    public float BlurAmount { get; set; } = 0.8f;

    [Authored]
    public Shader Shader { get; set; } = Shader.Find("Hidden/MotionBlur");

    public void OnRenderImage(Texture source, Texture? target)
    {
        mMaterial ??= new Material(Shader);
        var next = Texture.Sized(ref mNext, Math.Max(source.Width / Shrink, 1), Math.Max(source.Height / Shrink, 1));
        mMaterial.Set("_LastTex", mLast ?? source);
        mMaterial.Set("_Amount", Math.Clamp(BlurAmount, 0, MostAmount));
        App.Graphics.Paint(source, target, mMaterial);
        App.Graphics.Paint(source, next, mMaterial);
        mNext = mLast;
        mLast = next;
    }

    protected override void OnDisable()
    {
        mLast?.Dispose();
        mNext?.Dispose();
        mLast = null;
        mNext = null;
    }
}
