/*
 * Animates shader values on the materials of an actor's renderer. The shared base finds the
 * renderer when the command begins, lets the derived command prepare each material with its fixed
 * values, and then turns each progress value into one Show call per material. GlowAnimation also
 * switches a shader keyword and a matching detail level on and off, while RimLightAnimation moves
 * four rim values together. OnEnd writes the final values, which stay on the materials.
 */
using static Vantrel.Engine.GameConfig;

namespace Vantrel.Cutscene;

/// <summary>A command that lights up the materials of its actor. They keep what it leaves on them.</summary>
public abstract class LightCommand : CurvedCommand<FadeRuntimeData>
{
    protected override void OnBegin(Thread thread, FadeRuntimeData data)
    {
        base.OnBegin(thread, data);
        // An effect that hangs on a bone must not be taken for the model.
        data.TargetRenderer =
            data.TargetObject?.GetInChildren<SkinnedMeshRenderer>() ?? data.TargetObject?.GetInChildren<Renderer>();
        // The materials need their fixed values and keywords before the update below can show
        // anything on them.
        foreach (var material in MaterialsOf(data))
            Prepare(material);
        // Updates right away instead of leaving the first look to the next drawn frame.
        OnUpdate(thread, data);
    }

    /// <summary>
    /// Puts the end state on the materials even if no update fell exactly on the end time. Where
    /// the end is not later than the beginning, Shape gets 0 instead of 1.
    /// </summary>
    protected override void OnEnd(Thread thread, FadeRuntimeData data) =>
        Show(thread, data, Shape(data.EndTime > data.BeginTime ? 1 : 0));

    /// <summary>
    /// Without a renderer the list is empty and nothing happens; empty material slots are passed
    /// over. Progress is clamped, so a shaped value of 1.2 counts as 1.
    /// </summary>
    protected sealed override void Show(Thread thread, FadeRuntimeData data, float progress)
    {
        var materials = data.TargetRenderer?.Materials ?? [];
        for (int i = 0; i < materials.Count; i++)
            if (materials[i] is { } material)
                Show(material, Math.Clamp(progress, 0, 1));
    }

    protected static IEnumerable<Material> MaterialsOf(FadeRuntimeData data) =>
        data.TargetRenderer?.Materials.OfType<Material>() ?? [];

    /// <summary>
    /// Called for each material when the command begins, for values that stay the same throughout.
    /// </summary>
    protected abstract void Prepare(Material material);
    /// <summary>
    /// Called with progress already held between 0 and 1; it must set everything that changes, as
    /// it also writes the final state.
    /// </summary>
    protected abstract void Show(Material material, float progress);
}

/// <summary>Lets an actor glow at its edges.</summary>
public sealed class GlowAnimation : LightCommand
{
    public static readonly string StaticName = "Effect/GlowAnimation";

    private const string KeywordGlowOn = "_GLOW_ON";

    private static readonly int sPropertyKeyGlowRatio = ShaderValues.Id("_GlowRatio");
    private static readonly (ShaderLODType Normal, ShaderLODType Burst)[] sShaderTable =
    [
        (ShaderLODType.High, ShaderLODType.HighBurst),
        (ShaderLODType.Middle, ShaderLODType.MiddleBurst),
        (ShaderLODType.Low, ShaderLODType.LowBurst),
    ];

    /// <summary>The glow is switched off in the end.</summary>
    [Authored]
    private bool mIsDisable;

    [Authored]
    private Colour mGlowColor;

    [Authored]
    private float mGlowWidth;

    [Authored]
    private float mGlowPow;

    [Authored]
    private float mBeginGlowRatio;

    [Authored]
    private float mEndGlowRatio;

    public override string Name => StaticName;

    protected override void Prepare(Material material)
    {
        SetEnableGlow(material, true);
        material.Set("_GlowColor", mGlowColor);
        material.Set("_GlowWidth", mGlowWidth);
        material.Set("_GlowPow", mGlowPow);
    }

    protected override void Show(Material material, float progress) =>
        material.Set(sPropertyKeyGlowRatio, Mix(mBeginGlowRatio, mEndGlowRatio, progress));

    /// <summary>
    /// The base writes the last ratio first. Then the keyword and the level are set again: off if
    /// mIsDisable is set, otherwise left on after the command.
    /// </summary>
    protected override void OnEnd(Thread thread, FadeRuntimeData data)
    {
        base.OnEnd(thread, data);
        foreach (var material in MaterialsOf(data))
            SetEnableGlow(material, !mIsDisable);
    }

    /// <summary>
    /// The level sits on the shader object and not on the material, so whatever else uses that
    /// object is affected too.
    /// </summary>
    private static void SetEnableGlow(Material material, bool isOn)
    {
        material.SetKeyword(KeywordGlowOn, isOn);
        material.Shader.MaximumLevel = (int)ChangeShaderLOD(material.Shader.MaximumLevel, isOn);
    }

    /// <summary>
    /// Finds the partner of the current level: Middle becomes MiddleBurst when the glow goes on,
    /// and MiddleBurst becomes Middle when it goes off. A level already on the wanted side maps to
    /// itself, so several materials with one shader can repeat the call.
    /// </summary>
    private static ShaderLODType ChangeShaderLOD(int lod, bool isBurst)
    {
        // A shader level of -1 means that the global level is the one to start from.
        var level = (ShaderLODType)(lod == -1 ? Shader.GlobalMaximumLevel : lod);
        foreach (var (normal, burst) in sShaderTable)
            if (level == normal || level == burst)
                return isBurst ? burst : normal;
        // A level that is not in the table gives High, whichever way the glow is switched.
        return ShaderLODType.High;
    }
}

/// <summary>Adds a colour to the rim of an actor, or to all of it.</summary>
public sealed class RimLightAnimation : LightCommand
{
    public static readonly string StaticName = "Effect/RimLightAnimation";

    private static readonly int sPropertyKeyRimAddColorRatio = ShaderValues.Id("_RimAddColorRatio");
    private static readonly int sPropertyKeyRimOverallColorRatio = ShaderValues.Id("_RimOverallColorRatio");
    private static readonly int sPropertyKeyMinRimLight = ShaderValues.Id("_MinRimLight");
    private static readonly int sPropertyKeyMaxRimLight = ShaderValues.Id("_MaxRimLight");

    [Authored]
    private Colour mRimAddColor;

    [Authored]
    private float mBeginRimAddColorRatio;

    [Authored]
    private float mEndRimAddColorRatio;

    [Authored]
    private float mBeginRimOverallColorRatio;

    [Authored]
    private float mEndRimOverallColorRatio;

    [Authored]
    private float mBeginMinRimLight;

    [Authored]
    private float mEndMinRimLight;

    [Authored]
    private float mBeginMaxRimLight;

    [Authored]
    private float mEndMaxRimLight;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, FadeRuntimeData data)
    {
        // Comes before the base call, which already writes to the materials.
        if (data.TargetObject is { } actor)
            thread.Process.Remember(actor.Transform);
        base.OnBegin(thread, data);
    }

    protected override void Prepare(Material material) => material.Set("_RimAddColor", mRimAddColor);

    /// <summary>
    /// The four pairs share one progress, so they cannot be timed apart within one command.
    /// </summary>
    protected override void Show(Material material, float progress)
    {
        material.Set(sPropertyKeyRimAddColorRatio, Mix(mBeginRimAddColorRatio, mEndRimAddColorRatio, progress));
        material.Set(sPropertyKeyRimOverallColorRatio, Mix(mBeginRimOverallColorRatio, mEndRimOverallColorRatio, progress));
        material.Set(sPropertyKeyMinRimLight, Mix(mBeginMinRimLight, mEndMinRimLight, progress));
        material.Set(sPropertyKeyMaxRimLight, Mix(mBeginMaxRimLight, mEndMaxRimLight, progress));
    }
}
