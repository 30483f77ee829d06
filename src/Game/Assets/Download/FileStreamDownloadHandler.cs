namespace Vantrel.Download;

/// <summary>Writes a file beside its place as it arrives, and gives it its name once it is whole.</summary>
public sealed class FileStreamDownloadHandler(IFiles files, string path, long contentSize) : IDownloadHandler
{
    private const string Unfinished = ".part";

    private readonly Stream mFileStream = files.Create(path + Unfinished);
    private long mReceived;

    public void ReceiveData(ReadOnlySpan<byte> data)
    {
        mReceived += data.Length;
        if (mReceived > contentSize)
            throw new InvalidDataException("The file is longer than its list says.");
        mFileStream.Write(data);
    }

    public void CompleteContent()
    {
        if (mReceived < contentSize)
            throw new InvalidDataException("The file is shorter than its list says.");
        mFileStream.Dispose();
        files.Move(path + Unfinished, path);
    }

    public void Dispose()
    {
        try
        {
            mFileStream.Dispose();
        }
        finally
        {
            files.Delete(path + Unfinished);
        }
    }
}
