using Vantrel.DevTools;
using Vantrel.Runtime;
using Vantrel.Server;
using Vantrel.Server.Net;

namespace Vantrel.Desktop;

/// <summary>What the player asked for on the command line.</summary>
internal sealed record Options
{
    public bool WantsHelp { get; private init; }

    /// <summary>The beginning of a player who takes the place of the saved one; none to go on with him.</summary>
    public string? NewPlayer { get; private init; }
    public TimeProvider ServerTime { get; private init; } = TimeProvider.System;

    /// <summary>The link with which the game was started; empty without one.</summary>
    public string LaunchUrl { get; private init; } = "";
    public ServerCondition Condition { get; private init; }

    /// <summary>Whether game and server have the developers' scenes and calls. Nothing else switches them on.</summary>
    public bool HasDevTools { get; private init; }

    /// <summary>Symbols to look at instead of playing.</summary>
    public string? Clip { get; private init; }

    /// <summary>The page of the gallery to look at instead of playing.</summary>
    public Type? GalleryPage { get; private init; }

    /// <summary>A scene to look at instead of playing.</summary>
    public string? Scene { get; private init; }

    /// <summary>The quest to fight instead of going to the title.</summary>
    public int? Quest { get; private init; }

    /// <summary>The kind of practice battle to enter instead of going to the title.</summary>
    public string? GuildBattle { get; private init; }

    /// <summary>How an account begins that is made in this run. The developers' tools need one that has dolls.</summary>
    public string Beginning => NewPlayer ?? (this is { Quest: null, GuildBattle: null, GalleryPage: null } ? "new" : "ready");

    public Uri? Server { get; private init; }

    /// <summary>The sample server of another game on this machine.</summary>
    public ServerCard? Host { get; private init; }

    public bool HasOwnServer => Server == null && Host == null;

    /// <summary>Each server has a folder of its own, so that none is ever sent the login of another.</summary>
    public string DataFolder =>
        this switch
        {
            { Host: { } host } => Path.Combine(BaseFolder, "servers", host.Certificate.Thumbprint),
            { Server: { } server } => Path.Combine(BaseFolder, "servers", $"{server.Host}_{server.Port}"),
            _ => BaseFolder,
        };

    private string BaseFolder
    {
        get => field ?? Desktop.DataFolder.Default;
        init;
    }

    /// <summary>Reads the arguments; what cannot be understood fails with one clear line.</summary>
    public static Options Parse(IReadOnlyList<string> arguments)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];
            string Value() =>
                ++i < arguments.Count && arguments[i] != "" ? arguments[i] : throw new UsageException($"{name} needs a value.");
            bool HasValue() => i + 1 < arguments.Count && !arguments[i + 1].StartsWith('-');
            options = name switch
            {
                "--help" or "-h" => options with { WantsHelp = true },
                "--new-player" => options with { NewPlayer = "new" },
                "--skip-tutorial" => options with { NewPlayer = "ready" },
                "--veteran" => options with { NewPlayer = "veteran" },
                "--server-time" => options with { ServerTime = ParseTime(Value()) },
                "--server-is" => options with { Condition = ParseCondition(Value()) },
                "--data" => options with { BaseFolder = Path.GetFullPath(Value()) },
                "--widgets" => options with { GalleryPage = HasValue() ? ParsePage(Value()) : typeof(WidgetsPage) },
                "--dev" => options with { HasDevTools = true },
                "--clip" => options with { Clip = Value() },
                "--view" => options with { Scene = Value() },
                "--quest" => options with { Quest = ParseQuest(Value()) },
                "--guild-battle" => options with { GuildBattle = ParsePractice(Value()) },
                "--join" => options with { Host = FindHost(Value()) },
                "--server" => options with { Server = ParseServer(Value()) },
                _ when name.StartsWith("vantrel.", StringComparison.Ordinal) && name.Contains("://") => options with
                {
                    LaunchUrl = name,
                },
                _ => throw new UsageException($"'{name}' is not known."),
            };
        }
        return options switch
        {
            { Server: not null, Host: not null } => throw new UsageException("--join and --server exclude each other."),
            { HasOwnServer: false, NewPlayer: "ready" or "veteran" } => throw new UsageException(
                "--skip-tutorial and --veteran exclude --join and --server, as the server decides how its players begin."
            ),
            _ => options,
        };
    }

    /// <summary>Where the sample server of the game with this data folder keeps its state.</summary>
    public static string ServerFolder(string dataFolder) => Path.Combine(dataFolder, "server");

    private static ServerCard FindHost(string folder) =>
        ServerCard.Read(ServerFolder(folder))
        ?? throw new FatalException($"No server is known in {folder}. Start a game with --data {folder} first.");

    private static ServerCondition ParseCondition(string text) =>
        Enum.TryParse<ServerCondition>(text.Replace("-", ""), true, out var condition) && Enum.IsDefined(condition)
            ? condition
            : throw new UsageException($"--server-is does not know '{text}'.");

    private static int ParseQuest(string text) =>
        int.TryParse(text, out int id) ? id : throw new UsageException($"--quest needs an id such as 109990101, not '{text}'.");

    private static string ParsePractice(string text) =>
        text is "easy" or "hard" ? text : throw new UsageException($"--guild-battle needs easy or hard, not '{text}'.");

    private static Type ParsePage(string text) =>
        WidgetGallery.PageNamed(text) ?? throw new UsageException($"--widgets does not know a page '{text}'.");

    private static ShiftedTime ParseTime(string text) =>
        ShiftedTime.StartingAt(text, TimeProvider.System)
        ?? throw new UsageException($"--server-time needs a time such as 19:29 or \"2027-01-04 19:29\", not '{text}'.");

    private static Uri ParseServer(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttps
            ? address
            : throw new UsageException($"--server needs an address such as https://example.com, not '{text}'.");
}

/// <summary>The command line asks for something that does not exist.</summary>
internal sealed class UsageException(string message) : Exception(message);
