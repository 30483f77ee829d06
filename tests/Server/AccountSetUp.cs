// The game has a namespace Account, and the tests a Player of their own.
global using ServerAccount = Vantrel.Server.Accounts.Account;
using Vantrel.Server.Accounts;

namespace Vantrel.Tests;

/// <summary>Short ways to say what an account has when a test begins. They go around the rules and announce nothing.</summary>
internal static class AccountSetUp
{
    extension(ServerAccount account)
    {
        public Vantrel.Server.Accounts.Player Player => account.Get<Vantrel.Server.Accounts.Player>();

        /// <summary>Exactly so many of counted items, as in "gems*3" or "money*0".</summary>
        public ServerAccount Holds(params string[] items)
        {
            foreach (string[] parts in items.Select(item => item.Split('*')))
                account.Get<Purse>()[account.World.ParseItem(parts[0])] = parts.Length > 1 ? int.Parse(parts[1]) : 1;
            return account;
        }

        /// <summary>The account's doll, which it gets if need be.</summary>
        public OwnedDoll Doll(int dollId) => account.Get<Dolls>().Find(dollId) ?? account.Get<Dolls>().Add(dollId);

        public int Count(string item) => Trade.Count(account, account.World.ParseItem(item));
    }
}
