using Vantrel.Server.Storage;

namespace Vantrel.Server.Accounts;

/// <summary>A part of an account, made on first use. Its constructor takes the <see cref="Account"/> or nothing.</summary>
internal interface ISubject : IKept
{
    /// <summary>Fills it for the account's beginning.</summary>
    void Begin() { }
}

/// <summary>
/// A thing of which all players share one, made on first use. Its constructor takes the <see cref="Realm"/> or nothing.
/// </summary>
internal interface IShared : IKept
{
    void Begin() { }
}
