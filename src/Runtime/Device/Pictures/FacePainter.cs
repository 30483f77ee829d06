/*
 * Lays out one cell for each entry of Mood.All in a single texture, filling rows from left to
 * right. Paint sets up each cell as a unit square and PaintOne draws one expression into it, from
 * back to front: shade, mask, then cheek, eye and brow for both sides, and last mouth and nose.
 * Lengths are therefore shares of a cell, and the helpers rely on the canvas matrix their caller
 * has set. Places hang on EyePlace and EyeSize, so moving the eyes moves most other features with
 * them.
 */
using SkiaSharp;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>Draws the expressions of a face: brows, eyes, mouth and cheeks on a clear ground.</summary>
internal static class FacePainter
{
    public static Texture Paint(FaceSheet face)
    {
        int size = face.CellSize;
        return Canvas.Draw(
            size * FaceSheet.Columns,
            size * FaceSheet.Rows,
            repeats: false,
            draw: canvas =>
            {
                // This fills the whole texture, not one cell, so it has to come before the loop:
                // later it would wipe out faces already drawn.
                if (face.HasSkin)
                    canvas.Clear(face.Skin.ToSkia());
                // The index in Mood.All picks the cell, so reordering the moods moves the
                // expressions. With 4 columns, mood 5 would land in column 1 of row 1, its middle
                // at 1.5 cells both ways.
                for (int i = 0; i < Mood.All.Length; i++)
                {
                    canvas.Save();
                    // Each cell is one unit wide, with its middle at 0 and y upwards.
                    canvas.Translate((i % FaceSheet.Columns + 0.5f) * size, (i / FaceSheet.Columns + 0.5f) * size);
                    canvas.Scale(size);
                    // Keeps a wide shape or a soft edge from spilling into the neighbouring cell;
                    // Restore lifts this clip together with the matrix.
                    canvas.ClipRect(new SKRect(-0.5f, -0.5f, 0.5f, 0.5f));
                    PaintOne(canvas, face, Mood.All[i]);
                    canvas.Restore();
                }
            }
        );
    }

    private static void PaintOne(SKCanvas canvas, FaceSheet face, Mood mood)
    {
        PaintShadeOfHair(canvas, face);
        if (face.HasMask)
            PaintMask(canvas, face);
        foreach (int side in new[] { -1, 1 })
        {
            canvas.Save();
            // Both sides use the same code with positive x; -1 mirrors it, tilt and brow turn
            // included. The cheek adds EyePlace itself and so comes before the move to the eye.
            canvas.Scale(side, 1);
            PaintCheek(canvas, face, mood.Blush);
            canvas.Translate(face.EyePlace.X, face.EyePlace.Y);
            canvas.Save();
            canvas.RotateDegrees(face.EyeTilt);
            new EyePainter(canvas, face, side).Paint(mood.Eyes);
            canvas.Restore();
            PaintBrow(canvas, face, mood);
            canvas.Restore();
        }
        MouthPainter.Paint(canvas, face, mood.Mouth);
        PaintNose(canvas, face);
    }

    /// <summary>
    /// Darkens the top of the cell: full strength from 0.5 down to 0.34, fading to nothing at 0.09,
    /// where the rectangle ends, so no edge shows.
    /// </summary>
    private static void PaintShadeOfHair(SKCanvas canvas, FaceSheet face)
    {
        var shade = Palette.Tone(face.Skin, 0.72f);
        using var paint = new SKPaint();
        paint.Take(
            SKShader.CreateLinearGradient(
                new SKPoint(0, 0.34f),
                new SKPoint(0, 0.09f),
                [shade.ToSkia(0.75f), shade.ToSkia(0.5f), shade.ToSkia(0)],
                [0, 0.45f, 1],
                SKShaderTileMode.Clamp
            )
        );
        canvas.DrawRect(-0.5f, 0.09f, 1, 0.41f, paint);
    }

    private static void PaintMask(SKCanvas canvas, FaceSheet face)
    {
        canvas.Save();
        // The outline is centred on the height of the eyes and drawn before them, so they lie on
        // top of it.
        canvas.Translate(0, face.EyePlace.Y);
        using var mask = SKPath.ParseSvgPathData(
            "M-.45,.2 C-.3,.165 -.14,.22 0,.14 C.14,.22 .3,.165 .45,.2 C.46,-.04 .37,-.2 .19,-.2 C.1,-.2 .05,-.1 0,-.1 C-.05,-.1 -.1,-.2 -.19,-.2 C-.37,-.2 -.46,-.04 -.45,.2Z"
        );
        using var paint = new SKPaint { IsAntialias = true };
        paint.Take(
            SKShader.CreateLinearGradient(
                new SKPoint(0, 0.2f),
                new SKPoint(0, -0.2f),
                [Colour.Parse("#ffffff").ToSkia(), Colour.Parse("#d8ccf0").ToSkia()],
                SKShaderTileMode.Clamp
            )
        );
        canvas.DrawPath(mask, paint);
        using var rim = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 0.018f,
            Color = Colour.Parse("#e8a030").ToSkia(),
        };
        canvas.DrawPath(mask, rim);
        canvas.Restore();
    }

    private static void PaintCheek(SKCanvas canvas, FaceSheet face, float strength)
    {
        var centre = new SKPoint(face.EyePlace.X + 0.055f, face.EyePlace.Y - face.EyeSize.Y * 0.68f);
        using var paint = new SKPaint { IsAntialias = true };
        paint.Take(
            SKShader.CreateRadialGradient(
                centre,
                0.105f,
                [face.Blush.ToSkia(0.75f * strength), face.Blush.ToSkia(0)],
                SKShaderTileMode.Clamp
            )
        );
        canvas.Save();
        // Squashes circle and gradient together about the centre: 0.105 wide to each side, but
        // only 0.063 up and down.
        canvas.Scale(1, 0.6f, centre.X, centre.Y);
        canvas.DrawCircle(centre, 0.105f, paint);
        canvas.Restore();
    }

    private static void PaintBrow(SKCanvas canvas, FaceSheet face, Mood mood)
    {
        // Starts from the middle of the eye, without its tilt, and adds half of that tilt again.
        // The matrix stays changed, so the caller must restore it.
        canvas.Translate(0, face.EyeSize.Y * 0.5f + 0.062f + mood.BrowLift);
        canvas.RotateDegrees(mood.BrowTurn + face.EyeTilt * 0.5f);
        float half = face.EyeSize.X * 0.42f;
        float thick = face.BrowWidth;
        using var brow = new SKPath();
        // The inner end is at -half and one thickness high, while both curves meet in a point at
        // the outer end. A positive turn therefore lowers the inner end.
        brow.MoveTo(-half, -thick * 0.6f);
        brow.QuadTo(-half * 0.1f, 0.030f, half, -0.004f);
        brow.QuadTo(-half * 0.1f, 0.030f - thick * 1.9f, -half, -thick * 0.6f - thick);
        brow.Close();
        using var paint = new SKPaint { IsAntialias = true, Color = face.Brows.ToSkia() };
        canvas.DrawPath(brow, paint);
    }

    private static void PaintNose(SKCanvas canvas, FaceSheet face)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Tone(face.Skin, 0.78f).ToSkia(0.8f) };
        canvas.DrawOval(0, face.EyePlace.Y - face.EyeSize.Y * 0.55f, 0.0085f, 0.0055f, paint);
    }
}
