using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>The bundles of one version of the content, by name, and which of them need which.</summary>
public sealed class BundleManifest
{
    private static readonly JsonSerializerOptions sFormat = new()
    {
        RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true,
    };

    private readonly SortedDictionary<string, BundleInfo> mBundles;
    private readonly Dictionary<string, string[]> mAllNeeds = [];

    public BundleManifest(IEnumerable<KeyValuePair<string, BundleInfo>> bundles) =>
        mBundles = new(new Dictionary<string, BundleInfo>(bundles), StringComparer.Ordinal);

    public IReadOnlyDictionary<string, BundleInfo> Bundles => mBundles;

    /// <summary>Reads what <see cref="Write"/> wrote; fails on anything that could lead out of the folder of bundles.</summary>
    public static BundleManifest Parse(ReadOnlySpan<byte> text)
    {
        try
        {
            var bundles = JsonSerializer.Deserialize<Dictionary<string, BundleInfo>>(text, sFormat);
            var manifest = new BundleManifest(bundles ?? throw new JsonException("There is no list."));
            foreach (var (name, info) in manifest.mBundles)
                if (name.Contains("..", StringComparison.Ordinal) || !IsSound(info))
                    throw new InvalidDataException($"The list of bundles has a damaged entry: {name}");
            return manifest;
        }
        catch (Exception error) when (error is JsonException or ArgumentNullException)
        {
            throw new InvalidDataException("The list of bundles is damaged.", error);
        }
    }

    public byte[] Write() => JsonSerializer.SerializeToUtf8Bytes(mBundles, sFormat);

    public BundleInfo? Find(string name) => mBundles.GetValueOrDefault(name);

    /// <summary>Every bundle that one needs, directly or through others, each once and before those that need it.</summary>
    public IReadOnlyList<string> AllNeeds(string name)
    {
        if (!mAllNeeds.TryGetValue(name, out var needs))
        {
            needs = Collect(name);
            mAllNeeds[name] = needs;
        }
        return needs;
    }

    private static bool IsSound(BundleInfo? info) =>
        info != null
        && ContentHash.IsValid(info.Hash)
        && info.Size is >= 0 and <= AssetBundle.LargestSize
        && !info.Needs.Contains(null);

    // Not by recursion: a list from outside may chain any number of bundles.
    private string[] Collect(string name)
    {
        var found = new List<string>();
        var seen = new HashSet<string> { name };
        var way = new Stack<(string Name, int Next)>([(name, 0)]);
        while (way.TryPop(out var step))
        {
            if (Find(step.Name)?.Needs.ElementAtOrDefault(step.Next) is { } need)
            {
                way.Push((step.Name, step.Next + 1));
                if (seen.Add(need))
                    way.Push((need, 0));
            }
            else if (way.Count > 0)
            {
                found.Add(step.Name);
            }
        }
        return [.. found];
    }
}

/// <summary>What is known of a bundle before it is there.</summary>
/// <param name="Needs">The bundles that must be loaded with it.</param>
public sealed record BundleInfo(string Hash, long Size, string[] Needs);
