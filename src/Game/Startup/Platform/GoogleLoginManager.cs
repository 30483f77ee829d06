namespace Vantrel.Startup;

/// <summary>Lets the player sign in with an account elsewhere, so that he finds his game again on another device.</summary>
public static class GoogleLoginManager
{
    private static readonly PerGame<SignInConfiguration?> sConfiguration = new();

    public static SignInConfiguration? configuration => sConfiguration.Value;

    private static ISignInService Service => App.Services.SignIn;

    public static void InitGoogleLogin() => sConfiguration.Value = CreateConfiguration();

    /// <summary>
    /// Asks the player. The callback gets a sign-in that worked or failed, on any thread, and nothing when he gave up.
    /// </summary>
    public static void OnSignIn(Action<Task<SignedInUser>> cbSignInUserInfo)
    {
        Configure().RequestAuthCode = true;
        Begin("Calling Google Play SignIn", Service.SignIn, cbSignInUserInfo);
    }

    /// <summary>Signs in again whoever was signed in before, without a question.</summary>
    public static void OnSignInSilently(Action<Task<SignedInUser>> cbSignInUserInfo)
    {
        Configure();
        Begin("Google Play Calling SignIn Silently", Service.SignInSilently, cbSignInUserInfo);
    }

    public static void OnSignOut()
    {
        App.Log.Write("Calling Google Play SignOut");
        Service.SignOut();
    }

    private static SignInConfiguration CreateConfiguration() =>
        new() { WebClientId = App.Services.Setting("SignInClientId"), RequestIdToken = true };

    private static SignInConfiguration Configure()
    {
        sConfiguration.Value ??= CreateConfiguration();
        var settings = sConfiguration.Value;
        Service.Configuration = settings;
        settings.RequestIdToken = true;
        settings.UseGameSignIn = false;
        return settings;
    }

    private static void Begin(string note, Func<Task<SignedInUser>> signIn, Action<Task<SignedInUser>> callback)
    {
        var log = App.Log;
        log.Write(note);
        signIn()
            .ContinueWith(
                task => Finish(task, log, callback),
                default,
                TaskContinuationOptions.ExecuteSynchronously,
                TaskScheduler.Default
            );
    }

    private static void Finish(Task<SignedInUser> task, Log log, Action<Task<SignedInUser>> callback)
    {
        if (task.IsCanceled)
        {
            log.Write("Google Play Canceled");
            return;
        }
        log.Write(
            task.Exception?.InnerExceptions.FirstOrDefault() switch
            {
                null when !task.IsFaulted => "Google Play signed in",
                SignInException error => $"Google Play Got Error: {error.Status} {error.Message}",
                var error => $"Google Play Got Unexpected Exception?!?{error}",
            }
        );
        callback(task);
    }
}
