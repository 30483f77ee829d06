using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Some days on which one kind of quest costs less or yields more.</summary>
[Table("Menu/Quest/campaigns")]
internal sealed record Campaign(int Id, CampaignTarget Target, BoostType Boost, [Range(1, 100)] int Percent, Period Open);

/// <summary>The campaigns that are on, for the screens that announce them and the quests that apply them.</summary>
internal static class Campaigns
{
    public static IEnumerable<Campaign> Running(Account account) =>
        account.World.All<Campaign>().Where(row => row.Open.Includes(account.Clock.Now, account.FirstDay));

    /// <summary>What a cost, a chance or a gain comes to today, rounded up.</summary>
    public static int Apply(Account account, CampaignTarget target, BoostType boost, int amount)
    {
        int percent = Running(account).FirstOrDefault(row => row.Target == target && row.Boost == boost)?.Percent ?? 0;
        return (int)Math.Ceiling(amount * (100.0 + (boost == BoostType.LessAp ? -percent : percent)) / 100);
    }

    /// <summary>One entry for each kind of quest that has a campaign.</summary>
    public static List<QuestBoostDataGenerator> Write(Account account, CampaignTarget? only = null) =>
        [.. Running(account).Where(row => row.Target == (only ?? row.Target)).GroupBy(row => row.Target, Write)];

    private static QuestBoostDataGenerator Write(CampaignTarget target, IEnumerable<Campaign> rows) =>
        new()
        {
            QuestTarget = (int)target,
            BoostList =
            [
                .. rows.Select(row => new BoostDataGenerator { BoostType = (int)row.Boost, BoostParam = $"{row.Percent}%" }),
            ],
        };
}
