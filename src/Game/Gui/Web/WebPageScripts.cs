using AngleSharp.Dom;
using Jint;
using Jint.Native;

namespace Vantrel.Gui;

/// <summary>
/// The scripts of one page. They see the texts of the page and nothing of the program, and a script that takes too much
/// time or memory is ended.
/// </summary>
internal sealed class WebPageScripts : IDisposable
{
    private const long MostMemory = 16 << 20;
    private const int MostStatements = 1_000_000;
    private const int DeepestCall = 100;

    private readonly Uri mAddress;
    private readonly Jint.Engine mEngine = new(options => options
        .LimitMemory(MostMemory).MaxStatements(MostStatements).LimitRecursion(DeepestCall)
        .TimeoutInterval(WebPage.LongestWork).RegexTimeoutInterval(WebPage.LongestWork));

    /// <param name="navigate">Follows an address that a script sets.</param>
    public WebPageScripts(IDocument document, Uri address, Action<string> navigate)
    {
        mAddress = address;
        mEngine.SetValue("document", new ScriptDocument(document));
        mEngine.SetValue("location", new ScriptLocation(address, navigate));
    }

    public void Run(string script) => Try(() => mEngine.Execute(script));

    /// <summary>Calls a function; one that is not there is left out.</summary>
    public void Call(string function, string[] arguments)
    {
        var found = mEngine.GetValue(function);
        if (!found.IsUndefined()) Try(() => mEngine.Invoke(found, [.. arguments.Select(JsValue (text) => new JsString(text))]));
    }

    public void Dispose() => mEngine.Dispose();

    // A script's message could repeat what it was given, the player's token among it.
    private void Try(Action run)
    {
        try
        {
            run();
        }
        catch (Exception error) when (error is JintException or TimeoutException or InsufficientExecutionStackException)
        {
            App.Log.Write($"A script of {mAddress.AbsolutePath} failed: {error.GetType().Name}.");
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

    private sealed class ScriptLocation(Uri address, Action<string> navigate)
    {
        public string Href
        {
            get => address.AbsoluteUri;
            set => navigate(value);
        }
    }
}
