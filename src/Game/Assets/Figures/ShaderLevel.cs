/*
 * Copies the global level limit to the shaders of a figure's materials, hidden parts included.
 */
namespace Vantrel.Assets;

/// <summary>Brings figures in line with the graphics quality.</summary>
internal static class ShaderLevel
{
    public static void Raise(SceneObject? figure)
    {
        if (!figure.Exists())
            return;
        // These materials are shared, so other figures that use them change too.
        foreach (
            var material in figure.GetAllInChildren<Renderer>(inactiveToo: true).SelectMany(renderer => renderer.SharedMaterials)
        )
            material?.Shader.MaximumLevel = Shader.GlobalMaximumLevel;
    }
}
