using System.Globalization;

namespace Vantrel.Engine;

/// <summary>A count of fixed time steps, in which cut scenes and battle effects measure how long something lasts.</summary>
public readonly record struct Frame(int mFrame)
{
    public static readonly Frame zero = 0;

    /// <summary>The count in seconds.</summary>
    public float time => mFrame * Clock.FixedStep;

    public static Frame FromTime(float seconds) => (int)(seconds / Clock.FixedStep);

    /// <summary>Reads a count in content files.</summary>
    public static Frame Parse(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    public static implicit operator Frame(int count) => new(count);

    public static implicit operator int(Frame frame) => frame.mFrame;

    public static Frame operator +(Frame a, Frame b) => a.mFrame + b.mFrame;

    public static Frame operator -(Frame a, Frame b) => a.mFrame - b.mFrame;

    public static Frame operator ++(Frame a) => a.mFrame + 1;

    public static Frame operator --(Frame a) => a.mFrame - 1;

    public override string ToString() => $"{mFrame}({time:N2})";
}
