using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>
/// The shape of a balloon with the field for its message: one of thirteen frames, pointing left, up, right or nowhere.
/// </summary>
public sealed class AdvTalkBalloonWidget : PooledWidget<AdvTalkBalloonWidget>
{
    private const int Left = 16;
    private const int Middle = 4;
    private const int Right = 1;

    private static readonly int[] sEveryWay = [0, Right, Middle, Left, Left | Right];
    private static readonly int[] sOneWay = [Right, Middle, Left];
    private static readonly int[] sNoWay = [0];

    /// <summary>The arrows that each frame can have.</summary>
    private static readonly int[][] sArrows =
    [
        sEveryWay,
        sEveryWay,
        sEveryWay,
        sOneWay,
        sOneWay,
        sNoWay,
        sNoWay,
        sNoWay,
        sNoWay,
        sNoWay,
        sNoWay,
        [0, Middle],
        sNoWay,
    ];

    public AdvTalkBalloonWidget(string path)
        : base(path)
    {
        MessageContainer = Bind<FrameImage>("mcTxtMessage");
        Message = Bind<RubyedTextField>("mcTxtMessage/txtMessage");
    }

    /// <summary>Its origin is the middle of the message.</summary>
    public FrameImage MessageContainer { get; }

    public RubyedTextField Message { get; }

    private static WidgetPool Pools => ServiceLocator.GetOrRegister(() => new WidgetPool());

    private static IEnumerable<string> Symbols =>
        sArrows.SelectMany((arrows, frame) => arrows.Select(arrow => Symbol(frame, arrow)));

    /// <summary>None where a frame has no such arrow. The two places of a side share one.</summary>
    public static string? SymbolOf(int frame, int frameArrow)
    {
        int arrow = frameArrow & ~0b1010 | (frameArrow & 0b10) >> 1 | (frameArrow & 0b1000) << 1;
        return sArrows.ElementAtOrDefault(frame)?.Contains(arrow) == true ? Symbol(frame, arrow) : null;
    }

    public static AdvTalkBalloonWidget CreateMessageBalloon(int frame, int frameArrow)
    {
        string? symbol = SymbolOf(frame, frameArrow);
        GDebug.Assert(symbol != null, $"balloon type invalid: {frame:x} {frameArrow:b}");
        return Pools.CreateObject<AdvTalkBalloonWidget>(symbol ?? Symbol(0, 0))!;
    }

    public static void ReserveMessageBalloons()
    {
        foreach (string symbol in Symbols)
            Pools.Reserve(symbol, 0, _ => new AdvTalkBalloonWidget(symbol));
    }

    public static void RemoveMessageBalloons()
    {
        foreach (string symbol in Symbols)
            Pools.Remove(symbol);
    }

    private static string Symbol(int frame, int arrow) => $"AdvEffect.swf:mc{frame:x}{arrow >> 4}0{arrow >> 2 & 1}0{arrow & 1}";

    /// <summary>It springs open once it is shown.</summary>
    public override void OnProducedByPool() => PlayAnimation(0, LastFrame);

    public override void OnRecycledByPool()
    {
        base.OnRecycledByPool();
        RemoveFromParent();
    }
}
