namespace Vantrel.Server.Accounts;

/// <summary>All that the server keeps of one player. Every answer is worked out from it.</summary>
internal sealed class Account
{
    /// <summary>The number that players see and give to each other.</summary>
    public required string Id { get; init; }
    public required string LoginHash { get; init; }
    public string TokenHash { get; set; } = "";

    public string Name { get; set; } = "";
    public int Progress { get; set; }
    public bool HasAgreed { get; set; }
    public AvatarLook Avatar { get; set; } = new(0, 0, 0, 0);

    /// <summary>By call: answers to give again instead of carrying the same request out twice.</summary>
    public Dictionary<string, KeptAnswer> KeptAnswers { get; init; } = [];
}

/// <summary>The parts that a player wears.</summary>
internal sealed record AvatarLook(int Hair, int Face, int Upper, int Lower);

/// <summary>The hash of a request that has been carried out, its answer, and the calls that end its keeping.</summary>
internal sealed record KeptAnswer(byte[] Question, byte[] Answer, string[] Until);
