using Vantrel.Records;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Something that has happened in a battle, for those who watch.</summary>
internal abstract record News
{
    /// <summary>By the battle's clock.</summary>
    public int Second { get; init; }
}

/// <summary>A duel that has been applied, or, without a defender, a shot.</summary>
/// <param name="Felled">How many of the defender's dolls fell.</param>
internal sealed record Struck(Member Attacker, Member? Defender, AttackResultDataGenerator Result, int Felled = 0) : News;

internal sealed record Broke(Member Victor, Member Broken, int Points) : News;

internal sealed record TacticsUsed(Member User, Member Target, int Index, Member[] Reached, Effect[] Effects) : News;

/// <summary>A person has taken over from the computer, or has left his place to it.</summary>
internal sealed record PresenceChanged(Member Member) : News;

/// <summary>The battle has begun or ended, or a core attack has: everybody needs an update at once.</summary>
internal sealed record SequenceChanged : News;

/// <summary>A line for both clubs' logs about the battle as a whole.</summary>
internal sealed record Announced(EChatSystemCategory Category, string Text) : News;

/// <summary>A line for both clubs' logs about one member.</summary>
internal sealed record Reported(Member About, EGvgChatActionId Action, string Text) : News;
