using Microsoft.AspNetCore.Http;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.DevTools;

/// <summary>Makes the errors that a developer asks for, and ends those whose window would only ask for them again.</summary>
internal sealed class AskedErrors
{
    private const int MostInARow = 2;

    /// <summary>By user id, how many of his last requests in a row got an error whose window asks again.</summary>
    private readonly Dictionary<int, int> mInARow = [];

    public Refused Next(Account account, string? asked)
    {
        mInARow.Remove(account.UserId, out int earlier);
        if (!int.TryParse(asked, out int status) || status is < 400 or > 599)
            return new Refused("The status must be from 400 to 599.");
        if (IsRetried(status))
        {
            if (earlier == MostInARow)
                return new Refused($"That is enough of status {status}.");
            mInARow[account.UserId] = earlier + 1;
        }
        return new Refused($"Status {status}, as asked for.", status);
    }

    private static bool IsRetried(int status) =>
        status
            is not (
                StatusCodes.Status400BadRequest
                or Refused.NotLoggedIn
                or Refused.ByRule
                or Refused.Expired
                or StatusCodes.Status503ServiceUnavailable
            );
}
