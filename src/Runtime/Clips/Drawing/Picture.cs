namespace Vantrel.Runtime.Clips;

/// <summary>Shapes that are drawn together into one region of the atlas.</summary>
internal sealed class Picture
{
    // Artwork that grows a little while it moves is not drawn again for it.
    private const float EnoughDetail = 1.15f;
    private const float MostDetail = 4;

    // Grounds reach far beyond the screen on all sides; these many units around what is seen of one leave it room to move.
    private const float Margin = 24;
    private const float MostUnitsInWhole = 1000 * 600;
    private const float WidestInWhole = 1000;
    private const float LowestInPart = 40;

    private readonly Area mExtent;
    private bool mIsWhole;
    private Print? mPrint;

    public Picture(ShapeSpec[] shapes)
    {
        Shapes = shapes;
        Box = Area.Around([.. shapes.Select(shape => shape.Box)]);
        mExtent = Area.Around([.. shapes.Select(shape => shape.Extent)]);
        mIsWhole = mExtent.Size <= MostUnitsInWhole && (mExtent.Width <= WidestInWhole || mExtent.Height < LowestInPart);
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
            list.Add(state.Matrix, Box, colour * state.Tint, state.Clip, atlas);
            return;
        }
        var seen = Seen(state);
        if (seen.IsEmpty)
            return;
        var print = PrintFor(atlas, state, seen);
        uint tint = Quad.Pack(state.Tint);
        var quad = new Quad(Snap(atlas, print, state.Matrix), AreaOf(print, atlas), print.Region.Uv, tint, tint);
        list.Add(quad, state.Clip, print.Region);
    }

    /// <summary>Draws the picture so that only a middle part of it stretches.</summary>
    public void DrawSliced(DrawList list, Atlas atlas, in DrawState state, in Slices slices)
    {
        var print = PrintFor(atlas, state, mExtent);
        var region = print.Region;
        var area = AreaOf(print, atlas);
        uint tint = Quad.Pack(state.Tint);
        Span<float> x = stackalloc float[4];
        Span<float> y = stackalloc float[4];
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
        float left = uv.X + (part.X - whole.X) * scale.X;
        float top = uv.Y + (part.Y - whole.Y) * scale.Y;
        return new Vector4(left, top, left + part.Width * scale.X, top + part.Height * scale.Y);
    }

    // Of what is flat, such as a band that has closed, nothing.
    private Area Seen(in DrawState state) =>
        mIsWhole ? mExtent
        : Matrix3x2.Invert(state.Matrix, out var toPicture) ? state.Clip.Transform(toPicture).Intersect(mExtent)
        : default;

    private Print PrintFor(Atlas atlas, in DrawState state, in Area seen)
    {
        float wanted = state.PixelsPerUnit / atlas.ScaleOfWindow;
        var print = mPrint?.Region.IsIn(atlas) == true ? mPrint : null;
        bool isFineEnough = print != null && (wanted <= print.Detail * EnoughDetail || print.Detail >= MostDetail);
        if (print == null || !isFineEnough || !print.Part.Covers(seen))
        {
            // What moves or is seen in several places is painted once more, and then as a whole.
            mIsWhole |= isFineEnough;
            var part = mIsWhole ? mExtent : PartAround(seen);
            float most = wanted > EnoughDetail ? MostDetail : 1;
            print = Paint(atlas, part, Math.Clamp(wanted, atlas.LeastDetail, most));
            mPrint = print;
        }
        return print;
    }

    private Area PartAround(in Area seen)
    {
        var part = seen.Widened(Margin).Intersect(mExtent);
        // A window that opens lacks little yet, and would be painted again at once.
        if (part.Size > mExtent.Size * 0.9f)
            return mExtent;
        // A panel slides in from below, and its sides stay out of sight.
        var column = new Area(part.X, mExtent.Y, part.Width, mExtent.Height);
        return column.Size <= MostUnitsInWhole ? column : part;
    }

    private Print Paint(Atlas atlas, in Area part, float detail)
    {
        float scale = atlas.Scale * detail;
        var (left, top) = Corner(part, scale);
        int width = (int)MathF.Ceiling(part.Right * scale) + 1 - left;
        int height = (int)MathF.Ceiling(part.Bottom * scale) + 1 - top;
        var region = atlas.Draw(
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
        return new Print(region, part, detail);
    }

    private static Area AreaOf(Print print, Atlas atlas)
    {
        float scale = atlas.Scale * print.Detail;
        var (left, top) = Corner(print.Part, scale);
        return new Area(left / scale, top / scale, print.Region.Width / scale, print.Region.Height / scale);
    }

    private static (int Left, int Top) Corner(in Area part, float scale) =>
        ((int)MathF.Floor(part.X * scale) - 1, (int)MathF.Floor(part.Y * scale) - 1);

    /// <summary>Moves artwork that stands upright in its own size onto whole pixels, where it is sharp.</summary>
    private static Matrix3x2 Snap(Atlas atlas, Print print, in Matrix3x2 matrix)
    {
        float scale = atlas.Scale * print.Detail;
        float slack = scale * 0.005f;
        bool isOwnSize =
            matrix.M12 == 0 && matrix.M21 == 0 && MathF.Abs(matrix.M11 - scale) < slack && MathF.Abs(matrix.M22 - scale) < slack;
        return isOwnSize ? new Matrix3x2(scale, 0, 0, scale, MathF.Round(matrix.M31), MathF.Round(matrix.M32)) : matrix;
    }

    /// <summary>A part of the picture as it was painted, with so many pixels for one of the screen.</summary>
    private sealed record Print(Region Region, Area Part, float Detail);
}
