using System.Globalization;

namespace Vantrel.Runtime;

/// <summary>Colours along a shape. Two at the same place make a sharp edge.</summary>
internal sealed class ColourStops
{
    private readonly List<(float Place, Colour Colour)> mStops = [];

    public ColourStops(List<string> written, Palette palette)
    {
        for (int i = 0; i < written.Count; i++)
        {
            int cut = written[i].IndexOf('@');
            float place =
                cut < 0
                    ? (written.Count == 1 ? 0 : (float)i / (written.Count - 1))
                    : float.Parse(written[i][(cut + 1)..], CultureInfo.InvariantCulture);
            mStops.Add((place, palette.Find(cut < 0 ? written[i] : written[i][..cut])));
        }
    }

    /// <summary>The places where the colour changes at once.</summary>
    public IEnumerable<float> Edges =>
        mStops.Zip(mStops.Skip(1)).Where(pair => pair.First.Place == pair.Second.Place).Select(pair => pair.First.Place);

    /// <summary>The colour at a place; on a sharp edge the one before or after it.</summary>
    public Colour At(float place, bool isAfterEdge)
    {
        int next = mStops.FindIndex(stop => isAfterEdge ? stop.Place > place : stop.Place >= place);
        if (next == 0)
            return mStops[0].Colour;
        if (next < 0)
            return mStops[^1].Colour;
        var from = mStops[next - 1];
        var to = mStops[next];
        float t = (place - from.Place) / (to.Place - from.Place);
        return Colour.Lerp(from.Colour, to.Colour, t);
    }
}
