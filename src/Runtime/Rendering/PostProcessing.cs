namespace Vantrel.Runtime;

/// <summary>How a camera's finished picture is changed.</summary>
[Authored]
public sealed class PostProcessingProfile
{
    [Authored] public float Bloom { get; set; }
}

/// <summary>Changes the picture of the camera on its object after a profile.</summary>
public sealed class PostProcessing : Component
{
    [Authored] public PostProcessingProfile? Profile { get; set; }
}
