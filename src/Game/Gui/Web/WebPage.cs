using AngleSharp.Dom;
using AngleSharp.Html.Parser;
using Jint;
using Jint.Native;
using Jint.Runtime;
using Vantrel.Runtime.Device;

namespace Vantrel.Gui;

/// <summary>
/// A page with its scripts. They see the texts of the page and nothing of the program, and a script that takes too much
/// time or memory is ended.
/// </summary>
internal sealed class WebPage : IDisposable
{
    private const long MostMemory = 16 << 20;
    private const int MostStatements = 1_000_000;
    private const int DeepestCall = 100;
    private static readonly TimeSpan sLongestRun = TimeSpan.FromSeconds(1);

    private readonly Dictionary<string, Texture?> mPictures = [];
    private bool mIsDisposed;

    private readonly Jint.Engine mScripts = new(options => options
        .LimitMemory(MostMemory).MaxStatements(MostStatements).LimitRecursion(DeepestCall)
        .TimeoutInterval(sLongestRun).RegexTimeoutInterval(sLongestRun));

    public WebPage(string html, Uri address)
    {
        Address = address;
        Document = new HtmlParser().ParseDocument(html);
        mScripts.SetValue("document", new ScriptDocument(Document));
        mScripts.SetValue("location", new ScriptLocation(this));
    }

    public Action? Changed { get; set; }
    public Uri Address { get; }
    public IDocument Document { get; }

    /// <summary>Follows an address of the page, as a touched link does.</summary>
    public Action<string> Navigate { get; set; } = _ => { };

    /// <summary>Runs the scripts that stand in the page. What they ask for must find the page in its place already.</summary>
    public void Start()
    {
        foreach (var script in Document.QuerySelectorAll("script:not([src])")) Run(script.TextContent);
    }

    public void Call(string function, string[] arguments)
    {
        if (!mIsDisposed && mScripts.GetValue(function) is { } found && !found.IsUndefined())
            Try(() => mScripts.Invoke(found, [.. arguments.Select(JsValue (text) => new JsString(text))]));
    }

    public void Run(string? script)
    {
        if (script != null && !mIsDisposed) Try(() => mScripts.Execute(script));
    }

    /// <summary>A picture of the page; none while it is on its way, after which <see cref="Changed"/> tells of it.</summary>
    public Texture? FindPicture(string source)
    {
        if (mPictures.TryGetValue(source, out var known)) return known;
        mPictures.Add(source, null);
        if (!Uri.TryCreate(Address, source, out var address) || address.Scheme != Uri.UriSchemeHttps) return null;
        var transfer = new Transfer(HttpMethod.Get, address.AbsoluteUri);
        transfer.Start();
        transfer.WhenDone(() =>
        {
            if (mIsDisposed || transfer.Status != 200 || PictureFile.Read(transfer.Received) is not { } picture) return;
            mPictures[source] = picture;
            Changed?.Invoke();
        });
        return null;
    }

    public void Dispose()
    {
        mIsDisposed = true;
        foreach (var picture in mPictures.Values) picture?.Dispose();
        mPictures.Clear();
        mScripts.Dispose();
    }

    // A script's message could repeat what it was given, the player's token among it.
    private void Try(Action run)
    {
        try
        {
            run();
        }
        catch (Exception error) when (error is JintException or TimeoutException or InsufficientExecutionStackException)
        {
            App.Log.Write($"A script of {Address.AbsolutePath} failed: {error.GetType().Name}.");
        }
    }

    private sealed class ScriptDocument(IDocument document)
    {
        public ScriptElement? GetElementById(string id) => document.GetElementById(id) is { } found ? new ScriptElement(found) : null;
    }

    private sealed class ScriptElement(IElement element)
    {
        public string TextContent
        {
            get => element.TextContent;
            set => element.TextContent = value;
        }

        public bool Hidden
        {
            get => element.HasAttribute("hidden");
            set => element.ToggleAttribute("hidden", value);
        }
    }

    private sealed class ScriptLocation(WebPage page)
    {
        public string Href
        {
            get => page.Address.AbsoluteUri;
            set => page.Navigate(value);
        }
    }
}
