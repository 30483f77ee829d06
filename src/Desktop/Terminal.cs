namespace Vantrel.Desktop;

/// <summary>The terminal or file that hears of the game's troubles, for as long as it is there.</summary>
internal static class Terminal
{
    public static void Tell(string line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (IOException)
        {
            // It is closed or full, which is no reason to end the game.
        }
    }
}
