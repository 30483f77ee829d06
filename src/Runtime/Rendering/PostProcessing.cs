namespace Vantrel.Runtime;

/// <summary>How a camera's finished picture is changed.</summary>
[Authored]
public sealed class PostProcessingProfile
{
    [Authored]
    public float Bloom { get; set; }

    public PostProcessingProfile Clone() => (PostProcessingProfile)MemberwiseClone();
}

/// <summary>Changes the picture of the camera on its object after a profile.</summary>
public sealed class PostProcessing : Component, IImageEffect
{
    private readonly BloomPainter mBloom = new();

    [Authored]
    public PostProcessingProfile? Profile { get; set; }

    public void OnRenderImage(Texture source, Texture? target) => mBloom.Paint(source, target, Profile?.Bloom ?? 0);

    protected override void OnDisable() => mBloom.Release();
}
