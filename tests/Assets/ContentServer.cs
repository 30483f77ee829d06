using System.Net;
using Vantrel.Assets;

namespace Vantrel.Tests.Assets;

/// <summary>Offers packed content without a network, and fails on demand. Answers are there at once unless held back.</summary>
public sealed class ContentServer : HttpMessageHandler
{
    private readonly Dictionary<string, byte[]> mFiles = [];
    private readonly Queue<TaskCompletionSource> mHeld = [];

    public ContentServer(string json) => Offer(json);

    /// <summary>Offers the game's own content.</summary>
    public ContentServer()
    {
        string folder = AppContext.BaseDirectory;
        Offer(new ContentPacker(Path.Combine(folder, "content"), Path.Combine(folder, "Android", "StaticAssets"), _ => { }));
    }

    /// <summary>What was asked for, without the part that keeps caches away.</summary>
    public List<string> Requests { get; } = [];

    /// <summary>Changes an answer on its way; none stands for a broken connection.</summary>
    public Func<string, byte[], byte[]?> Fault { get; set; } = (_, data) => data;

    /// <summary>Keeps answers back until <see cref="Release"/>.</summary>
    public bool IsSlow { get; set; }

    public void Offer(ContentPacker packer)
    {
        foreach (var (path, data) in packer.Pack())
            mFiles[path[(path.IndexOf("Android/", StringComparison.Ordinal) + "Android/".Length)..]] = data;
    }

    public void Offer(string json)
    {
        var packer = new BundlePacker(ContentPacker.BundleOf);
        packer.Require("shaders/shaders.assetbundle");
        packer.Add(ContentPack.Parse("test.json", json));
        var (archives, manifest) = packer.Pack();
        foreach (var (name, archive) in archives)
            mFiles[name] = archive;
        mFiles["Android"] = BundlePacker.Archive("AssetBundleManifest", manifest.Write());
    }

    public void Release()
    {
        while (mHeld.TryDequeue(out var held))
            held.SetResult();
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        string path = request.RequestUri!.AbsolutePath;
        string name = path[(path.IndexOf("/Android/", StringComparison.Ordinal) + "/Android/".Length)..];
        Requests.Add(name);
        if (IsSlow)
        {
            var held = new TaskCompletionSource();
            mHeld.Enqueue(held);
            await held.Task;
        }
        if (!mFiles.TryGetValue(name, out var data))
            return new HttpResponseMessage(HttpStatusCode.NotFound);
        data = Fault(name, data) ?? throw new HttpRequestException("The connection broke.");
        return new HttpResponseMessage { Content = new ByteArrayContent(data) };
    }
}
