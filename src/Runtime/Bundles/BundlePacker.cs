using System.IO.Compression;
using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>Makes bundles of content, each thing in the bundle that a rule names. Equal content gives equal bytes.</summary>
/// <param name="bundleOf">Names the bundle of a thing by its section and path.</param>
public sealed class BundlePacker(Func<string, string, string> bundleOf)
{
    private const string Reference = "res:";

    // Archives cannot tell of earlier times.
    private static readonly DateTimeOffset sNoTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly SortedDictionary<string, Contents> mBundles = new(StringComparer.Ordinal);
    private readonly Dictionary<string, HashSet<string>> mPlaces = [];

    /// <summary>The paths of all that has been added.</summary>
    public IEnumerable<string> Paths => mPlaces.Keys;

    public void Add(ContentPack pack)
    {
        foreach (var (section, things) in pack.Root.Fields)
        foreach (var (path, node) in things.Fields)
        {
            var sections = Place(section, path).Sections;
            if (!sections.TryGetValue(section, out var list))
            {
                list = new(StringComparer.Ordinal);
                sections[section] = list;
            }
            if (!list.TryAdd(path, node))
                throw node.Error($"'{path}' exists already under {section}.");
        }
    }

    /// <summary>Adds a file as it is; its name in the bundle keeps the ending.</summary>
    public void AddFile(string path, byte[] data) => Place("", path).Files[AssetBundle.AssetName(path)] = data;

    /// <summary>Makes sure that a bundle exists, be it empty.</summary>
    public void Require(string bundle) => mBundles.TryAdd(bundle, new Contents());

    /// <summary>The archives by name, and the list of them.</summary>
    public (SortedDictionary<string, byte[]> Archives, BundleManifest Manifest) Pack()
    {
        var archives = new SortedDictionary<string, byte[]>(StringComparer.Ordinal);
        var infos = new Dictionary<string, BundleInfo>();
        foreach (var (name, contents) in mBundles)
        {
            byte[] archive = Archive(name, contents);
            archives[name] = archive;
            infos[name] = new BundleInfo(ContentHash.Of(archive), archive.Length, Needs(name, contents));
        }
        return (archives, new BundleManifest(infos));
    }

    /// <summary>An archive with one file in it.</summary>
    public static byte[] Archive(string name, byte[] data)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
            Write(zip, name, data);
        return bytes.ToArray();
    }

    private static byte[] Archive(string name, Contents contents)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            // The name makes even two empty bundles differ.
            Write(zip, Path.ChangeExtension(name, ".json"), Text(contents));
            foreach (var (file, data) in contents.Files)
                Write(zip, file, data);
        }
        return bytes.ToArray();
    }

    private static void Write(ZipArchive zip, string name, byte[] data)
    {
        var entry = zip.CreateEntry(name);
        entry.LastWriteTime = sNoTime;
        entry.ExternalAttributes = 0;
        using var stream = entry.Open();
        stream.Write(data);
    }

    private static byte[] Text(Contents contents)
    {
        using var text = new MemoryStream();
        using (var writer = new Utf8JsonWriter(text))
        {
            writer.WriteStartObject();
            foreach (var (section, things) in contents.Sections)
            {
                writer.WriteStartObject(section);
                foreach (var (path, node) in things)
                {
                    writer.WritePropertyName(path);
                    node.Write(writer);
                }
                writer.WriteEndObject();
            }
            writer.WriteEndObject();
        }
        return text.ToArray();
    }

    /// <summary>Where the things lie that these refer to: as res:path, or by the path of a template that they use.</summary>
    private string[] Needs(string name, Contents contents)
    {
        var texts = contents.Sections.Values.SelectMany(things => things.Values).SelectMany(node => node.Texts());
        var needs = texts
            .Select(text => text.Text.StartsWith(Reference, StringComparison.Ordinal) ? text.Text[Reference.Length..] : text.Text)
            .Distinct()
            .SelectMany(path => mPlaces.GetValueOrDefault(path) ?? []);
        return [.. needs.Where(need => need != name).Distinct().Order(StringComparer.Ordinal)];
    }

    private Contents Place(string section, string path)
    {
        string name = bundleOf(section, path);
        if (!mPlaces.TryGetValue(path, out var places))
        {
            places = [];
            mPlaces[path] = places;
        }
        places.Add(name);
        if (!mBundles.TryGetValue(name, out var contents))
        {
            contents = new Contents();
            mBundles[name] = contents;
        }
        return contents;
    }

    private sealed class Contents
    {
        public SortedDictionary<string, SortedDictionary<string, ContentNode>> Sections { get; } = new(StringComparer.Ordinal);
        public SortedDictionary<string, byte[]> Files { get; } = new(StringComparer.Ordinal);
    }
}
