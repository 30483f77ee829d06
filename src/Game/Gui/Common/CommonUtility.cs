using GameEngine.SharedData;
using GraphicQualityType = Vantrel.Engine.GameConfig.GraphicQualityType;
using ShaderLODType = Vantrel.Engine.GameConfig.ShaderLODType;

namespace Vantrel.Common;

/// <summary>The graphics quality that the player has chosen, and how characters fade.</summary>
public class CommonUtility
{
    public const string EnableKeyAlphaTest = "_ALPHATEST_ON";
    public const string EnableKeyAlphaPremultiply = "_ALPHAPREMULTIPLY_ON";
    public const string EnableKeyGlobalAlpha = "_GLOBAL_ALPHA_ON";

    private static readonly PerGame<CommonUtility> sInstance = new(() => new CommonUtility());
    private static readonly int sGlobalAlpha = ShaderValues.Id("_GlobalAlpha");
    private static readonly int sSrcBlend = ShaderValues.Id("_SrcBlend");
    private static readonly int sDstBlend = ShaderValues.Id("_DstBlend");

    private static readonly BlendMode sTransparent = new("Transparent", "Transparent", 5, 10, false, true);
    private static readonly BlendMode sCutout = new("TransparentCutout", "AlphaTest", 1, 0, true, false);
    private static readonly BlendMode sOpaque = new("Opaque", "Geometry", 1, 0, false, false);

    private GraphicQualityType mGraphicQualityType;
    private ShaderLODType mShaderLODType;

    private CommonUtility()
    {
        LoadGraphicQualitySettings();
        mShaderLODType = LevelOf(mGraphicQualityType);
        SetGlobalShaderLOD();
    }

    public static CommonUtility Instance => sInstance.Value;

    public GraphicQualityType GraphicQuality => mGraphicQualityType;
    public ShaderLODType ShaderLOD => mShaderLODType;

    private static SharedData SaveData => ServiceLocator.Get<SharedDataManager>()!.SaveData;

    /// <summary>Reads the player's choice; before there is one, the device decides.</summary>
    public void LoadGraphicQualitySettings() =>
        mGraphicQualityType = (GraphicQualityType)SaveData.Get(SharedDataKey.SaveData.GraphicQuality, (int)GraphicQualityConfig.GetPreferredQuality());

    public void SaveGraphicQualitySettings() => SaveData.Set(SharedDataKey.SaveData.GraphicQuality, (int)mGraphicQualityType);

    public void SetGraphicQuality(GraphicQualityType type, bool isResetPostEffect, bool isResetShaderLOD)
    {
        mShaderLODType = LevelOf(type);
        mGraphicQualityType = type;
        if (isResetPostEffect) ResetPostProcessingSetting();
        if (isResetShaderLOD) SetGlobalShaderLOD();
    }

    public void SetGlobalShaderLOD()
    {
        if (Shader.GlobalMaximumLevel != (int)mShaderLODType) Shader.GlobalMaximumLevel = (int)mShaderLODType;
    }

    public void ResetPostProcessingSetting()
    {
        if (VantrelSceneManager.CurrentScene is { IsAlive: true } scene) scene.SetPostProcessing();
    }

    /// <summary>Draws a character solid, with holes or see-through, as its place in the drawing order wants it.</summary>
    public void SetBlendModeForCharacter(Renderer renderer, int queue, float alpha)
    {
        var mode = queue switch
        {
            Material.Transparent => sTransparent,
            Material.Cutout => sCutout,
            _ => sOpaque,
        };
        foreach (var material in renderer.Materials.OfType<Material>())
        {
            material.SetTag("RenderType", mode.Type);
            material.SetTag("RenderQueue", mode.Queue);
            material.SetTag("Queue", mode.Queue);
            material.Set(sSrcBlend, mode.Source);
            material.Set(sDstBlend, mode.Target);
            material.Queue = queue;
            material.Set(sGlobalAlpha, alpha);
            material.SetKeyword(EnableKeyAlphaTest, mode.HasHoles);
            material.SetKeyword(EnableKeyAlphaPremultiply, mode.IsSeeThrough);
            material.SetKeyword(EnableKeyGlobalAlpha, mode.IsSeeThrough);
        }
    }

    private static ShaderLODType LevelOf(GraphicQualityType quality) => quality switch
    {
        GraphicQualityType.High => ShaderLODType.High,
        GraphicQualityType.Middle => ShaderLODType.Middle,
        _ => ShaderLODType.Low,
    };

    private sealed record BlendMode(string Type, string Queue, float Source, float Target, bool HasHoles, bool IsSeeThrough);
}
