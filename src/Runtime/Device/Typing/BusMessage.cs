using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>An answer or a piece of news from the desktop's bus.</summary>
internal sealed class BusMessage(nint handle) : IDisposable
{
    private const int Refusal = 3;

    /// <summary>The number of the call that this answers; 0 for a piece of news.</summary>
    public uint Answered => DBus.AnsweredBy(handle);

    public bool IsRefusal => DBus.KindOf(handle) == Refusal;

    public string? Path => Marshal.PtrToStringUTF8(DBus.PathOf(handle));

    public string? Member => Marshal.PtrToStringUTF8(DBus.MemberOf(handle));

    public BusReader Read() => new(DBus.BeginReading(handle, out var start) != 0 ? start : null);

    public void Dispose() => DBus.ReleaseMessage(handle);
}

/// <summary>
/// Reads the parts of a message in turn. Where another kind stands than expected, a text is empty and a number 0.
/// </summary>
internal sealed class BusReader(DBus.Place? start)
{
    private DBus.Place mPlace = start ?? default;

    public bool IsAtEnd => start == null || DBus.TypeAt(ref mPlace) == 0;

    public string ReadText()
    {
        string text = Is("so") ? Marshal.PtrToStringUTF8(Value()) ?? "" : "";
        Skip();
        return text;
    }

    public int ReadNumber()
    {
        int number = Is("uib") ? (int)Value() : 0;
        Skip();
        return number;
    }

    /// <summary>The parts of a structure, of a list, or the one of a variant.</summary>
    public BusReader ReadParts()
    {
        DBus.Place? inner = null;
        if (Is("rav"))
        {
            DBus.Enter(ref mPlace, out var first);
            inner = first;
        }
        Skip();
        return new BusReader(inner);
    }

    public void Skip()
    {
        if (!IsAtEnd)
            DBus.Advance(ref mPlace);
    }

    private bool Is(string types) => !IsAtEnd && types.Contains((char)DBus.TypeAt(ref mPlace));

    private nint Value()
    {
        nint value = 0;
        DBus.Read(ref mPlace, ref value);
        return value;
    }
}
