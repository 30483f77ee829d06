using Vantrel.Server.Worlds;

namespace Vantrel.Server;

/// <summary>How the sample server runs.</summary>
public sealed record ServerOptions
{
    /// <summary>The folder with the sample world and the pages.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>Brings the asset bundles in a folder up to date; called before the lists of them are handed out.</summary>
    public Action<string> PackAssets { get; init; } = _ => { };

    /// <summary>The folder in which the server keeps its accounts and its certificate.</summary>
    public required string StateFolder { get; init; }

    /// <summary>What a new account starts with: "new", "ready" or "veteran".</summary>
    public string Beginning { get; init; } = "new";

    /// <summary>A quest of the story right before which new players stand; 0 to begin as usual.</summary>
    public int OpenQuest { get; init; }

    /// <summary>The only clock that the rules read.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>All chance follows from it, except secrets.</summary>
    public int Seed { get; init; }

    /// <summary>The kind of battle in the guild battles' practice room: "easy" or "hard".</summary>
    public string Practice { get; init; } = "easy";

    /// <summary>
    /// Turns a code of the platform's sign-in into the identity that it stands for. Without one no code is good.
    /// </summary>
    public Func<string, string?> VerifyLink { get; init; } = _ => null;

    /// <summary>Whether the calls of the developers' scenes are answered.</summary>
    public bool HasDevTools { get; init; }

    public ServerCondition Condition { get; init; }

    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Otherwise whoever moves the clock also makes rooms and battles tick.</summary>
    internal bool TicksByItself { get; init; } = true;

    /// <summary>So often a silent socket is asked whether it is still there, and so long it has to answer.</summary>
    internal TimeSpan Ping { get; init; } = Runtime.SocketPump.Ping;

    /// <summary>Whether the accounts get a second copy, for the case that the first is damaged.</summary>
    internal bool CopiesStore { get; init; } = true;

    /// <summary>The tables of the content folder, where they have been read already.</summary>
    internal World? World { get; init; }
}
