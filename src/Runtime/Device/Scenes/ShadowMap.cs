using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>A picture of the figures from where the light comes, by which the ground knows its shadows.</summary>
internal sealed class ShadowMap(SceneGraphics graphics)
{
    private const int Size = 768;
    private const float WidestReach = 14;

    private readonly Texture mTexture = new(Size, Size, isRenderTarget: true);

    public void Draw(CameraView view, ShaderValues frame)
    {
        frame.Set("uShadows", mTexture);
        var toCamera = view.View * view.Projection;
        var toShadow = LookFromLight(view);
        frame.Set("uToShadow", toShadow);
        frame.Set("uViewProjection", toShadow);
        graphics.Enter(mTexture);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableColorBlend();
        foreach (var caster in view.Casters) graphics.Draw(caster, "Shadow");
        Rlgl.DisableFramebuffer();
        frame.Set("uViewProjection", toCamera);
    }

    private static Matrix4x4 LookFromLight(CameraView view)
    {
        var light = Vector3.Normalize(view.Surroundings.Light);
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Rotations.Look(light, Vector3.UnitY)));
        Bounds? all = null;
        foreach (var caster in view.Casters)
        {
            var box = caster.Renderer.Bounds;
            if (Vector3.Distance(box.Centre, view.Eye) > WidestReach * 3) continue;
            box = box.Through(turn);
            all = all?.With(box) ?? box;
        }
        var (centre, size) = all is { } found ? (found.Centre, found.Size) : (Vector3.Zero, Vector3.One);
        float reach = Math.Clamp(MathF.Max(size.X, size.Y) * 0.52f, 1, WidestReach);
        // The map tells but 256 depths apart. What lies behind all figures is in their shadow anyway.
        float depth = size.Z / 2;
        return turn * Matrix4x4.CreateTranslation(-centre) * Matrix4x4.CreateScale(1 / reach, 1 / reach, 1 / depth);
    }
}
