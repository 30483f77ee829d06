using System.Buffers.Binary;

namespace Vantrel.Server.Storage;

/// <summary>
/// Which state of a store this is, by two numbers in the head of its file. The log beside it carries newer ones.
/// </summary>
/// <param name="Number">The higher, the newer.</param>
/// <param name="After">The state that the file had when the log began; the same number where a file needs no log.</param>
internal readonly record struct Stamp(int Number, int After)
{
    // Where SQLite keeps what it calls user_version and application_id.
    private const int NumberAt = 60;
    private const int AfterAt = 68;
    private const int HeadLength = 100;

    public bool NeedsLog => Number != After;

    /// <summary>
    /// For a copy of what the file holds. It is newer than any earlier state, but no log goes on from it: its pages lie
    /// differently.
    /// </summary>
    public int NumberOfCopy => After - 2;

    /// <summary>
    /// What a file says by itself, without its log; none where no store lies. This program must not have it open: SQLite would
    /// lose its hold on it.
    /// </summary>
    public static Stamp? Of(string path)
    {
        if (!File.Exists(path))
            return null;
        using var file = File.OpenRead(path);
        byte[] head = new byte[HeadLength];
        return file.ReadAtLeast(head, HeadLength, throwOnEndOfStream: false) == HeadLength
            ? new(
                BinaryPrimitives.ReadInt32BigEndian(head.AsSpan(NumberAt)),
                BinaryPrimitives.ReadInt32BigEndian(head.AsSpan(AfterAt))
            )
            : null;
    }

    /// <summary>
    /// Whether a log with this stamp may be read into a file with that one. A log can be a part of the file already.
    /// </summary>
    public bool GoesOnFrom(Stamp file) => file.Number == After || file.Number == Number;
}
