using Silk.NET.OpenGL;

namespace Vantrel.Runtime.Device;

/// <summary>
/// The marks by which a software renderer knows that a picture is done. It frees one at the moment its last thread has counted
/// itself done, though that thread has yet to leave the mark. Were it interrupted there, it would write into what the memory
/// has become meanwhile, and end the game. So the game holds each mark until no thread can be there any more.
/// </summary>
internal static class PictureMarks
{
    /// <summary>
    /// So many pictures wait for their colours at most. The renderer keeps a place for each that ever did, and with 64 places it
    /// would never work beside the game again.
    /// </summary>
    public const int MostWaiting = 40;

    // Each thread draws in a context of its own. Waiting for a mark lets go of it at once, so a second one holds the same.
    [ThreadStatic]
    private static List<(nint Awaited, nint Held)>? sNew;

    [ThreadStatic]
    private static List<(nint Awaited, nint Held)>? sOld;

    [ThreadStatic]
    private static bool sIsUnread;

    /// <summary>Hands over what was drawn so far, to be coloured while the game goes on, and holds its mark.</summary>
    public static void HandOver()
    {
        if (Card.IsSoftware)
            (sNew ??= []).Add((Make(), Make()));
    }

    /// <summary>The same, as drawing goes on in another picture.</summary>
    public static void Turn()
    {
        HandOver();
        if (sNew is { Count: > MostWaiting })
            Card.Gl.ClientWaitSync(sNew[^MostWaiting].Awaited, 0u, ulong.MaxValue);
        sIsUnread = true;
    }

    /// <summary>
    /// To be called before anything reads what was drawn: at the first time, the renderer finishes all that was begun. Later
    /// readings of the same picture seldom make it do so again, and then without a mark.
    /// </summary>
    public static void Read()
    {
        if (sIsUnread)
            HandOver();
        sIsUnread = false;
    }

    /// <summary>
    /// To be called when the window has shown a frame, which waits for all of its pictures: no thread is left in one of an
    /// earlier frame.
    /// </summary>
    public static void LetGo()
    {
        foreach (var (awaited, held) in sOld ?? [])
        {
            Card.Gl.DeleteSync(awaited);
            Card.Gl.DeleteSync(held);
        }
        sOld?.Clear();
        (sNew, sOld) = (sOld, sNew);
    }

    /// <summary>Forgets those of a window that is closed.</summary>
    public static void Clear()
    {
        sNew = null;
        sOld = null;
    }

    private static nint Make() => Card.Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
