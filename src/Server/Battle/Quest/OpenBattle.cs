using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Battle;

/// <summary>The quest battle that an account was last given, until it is reported or another takes its place.</summary>
internal sealed class OpenBattle : ISubject
{
    /// <summary>None when no battle is open.</summary>
    public QuestRun? Run { get; private set; }

    /// <summary>By which enemies and chests are drawn. It holds until a battle is paid for, so nobody can draw again.</summary>
    public int? Seed { get; set; }

    /// <summary>The answer to the battle that was reported last, for a game that was killed before it could note so.</summary>
    public byte[]? Answer { get; private set; }

    /// <summary>The packed id of that battle's story.</summary>
    public int AnsweredStoryId { get; private set; }

    public void Open(QuestRun run)
    {
        Run = run;
        Answer = null;
    }

    public void Close() => Run = null;

    public void Close(QuestRun reported, byte[] answer)
    {
        AnsweredStoryId = StoryId.FromMaster(reported.QuestId);
        Answer = answer;
        Run = null;
    }
}

/// <summary>One go at a quest.</summary>
/// <param name="SupporterUserId">0 without a supporter, and for the doll that the quest lends.</param>
internal sealed record QuestRun(int QuestId, int SupporterUserId, int SupporterDollId, QuestWave[] Waves)
{
    /// <summary>The quest id of a battle that a developer has put together. It costs, pays and clears nothing.</summary>
    public const int Practice = 0;

    public bool IsPractice => QuestId == Practice;

    /// <summary>What the start takes. It stays as it was offered, also when a campaign ends meanwhile.</summary>
    public int Ap { get; init; }

    /// <summary>The numbers of the player's own dolls in it, whatever becomes of the team.</summary>
    public int[] Dolls { get; init; } = [];

    public bool IsStarted { get; set; }
    public int Continues { get; set; }

    /// <summary>The present defeat has been paid for.</summary>
    public bool HasContinued { get; set; }
}

/// <summary>The enemies of a wave, and those that they can turn into.</summary>
internal sealed record QuestWave(Foe[] Enemies, Foe[] Forms);

/// <summary>An enemy of a battle with the chest that was drawn for it.</summary>
internal sealed record Foe(int CharacterId, int EnemyId, EChestType Chest);
