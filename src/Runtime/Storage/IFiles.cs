namespace Vantrel.Runtime;

/// <summary>The files that a game may read and write.</summary>
public interface IFiles
{
    bool Exists(string path);

    /// <summary>The whole file; fails as the platform does when it is missing or cannot be read.</summary>
    byte[] Read(string path);

    /// <summary>Writes the whole file and has it on the disk before this returns.</summary>
    void Write(string path, ReadOnlySpan<byte> data);

    /// <summary>Begins a file that is written piece by piece; it is there once the stream is closed.</summary>
    Stream Create(string path);

    /// <summary>In bytes; none for a file that is missing.</summary>
    long? Length(string path);

    /// <summary>Gives a file another name in one step, in place of any file that had it.</summary>
    void Move(string from, string to);

    void Delete(string path);

    /// <summary>The paths of all files in a folder and below it.</summary>
    IReadOnlyList<string> List(string folder);
}
