using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>A picture of the figures from where the light comes, by which the ground knows its shadows.</summary>
internal sealed class ShadowMap(SceneGraphics graphics)
{
    private const int Size = 768;
    private const float WidestReach = 14;

    private readonly Texture mTexture = new(Size, Size, isRenderTarget: true);

    // Like the map, of no power of two: a software renderer would compile its programs anew for one that is.
    private readonly Texture mEmpty = new(3, 3);
    private readonly List<Spot> mSpots = [];

    /// <summary>Where the shadows of the map lie, one spot for each caster.</summary>
    public ReadOnlySpan<Spot> Spots => CollectionsMarshal.AsSpan(mSpots);

    public static Matrix4x4 TurnToLight(CameraView view) =>
        Matrix4x4.CreateFromQuaternion(
            Quaternion.Inverse(Rotations.Look(Vector3.Normalize(view.Surroundings.Light), Vector3.UnitY))
        );

    /// <summary>Nothing casts a shadow until the map is drawn.</summary>
    public void Clear(ShaderValues frame)
    {
        frame.Set("uShadows", mEmpty);
        frame.Set("uToShadow", Matrix4x4.Identity);
        mSpots.Clear();
    }

    public void Draw(CameraView view, ShaderValues frame)
    {
        if (view.Casters.Count == 0 || !IsNeeded(view))
            return;
        var turn = TurnToLight(view);
        var (toShadow, reach) = LookFromLight(view, turn);
        frame.Set("uViewProjection", toShadow);
        graphics.Enter(mTexture);
        Card.Clear(Colour.Clear);
        Gl.Disable(EnableCap.Blend);
        // The rim stays empty: whatever touched it would throw a shadow over all the ground beyond the map.
        Gl.Enable(EnableCap.ScissorTest);
        Gl.Scissor(1, 1, Size - 2, Size - 2);
        for (int i = 0; i < view.Casters.Count; i++)
        {
            var caster = view.Casters[i];
            if (!view.IsSeen(caster.Renderer.Bounds, view.Surroundings.Light))
                continue;
            bool isSmall = caster.Pose != null && view.ShareOfHeight(caster.Renderer.Bounds) < SkinnedMeshRenderer.SmallShare;
            graphics.Draw(caster, "Shadow", isSmall ? FigureTriangles.Of(caster).Shadow : null);
            mSpots.Add(SpotOf(caster, turn).Widened(4 * reach / Size));
        }
        Gl.Disable(EnableCap.ScissorTest);
        frame.Set("uViewProjection", view.View * view.Projection);
        frame.Set("uShadows", mTexture);
        frame.Set("uToShadow", toShadow);
    }

    private bool IsNeeded(CameraView view)
    {
        for (int i = 0; i < view.Count; i++)
            if (graphics.TakesShadows(view[i]))
                return true;
        return false;
    }

    private static Spot SpotOf(in DrawItem caster, in Matrix4x4 turn)
    {
        var spot = Spot.None;
        if (caster.Pose == null)
        {
            var box = caster.Mesh.Bounds.Through(caster.ToWorld * turn);
            return new Spot(box.Min.AsVector2(), box.Max.AsVector2());
        }
        foreach (ref readonly var vertex in caster.Pose.Vertices.AsSpan())
            spot = spot.With(Vector3.Transform(vertex.Position, turn).AsVector2());
        return spot;
    }

    private static (Matrix4x4 ToShadow, float Reach) LookFromLight(CameraView view, in Matrix4x4 turn)
    {
        Bounds? all = null;
        var sum = Vector3.Zero;
        int count = 0;
        foreach (var caster in view.Casters)
        {
            var box = caster.Renderer.Bounds;
            if (Vector3.Distance(box.Centre, view.Eye) > WidestReach * 3)
                continue;
            box = box.Through(turn);
            all = all?.With(box) ?? box;
            if (!view.IsSeen(caster.Renderer.Bounds, view.Surroundings.Light))
                continue;
            sum += box.Centre;
            count++;
        }
        var (centre, size) = all is { } found ? (found.Centre, found.Size) : (Vector3.Zero, Vector3.One);
        float reach = Math.Clamp(MathF.Max(size.X, size.Y) * 0.52f, 1, WidestReach);
        // Where not all fit, the map goes to where most of those in view are. It moves by whole pixels, as the shadows of all who
        // stand still would flicker otherwise.
        const float pixel = 2 * WidestReach / Size;
        if (reach == WidestReach && count > 0)
            centre = (Vector3.Round(sum / count / pixel) * pixel) with { Z = centre.Z };
        // The map tells but 256 depths apart. What lies behind all figures is in their shadow anyway.
        float depth = size.Z / 2;
        return (turn * Matrix4x4.CreateTranslation(-centre) * Matrix4x4.CreateScale(1 / reach, 1 / reach, 1 / depth), reach);
    }
}
