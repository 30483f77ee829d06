using Vantrel.Records;
using Vantrel.Server.Menu;
using Vantrel.Tests.Rooms;

namespace Vantrel.Tests.Menu;

/// <summary>What the walks through a club's screens have in common.</summary>
internal static class ClubSteps
{
    public const string OwnName = "朝顔座";
    public const string MenuButton = "mcClubMenuBtn";
    public const string Ok = "mcOKBtn";

    /// <summary>Makes him the master of a new club, into which as many residents come as there are positions given.</summary>
    public static void Found(ServerAccount account, params ClubPositionType[] others)
    {
        if (account.Club != null)
            Membership.Leave(Seat.Of(account));
        Membership.Found(account, OwnName);
        foreach (var position in others)
            Membership.Admit(account.Club!, FreeResident(account), position);
    }

    public static ServerAccount FreeResident(ServerAccount account) =>
        Scouting
            .FreePlayers(account.Realm)
            .First(other => other.IsResident && account.Club?.Applicants.Contains(other.UserId) != true);

    extension(Player player)
    {
        public void OpensClubMenu()
        {
            player.EntersClub();
            player.Tap(MenuButton);
        }

        /// <summary>Says yes to a question, and closes the report that follows.</summary>
        public void Confirms(string question, string? report = null)
        {
            player.Sees(question);
            player.Tap(HomeSteps.Yes);
            if (report == null)
                return;
            player.Sees(report);
            player.Tap(HomeSteps.Enter);
        }

        /// <summary>Says yes to a question that shows a player.</summary>
        public void Decides(string question)
        {
            player.Sees(question);
            player.Tap(Ok);
            player.SeesNo(Ok);
        }

        /// <summary>Opens a window, has a look, and needs the back key once to be rid of it.</summary>
        public void LooksAt(string button, string words, string picture)
        {
            player.Tap(button);
            player.Sees(words);
            player.Picture(picture);
            player.Escape();
            player.SeesNo(words);
        }

        public void Writes(string box, string text)
        {
            player.Tap(box);
            player.Type(text, atOnce: true);
        }

        public void Invests(params string[] steps)
        {
            player.Tap("投資");
            foreach (string step in steps)
                player.Tap(step);
            player.Picture("investment");
            player.Tap("投資する");
            player.Confirms("ジェニー投資しますか？", "投資しました。");
        }

        public T InClub<T>(Func<Club, T> read) => player.Server.With(account => read(account.Club!));

        public string MemberNamed(ClubPositionType position) =>
            player.Server.With(account =>
                account.Realm.AccountOf(account.Club!.Members.First(member => member.Position == position).UserId).Name
            );
    }
}
