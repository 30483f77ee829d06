/*
 * Makes the bright parts of a camera's picture glow. The component hands each picture to its own
 * painter, which draws the bright parts into a small texture, blurs them by way of a second one
 * and adds them to the full picture. Both textures stay in fields between pictures until the
 * component is disabled, and the next picture asks for them anew.
 */
namespace Vantrel.Runtime;

/// <summary>Lets what is bright in the picture of the camera on its object shine beyond its edges.</summary>
public sealed class Bloom : Component, IImageEffect
{
    private readonly BloomPainter mPainter = new();

    [Authored]
    public float Intensity { get; set; } = 1;

    public void OnRenderImage(Texture source, Texture? target) => mPainter.Paint(source, target, Intensity);

    protected override void OnDisable() => mPainter.Release();
}

/// <summary>Blurs the bright parts of a picture in a small copy, and lays that over it.</summary>
internal sealed class BloomPainter
{
    private const int Shrink = 8;
    private const int BrightPass = 0;
    private const int AcrossPass = 1;
    private const int UpPass = 2;
    private const int AddPass = 3;

    private Material? mMaterial;
    private Texture? mLight;
    private Texture? mBetween;

    public void Paint(Texture source, Texture? target, float intensity)
    {
        if (intensity <= 0)
            return;
        mMaterial ??= new Material(Shader.Find("Hidden/Bloom"));
        // Whole-number division turns 1920 by 1080 into 240 by 135; the lower bound keeps a side
        // under 8 pixels from becoming 0.
        int width = Math.Max(source.Width / Shrink, 1);
        int height = Math.Max(source.Height / Shrink, 1);
        Texture light = Texture.Sized(ref mLight, width, height);
        Texture between = Texture.Sized(ref mBetween, width, height);
        mMaterial.Set("_Parameter", new Vector4(1.5f));
        mMaterial.Set("_LightTex", light);
        mMaterial.Set("_Amount", intensity);
        App.Graphics.Paint(source, light, mMaterial, BrightPass);
        // The blur goes to the second texture and back, so that no pass reads what it writes, and
        // ends in the one bound as _LightTex.
        App.Graphics.Paint(light, between, mMaterial, AcrossPass);
        App.Graphics.Paint(between, light, mMaterial, UpPass);
        App.Graphics.Paint(source, target, mMaterial, AddPass);
    }

    public void Release()
    {
        mLight?.Dispose();
        mBetween?.Dispose();
        mLight = null;
        mBetween = null;
    }
}
