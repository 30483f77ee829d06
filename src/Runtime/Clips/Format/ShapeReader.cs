namespace Vantrel.Runtime.Clips;

/// <summary>Reads how a shape looks.</summary>
internal static class ShapeReader
{
    private static readonly Dictionary<string, ShapeKind> sKinds = new()
    {
        ["rect"] = ShapeKind.Rect,
        ["ellipse"] = ShapeKind.Ellipse,
        ["star"] = ShapeKind.Star,
        ["path"] = ShapeKind.Path,
    };

    public static bool IsShape(string kind) => sKinds.ContainsKey(kind);

    /// <summary>Reads the shape as it looks on one frame.</summary>
    public static ShapeSpec Read(Item item, Area box)
    {
        var fill = ReadGradient(item, "fill");
        var stroke = ReadGradient(item, "stroke");
        return new ShapeSpec
        {
            Kind = sKinds[item.Kind],
            Box = box,
            Radii = ReadRadii(item, box),
            Path = item.Take("d") ?? "",
            Points = (int)item.TakeNumber("points", 5),
            Inner = item.TakeNumber("inner", 0.5f),
            Fill = fill,
            Stroke = stroke,
            StrokeWidth = item.TakeNumber("line", stroke == null ? 0 : 2),
            Blur = item.TakeNumber("blur", 0),
            Shadow = ReadGlow(item, "shadow"),
            InnerShadow = ReadGlow(item, "inset"),
            Highlight = ReadGlow(item, "shine"),
        };
    }

    private static Vector4 ReadRadii(Item item, Area box)
    {
        if (item.Take("r") is not { } text) return Vector4.Zero;
        var radii = text.Split(',').Select(part => MathF.Min(item.Number(part, "r"), MathF.Min(box.Width, box.Height) / 2)).ToArray();
        return radii switch
        {
            [var all] => new Vector4(all),
            [var topLeft, var topRight, var bottomRight, var bottomLeft] => new Vector4(topLeft, topRight, bottomRight, bottomLeft),
            _ => throw item.Error($"r is '{text}'; expected one radius or four, from the top left clockwise."),
        };
    }

    // gold/red runs from the top down; gold:20/red leaves the first fifth plain.
    private static Gradient? ReadGradient(Item item, string name)
    {
        float angle = item.TakeNumber(name + "angle", 0);
        var centre = item.Take(name + "radial");
        if (item.Take(name) is not { } text || text == "none") return null;
        var stops = text.Split('/');
        var colours = new Colour[stops.Length];
        var offsets = new float[stops.Length];
        for (int i = 0; i < stops.Length; i++)
        {
            var parts = stops[i].Split(':');
            colours[i] = item.ColourOf(parts[0]);
            offsets[i] = parts.Length > 1 ? item.Number(parts[1], name) / 100 : stops.Length == 1 ? 0 : i / (stops.Length - 1f);
        }
        return new Gradient(colours, offsets, angle, centre != null, ReadCentre(item, centre));
    }

    // Where a radial gradient begins and how far it reaches, in shares of the shape.
    private static Vector3 ReadCentre(Item item, string? text)
    {
        if (text is null or "") return new Vector3(0.5f, 0.5f, 0.5f);
        var parts = text.Split(',');
        return parts.Length == 3
            ? new Vector3(item.Number(parts[0], "radial"), item.Number(parts[1], "radial"), item.Number(parts[2], "radial"))
            : throw item.Error($"'{text}' is no centre; expected x, y and radius, as in .5,.3,.8.");
    }

    private static Glow? ReadGlow(Item item, string name)
    {
        if (item.Take(name) is not { } text || text == "none") return null;
        var parts = text.Split(',');
        if (parts.Length != 4) throw item.Error($"{name} is '{text}'; expected right, down, blur and colour, as in 0,4,8,ink~40.");
        return new Glow(item.Number(parts[0], name), item.Number(parts[1], name), item.Number(parts[2], name), item.ColourOf(parts[3]));
    }
}
