/*
 * Paints a panorama of 360 by 180 degrees, with the horizon at y 0 and y upwards. Colours, stars,
 * sun and veils go on in that order, each over the one before. Stars and veils draw from one
 * random sequence, so a seed gives the same sky only while the number and order of the draws stay
 * the same; another count of stars also moves the veils.
 */
using SkiaSharp;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>Draws skies. A degree is the same length in both directions; the front is in the middle.</summary>
internal static class SkyPainter
{
    // What crosses the back goes on at the other end of the picture.
    private static readonly int[] sTurns = [-360, 0, 360];

    public static Texture Paint(SkyPicture sky) =>
        Canvas.Draw(
            sky.Height * 2,
            sky.Height,
            repeats: true,
            canvas =>
            {
                // From here on the unit is a degree: a height of 720 gives 4 pixels for each. The
                // move comes after the scaling and so is in degrees too.
                canvas.Scale(sky.Height / 180f);
                canvas.Translate(180, 90);
                PaintColours(canvas, sky);
                var random = new Rng(sky.Seed);
                PaintStars(canvas, sky, random);
                PaintSun(canvas, sky);
                PaintVeils(canvas, sky, random);
            },
            isNear: true
        );

    private static void PaintColours(SKCanvas canvas, SkyPicture sky)
    {
        var stops = new ColourStops(sky.Colours, new Palette(new Dictionary<string, Colour>()));
        // Samples the colours at 33 places, one every 5.625 degrees from bottom to top, and the
        // shader blends evenly between them.
        var places = Enumerable.Range(0, 33).Select(i => i / 32f).ToArray();
        using var paint = new SKPaint();
        var colours = Array.ConvertAll(places, place => stops.At(place, false).ToSkia());
        paint.Take(
            SKShader.CreateLinearGradient(new SKPoint(0, -90), new SKPoint(0, 90), colours, places, SKShaderTileMode.Clamp)
        );
        canvas.DrawRect(-180, -90, 360, 180, paint);
    }

    private static void PaintSun(SKCanvas canvas, SkyPicture sky)
    {
        // A size of zero or less leaves out the glow as well as the disc.
        if (sky.SunSize <= 0)
            return;
        using var light = new SKPaint { IsAntialias = true };
        var colours = Array.ConvertAll([0.85f, 0.25f, 0], alpha => sky.SunColour.ToSkia(alpha));
        // The stops must rise, so the disc should be at most 0.35 of the glow. Size 3 and glow 20
        // give 0.15: strong up to 3 degrees, faint at 7, gone at 20.
        light.Take(
            SKShader.CreateRadialGradient(
                SKPoint.Empty,
                sky.Glow,
                colours,
                [sky.SunSize / sky.Glow, 0.35f, 1],
                SKShaderTileMode.Clamp
            )
        );
        using var disc = new SKPaint { IsAntialias = true, Color = sky.SunColour.ToSkia() };
        // A sun at 170 with a glow of 30 reaches 200; its copy at -190 paints the missing 20
        // degrees at the left edge.
        foreach (int turn in sTurns)
        {
            canvas.Save();
            canvas.Translate(sky.Sun.X + turn, sky.Sun.Y);
            // Circles near the zenith are wider in the picture than they will look.
            canvas.Scale(1 / MathF.Cos(sky.Sun.Y * MathF.PI / 180), 1);
            canvas.DrawCircle(0, 0, sky.Glow, light);
            canvas.DrawCircle(0, 0, sky.SunSize, disc);
            canvas.Restore();
        }
    }

    private static void PaintStars(SKCanvas canvas, SkyPicture sky, Rng random)
    {
        using var paint = new SKPaint { IsAntialias = true };
        for (int i = 0; i < sky.Stars; i++)
        {
            // The arcsine spreads stars evenly over the dome instead of crowding them at the
            // zenith: 0.5 gives 30 degrees, and half the dome's area lies below that.
            float up = MathF.Asin(random.Float(0.03f, 1)) * 180 / MathF.PI;
            float size = random.Float(0.06f, 0.2f) * (i % 9 == 0 ? 1.8f : 1);
            paint.Color = new SKColor(255, (byte)random.Int(225, 256), (byte)random.Int(205, 256), (byte)random.Int(110, 256));
            // Widens the star against the squeeze near the zenith, at most tenfold, as the cosine
            // nears zero there.
            canvas.DrawOval(random.Float(-180, 180), up, size / MathF.Max(MathF.Cos(up * MathF.PI / 180), 0.1f), size, paint);
        }
    }

    private static void PaintVeils(SKCanvas canvas, SkyPicture sky, Rng random)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = sky.VeilColour.ToSkia() };
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.8f);
        paint.MaskFilter = blur;
        for (int i = 0; i < sky.Veils; i++)
        {
            float x = random.Float(-180, 180);
            float y = random.Float(6, 48);
            float length = random.Float(12, 46);
            // Five flat, overlapping ovals make one veil. Their random values are drawn before the
            // loop over the turns, so the copies match where the picture's ends meet.
            for (int part = 0; part < 5; part++)
            {
                float middle = x + random.Float(-0.4f, 0.4f) * length;
                float half = length * random.Float(0.2f, 0.5f);
                float thick = random.Float(0.3f, 1.3f);
                float height = y + random.Float(-1.5f, 1.5f);
                foreach (int turn in sTurns)
                    canvas.DrawOval(middle + turn, height, half, thick, paint);
            }
        }
    }
}
