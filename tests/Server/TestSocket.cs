using Vantrel.Records;
using Vantrel.Server.Net;

namespace Vantrel.Tests.Server;

/// <summary>A socket to a test server without a network: when a step returns, all that it caused has arrived.</summary>
internal sealed class TestSocket : IWire
{
    private readonly SocketHub mHub;
    private readonly Peer mPeer;
    private readonly List<byte[]> mUnread = [];

    public TestSocket(SocketHub hub, string path)
    {
        mHub = hub;
        mPeer = hub.Open(path, this);
    }

    public bool IsOpen => mPeer.IsOpen;

    /// <summary>That of the oldest unread package.</summary>
    public NetworkOpCode FirstCode => CodeOf(mUnread[0]);

    /// <summary>Whether he has stopped reading, so that his queue is full.</summary>
    public bool IsClogged { get; set; }

    public void Send<TView, TWriter>(UpOp<TView, TWriter> op, TWriter record)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => Send(op.Pack(record));

    public void Send(byte[] message) => mHub.Receive(mPeer, message);

    /// <summary>Reads the oldest unread package of a kind; the others stay unread.</summary>
    public TView Next<TView, TWriter>(DownOp<TView, TWriter> op)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        byte[]? package = mUnread.Find(package => (int)CodeOf(package) == op.Code);
        if (package == null)
            Assert.Fail($"No {op} has come, only: {string.Join(", ", Codes())}");
        mUnread.Remove(package);
        return op.Unpack(package);
    }

    /// <summary>Reads all unread packages of a kind.</summary>
    public List<TView> All<TView, TWriter>(DownOp<TView, TWriter> op)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator =>
        [.. Enumerable.Range(0, mUnread.Count(package => (int)CodeOf(package) == op.Code)).Select(_ => Next(op))];

    /// <summary>Reads everything, and tells what it was.</summary>
    public List<NetworkOpCode> Codes()
    {
        var codes = mUnread.ConvertAll(CodeOf);
        mUnread.Clear();
        return codes;
    }

    public void Close() => mHub.Ended(mPeer, Parting.Left);

    public void Break() => mHub.Ended(mPeer, Parting.Broken);

    public static NetworkOpCode CodeOf(byte[] package) => (NetworkOpCode)BitConverter.ToUInt16(package);

    bool IWire.TrySend(byte[] message)
    {
        if (!IsClogged)
            mUnread.Add(message);
        return !IsClogged;
    }

    void IWire.Close() { }
}
