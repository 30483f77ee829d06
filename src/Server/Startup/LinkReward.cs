using Vantrel.Server.Worlds;

namespace Vantrel.Server.Startup;

/// <summary>What a partner's link brings, once for each account.</summary>
[Table("Startup/link-rewards")]
internal sealed record LinkReward(int Id, Partner Partner, string Code, Item Item, string Text);

/// <summary>Who hands out links with rewards.</summary>
internal enum Partner
{
    Atom,
    PlayBit,
}
