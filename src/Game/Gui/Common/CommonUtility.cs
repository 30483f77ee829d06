/*
 * Holds the chosen graphics quality and the shader level that follows from it. The first use of
 * Instance reads the saved choice, derives the level and applies it to the global shader limit, so
 * SharedDataManager must be registered by then. SetGraphicQuality changes both values in memory
 * and applies them as its flags ask; storing the choice takes a separate call to
 * SaveGraphicQualitySettings.
 */
using GameEngine.SharedData;
using GraphicQualityType = Vantrel.Engine.GameConfig.GraphicQualityType;
using ShaderLODType = Vantrel.Engine.GameConfig.ShaderLODType;

namespace Vantrel.Common;

/// <summary>The graphics quality that the player has chosen, and how characters fade.</summary>
public class CommonUtility
{
    private static readonly PerGame<CommonUtility> sInstance = new(() => new CommonUtility());

    private GraphicQualityType mGraphicQualityType;
    private ShaderLODType mShaderLODType;

    private CommonUtility()
    {
        LoadGraphicQualitySettings();
        // Loading sets only the quality, so the level has to be derived before it is applied.
        mShaderLODType = LevelOf(mGraphicQualityType);
        SetGlobalShaderLOD();
    }

    public static CommonUtility Instance => sInstance.Value;

    public GraphicQualityType GraphicQuality => mGraphicQualityType;
    public ShaderLODType ShaderLOD => mShaderLODType;

    private static SharedData SaveData => ServiceLocator.Require<SharedDataManager>().SaveData;

    /// <summary>Reads the player's choice; before there is one, the device decides.</summary>
    public void LoadGraphicQualitySettings() =>
        mGraphicQualityType = (GraphicQualityType)
            SaveData.Get(SharedDataKey.SaveData.GraphicQuality, (int)GraphicQualityConfig.GetPreferredQuality());

    public void SaveGraphicQualitySettings() => SaveData.Set(SharedDataKey.SaveData.GraphicQuality, (int)mGraphicQualityType);

    public void SetGraphicQuality(GraphicQualityType type, bool isResetPostEffect, bool isResetShaderLOD)
    {
        // Both fields change before anything is applied, so code run by the resets already sees
        // the new quality. With both flags false the renderer keeps its old settings until the
        // reset methods are called.
        mShaderLODType = LevelOf(type);
        mGraphicQualityType = type;
        if (isResetPostEffect)
            ResetPostProcessingSetting();
        if (isResetShaderLOD)
            SetGlobalShaderLOD();
    }

    public void SetGlobalShaderLOD()
    {
        if (Shader.GlobalMaximumLevel != (int)mShaderLODType)
            Shader.GlobalMaximumLevel = (int)mShaderLODType;
    }

    public void ResetPostProcessingSetting()
    {
        // Without a living scene there is nothing to reset, and the call does nothing.
        if (VantrelSceneManager.CurrentScene is { IsAlive: true } scene)
            scene.SetPostProcessing();
    }

    /// <summary>Draws a character solid, with holes or see-through, as its place in the drawing order wants it.</summary>
    public void SetBlendModeForCharacter(Renderer renderer, int queue, float alpha)
    {
        BlendMode.SetBlendMode(renderer, queue);
        BlendMode.SetGlobalAlpha(renderer, alpha);
    }

    /// <summary>
    /// Whatever is neither High nor Middle gets the Low level, including a saved number that
    /// matches no named quality.
    /// </summary>
    private static ShaderLODType LevelOf(GraphicQualityType quality) =>
        quality switch
        {
            GraphicQualityType.High => ShaderLODType.High,
            GraphicQualityType.Middle => ShaderLODType.Middle,
            _ => ShaderLODType.Low,
        };
}
