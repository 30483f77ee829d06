namespace Vantrel.Runtime.Clips;

/// <summary>Shapes that are drawn together into one region of the atlas.</summary>
internal sealed class Picture
{
    // Artwork that grows a little while it moves is not drawn again for it.
    private const float EnoughDetail = 1.15f;
    private const float MostDetail = 4;

    private readonly Area mExtent;
    private Region? mRegion;
    private float mDetail = 1;

    public Picture(ShapeSpec[] shapes)
    {
        Shapes = shapes;
        Box = Around(shapes, shape => shape.Box);
        mExtent = Around(shapes, shape => shape.Extent);
    }

    public ShapeSpec[] Shapes { get; }

    /// <summary>What the shapes cover, without their shadows.</summary>
    public Area Box { get; }

    /// <summary>A plain rectangle needs no drawing: it is a tint.</summary>
    private Colour? Plain =>
        Shapes is [{ IsPlain: true, Fill: { } fill }] ? fill.Colours[0] with { A = fill.Colours[0].A * Shapes[0].Alpha } : null;

    public void Draw(DrawList list, Atlas atlas, in DrawState state)
    {
        if (Plain is { } colour)
        {
            uint plain = Quad.Pack(colour * state.Tint);
            list.Add(new Quad(state.Matrix, Box, atlas.White.Uv, plain, plain), state.Clip, atlas.White.Texture);
            return;
        }
        var region = RegionFor(atlas, state);
        uint tint = Quad.Pack(state.Tint);
        list.Add(new Quad(Snap(atlas, state.Matrix), AreaOf(region, atlas), region.Uv, tint, tint), state.Clip, region);
    }

    /// <summary>Draws the picture so that only a middle part of it stretches.</summary>
    public void DrawSliced(DrawList list, Atlas atlas, in DrawState state, in Slices slices)
    {
        var region = RegionFor(atlas, state);
        var area = AreaOf(region, atlas);
        uint tint = Quad.Pack(state.Tint);
        Span<float> x = stackalloc float[4],
            y = stackalloc float[4];
        Slices.Cut(area.X, area.Right, slices.Grid.X, slices.Grid.Right, x);
        Slices.Cut(area.Y, area.Bottom, slices.Grid.Y, slices.Grid.Bottom, y);
        for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
        {
            var part = new Area(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
            if (part.IsEmpty)
                continue;
            list.Add(new Quad(state.Matrix, slices.Place(part), PartOf(region.Uv, area, part), tint, tint), state.Clip, region);
        }
    }

    private static Vector4 PartOf(Vector4 uv, in Area whole, in Area part)
    {
        var scale = new Vector2(uv.Z - uv.X, uv.W - uv.Y) / new Vector2(whole.Width, whole.Height);
        float left = uv.X + (part.X - whole.X) * scale.X,
            top = uv.Y + (part.Y - whole.Y) * scale.Y;
        return new Vector4(left, top, left + part.Width * scale.X, top + part.Height * scale.Y);
    }

    private Region RegionFor(Atlas atlas, in DrawState state)
    {
        float wanted = state.PixelsPerUnit / atlas.Scale;
        bool isFineEnough = wanted <= mDetail * EnoughDetail || mDetail >= MostDetail;
        if (isFineEnough && mRegion is { } known && known.Generation == atlas.Generation)
            return known;
        mDetail = wanted > EnoughDetail ? MathF.Min(wanted, MostDetail) : 1;
        return mRegion = Paint(atlas);
    }

    private Region Paint(Atlas atlas)
    {
        float scale = atlas.Scale * mDetail;
        var (left, top) = Corner(scale);
        int width = (int)MathF.Ceiling(mExtent.Right * scale) + 1 - left,
            height = (int)MathF.Ceiling(mExtent.Bottom * scale) + 1 - top;
        return atlas.Draw(
            width,
            height,
            canvas =>
            {
                canvas.Translate(-left, -top);
                canvas.Scale(scale);
                foreach (var shape in Shapes)
                    ShapePainter.Paint(canvas, shape);
            }
        );
    }

    private Area AreaOf(Region region, Atlas atlas)
    {
        float scale = atlas.Scale * mDetail;
        var (left, top) = Corner(scale);
        return new Area(left / scale, top / scale, region.Width / scale, region.Height / scale);
    }

    private (int Left, int Top) Corner(float scale) =>
        ((int)MathF.Floor(mExtent.X * scale) - 1, (int)MathF.Floor(mExtent.Y * scale) - 1);

    /// <summary>Moves artwork that stands upright in its own size onto whole pixels, where it is sharp.</summary>
    private Matrix3x2 Snap(Atlas atlas, in Matrix3x2 matrix)
    {
        float scale = atlas.Scale * mDetail;
        float slack = scale * 0.005f;
        bool isOwnSize =
            matrix.M12 == 0 && matrix.M21 == 0 && MathF.Abs(matrix.M11 - scale) < slack && MathF.Abs(matrix.M22 - scale) < slack;
        return isOwnSize ? new Matrix3x2(scale, 0, 0, scale, MathF.Round(matrix.M31), MathF.Round(matrix.M32)) : matrix;
    }

    private static Area Around(ShapeSpec[] shapes, Func<ShapeSpec, Area> part)
    {
        if (shapes.Length == 0)
            return default;
        var areas = shapes.Select(part).ToArray();
        var (left, top) = (areas.Min(area => area.X), areas.Min(area => area.Y));
        return new Area(left, top, areas.Max(area => area.Right) - left, areas.Max(area => area.Bottom) - top);
    }
}
