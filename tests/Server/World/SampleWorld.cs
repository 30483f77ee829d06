using Vantrel.Server;

namespace Vantrel.Tests.Server;

/// <summary>The real tables, for tests that need no server.</summary>
internal static class SampleWorld
{
    public static string ContentFolder => Path.Combine(AppContext.BaseDirectory, "content");

    public static World Tables { get; } = World.Load(ContentFolder);
}
