using System.Collections.Concurrent;
using System.Text.Json;
using Vantrel.Runtime;

namespace Vantrel.Server.Accounts;

/// <summary>The accounts, one file each. Whoever uses an account has it alone, and what changed is on the disk before the answer leaves.</summary>
internal sealed class AccountStore(IFiles files, string folder)
{
    private readonly ConcurrentDictionary<string, Slot> mSlots = new();

    /// <summary>Uses the account that a login id opens; the first use makes it.</summary>
    public T ByLogin<T>(string loginId, Func<Account> make, Func<Account, T> work)
    {
        string hash = Credentials.Hash(loginId);
        return SlotOf(Credentials.AccountId(loginId)).Use(make, account =>
            Credentials.Match(hash, account.LoginHash) ? work(account) : throw new Refused("", Refused.NotLoggedIn));
    }

    /// <summary>Uses the account that a session token belongs to.</summary>
    public T ByToken<T>(string token, Func<Account, T> work)
    {
        string id = Credentials.AccountOf(token) ?? throw new Refused("", Refused.NotLoggedIn);
        if (!mSlots.ContainsKey(id) && !FileOf(id).Exists) throw new Refused("", Refused.NotLoggedIn);
        string hash = Credentials.Hash(token);
        return SlotOf(id).Use(null, account =>
            Credentials.Match(hash, account.TokenHash) ? work(account) : throw new Refused("", Refused.NotLoggedIn));
    }

    private Slot SlotOf(string id) => mSlots.GetOrAdd(id, key => new Slot(FileOf(key)));

    private SafeFile FileOf(string id) => new(files, Path.Combine(folder, id + ".json"));

    private sealed class Slot(SafeFile file)
    {
        private readonly Lock mLock = new();
        private Account? mAccount;
        private byte[] mSaved = [];

        public T Use<T>(Func<Account>? make, Func<Account, T> work)
        {
            lock (mLock)
            {
                try
                {
                    mAccount ??= file.Load(Parse) ?? make?.Invoke() ?? throw new Refused("", Refused.NotLoggedIn);
                    var result = work(mAccount);
                    Save(mAccount);
                    return result;
                }
                catch
                {
                    mAccount = null; // half a change must not stay: the next use reads the file again
                    throw;
                }
            }
        }

        private Account Parse(byte[] data)
        {
            var account = JsonSerializer.Deserialize<Account>(data)!;
            mSaved = data;
            return account;
        }

        private void Save(Account account)
        {
            byte[] data = JsonSerializer.SerializeToUtf8Bytes(account);
            if (data.AsSpan().SequenceEqual(mSaved)) return;
            file.Save(data);
            mSaved = data;
        }
    }
}
