/*
 * Works out the place, scale, rotation and opacity of an item for the frames of its symbol. Read
 * takes the fixed properties first; without keys they make a single pose, otherwise ReadTrack
 * spreads each property's keys over the frames and Read joins the tracks into one pose per frame.
 * PoseOf then shifts each pose so that the item scales and turns about its pivot. ItemBox calls
 * Read from its constructor and must have set its place and size before, since PoseOf and
 * ReadPivot use them.
 */
using System.Globalization;

namespace Vantrel.Runtime.Clips;

/// <summary>Turns keys such as alpha@0:0,4:1:out into one pose for each frame.</summary>
internal static class Keyframes
{
    private static readonly string[] sProperties = ["x", "y", "scale", "sx", "sy", "rot", "alpha"];

    public static Pose[] Read(Item item, ItemBox box)
    {
        float scale = item.TakeNumber("scale", 1);
        // The factors multiply: scale=2 with sx=0.5 leaves the width as it is.
        float sx = item.TakeNumber("sx", 1) * scale;
        float sy = item.TakeNumber("sy", 1) * scale;
        var still = new Pose(0, 0, sx, sy, item.TakeNumber("rot", 0), item.TakeNumber("alpha", 1));
        // One pose stands for all frames here, and ItemBox.Rest returns it as the resting pose.
        if (item.Tracks is not { } keys)
            return [PoseOf(box, ReadPivot(item, box), still)];
        if (keys.Keys.FirstOrDefault(name => !sProperties.Contains(name)) is { } unknown)
            throw item.Error($"{unknown} cannot have keys; {string.Join(", ", sProperties)} can.");
        var tracks = keys.ToDictionary(pair => pair.Key, pair => ReadTrack(item, pair.Key, pair.Value));
        var pivot = ReadPivot(item, box);
        var poses = new Pose[item.Scope.Frames];
        for (int frame = 0; frame < poses.Length; frame++)
        {
            float Value(string name, float otherwise) => tracks.TryGetValue(name, out var track) ? track[frame] : otherwise;
            // Keys of scale multiply the fixed factors, so scale=2 with a key of 0.5 gives 1. Keys
            // of sx or sy take the place of the fixed factor instead.
            float both = Value("scale", 1);
            // Keys of x and y are offsets from the place of the box, so they fall back to 0 and
            // not to a fixed value.
            var own = new Pose(
                Value("x", 0),
                Value("y", 0),
                Value("sx", still.ScaleX) * both,
                Value("sy", still.ScaleY) * both,
                Value("rot", still.Rotation),
                Value("alpha", still.Alpha)
            );
            poses[frame] = PoseOf(box, pivot, own);
        }
        return poses;
    }

    // Scaling and turning happen around the middle of the item, while its place stays that of its corner.
    private static Pose PoseOf(ItemBox box, Vector2 pivot, in Pose own)
    {
        var (sin, cos) = MathF.SinCos(own.Rotation * MathF.PI / 180);
        float x = pivot.X * own.ScaleX;
        float y = pivot.Y * own.ScaleY;
        var moved = new Vector2(x * cos - y * sin, x * sin + y * cos);
        // Puts the pivot back where it was before scaling. With the box at 10, a pivot of 50 and a
        // scale of 2, the place becomes 10 + 50 - 100 = -40, and the pivot stays at -40 + 100 =
        // 60.
        var place = new Vector2(box.X + own.X, box.Y + own.Y) + pivot - moved;
        return own with { X = place.X, Y = place.Y };
    }

    private static Vector2 ReadPivot(Item item, ItemBox box)
    {
        // Without a size of its own the item has that of the whole symbol in its box, whose middle
        // says nothing about the item, so it turns about its origin; shapes use the middle even
        // then.
        if (item.Take("pivot") is not { } text)
            return box.HasSize || ShapeReader.IsShape(item.Kind) ? new Vector2(box.Width, box.Height) / 2 : Vector2.Zero;
        var parts = text.Split(',');
        return parts.Length == 2
            ? new Vector2(item.Number(parts[0], "pivot"), item.Number(parts[1], "pivot"))
            : throw item.Error($"pivot is '{text}'; expected a point such as 0,0.");
    }

    private static float[] ReadTrack(Item item, string name, string text)
    {
        var keys = text.Split(',').Select(key => ReadKey(item, name, key)).ToArray();
        // Two keys on the same frame are refused too, which keeps Between from dividing by zero.
        for (int i = 1; i < keys.Length; i++)
            if (keys[i].Frame <= keys[i - 1].Frame)
                throw item.Error($"the keys of {name} are not in the order of their frames.");
        var values = new float[item.Scope.Frames];
        int next = 0;
        for (int frame = 0; frame < values.Length; frame++)
        {
            // Leaves next at the first key after this frame. Before the first key and after the
            // last one the nearest value holds; with 0:0,4:1 frame 2 lies between both and gets
            // 0.5.
            while (next < keys.Length && keys[next].Frame <= frame)
                next++;
            values[frame] =
                next == 0 ? keys[0].Value
                : next == keys.Length ? keys[^1].Value
                : Between(keys[next - 1], keys[next], frame);
        }
        return values;
    }

    private static float Between(in FrameKey from, in FrameKey to, int frame) =>
        from.Value + (to.Value - from.Value) * to.Ease((frame - from.Frame) / (float)(to.Frame - from.Frame));

    private static FrameKey ReadKey(Item item, string name, string text)
    {
        var parts = text.Split(':');
        // NumberStyles.None allows no sign, so the frame cannot be negative and only its upper end
        // needs a check.
        if (parts.Length is < 2 or > 3 || !int.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out int frame))
            throw item.Error($"'{text}' is no key of {name}; expected frame:value, as in 4:1 or 4:1:out.");
        if (frame >= item.Scope.Frames)
            throw item.Error($"frame {frame} does not exist: the symbol has {item.Scope.Frames}, counted from 0.");
        // The message can use parts[2], because linear is found whenever the third part is
        // missing.
        var ease =
            Easing.Find(parts.Length == 3 ? parts[2] : "linear")
            ?? throw item.Error($"'{parts[2]}' is no way to move; expected one of {Easing.Names}.");
        return new FrameKey(frame, item.Number(parts[1], name), ease);
    }

    private readonly record struct FrameKey(int Frame, float Value, Func<float, float> Ease);
}
