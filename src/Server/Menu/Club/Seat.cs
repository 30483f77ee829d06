using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;

namespace Vantrel.Server.Menu;

/// <summary>
/// A member in his club. Whatever is done in a club begins here, so that nothing is done without the right to it.
/// </summary>
internal readonly record struct Seat(Account Account, Club Club, ClubMember Member)
{
    public Realm Realm => Account.Realm;
    public ClubPositionType Position => Member.Position;

    /// <param name="clubId">The club that a request names.</param>
    /// <exception cref="Refused">He is in no club, or in another.</exception>
    public static Seat Of(Account account, int clubId = ClubLimits.Own) =>
        account.Club is { } club && club.Member(account.UserId) is { } member && (clubId == ClubLimits.Own || clubId == club.Id)
            ? new(account, club, member)
            : throw new Refused("クラブに所属していません。");

    /// <param name="isAllowed">A rule of <see cref="ClubPositionUtil"/>.</param>
    public Seat Who(Func<ClubPositionType, bool> isAllowed) => isAllowed(Position) ? this : throw NotAllowed();

    /// <summary>Another member, by a user id from a request.</summary>
    public Seat Other(int userId) =>
        userId != Account.UserId && Club.Member(userId) is { } member
            ? new(new Account(Realm, userId), Club, member)
            : throw new Refused("そのメンバーは見つかりませんでした。");

    public static Refused NotAllowed() => new("この操作を行う権限がありません。");

    /// <summary>Writes a line of the game's own into the club's chat.</summary>
    public void Tell(string text) =>
        ChatLog.Of(Realm, Club.Id, EChatType.Club).Tell(Realm, text, EChatSystemCategory.Lobby_System);
}
