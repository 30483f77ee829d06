using GameEngine.SharedData;

namespace Vantrel.Account;

/// <summary>The random name under which other services know this installation. It says nothing about the account.</summary>
public static class InstallationId
{
    private static readonly int sKey = HashCodeUtility.GetHashCode("InstallationId");

    public static string Get()
    {
        var store = ServiceLocator.Require<SharedDataManager>().ConstSaveData;
        string known = store.Get(sKey, "");
        if (known != "")
            return known;
        string made = Guid.NewGuid().ToString("N");
        store.Set(sKey, made);
        AccountManager_Vantrel.TrySave(nameof(InstallationId), store.Flush);
        return made;
    }
}
