using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;

namespace Vantrel.Server.Social;

/// <summary>What residents say, and what they have said while no player looked.</summary>
internal static class ResidentLines
{
    private const int FirstClubLines = 30;
    private const int FirstAstroLines = 130;
    private const int LinesForAStamp = 7;

    private static readonly TimeSpan sFirstPause = TimeSpan.FromMinutes(20);
    private static readonly TimeSpan sLaterPause = TimeSpan.FromHours(1);

    /// <param name="name">Whom he speaks to.</param>
    public static string Pick(Realm realm, Occasion occasion, string name = "")
    {
        var texts = Texts(realm, occasion);
        return texts[realm.Random.Next(texts.Length)].Replace("{name}", name);
    }

    public static void Begin(Realm realm, ChatLog log, EChatType channel)
    {
        int count = channel == EChatType.Astro ? FirstAstroLines : FirstClubLines;
        Converse(realm, log, count, since: realm.Clock.Now - count * sFirstPause);
    }

    /// <summary>A line for each silent hour, and no more than suits the club's liveliness.</summary>
    public static void CatchUp(Realm realm, ChatLog log)
    {
        // The talk of days that a clock which was ahead has skipped.
        log.Lines.RemoveAll(line => line.Time - realm.Clock.Now > sFirstPause);
        if (log.Lines is not [.., var last] || ClubOf(realm, log) is not { } club)
            return;
        int count = (int)Math.Min((realm.Clock.Now - last.Time) / sLaterPause, 2 * club.ChatRank);
        if (count > 0)
            Converse(realm, log, count, last.Time);
    }

    private static Club? ClubOf(Realm realm, ChatLog log) => log.ClubId is { } id ? realm.Find<Club>(id) : null;

    private static string[] Texts(Realm realm, Occasion occasion) =>
        [.. realm.World.All<ResidentLine>().Where(line => line.Occasion == occasion).Select(line => line.Text)];

    // One makes small talk and another answers, in words or with a stamp.
    private static void Converse(Realm realm, ChatLog log, int count, DateTime since)
    {
        ChatLine.Speaker[] speakers =
        [
            .. (ClubOf(realm, log)?.Members ?? [])
                .Select(member => new Account(realm, member.UserId))
                .Where(account => realm.Get<Residents>().RowOf(account) is { Away: 0 })
                .Select(ChatLine.Speaker.Of),
        ];
        if (speakers.Length == 0)
            return;
        string[] topics = Texts(realm, Occasion.SmallTalk);
        string[] answers = Texts(realm, Occasion.Answer);
        realm.Random.Shuffle(topics);
        realm.Random.Shuffle(answers);
        var pause = (realm.Clock.Now - since) / count;
        for (int i = 0, speaker = 0; i < count; i++)
        {
            bool isAnswer = i % 2 == 1;
            string[] texts = isAnswer ? answers : topics;
            var content =
                isAnswer && i % LinesForAStamp == 0
                    ? ChatContent.Stamp(StampSets.Any(realm))
                    : ChatContent.Words(texts[i / 2 % texts.Length].Replace("{name}", speakers[speaker].Name));
            speaker = (speaker + realm.Random.Next(1, speakers.Length)) % speakers.Length;
            // The last one is recent, so that the next look finds no silence to fill.
            var time =
                i == count - 1
                    ? realm.Clock.Now - sFirstPause * realm.Random.NextDouble()
                    : since + pause * (i + realm.Random.NextDouble());
            log.Add(realm, time, content, speakers[speaker]);
        }
    }
}
