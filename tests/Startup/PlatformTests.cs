/*
 * Checks two places where the game meets the device: reading the address it was launched with, and
 * signing in. The sign-in test hands a Service to the game through its Platform, sets the answer
 * that Service will give, and then lets Ask call GoogleLoginManager and wait for the callback.
 * Service also keeps the configuration it was given, which is checked at the end.
 */
using CustomUrlScheme;
using Vantrel.Startup;

namespace Vantrel.Tests.Startup;

public class PlatformTests
{
    /// <summary>
    /// A value ends at a second =, a key without a value is dropped, the first of two equal keys
    /// wins, and a schemeName in the query does not replace the real one. If no pair is left, the
    /// result is null.
    /// </summary>
    [Theory]
    [InlineData("vantrel.atom://?a=1&b=2", "a=1 b=2 schemeName=vantrel.atom://")]
    [InlineData("x://?a=1=2&b", "a=1 schemeName=x://")]
    [InlineData("x://?a=1&a=2&schemeName=evil", "a=1 schemeName=x://")]
    [InlineData("vantrel.atom://?a", null)]
    [InlineData("vantrel.atom://", null)]
    public void AnAddressTellsWhatItCarries(string url, string? expected)
    {
        var values = QuarnUrlScheme.ParseUrlParams(url);
        Assert.Equal(expected, values == null ? null : string.Join(' ', values.Select(pair => $"{pair.Key}={pair.Value}")));
    }

    [Fact]
    public async Task ASignInReportsSuccessAndFailureButNotThatThePlayerGaveUp()
    {
        var service = new Service();
        using var game = new TestGame(
            new Platform
            {
                Services = new DeviceServices
                {
                    SignIn = service,
                    Settings = new Dictionary<string, string> { ["SignInClientId"] = "client" },
                },
            }
        );
        Assert.Equal("code", (await Ask(service, Task.FromResult(new SignedInUser("id", "code")))!).AuthCode);
        Assert.True(Ask(service, Task.FromException<SignedInUser>(new SignInException(7, "no network")))!.IsFaulted);
        Assert.Null(Ask(service, Task.FromCanceled<SignedInUser>(new CancellationToken(true))));
        Assert.Equal(
            ("client", true, true, false),
            (
                service.Configuration.WebClientId,
                service.Configuration.RequestIdToken,
                service.Configuration.RequestAuthCode,
                service.Configuration.UseGameSignIn
            )
        );
    }

    /// <summary>
    /// Gives the task that the callback received, or null if no callback came in time.
    /// </summary>
    private static Task<SignedInUser>? Ask(Service service, Task<SignedInUser> answer)
    {
        service.Answer = answer;
        using var heard = new ManualResetEventSlim();
        Task<SignedInUser>? result = null;
        GoogleLoginManager.OnSignIn(task =>
        {
            // Stored before the event is set, so that the waiting thread finds it when it wakes.
            result = task;
            heard.Set();
        });
        // A cancelled sign-in is expected to stay silent, so its wait runs to the end and is kept
        // to 200 ms. The others return as soon as they are heard and may take up to 10 seconds.
        heard.Wait(answer.IsCanceled ? 200 : 10_000, TestContext.Current.CancellationToken);
        return result;
    }

    private sealed class Service : ISignInService
    {
        public Task<SignedInUser> Answer { get; set; } = null!;
        public SignInConfiguration Configuration { get; set; } = new();

        public Task<SignedInUser> SignIn() => Answer;

        public Task<SignedInUser> SignInSilently() => Answer;

        public void SignOut() { }
    }
}
