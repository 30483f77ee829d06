namespace Vantrel.Download;

/// <summary>Writes a file beside its place as it arrives, and gives it its name once it is whole.</summary>
public sealed class FileStreamDownloadHandler(IFiles files, string path, long contentSize) : IDownloadHandler
{
    private const string Unfinished = ".part";

    private readonly Stream fileStream = files.Create(path + Unfinished);
    private long received;

    public void ReceiveData(ReadOnlySpan<byte> data)
    {
        if ((received += data.Length) > contentSize)
            throw new InvalidDataException("The file is longer than its list says.");
        fileStream.Write(data);
    }

    public void CompleteContent()
    {
        if (received < contentSize)
            throw new InvalidDataException("The file is shorter than its list says.");
        fileStream.Dispose();
        files.Move(path + Unfinished, path);
    }

    public void Dispose()
    {
        try
        {
            fileStream.Dispose();
        }
        finally
        {
            files.Delete(path + Unfinished);
        }
    }
}
