/*
 * Perlin turns each corner of the grid cell around a point into a direction by hashing, then
 * blends the four slopes. It stores nothing, so the result depends on the coordinates alone.
 */
namespace Vantrel.Runtime;

/// <summary>Smooth noise over a plane, the same at every call.</summary>
public static class Noise
{
    /// <summary>Gradient noise of about 0 to 1; 0.5 at every whole point.</summary>
    public static float Perlin(float x, float y)
    {
        // Floor rather than a bare cast keeps offsets from 0 to 1 below zero too: -0.25 gives cell
        // -1 and offset 0.75.
        int cellX = (int)MathF.Floor(x);
        int cellY = (int)MathF.Floor(y);
        float dx = x - cellX;
        float dy = y - cellY;
        float u = Fade(dx);
        float v = Fade(dy);
        float top = Mix(Slope(cellX, cellY, dx, dy), Slope(cellX + 1, cellY, dx - 1, dy), u);
        float bottom = Mix(Slope(cellX, cellY + 1, dx, dy - 1), Slope(cellX + 1, cellY + 1, dx - 1, dy - 1), u);
        // The blend stays within about 0.707 either way, so the result keeps to roughly 0.005 to
        // 0.995.
        return 0.5f + Mix(top, bottom, v) * 0.7f;
    }

    /// <summary>
    /// Its slope is 0 at both ends, so neighbouring cells meet without a crease.
    /// </summary>
    private static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    private static float Mix(float a, float b, float t) => a + (b - a) * t;

    private static float Slope(int cellX, int cellY, float dx, float dy)
    {
        uint hash = (uint)cellX * 374761393u + (uint)cellY * 668265263u;
        hash = (hash ^ (hash >> 13)) * 1274126177u;
        float angle = (hash >> 8) * (MathF.Tau / (1 << 24));
        return MathF.Cos(angle) * dx + MathF.Sin(angle) * dy;
    }
}
