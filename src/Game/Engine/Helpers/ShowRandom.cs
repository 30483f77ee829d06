namespace Vantrel.Engine;

/// <summary>
/// The source of chance for what is only shown. Scenes that are skipped or left out therefore change nothing that counts.
/// </summary>
public static class ShowRandom
{
    private static readonly PerGame<Rng> sSource = new(() => new Rng(GameRuntime.Current.Platform.Seed));

    public static Rng Source => sSource.Value;
}
