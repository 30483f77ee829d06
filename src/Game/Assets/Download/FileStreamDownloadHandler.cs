namespace Vantrel.Download;

/// <summary>Writes a file beside its place as it arrives, and gives it its name once it is whole.</summary>
public sealed class FileStreamDownloadHandler(IFiles files, string path) : IDownloadHandler
{
    private const string Unfinished = ".part";

    private readonly Stream mFileStream = files.Create(path + Unfinished);
    private long mReceived;
    private long mContentSize;

    /// <summary>Only a file of this length is whole.</summary>
    public void ReceiveContentLength(long contentLength) => mContentSize = contentLength;

    /// <summary>The share that has arrived, from 0 to 1.</summary>
    public float GetProgress() => mContentSize == 0 ? 0 : (float)mReceived / mContentSize;

    public void ReceiveData(ReadOnlySpan<byte> data)
    {
        mReceived += data.Length;
        if (mReceived > mContentSize)
            throw new InvalidDataException("The file is longer than its list says.");
        mFileStream.Write(data);
    }

    public void CompleteContent()
    {
        if (mReceived < mContentSize)
            throw new InvalidDataException("The file is shorter than its list says.");
        CloseStream();
        files.Move(path + Unfinished, path);
    }

    public void CloseStream() => mFileStream.Dispose();

    public void Dispose()
    {
        try
        {
            CloseStream();
        }
        finally
        {
            files.Delete(path + Unfinished);
        }
    }
}
