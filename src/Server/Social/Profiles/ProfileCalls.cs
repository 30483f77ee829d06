/*
 * Shows profiles and changes their settings. Own adds the purse, the battle plans and the club's
 * times to what others may see, while Other adds how the viewer stands to that account; both take
 * the common parts from User, ClubOf and Dolls. The setters write to Profile or Player, and values
 * that cannot be chosen are refused through BadSetting. Blocks set here are what
 * Profile.IsBlockBetween reads when yells and recommendations are decided.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Social;

/// <summary>A player's own profile and its settings, and the profiles of others.</summary>
internal sealed class ProfileCalls : ICalls
{
    private const int LongestComment = 100;

    public void Register(Api api)
    {
        api.On(Calls.GetProfile, Own);
        api.On(Calls.GetOtherProfile, (account, asked) => Other(account, account.Realm.AccountOf(asked.TargetId)));
        // Here the target is found through the caller's Seat, above by user id in the realm; both
        // lead to the same view.
        api.On(Calls.GetMemberProfile, (account, asked) => Other(account, Seat.Of(account).Other(asked.TargetId).Account));
        api.On(Calls.UpdateUserName, (account, asked) => Rename(account, asked.Name));
        api.On(Calls.UpdateComment, (account, asked) => Introduce(account, asked.Comment));
        api.On(Calls.UpdateInvitationStatus, (account, asked) => Wish(account, Flag(asked.GvgInvitationStatus)));
        // Times throws before the assignment, so a refused pair leaves the old one in place.
        api.On(
            Calls.UpdateGvgTime,
            (account, asked) => account.Get<Profile>().Times = Times(asked.PersonalGvgTime1, asked.PersonalGvgTime2)
        );
        api.On(Calls.UpdateGvgTimeShift, (account, asked) => Plan(account.Get<Profile>(), asked.GvgEntry));
        api.On(
            Calls.UpdateBlockStatus,
            (account, asked) => Block(account, account.Realm.AccountOf(asked.UserId), Flag(asked.IsBlock))
        );
    }

    private static Refused BadSetting() => new("その設定は選べません。");

    /// <summary>
    /// Takes 0 and 1 only; a 2 is refused and not read as true.
    /// </summary>
    private static bool Flag(int value) => value is 0 or 1 ? value == 1 : throw BadSetting();

    /// <summary>
    /// Accepts no slot, one slot in first place, or two in rising order. If 2 and 3 are slots, then
    /// 0 and 0, 2 and 0, and 2 and 3 pass, while 3 and 2 or 3 and 3 are refused. The result has two
    /// entries in each case, which Own and Other rely on when they read both by index.
    /// </summary>
    private static int[] Times(int first, int second)
    {
        var slots = GvgTimeConst.GvgStartTimeDic;
        bool isValid =
            second == 0
                ? first == 0 || slots.ContainsKey(first)
                : slots.ContainsKey(first) && slots.ContainsKey(second) && first < second;
        return isValid ? [first, second] : throw BadSetting();
    }

    private static void Plan(Profile profile, GvgEntryData entry)
    {
        // The length must be exact, because Profile.Plans uses the day of the week as an index,
        // Monday first. The days are copied, so the profile does not hold on to the list from the
        // request.
        static int[] Week(IReadOnlyList<int> days) =>
            days.Count == WeekPlan.Days && days.All(day => day is WeekPlan.StaysAway or WeekPlan.TakesPart)
                ? [.. days]
                : throw BadSetting();

        profile.FirstBattles = Week(entry.FirstGameListList);
        profile.SecondBattles = Week(entry.SecondGameListList);
    }

    private static void Rename(Account account, string text)
    {
        string name = PlayerText.Name(text);
        // Sending the present name again comes before the check below, so it neither uses up the
        // one change nor is refused after it.
        if (name == account.Name)
            return;
        if (account.Get<Profile>().HasRenamed)
            throw new Refused("名前を変更できるのは1回だけです。");
        account.Get<Player>().Name = name;
        account.Get<Profile>().HasRenamed = true;
    }

    private static Downlink_UpdateCommentGenerator Introduce(Account account, string text)
    {
        string comment = PlayerText.Lines(text, "自己紹介", LongestComment);
        account.Get<Player>().Comment = comment;
        // Clearing the introduction is stored but not announced. Any other text is announced each
        // time, even when it is the same as before.
        if (comment != "")
            account.Announce(Happened.IntroductionWritten);
        return new()
        {
            Result = new() { Success = 1, ErrorText = "" },
        };
    }

    private static void Wish(Account account, bool wishes)
    {
        var profile = account.Get<Profile>();
        // Only the turn from no to yes counts as becoming free, so repeating a yes does not call
        // BecameFree again. The comparison needs the old value, which is why the new one is stored
        // last.
        if (wishes && !profile.WishesInvitation)
            ClubLife.BecameFree(account);
        profile.WishesInvitation = wishes;
    }

    private static void Block(Account account, Account other, bool blocks)
    {
        if (other == account)
            throw BadSetting();
        // Blocked is a set, so blocking twice or lifting a block that is not there changes
        // nothing. Follows in either direction stay as they are. Although only the caller's set
        // changes, IsBlockBetween looks at both sides, so one block stops yells both ways.
        if (blocks)
            account.Get<Profile>().Blocked.Add(other.UserId);
        else
            account.Get<Profile>().Blocked.Remove(other.UserId);
    }

    private static Downlink_ProfileGenerator Own(Account account)
    {
        var profile = account.Get<Profile>();
        var purse = account.Get<Purse>();
        // Null for an account without a club; both club times are then sent as 0.
        var club = account.Club;
        return new()
        {
            User = User(account),
            UserGameId = account.Id,
            Club = ClubOf(account),
            GvgDollList = Dolls(account),
            GvgEntry = new() { FirstGameList = [.. profile.FirstBattles], SecondGameList = [.. profile.SecondBattles] },
            PersonalGvgTime1 = profile.Times[0],
            PersonalGvgTime2 = profile.Times[1],
            ClubGvgTime1 = club?.Slots[0] ?? 0,
            ClubGvgTime2 = club?.Slots[1] ?? 0,
            CurrentFollow = account.Realm.Get<Follows>().Of(account.UserId).Count,
            MaxFollow = Follows.Limit,
            FreeAppleGem = purse.FreeGems,
            PayAppleGem = purse.PaidGems,
            Jenny = purse[Item.Money(1)],
            CosmoPoints = purse[Item.CosmoPoints(1)],
            AstroCoin = purse[account.World.Get<Goods>("astroMedals").Times(1)],
            IsReName = profile.HasRenamed ? 0 : 1,
        };
    }

    private static Downlink_OtherProfileGenerator Other(Account viewer, Account account)
    {
        var follows = viewer.Realm.Get<Follows>();
        int[] times = account.Get<Profile>().Times;
        // The opposite of Follows.HasRoomFor: with 30 one-way follows the viewer can add only
        // those who already follow him. Someone he already follows is marked 1 before this is
        // looked at, a stranger then gets 2, and a follower gets 0.
        bool isBarred = follows.IsAtLimit(viewer.UserId) && !follows.Has(account.UserId, viewer.UserId);
        // IsBlock tells only of the viewer's own block. That the other has blocked him is not
        // shown.
        return new()
        {
            User = User(account),
            UserGameId = account.Id,
            Club = ClubOf(account),
            GvgDollList = Dolls(account),
            PersonalGvgTime1 = times[0],
            PersonalGvgTime2 = times[1],
            IsFollow =
                viewer == account || follows.Has(viewer.UserId, account.UserId) ? 1
                : isBarred ? 2
                : 0,
            IsBlock = viewer.Get<Profile>().Blocked.Contains(account.UserId) ? 1 : 0,
        };
    }

    private static ProfileUserDataGenerator User(Account account)
    {
        var player = account.Get<Player>();
        var profile = account.Get<Profile>();
        // The quest rank is the strongest of the quest teams, while the guild rank is that of the
        // one guild team. AstroFrequency is the number of battles that the participation is out
        // of, at most 14: with 84 wins, 51 losses and 11 taken part in, it reads 11 of 14.
        return new()
        {
            Name = player.Name,
            Level = player.Level,
            Comment = player.Comment,
            ThumnnailInfo = AvatarRecords.Thumbnail(account.Get<Wardrobe>().Worn),
            QuestDeckRank = Enumerable.Range(1, Teams.LastQuest).Max(team => Lineup.Strength(account, team)),
            GvgDeckRank = Lineup.Strength(account, Teams.Guild),
            AstroVictory = profile.Record.Wins,
            AstroDefeat = profile.Record.Losses,
            AstroFrequencyOfParticipation = profile.Record.TookPart,
            AstroFrequency = profile.Record.Held,
            GvgInvitationStatus = (int)(profile.WishesInvitation ? ClubInvitation.WISH : ClubInvitation.NOT_WISH),
        };
    }

    private static ProfileClubDataGenerator ClubOf(Account account)
    {
        // The club may be null and is passed on as it is, so Info has to give a record for that
        // case too, since its fields are read without a check.
        var info = ClubRecords.Info(account, account.Club);
        return new()
        {
            Id = info.ClubId,
            Name = info.ClubName,
            EmblemId = info.ClubEmblemId,
            LeaderUserName = info.ClubLeaderName,
            // This mark's frames begin at 0.
            ClubCondition = Math.Max(info.ChatRank - 1, 0),
            ClubRank = info.ClubRank,
            Ranking = info.ClubOrder,
            TotalWinRecord = info.TotalWinRecord,
            TotalLoseRecord = info.TotalLoseRecord,
            MemberCurrent = info.ClubMemberCurrent,
            MemberMax = info.ClubMemberMax,
        };
    }

    /// <summary>
    /// The same team that GvgDeckRank measures, so the dolls shown and the rank belong together.
    /// </summary>
    private static List<ProfileDollDataGenerator> Dolls(Account account) =>
        [.. Lineup.Of(account, Teams.Guild).Select(fighter => DollRecords.Profile(account.World, fighter.Doll))];
}
