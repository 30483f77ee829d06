using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Net;

/// <summary>The server's end of a connection. Neither member waits, or calls back into the realm.</summary>
internal interface IWire
{
    /// <summary>False when the reader has let his queue fill.</summary>
    bool TrySend(byte[] message);

    void Close();
}

/// <summary>One player's socket in a venue.</summary>
internal sealed class Peer(Account account, Venue venue, string token, IWire wire)
{
    public Account Account => account;
    public Venue Venue => venue;

    /// <summary>Whether the venue's pushes reach him. What is sent to him alone always does.</summary>
    public bool IsListening { get; set; } = true;

    public bool IsOpen { get; private set; } = true;

    /// <summary>Whether the player has sent an unknown op code, which the log tells only once.</summary>
    public bool IsOdd { get; set; }

    /// <summary>Whether the session in which he came is still the account's.</summary>
    public bool IsLoggedIn => account.Get<Session>().Has(token);

    public static byte[] Pack<TView, TWriter>(DownOp<TView, TWriter> op, TWriter record)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => Call.Written(() => op.Pack(record));

    /// <summary>The record is written now, and leaves once the present work has succeeded.</summary>
    public void Send<TView, TWriter>(DownOp<TView, TWriter> op, TWriter record)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => Send(Pack(op, record));

    public void Send(byte[] package) =>
        venue.Realm.Afterwards(() =>
        {
            if (IsOpen && !wire.TrySend(package))
                Close(Parting.Broken);
        });

    /// <summary>Closes after all that has been sent to him. His game comes back unless the next handshake is refused.</summary>
    public void Close(Parting how = Parting.SentAway) => venue.Realm.Afterwards(() => venue.Realm.Sockets.Remove(this, how));

    /// <summary>For the hub.</summary>
    public void HangUp()
    {
        IsOpen = false;
        wire.Close();
    }
}
