using Microsoft.AspNetCore.Http;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.DevTools;

/// <summary>Makes the errors that a developer asks for, and ends those whose window would only ask for them again.</summary>
internal sealed class AskedErrors
{
    private const int MostInARow = 2;

    /// <summary>By user id, the status that he asked for last, and how often in a row.</summary>
    private readonly Dictionary<int, (int Status, int Count)> mLast = [];

    public Refused Next(Account account, string? asked)
    {
        mLast.Remove(account.UserId, out var last);
        if (!int.TryParse(asked, out int status) || status is < 400 or > 599)
            return new Refused("The status must be from 400 to 599.");
        int count = status == last.Status ? last.Count + 1 : 1;
        if (count > MostInARow && IsRetried(status))
            return new Refused($"That is enough of status {status}.");
        mLast[account.UserId] = (status, count);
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
