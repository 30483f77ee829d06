/*
 * Turns the properties of one shape item into a ShapeSpec, with rotation, scale and alpha taken
 * from a pose and the size from the box. Read calls one small reader for each group of properties
 * and then finishes the item, so a property has to be taken before that. Fillings and outlines
 * share ReadGradient, shadows and insets share ReadGlows. Values that do not parse end in an error
 * raised through the item.
 */
namespace Vantrel.Runtime.Clips;

/// <summary>Reads how a shape looks.</summary>
internal sealed class ShapeReader(Item item, Area box, Func<Item, string, Tile> findTile)
{
    private static readonly Dictionary<string, ShapeKind> sKinds = new()
    {
        ["rect"] = ShapeKind.Rect,
        ["ellipse"] = ShapeKind.Ellipse,
        ["star"] = ShapeKind.Star,
        ["poly"] = ShapeKind.Polygon,
        ["path"] = ShapeKind.Path,
    };

    /// <summary>
    /// Callers ask this before they read, since Read looks the kind up without a check and fails on
    /// an unknown one.
    /// </summary>
    public static bool IsShape(string kind) => sKinds.ContainsKey(kind);

    public ShapeSpec Read(in Pose pose)
    {
        // The number of points is cut to a whole number and held between 2 and 100: 7.9 gives 7, 1
        // gives 2 and 250 gives 100. A tile of none counts as no tile, and findTile is not called.
        var shape = new ShapeSpec
        {
            Kind = sKinds[item.Kind],
            Box = box,
            Rotation = pose.Rotation,
            Scale = new Vector2(pose.ScaleX, pose.ScaleY),
            Alpha = pose.Alpha,
            Radii = ReadRadii(),
            Path = ReadPath(),
            PathSize = item.Take("view") is { } view ? new Vector2(item.Number(view, "view")) : Vector2.Zero,
            Corners = ReadCorners(),
            Points = Math.Clamp((int)item.TakeNumber("points", 5), 2, 100),
            Inner = item.TakeNumber("inner", 0.5f),
            Blur = item.TakeNumber("blur", 0),
            Shadows = ReadGlows("shadow"),
            Insets = ReadGlows("inset"),
            Tile = item.Take("tile") is { } tile && tile != "none" ? findTile(item, tile) : null,
            Fill = ReadFill(),
            Line = ReadLine(),
        };
        item.Finish();
        return shape;
    }

    private string ReadPath()
    {
        // The outline is checked only for a path; other shapes pass on whatever d says, or an
        // empty string without it.
        var path = item.Take("d") ?? "";
        if (item.Kind == "path" && !SvgPath.IsValid(path))
            throw item.Error($"d is '{path}'; expected an outline such as \"M0,0 L10,0 L5,8 Z\".");
        return path;
    }

    // corners=0,0;w,0;w/2,h within the shape's own size.
    private Vector2[] ReadCorners()
    {
        if (item.Take("corners") is not { } text)
            return [];
        // The scope is narrowed to the box so that w and h mean the shape and not the symbol
        // around it: in a box of 200x100, w/2,h is the point 100,100.
        var own = item.Scope with { Width = box.Width, Height = box.Height };
        return
        [
            .. text.Split(';')
                .Select(corner =>
                    corner.Split(',') is [var x, var y] && own.Evaluate(x) is { } across && own.Evaluate(y) is { } down
                        ? new Vector2(across, down)
                        : throw item.Error($"'{corner}' is no corner; expected a point such as w,h/2.")
                ),
        ];
    }

    private Vector4 ReadRadii()
    {
        if (item.Take("r") is not { } text)
            return Vector4.Zero;
        // Each radius is capped at half the shorter side, so r=50 in a box of 300x40 becomes 20.
        // Two or three radii are refused.
        var radii = text.Split(',')
            .Select(part => MathF.Min(item.Number(part, "r"), MathF.Min(box.Width, box.Height) / 2))
            .ToArray();
        return radii switch
        {
            [var all] => new Vector4(all),
            [var topLeft, var topRight, var bottomRight, var bottomLeft] => new Vector4(
                topLeft,
                topRight,
                bottomRight,
                bottomLeft
            ),
            _ => throw item.Error($"r is '{text}'; expected one radius or four, from the top left clockwise."),
        };
    }

    private Gradient? ReadFill()
    {
        // Angle and centre are taken before the filling is looked at, so they are read even where
        // fill is missing or none.
        float angle = item.TakeNumber("angle", 0);
        var centre = ReadCentre(item.Take("round"));
        return item.Take("fill") is { } text && text != "none"
            ? ReadGradient(text) with
            {
                Angle = angle,
                Centre = centre,
            }
            : null;
    }

    // gold/red runs from the top down; gold:20/red leaves the first fifth plain.
    private Gradient ReadGradient(string text)
    {
        var stops = text.Split('/');
        var colours = new Colour[stops.Length];
        var offsets = new float[stops.Length];
        for (int i = 0; i < stops.Length; i++)
        {
            var parts = stops[i].Split(':');
            colours[i] = item.ColourOf(parts[0]);
            // A colour without a place gets one by its index alone, whatever its neighbours say:
            // gold/red gives 0 and 1, gold:20/red gives 0.2 and 1, and a:50/b/c gives 0.5, 0.5 and
            // 1. A single colour is handled apart, because the division would be 0 by 0.
            offsets[i] =
                parts.Length > 1 ? item.Number(parts[1], "a colour's place") / 100
                : stops.Length == 1 ? 0
                : i / (stops.Length - 1f);
        }
        return new Gradient(colours, offsets, 0, null);
    }

    private Vector3? ReadCentre(string? text)
    {
        // A missing value means no centre at all, while an empty one asks for the default of three
        // halves.
        if (text is null)
            return null;
        if (text == "")
            return new Vector3(0.5f, 0.5f, 0.5f);
        var parts = item.Numbers(text, "round", 3);
        return new Vector3(parts[0], parts[1], parts[2]);
    }

    // line=3,gold/red lies inside the shape; an outline without a filling is drawn along its middle.
    private Line? ReadLine()
    {
        // The dash is taken ahead of the early return, so it is read even when no line is drawn.
        var dashes = item.Take("dash") is { } dash ? item.Numbers(dash, "dash", 2) : [];
        if (item.Take("line") is not { } text || text == "none")
            return null;
        // The first comma parts width from colours: 3,gold/red is a width of 3 and the gradient
        // gold/red, which keeps angle 0 and no centre.
        int comma = text.IndexOf(',');
        if (comma < 0)
            throw item.Error($"line is '{text}'; expected width and colour, as in 3,gold.");
        bool isCentred = item.TakeFlag("open");
        return new Line(item.Number(text.AsSpan(0, comma), "line"), ReadGradient(text[(comma + 1)..]), dashes, isCentred);
    }

    private Glow[] ReadGlows(string name)
    {
        // Parts between semicolons each become one glow, in the order written; a missing property
        // or none gives an empty array.
        if (item.Take(name) is not { } text || text == "none")
            return [];
        return [.. text.Split(';').Select(part => ReadGlow(name, part))];
    }

    private Glow ReadGlow(string name, string text)
    {
        // The last comma sets off the colour, so 0,4,8,ink~40 splits into the numbers 0, 4 and 8
        // and the colour ink~40.
        int colour = text.LastIndexOf(',');
        if (colour < 0)
            throw item.Error($"{name} is '{text}'; expected right, down, blur and colour, as in 0,4,8,ink~40.");
        var numbers = item.Numbers(text[..colour], name, 3);
        return new Glow(numbers[0], numbers[1], numbers[2], item.ColourOf(text[(colour + 1)..]));
    }
}
