using Vantrel.Bench.Window;

namespace Vantrel.Bench.Tour;

/// <summary>What one screen cost. A figure that misses its goal is bold.</summary>
/// <param name="Frames">All from its tap on.</param>
/// <param name="Wait">From the tap until it could be used; none for what goes on by itself.</param>
internal sealed record Row(string Screen, Goals Goals, Frame[] Frames, TimeSpan? Wait)
{
    public const string Head = """
        | Screen | Frames a second | Longest frame, ms | Most work in one, ms | Usable after, s |
        |---|--:|--:|--:|--:|
        """;

    private const int LongestFrame = 100;

    public bool MeetsGoals => IsSmooth && IsEven && IsPrompt;

    private IEnumerable<Frame> Seen => Frames.Where(frame => !frame.IsCovered);

    /// <summary>How many the machine could draw; the game itself shows thirty at most.</summary>
    private int Rate => (int)(1 / Seen.Average(frame => frame.Took.TotalSeconds));
    private int Longest => (int)Seen.Max(frame => frame.Took).TotalMilliseconds;
    private int MostWork => (int)Seen.Max(frame => frame.Worked).TotalMilliseconds;

    private bool IsSmooth => Seen.Any() && Rate >= Goals.Rate;
    private bool IsEven => Longest <= LongestFrame;
    private bool IsPrompt => !(Wait?.TotalSeconds > Goals.Seconds);

    public override string ToString() =>
        Seen.Any()
            ? $"| {Screen} | {Mark($"{Rate}", IsSmooth)} | {Mark($"{Longest}", IsEven)} | {MostWork} "
                + $"| {Mark($"{Wait?.TotalSeconds:0.00}", IsPrompt)} |"
            : $"| {Screen} | **not reached** | | | |";

    private static string Mark(string figure, bool isGood) => isGood ? figure : $"**{figure}**";
}

/// <summary>The least frames a second, and the longest wait, of a kind of screen.</summary>
internal sealed record Goals(int Rate, double Seconds)
{
    public static readonly Goals Menu = new(30, 1);
    public static readonly Goals Battle = new(30, 2);
    public static readonly Goals Title = new(30, 3);
    public static readonly Goals Stadium = new(25, double.PositiveInfinity);
    public static readonly Goals Show = new(30, double.PositiveInfinity);
}
