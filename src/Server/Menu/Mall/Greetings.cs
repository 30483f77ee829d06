using Vantrel.Server.Accounts;

namespace Vantrel.Server.Menu;

/// <summary>Finds the owners of the mall something to say.</summary>
internal static class Greetings
{
    /// <summary>A line about the time of day, or about one of the news that are true.</summary>
    public static string Draw(Account account, MallArea area, params (GreetingTopic Topic, bool IsTrue)[] news)
    {
        var topics = news.Where(one => one.IsTrue).Select(one => one.Topic).Append(TimeOfDay(account.Clock.Now.Hour)).ToList();
        var lines = account.World.All<Greeting>().Where(line => line.Area == area && topics.Contains(line.Topic)).ToList();
        return lines.Count == 0 ? "" : lines[account.Random.Next(lines.Count)].Text;
    }

    private static GreetingTopic TimeOfDay(int hour) =>
        hour switch
        {
            >= 5 and < 11 => GreetingTopic.Morning,
            >= 11 and < 17 => GreetingTopic.Day,
            >= 17 and < 22 => GreetingTopic.Evening,
            _ => GreetingTopic.Night,
        };
}
