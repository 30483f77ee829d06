using AngleSharp.Dom;
using Jint;
using Jint.Native;

namespace Vantrel.Gui;

/// <summary>
/// The scripts of one page. They see the texts of the page and nothing of the program, and once they have used up their common
/// budget none of them runs any more.
/// </summary>
internal sealed class WebPageScripts : IDisposable
{
    private const int DeepestCall = 100;
    private const int LongestArray = 10_000;

    // The steps end a loop long before this. It leaves room for the first script on a slow machine.
    private static readonly TimeSpan sLongestTime = TimeSpan.FromSeconds(3);

    private readonly Uri mAddress;
    private readonly Action<string> mNavigate;
    private readonly Queue<string> mTargets = [];
    private readonly ScriptBudget mBudget = new(sLongestTime);
    private readonly Jint.Engine mEngine;

    /// <param name="navigate">Follows an address that a script has set.</param>
    public WebPageScripts(IDocument document, Uri address, Action<string> navigate)
    {
        mAddress = address;
        mNavigate = navigate;
        mEngine = new Jint.Engine(options =>
        {
            options
                .Constraint(mBudget)
                .LimitMemory(ScriptBudget.MostMemory)
                .LimitRecursion(DeepestCall)
                .DisableStringCompilation();
            options.Constraints.MaxArraySize = LongestArray;
            options.Constraints.StackOverflowGuard = true;
        });
        ScriptLibrary.Restrict(mEngine);
        mEngine.SetValue("document", new ScriptDocument(document));
        mEngine.SetValue("location", new ScriptLocation(address, mTargets));
    }

    public event Action? Exhausted;

    public void Run(string script) => Try(script.Length, () => mEngine.Execute(script));

    /// <summary>Calls a function; one that is not there is left out.</summary>
    public void Call(string function, string[] arguments) =>
        Try(
            0,
            () =>
            {
                var found = mEngine.GetValue(function);
                if (!found.IsUndefined())
                    mEngine.Invoke(found, [.. arguments.Select(JsValue (text) => new JsString(text))]);
            }
        );

    public void Dispose() => mEngine.Dispose();

    // The game acts on an address only after the script, so that whatever fails in here is the script's fault.
    private void Try(int length, Action run)
    {
        if (mBudget.IsExhausted)
            return;
        try
        {
            mBudget.Spend(length, run);
        }
        catch (Exception error)
        {
            // Its message could repeat what the script was given, the player's token among it.
            App.Log.Write($"A script of {mAddress.AbsolutePath} failed: {error.GetType().Name}.");
        }
        if (mBudget.IsExhausted)
            Exhausted?.Invoke();
        else
            while (mTargets.TryDequeue(out string? target))
                mNavigate(target);
    }

    private sealed class ScriptDocument(IDocument document)
    {
        public ScriptElement? GetElementById(string id) =>
            document.GetElementById(id) is { } found ? new ScriptElement(found) : null;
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

    private sealed class ScriptLocation(Uri address, Queue<string> targets)
    {
        public string Href
        {
            get => address.AbsoluteUri;
            set => targets.Enqueue(value ?? throw new ArgumentNullException(nameof(value)));
        }
    }
}
