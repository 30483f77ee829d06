/*
 * Walks through the takeover screens as a player would, on one or two devices that share a server.
 * Player.Start gives the first device and StartAnother the second; each walk taps labels, fills
 * inputs and checks the texts shown, and now and then looks at what was sent or stored. The
 * helpers open the takeover screen, enter an id and password, and check that the game has
 * restarted under the expected name. SignIns takes the place of the platform's sign-in for the
 * walk about linked accounts.
 */
using System.Text;
using Vantrel.Account;
using Vantrel.Media;
using Vantrel.Server.Accounts;
using Vantrel.Server.Startup;
using Vantrel.Tests.Menu;
using Vantrel.Tests.Social;

namespace Vantrel.Tests.Startup;

public class TakeoverWalks
{
    /// <summary>
    /// Exactly eight characters long, so cutting off the last one gives the longest password that
    /// is still too short.
    /// </summary>
    private const string Password = "encore-8";
    private const string Link = "mcGoogleBanner";

    [Fact]
    public void AnAccountMovesToAnotherDeviceAndTheOldOneBeginsAnew()
    {
        using var old = Player.Start();
        old.Server.With(account => account.Get<Vantrel.Server.Accounts.Player>().Name = "ステラ");
        OpensTakeover(old);
        old.SeesNo("設定済み");
        old.Picture("panels");
        old.Tap("コピー");
        old.Sees("コピーしました。");
        string id = App.Clipboard.Text;
        old.Escape();
        old.Fills("mcInputArea", Password[..7]);
        old.Tap("パスワードを設定");
        old.Sees("パスワード設定失敗");
        old.Picture("too short");
        old.Escape();
        old.Fills("mcInputArea", Password);
        old.Tap("パスワードを設定");
        old.Sees("txtPassword", Password);
        // The short password was turned down on the device; only the valid one has reached the
        // server.
        Assert.Equal(1, old.Sent("setPassword"));
        old.Escape();
        old.Tap(Link);
        // No sign-in service has been given to this player, so the link button ends in the message
        // that authentication failed.
        old.Sees("認証に失敗しました。");
        old.Escape();

        // He likes it quiet on both devices.
        SoundConfig.MusicVolume = 0;
        using var fresh = old.StartAnother();
        SoundConfig.MusicVolume = 0;
        OpensTakeover(fresh);
        Enters(fresh, id, "wrong-one");
        fresh.Sees("データ引継失敗");
        fresh.Picture("wrong");
        fresh.Escape();
        Enters(fresh, id, Password);
        fresh.Sees("mcClubMember/txtPlayerName", "ステラ");
        fresh.Picture("question");
        // Backing out of the question must change nothing, so the same entry can be sent and
        // confirmed right after.
        fresh.Tap("やめる");
        fresh.Tap("引き継ぐ");
        fresh.Tap("上書きする");
        fresh.Sees("データ引継成功");
        fresh.Picture("done");
        fresh.Escape();
        IsBackAs(fresh, "ステラ");
        // A takeover puts the device's settings back as well: the music goes from 0 to full
        // volume.
        Assert.Equal((1f, 1f, 1f), (SoundConfig.MusicVolume, SoundConfig.SoundEffectVolume, SoundConfig.VoiceVolume));
        string login = AccountManager_Vantrel.GetServerId();
        // The new login must have been stored, or the restart would not come back to the same
        // account.
        fresh.KillAndRestart();
        fresh.Sees("txtPlayerName", "ステラ");

        // The old device learns of the takeover only with its next call, which sends it back to
        // the start as a new player with another account.
        old.Tap("パスワードを設定");
        IsBackAs(old, "ヒューゴ");
        Assert.Equal(1f, SoundConfig.MusicVolume);
        Assert.NotEqual(id, AccountManager_Vantrel.GetLastLoginAccountId());
        // Neither device may keep the password or the login in readable form. Latin1 keeps each
        // byte as one character, so binary files are searched too.
        foreach (var files in new[] { old.Files, fresh.Files })
        foreach (string text in files.List("/").Select(path => Encoding.Latin1.GetString(files.Read(path)!)))
            Assert.False(text.Contains(Password) || text.Contains(login));
    }

    [Fact]
    public void InThePrologueAnAccountIsTakenOverWithoutAQuestion()
    {
        using var player = Player.Start("new");
        // The account to be taken over is made directly on the server, inside the realm, with a
        // password but no device of its own.
        string id = player.Server.Realm.Enter(() =>
        {
            var veteran = player.Server.Realm.AddAccount(Beginning.Veteran);
            veteran.Get<TakeoverPassword>().Set(TakeoverPassword.Make(Password));
            return veteran.Id;
        });
        new AccountChangePopup(isPrologue: true).OpenPopup();
        player.SeesNo("パスワードを設定");
        player.Picture("prologue");
        Enters(player, id, Password);
        player.Sees("データ引継成功");
        player.Escape();
        IsBackAs(player, "セシリア");
        // The prologue shows no part for setting a password, and so must not ask for the account's
        // details either.
        Assert.Equal(0, player.Sent("getAccountInfo"));
    }

    [Fact]
    public void ALinkIsMadeUndoneAndLeadsToTheAccountThatHasIt()
    {
        using var owner = Player.Start();
        owner.Server.With(account => account.Get<Vantrel.Server.Accounts.Player>().Name = "ステラ");
        // Both ways of signing in prove the same identity: "code" comes from SignIn and "token"
        // from SignInSilently.
        owner.Server.Realm.VerifyLink = code => code is "code" or "token" ? "somebody" : null;
        var service = GetsSignIn(owner);
        // The first pass links and unlinks; the second links again and stops there, so that the
        // other device finds the account taken.
        foreach (bool staysLinked in new[] { false, true })
        {
            owner.Tap("Google連携");
            owner.Sees("連携に成功しました。");
            owner.Escape();
            if (staysLinked)
                break;
            owner.Tap("Google連携を解除");
            // When the server refuses to disconnect, the player must stay signed in at the
            // platform, hence no sign-out yet. Only the accepted attempt after it brings the count
            // to one.
            owner.IsRefused("disconnect", () => owner.Tap(HomeSteps.Yes));
            Assert.Equal(0, service.SignOuts);
            owner.Tap("Google連携を解除");
            owner.Tap(HomeSteps.Yes);
            owner.Sees("連携を解除しました。");
            owner.Escape();
        }
        Assert.Equal(1, service.SignOuts);

        using var other = owner.StartAnother();
        GetsSignIn(other);
        // The first takeover is answered like a request to link, with a result that is no success.
        int takeovers = 0;
        other.Server.Fault = (context, serve) =>
        {
            // The counter moves only for takeover calls, because && skips it for other paths. The
            // first is sent on to connect and the second goes through unchanged.
            if (context.Request.Path.Value!.EndsWith("/takeover") && takeovers++ == 0)
                context.Request.Path = context.Request.Path.Value.Replace("takeover", "connect");
            return serve(context);
        };
        // The first round must fail and leave the screen usable, the second succeeds and returns
        // to the title.
        foreach (string outcome in new[] { "認証に失敗しました。", "タイトルに戻ります。" })
        {
            other.Tap(Link);
            other.Sees("txtUserName", "プレイヤー名：ステラ");
            other.Picture("linked already");
            other.Tap("このデータを引き継ぐ");
            other.Sees("データ引継確認");
            other.Picture("link question");
            other.Tap("上書きする");
            other.Sees(outcome);
            other.Escape();
        }
        IsBackAs(other, "ステラ");
    }

    private static void OpensTakeover(Player player)
    {
        player.OpensFromMenu("その他");
        player.Tap("サポート");
        player.Tap("mcAccountBtn");
    }

    private static void Enters(Player player, string id, string password)
    {
        player.Fills("mcInputAreaT", id);
        player.Fills("mcInputAreaB", password);
        player.Tap("引き継ぐ");
    }

    /// <summary>
    /// Waits for the splash before going in, which proves a real restart; the name alone could
    /// still be on the old screen.
    /// </summary>
    private static void IsBackAs(Player player, string name)
    {
        player.Sees("mcSplashChild");
        player.GoIn();
        player.Sees("txtPlayerName", name);
    }

    private static SignIns GetsSignIn(Player player)
    {
        // The service is in place before the restart, so the game comes up with it and the
        // takeover screen then offers the link.
        var service = new SignIns();
        player.SignIn = service;
        player.Provokes("Google Play");
        player.KillAndRestart();
        OpensTakeover(player);
        return service;
    }

    private sealed class SignIns : ISignInService
    {
        public int SignOuts { get; private set; }
        public SignInConfiguration Configuration { get; set; } = new();

        public Task<SignedInUser> SignIn() => Task.FromResult(new SignedInUser("", "code"));

        public Task<SignedInUser> SignInSilently() => Task.FromResult(new SignedInUser("token", ""));

        public void SignOut() => SignOuts++;
    }
}
