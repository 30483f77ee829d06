using System.Text.RegularExpressions;

namespace Vantrel.Server.Net;

/// <summary>
/// What the path of a socket says: /vantrel/server01/DOOR/TOKEN, and for rooms /ROOM. It must never get into a log.
/// </summary>
internal sealed partial class SocketAddress
{
    public const string Root = "/vantrel/server";

    public required int Server { get; init; }
    public required string Door { get; init; }
    public required string Token { get; init; }

    /// <summary>0 where the path names none.</summary>
    public required int Room { get; init; }

    [GeneratedRegex(@"\A" + Root + @"([0-9]{2,9})/(\w+)/([^/]+)(?:/([0-9]{1,9}))?\z")]
    private static partial Regex Form { get; }

    public static SocketAddress? Parse(string path) =>
        Form.Match(path) is not { Success: true, Groups: var parts }
            ? null
            : new()
            {
                Server = int.Parse(parts[1].Value),
                Door = parts[2].Value,
                Token = parts[3].Value,
                Room = parts[4].Success ? int.Parse(parts[4].Value) : 0,
            };
}
