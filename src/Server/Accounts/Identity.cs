using Vantrel.Server.Storage;

namespace Vantrel.Server.Accounts;

/// <summary>What an account starts with. Each subject knows its own share.</summary>
internal enum Beginning
{
    /// <summary>Before the prologue.</summary>
    New,

    /// <summary>Past the tutorial, with all menus open.</summary>
    Ready,

    /// <summary>With much of everything.</summary>
    Veteran,

    /// <summary>With nothing: a resident is fitted out from his row of the world.</summary>
    Resident,
}

/// <summary>What never changes about an account.</summary>
internal sealed record Identity(string Id, Beginning Beginning, DateTime Made) : IKept
{
    public static Identity Make(Realm realm, Beginning beginning)
    {
        var taken = realm.All<Identity>();
        string id;
        do id = $"{realm.Random.NextInt64(1_000_000_000, 10_000_000_000)}";
        while (taken.Exists(other => other.Id == id));
        return new Identity(id, beginning, realm.Clock.Now);
    }
}
