namespace Vantrel.Runtime;

/// <summary>Lets a player prove who he is with an account elsewhere. Any thread may bring the answer.</summary>
public interface ISignInService
{
    SignInConfiguration Configuration { get; set; }
    Task<SignedInUser> SignIn();
    Task<SignedInUser> SignInSilently();
    void SignOut();
}

/// <summary>What the game asks of a sign-in.</summary>
public sealed class SignInConfiguration
{
    public string WebClientId { get; init; } = "";
    public bool RequestIdToken { get; set; }
    public bool UseGameSignIn { get; set; } = true;
    public bool RequestAuthCode { get; set; }
}

/// <summary>The codes with which the server can ask who signed in.</summary>
public sealed record SignedInUser(string IdToken, string AuthCode);

/// <summary>The service refused, or it is not there.</summary>
public sealed class SignInException(int status, string message) : Exception(message)
{
    public int Status => status;
}

/// <summary>There is no such service on this device, so every sign-in fails.</summary>
public sealed class NoSignIn : ISignInService
{
    public SignInConfiguration Configuration { get; set; } = new();

    public Task<SignedInUser> SignIn() => Fail();

    public Task<SignedInUser> SignInSilently() => Fail();

    public void SignOut() { }

    private static Task<SignedInUser> Fail() =>
        Task.FromException<SignedInUser>(new SignInException(16, "This device has no sign-in service."));
}
