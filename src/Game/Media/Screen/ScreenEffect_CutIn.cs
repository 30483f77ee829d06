/*
 * Paints the camera's picture through a material whose shader values follow the curves in Data.
 * Assigning Data hands over the pictures; after that, each OnRenderImage measures the aspect
 * ratios, has ApplyShaderParameters read the curves at the current progress, and paints. The
 * matrix methods read mProgress and the ratios from fields, so these must be set before they run.
 * CheckResources guards both paths and builds the material.
 */
using System.Diagnostics.CodeAnalysis;
using static System.Numerics.Matrix4x4;

namespace Vantrel.Media;

/// <summary>Lays a band with a doll and her label over the picture of the camera on its object.</summary>
public sealed class ScreenEffect_CutIn : Component, IImageEffect
{
    private const float ReferenceWidth = 640;

    private static readonly Vector2 sMiddle = new(0.5f);

    // The same for every game, whichever thread looks first.
    private static volatile bool sIsShaderIdInitialized;
    private static int sMainTexIntensity;
    private static int sBackgroundTex;
    private static int sBackgroundTexUvTransformMatrix;
    private static int sBackgroundStencilTexUvOffset;
    private static int sCharacterTex;
    private static int sCharacterTexUvTransformMatrix;
    private static int sBorderTex;
    private static int sBorderTexUvOffset;
    private static int sBorderTexUvWidth;
    private static int sBorderTexWidth;
    private static int sSkillLabelTex;
    private static int sSkillLabelTexUvTransformMatrix;

    private int mThunderIdCounter;
    private float mCharacterUvAspectRatio;
    private float mBackgroundUvAspectRatio = 1;
    private float mSkillLabelUvAspectRatio = 1;
    private float mSkillLabelScaleFactor = 1;
    private float mProgress;

    public ScreenEffect_CutIn_Data? Data
    {
        get;
        set
        {
            // OnRenderImage leaves the pictures out, so one exchanged inside Data reaches the
            // shader only when Data is assigned again or this method is called with false.
            field = value;
            ApplyShaderParameters(isUpdatableParameterOnly: false);
        }
    }

    internal Material? CutInMaterial { get; private set; }

    /// <summary>Looks up by which numbers the shader knows its values.</summary>
    public static void CheckShaderInitialization()
    {
        if (sIsShaderIdInitialized)
            return;
        sMainTexIntensity = ShaderValues.Id("_MainTex_Intensity");
        sBackgroundTex = ShaderValues.Id("_BackgroundTex");
        sBackgroundTexUvTransformMatrix = ShaderValues.Id("_BackgroundTex_UV_TransformMatrix");
        sBackgroundStencilTexUvOffset = ShaderValues.Id("_BackgroundStencilTex_UV_Offset");
        sCharacterTex = ShaderValues.Id("_CharacterTex");
        sCharacterTexUvTransformMatrix = ShaderValues.Id("_CharacterTex_UV_TransformMatrix");
        sBorderTex = ShaderValues.Id("_BorderTex");
        sBorderTexUvOffset = ShaderValues.Id("_BorderTex_UV_Offset");
        sBorderTexUvWidth = ShaderValues.Id("_BorderTex_UV_Width");
        sBorderTexWidth = ShaderValues.Id("_BorderTex_Width");
        sSkillLabelTex = ShaderValues.Id("_SkillLabelTex");
        sSkillLabelTexUvTransformMatrix = ShaderValues.Id("_SkillLabelTex_UV_TransformMatrix");
        // Set last: the flag is volatile, so a thread that reads true also sees the ids stored
        // before it.
        sIsShaderIdInitialized = true;
    }

    /// <summary>Whether there is something to draw with; if not, the effect switches itself off.</summary>
    [MemberNotNullWhen(true, nameof(Data), nameof(CutInMaterial))]
    public bool CheckResources()
    {
        if (Data?.CutInShader is not { } shader)
        {
            // Nothing in this class switches the effect on again, not even a new Data.
            Enabled = false;
            return false;
        }
        if (CutInMaterial?.Shader != shader)
            CutInMaterial = new Material(shader);
        return true;
    }

    public void OnRenderImage(Texture source, Texture? target)
    {
        if (!CheckResources())
            return;
        mCharacterUvAspectRatio = AspectOf(Data.CharacterTexture);
        mBackgroundUvAspectRatio = AspectOf(Data.BackgroundTexture);
        mSkillLabelUvAspectRatio = AspectOf(Data.SkillLabelTexture);
        // The division binds tighter than ??, so a missing label gives 1. A label 640 wide gives 1
        // too; one 320 wide gives 2, which doubles the texture coordinates and so halves its width
        // on screen.
        mSkillLabelScaleFactor = ReferenceWidth / Data.SkillLabelTexture?.Width ?? 1;
        ApplyShaderParameters(isUpdatableParameterOnly: true);
        App.Graphics.Paint(source, target, CutInMaterial);

        // A square picture on a source of 1920 by 1080 gives 0.5625, the share of its height that
        // fits when its width fills the screen. A missing picture counts as square.
        float AspectOf(Texture? picture) =>
            (float)source.Height / source.Width * (picture == null ? 1 : (float)picture.Width / picture.Height);
    }

    public void ApplyShaderParameters(bool isUpdatableParameterOnly)
    {
        CheckShaderInitialization();
        if (!CheckResources())
            return;
        var data = Data;
        var material = CutInMaterial;
        mProgress = data.Progress;
        float frames = data.BorderAnimationFrameCount;
        if (!isUpdatableParameterOnly)
        {
            material.Set(sBackgroundTex, data.BackgroundTexture);
            material.Set(sCharacterTex, data.CharacterTexture);
            material.Set(sBorderTex, data.BorderTexture);
            material.Set(sSkillLabelTex, data.SkillLabelTexture);
            material.Set(sBorderTexUvWidth, 1 / frames);
        }
        material.Set(sMainTexIntensity, Now(data.MainTextureIntensityCurve));
        material.Set(
            sBackgroundStencilTexUvOffset,
            new Vector4(
                Now(data.BackgroundVertexLeftTopCurve),
                Now(data.BackgroundVertexLeftBottomCurve),
                Now(data.BackgroundVertexRightTopCurve),
                Now(data.BackgroundVertexRightBottomCurve)
            )
        );
        material.Set(sCharacterTexUvTransformMatrix, CharacterMatrix(data));
        material.Set(sBackgroundTexUvTransformMatrix, BackgroundMatrix(data));
        material.Set(sSkillLabelTexUvTransformMatrix, LabelMatrix(data));
        // Counts calls, not time, so the border moves at the pace of rendering. With 4 frames the
        // offsets run 0.25, 0.5, 0.75, 0; as frames is a float, the division keeps its fraction.
        material.Set(sBorderTexUvOffset, ++mThunderIdCounter % frames / frames);
        material.Set(sBorderTexWidth, 1 / Now(data.BorderWidthCurve));
    }

    protected override void Wake() => CheckShaderInitialization();

    /// <summary>
    /// The left factor acts first: pivot to the origin, scale, then shift. Nothing moves the pivot
    /// back; a caller that needs it there adds that itself.
    /// </summary>
    private static Matrix4x4 Placed(Vector2 pivot, Vector2 scale, Vector2 offset) =>
        CreateTranslation(-pivot.X, -pivot.Y, 0) * CreateScale(scale.X, scale.Y, 0) * CreateTranslation(-offset.X, -offset.Y, 0);

    /// <summary>
    /// Maps screen to texture coordinates, so dividing by the curve's scale enlarges the doll. The
    /// factor scale + 1 makes positions independent of size: unrotated, 0 puts her just beyond one
    /// edge, 0.5 in the middle and 1 just beyond the other. Rotation comes before the pivot
    /// returns, so it turns about the texture's middle.
    /// </summary>
    private Matrix4x4 CharacterMatrix(ScreenEffect_CutIn_Data data)
    {
        var scale = new Vector2(1, mCharacterUvAspectRatio) / Now(data.CharacterScaleCurve);
        var offset = (Now(data.CharacterPositionXCurve, data.CharacterPositionYCurve) - sMiddle) * (scale + Vector2.One);
        return Placed(sMiddle, scale, offset)
            * CreateRotationZ(float.DegreesToRadians(Now(data.CharacterRotationCurve)))
            * CreateTranslation(sMiddle.X, sMiddle.Y, 0);
    }

    /// <summary>
    /// The pivot is not added back, so u is (x + 0.5 - position) * scale: position 0.5 starts the
    /// texture at the screen's edge, 1 at its middle.
    /// </summary>
    private Matrix4x4 BackgroundMatrix(ScreenEffect_CutIn_Data data)
    {
        var scale = new Vector2(1, mBackgroundUvAspectRatio) / Now(data.BackgroundScaleCurve);
        return Placed(sMiddle, scale, (Now(data.BackgroundPositionXCurve, data.BackgroundPositionYCurve) - Vector2.One) * scale);
    }

    /// <summary>
    /// With pivot 0 in x, a position of 0.5 starts the label at x = 0, whatever its scale.
    /// </summary>
    private Matrix4x4 LabelMatrix(ScreenEffect_CutIn_Data data)
    {
        var scale = new Vector2(1, mSkillLabelUvAspectRatio) * mSkillLabelScaleFactor / Now(data.CharacterScaleCurve);
        var offset = (Now(data.SkillLabelPositionXCurve, data.SkillLabelPositionYCurve) - sMiddle) * (scale + Vector2.One);
        return Placed(sMiddle with { X = 0 }, scale, offset);
    }

    private float Now(Curve curve) => curve.Evaluate(mProgress);

    private Vector2 Now(Curve x, Curve y) => new(Now(x), Now(y));
}
