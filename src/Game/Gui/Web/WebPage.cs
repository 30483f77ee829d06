using AngleSharp.Dom;
using AngleSharp.Html.Parser;
using Vantrel.Runtime.Device;

namespace Vantrel.Gui;

/// <summary>A page with its pictures. The scripts of the game's own pages run; those of others have no say here.</summary>
internal sealed class WebPage : IDisposable
{
    private const int MostPictures = 64;
    private const int MostPictureBytes = 64 << 20;

    /// <summary>How long the game waits for a page to be read. Usually that takes an instant.</summary>
    private static readonly TimeSpan sLongestReading = TimeSpan.FromSeconds(5);

    private readonly Dictionary<string, Texture?> mPictures = [];
    private readonly WebPageScripts? mScripts;
    private int mPictureBytes;
    private bool mIsDisposed;

    public WebPage(string html, Uri address)
    {
        Address = address;
        Document = Read(html);
        if (!HostConfig.Instance.IsOwnPage(address.AbsoluteUri))
            return;
        mScripts = new WebPageScripts(Document, address, target => Navigate(target));
        mScripts.Exhausted += () => Document = Read(html);
    }

    public Action? Changed { get; set; }
    public Uri Address { get; }
    public IDocument Document { get; private set; }

    /// <summary>Follows an address of the page, as a touched link does.</summary>
    public Action<string> Navigate { get; set; } = _ => { };

    /// <summary>Reads a page that nobody sees, on any thread: the first of all takes as long as ten frames.</summary>
    public static void Rehearse()
    {
        var document = Read(
            """
            <meta charset="utf-8"><h1 id="a">A</h1><p>B&amp;<a href="c">C</a><br>
            <script>
            var named = document.getElementById(location.href.slice(location.href.indexOf("?") + 1));
            if (named) named.hidden = document.getElementById("a").hidden = false;
            function show(text) { document.getElementById("a").textContent = text ? "B" : "C"; }
            </script>
            """
        );
        using var scripts = new WebPageScripts(document, new Uri("https://localhost?a"), _ => { });
        scripts.Run(document.QuerySelectorAll("script:not([src])")[0].TextContent);
        scripts.Call("show", ["B"]);
    }

    /// <summary>Runs the scripts that stand in the page. What they ask for must find the page in its place already.</summary>
    public void Start()
    {
        foreach (var script in Document.QuerySelectorAll("script:not([src])"))
            Run(script.TextContent);
    }

    public void Run(string? script)
    {
        if (script != null && !mIsDisposed)
            mScripts?.Run(script);
    }

    public void Call(string function, string[] arguments)
    {
        if (!mIsDisposed)
            mScripts?.Call(function, arguments);
    }

    /// <summary>A picture of the page; none while it is on its way, after which <see cref="Changed"/> tells of it.</summary>
    public Texture? FindPicture(string source)
    {
        if (mPictures.TryGetValue(source, out var known))
            return known;
        if (mPictures.Count == MostPictures)
            return null;
        mPictures.Add(source, null);
        if (!Uri.TryCreate(Address, source, out var address) || address.Scheme != Uri.UriSchemeHttps)
            return null;
        var transfer = new Transfer(HttpMethod.Get, address.AbsoluteUri);
        transfer.Start();
        transfer.WhenDone(() =>
        {
            if (mIsDisposed || transfer.Status != 200 || mPictureBytes >= MostPictureBytes)
                return;
            if (PictureFile.Read(transfer.Received) is not { } picture)
                return;
            mPictureBytes += picture.Pixels.Length;
            mPictures[source] = picture;
            Changed?.Invoke();
        });
        return null;
    }

    public void Dispose()
    {
        mIsDisposed = true;
        foreach (var picture in mPictures.Values)
            picture?.Dispose();
        mPictures.Clear();
        mScripts?.Dispose();
    }

    // Elements that are nested and never closed can keep a parser busy for minutes. Such a page stays empty.
    private static IDocument Read(string html)
    {
        var parser = new HtmlParser();
        using var limit = new CancellationTokenSource(sLongestReading);
        try
        {
            return parser.ParseDocumentAsync(html, limit.Token).GetAwaiter().GetResult();
        }
        catch (OperationCanceledException)
        {
            return parser.ParseDocument("");
        }
    }
}
