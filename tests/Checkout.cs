namespace Vantrel.Tests;

/// <summary>The working folder from which the tests were built.</summary>
internal static class Checkout
{
    public static string PathOf(string file) => Path.GetFullPath($"../../../../{file}", AppContext.BaseDirectory);
}
