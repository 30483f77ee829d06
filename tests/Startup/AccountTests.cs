/*
 * Follows an account from its creation on a fresh installation through login, restart, refused
 * starts and a full disk. Each NetGame runs the client against a test server, and its Fault
 * handler decides what the server answers. AccountManager_Vantrel keeps the login, and StartUpData
 * fetches the account that belongs to it. Where files are handed in they outlive the game, so a
 * second NetGame on them acts as a restart.
 */
using System.Text;
using GameEngine.SharedData;
using Menu;
using Vantrel.Account;
using Vantrel.Tests.Net;
using Vantrel.Title;

namespace Vantrel.Tests.Startup;

public class AccountTests
{
    [Fact]
    public void AFreshInstallationGetsAnAccountAndFindsItAgain()
    {
        var files = new MemoryFiles();
        string account;
        string login;
        using (var game = new NetGame(files: files))
        {
            Assert.Equal(("", ""), (AccountManager_Vantrel.GetServerId(), AccountManager_Vantrel.GetToken()));
            // The callback stores the new id; the login that follows depends on it.
            CreateAccountData.RequestCreateAccountData((_, serverId) => AccountManager_Vantrel.SetServerId(serverId!));
            game.WaitFor(() => !CreateAccountData.IsRequesting);
            account = LogIn(game).Data!.AccountID;
            TutorialProgressUtility.UpdateProgress(ETutorialProgress.OP30);
            game.WaitFor(() => !game.IsBusy);
            login = AccountManager_Vantrel.GetServerId();
            Assert.Equal(ETutorialProgress.OP30, TutorialProgressUtility.GetProgress());
            Assert.Equal(account, ServiceLocator.Require<AccountManager_Vantrel>().GetAccountID());

            // The next start of the same installation.
            ServiceLocator.Require<SharedDataManager>().RuntimeData.Clear();
            // With the runtime data gone, the account and the progress of 30 have to come back by
            // way of the stored login. Nobody has agreed to the terms, so that stays false.
            var again = LogIn(game);
            Assert.Equal((account, 30, false), (again.Data!.AccountID, again.Data.TutorialProgress, again.IsTermsAgreed));
        }
        // The login must not be readable in what was written, neither plainly nor in Base64.
        // Sixteen characters are enough to recognise it, and the key files are left out.
        foreach (string path in files.List("/"))
            if (!path.EndsWith(".key"))
                Assert.DoesNotContain(login[..16], Everything(files.Read(path)));
        using (new NetGame(files: files))
            Assert.Equal(login, AccountManager_Vantrel.GetServerId());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFullDiskCostsNoAccountAndKeepsNobodyOut(bool hasSavedBefore)
    {
        var files = new MemoryFiles();
        using var game = new NetGame(files: files);
        if (hasSavedBefore)
            AccountManager_Vantrel.SetLastLoginAccountID("6");
        // Set after the optional first save, so the disk fills up either before anything was
        // stored or after.
        files.Before = (access, _) =>
        {
            if (access == "write")
                throw new IOException("The disk is full.");
        };
        CreateAccountData.RequestCreateAccountData((_, serverId) => AccountManager_Vantrel.SetServerId(serverId!));
        game.WaitFor(() => game.Popup != null);
        Assert.Contains("端末の容量が足りず", game.Popup!.MainText.Text);
        // An id that could not be written isn't kept in memory either.
        Assert.Equal("", AccountManager_Vantrel.GetServerId());
        AccountManager_Vantrel.SetLastLoginAccountID("7");
        // The installation id can't be saved, yet it must not change from one call to the next.
        Assert.Equal(InstallationId.Get(), InstallationId.Get());
    }

    /// <summary>
    /// Each status raises just one of the three flags: 503 maintenance, 401 a ban, 400 a
    /// communication error.
    /// </summary>
    [Theory]
    [InlineData(503, true, false, false)]
    [InlineData(401, false, true, false)]
    [InlineData(400, false, false, true)]
    public void ARefusedStartIsAStateOfItsOwn(int status, bool isMaintenance, bool isBanned, bool isCommError)
    {
        using var game = new NetGame();
        game.Server.Fault = NetGame.Answer(status, []);
        var answer = LogIn(game);
        Assert.Equal(
            (isMaintenance, isBanned, isCommError),
            (answer.IsUnderMaintenance, answer.IsAccountBanned, answer.IsCommError)
        );
        Assert.False(answer.IsTermsAgreed);
    }

    [Fact]
    public void AStartThatFailedIsTriedAgainByThePlayer()
    {
        using var game = new NetGame("ready");
        AccountManager_Vantrel.SetServerId(new string('c', 64));
        // A successful status with a body that can't be read, so the failure lies in the reading.
        game.Server.Fault = NetGame.Answer(200, [1, 2, 3]);
        StartUpData.RequestStartUpData();
        game.WaitFor(() => game.Popup != null);
        // While the popup waits there is neither data nor a running request; only its button
        // starts the next one.
        Assert.Equal((null, false), (StartUpData.GetStartUpData(), StartUpData.IsRequesting));

        game.Server.Fault = (context, serve) => serve(context);
        game.Click(game.Popup!.EnterButton);
        game.WaitFor(() => StartUpData.GetStartUpData() != null);
        Assert.True(StartUpData.Current.IsTermsAgreed);
    }

    /// <summary>
    /// Text encrypted in one game gives an empty string in another, as do three stray bytes;
    /// nothing is thrown.
    /// </summary>
    [Fact]
    public void WhatAnotherDeviceHasLockedReadsAsNothing()
    {
        byte[] locked;
        using (new NetGame())
            locked = AccountManager_Vantrel.Encrypt("ひみつ");
        using (new NetGame())
        {
            Assert.Equal("", AccountManager_Vantrel.Decrypt(locked));
            Assert.Equal("ひみつ", AccountManager_Vantrel.Decrypt(AccountManager_Vantrel.Encrypt("ひみつ")));
            Assert.Equal("", AccountManager_Vantrel.Decrypt([1, 2, 3]));
        }
    }

    private static StartUpData LogIn(NetGame game)
    {
        StartUpData.RequestStartUpData();
        game.WaitFor(() => StartUpData.GetStartUpData() != null);
        return StartUpData.Current;
    }

    /// <summary>
    /// Latin-1 turns each byte into one character, so no byte is lost. Pieces between spaces and
    /// line breaks that are valid Base64 are decoded once and appended. The loop runs over a copy
    /// taken beforehand, so appending doesn't disturb it.
    /// </summary>
    private static string Everything(byte[] data)
    {
        var text = new StringBuilder(Encoding.Latin1.GetString(data));
        foreach (string piece in text.ToString().Split(' ', '\n'))
            if (piece.Length % 4 == 0 && Convert.TryFromBase64String(piece, new byte[piece.Length], out int length))
                text.Append(Encoding.Latin1.GetString(Convert.FromBase64String(piece), 0, length));
        return text.ToString();
    }
}
