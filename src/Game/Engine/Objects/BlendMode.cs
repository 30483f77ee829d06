namespace Vantrel.Engine;

/// <summary>Makes the surfaces of a model see-through or solid, as cut scenes fade things in and out.</summary>
public static class BlendMode
{
    private const int SourceAlpha = 5;
    private const int OneMinusSourceAlpha = 10;
    private const int One = 1;
    private const int Zero = 0;

    private const string EnableKeyGlobalAlpha = "_GLOBAL_ALPHA_ON";
    private const string EnableKeyAlphaTest = "_ALPHATEST_ON";
    private const string EnableKeyAlphaPremultiply = "_ALPHAPREMULTIPLY_ON";

    private static readonly int sPropertyKeyGlobalAlpha = ShaderValues.Id("_GlobalAlpha");
    private static readonly int sPropertyKeySrcBlend = ShaderValues.Id("_SrcBlend");
    private static readonly int sPropertyKeyDstBlend = ShaderValues.Id("_DstBlend");
    private static readonly int sPropertyKeyZWrite = ShaderValues.Id("_ZWrite");

    /// <summary>Gives a renderer's own materials a queue and what belongs to it; an unknown queue is drawn solid.</summary>
    public static void SetBlendMode(Renderer renderer, int queue)
    {
        var (type, name) = queue switch
        {
            Material.Transparent => ("Transparent", "Transparent"),
            Material.Cutout => ("TransparentCutout", "AlphaTest"),
            _ => ("Opaque", "Geometry"),
        };
        bool isTransparent = queue == Material.Transparent;
        foreach (var material in renderer.Materials)
        {
            if (material == null)
                continue;
            material.SetTag("RenderType", type);
            SetShaderTag(material, queue, name, name);
            SetKeyword(material, isTransparent);
            material.SetKeyword(EnableKeyAlphaTest, queue == Material.Cutout);
            material.SetKeyword(EnableKeyAlphaPremultiply, isTransparent);
        }
    }

    /// <summary>Switches the blending and the queue alone, so that what is cut out of a surface stays cut out.</summary>
    public static void SetNarrowBlendMode(Renderer renderer, int queue, bool isFading)
    {
        var (renderQueue, name) = queue switch
        {
            Material.Transparent => ("Transparent", "Transparent"),
            Material.Cutout => ("TransparentCutout", "AlphaTest"),
            _ => ("Geometry", "Geometry"),
        };
        foreach (var material in renderer.Materials)
        {
            if (material == null)
                continue;
            SetKeyword(material, isFading);
            SetShaderTag(material, queue, renderQueue, name);
        }
    }

    public static void SetGlobalAlpha(Renderer renderer, float alpha)
    {
        var materials = renderer.Materials;
        for (int i = 0; i < materials.Count; i++)
            materials[i]?.Set(sPropertyKeyGlobalAlpha, alpha);
    }

    public static int GetRenderQueue(Renderer renderer) => renderer.Material?.Queue ?? Material.Opaque;

    private static void SetKeyword(Material material, bool on)
    {
        material.SetKeyword(EnableKeyGlobalAlpha, on);
        material.Set(sPropertyKeySrcBlend, on ? SourceAlpha : One);
        material.Set(sPropertyKeyDstBlend, on ? OneMinusSourceAlpha : Zero);
        // Or the dark back that makes a figure's outline would be drawn over all of it.
        material.Set(sPropertyKeyZWrite, 1);
    }

    private static void SetShaderTag(Material material, int queue, string renderQueueTag, string queueTag)
    {
        material.SetTag("RenderQueue", renderQueueTag);
        material.SetTag("Queue", queueTag);
        material.Queue = queue;
    }
}
