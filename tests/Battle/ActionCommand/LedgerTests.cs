/*
 * Plays short battle scenes from scripts written as text and notes what the battle is told: each
 * damage, each callback and the end. Play sets up the scene, connects these three with game.Notes
 * and starts it, and the frames then run through game.Step. The notes must come out complete and
 * in order even if a script repeats, swaps or omits something, and the number of log lines shows
 * whether that was noticed.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Cutscene;
using Vantrel.Tests.Cutscene;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Tests.Battle;

/// <summary>What a battle hears of a scene, whatever its scripts do.</summary>
public class LedgerTests
{
    private const string Controller =
        """Controller: {"t": "RunSubScript", "id": "Defender"}, {"t": "RunSubScript", "id": "Defender|1"}""";
    private const string Hit = """{"t": "PlayDamageEffect"}""";
    /// <summary>
    /// The 30 has to match the number in Type_Defender | 30, under which Play registers the
    /// callback.
    /// </summary>
    private const string Call = """{"t": "ExecuteCallback", "hashCode": 30}""";
    private const string Wait = """{"t": "WaitForFrames", "durationInFrames": 9}""";
    private const string Half = """{"t": "PlayDevidedDamageEffect", "damageRate": 0.5, "count": 1, "durationInFrames": 1}""";

    /// <summary>
    /// A repeated hit or call adds nothing. A call that comes before the hit is held back until
    /// after it, and one that the script lacks is made up for at the end, each with one line in the
    /// log. Without any Defender script the damage and the call still arrive, with three lines.
    /// </summary>
    [Theory]
    [InlineData($"{Hit}, {Call}", false, "1000 last, call, end", 0)]
    [InlineData($"{Hit}, {Hit}, {Call}, {Call}", false, "1000 last, call, end", 0)]
    [InlineData($"{Call}, {Hit}", false, "1000 last, call, end", 1)]
    [InlineData(Hit, false, "1000 last, call, end", 1)]
    [InlineData($"{Half}, {Wait}, {Hit}, {Call}", true, "500, 500 last, call, end", 2)]
    [InlineData(null, false, "1000 last, call, end", 3)]
    public void EveryResultAndThenEveryCallbackArrivesOnce(string? script, bool isCutOff, string expected, int logLines)
    {
        using var game = new CutsceneGame(script == null ? Controller : $"{Controller}\nDefender: {script}");
        var scene = Play(game, new Change(1000));
        // Half takes one frame and Wait nine, so after three steps the scene stands in the wait.
        // Stopping it there leaves 500 of 1000 open, and these must follow as the last hit before
        // the call and the end.
        game.Step(3);
        if (isCutOff)
            scene.Stop();
        game.Step(20);
        Assert.Equal(expected, string.Join(", ", game.Notes));
        Assert.Equal(logLines, game.Log.Count);
    }

    [Fact]
    public void ABattleThatIsLeftHearsNoMoreButIsCleanedUp()
    {
        using var game = new CutsceneGame($"{Controller}\nDefender: {Wait}, {Hit}, {Call}");
        Play(game, new Change(1000), scene => scene.CleansUp(() => game.Notes.Add("clean")));
        // The scene is cleared before its first frame, so neither damage nor call nor even the end
        // is heard, only the clean-up.
        game.Manager.ForceClear();
        game.Step(20);
        Assert.Equal(["clean"], game.Notes);
        Assert.Empty(game.Log);
    }

    /// <summary>
    /// Half of 1000 is spread over four hits of about 125 each, which together make exactly 500.
    /// The second command asks for 0.3, but as it holds the last damage its two hits bring all of
    /// the remaining 500.
    /// </summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(-1000)]
    public void DividedHitsAddUpToTheDamageOrTheHeal(int damage)
    {
        using var game = new CutsceneGame(
            $$"""
            {{Controller}}
            Defender: {"t": "PlayDevidedDamageEffect", "damageRate": 0.5, "count": 4, "durationInFrames": 8}, {{Wait}},
              {"t": "PlayDevidedDamageEffect", "damageRate": 0.3, "count": 2, "isLastDamage": true, "durationInFrames": 4},
              {{Wait}}, {{Call}}
            """
        );
        Play(game, new Change(damage));
        game.Step(30);
        // The last two notes are the call and the end. Multiplying by the sign turns the hits of a
        // heal positive, so both cases share the same checks.
        int[] hits = [.. game.Notes[..^2].Select(note => int.Parse(note.Split(' ')[0]) * Math.Sign(damage))];
        Assert.Equal((6, 500, 1000), (hits.Length, hits[..4].Sum(), hits.Sum()));
        Assert.All(hits[..3], hit => Assert.InRange(hit, 118, 131));
        // Counting from zero, 5 is the sixth hit, so none before it may be marked as the last.
        Assert.Equal(5, game.Notes.FindIndex(note => note.EndsWith("last")));
        Assert.Empty(game.Log);
    }

    private static Process Play(CutsceneGame game, Change result, Action<BattleScene>? more = null)
    {
        PlayDamageEffect.OnPlayedDamageEffectCallback += (_, isLast, damage) =>
            game.Notes.Add(isLast ? $"{damage} last" : $"{damage}");
        var scene = new BattleScene("Controller")
            .Cast(Type_Defender, "Defender", new SceneObject("Victim"))
            .Shows(Type_Defender, [result])
            .Calls(Type_Defender, Type_Defender | 30, () => game.Notes.Add("call"));
        // Additions have to be made before the scene is played.
        more?.Invoke(scene);
        return scene.Play(() => game.Notes.Add("end"));
    }

    /// <summary>
    /// A positive number is damage, a negative one a heal, and zero is neither. Attacker and Target
    /// are null, so scripts played with this result must not depend on them.
    /// </summary>
    private sealed record Change(int Damage) : IDamageResultData
    {
        public bool HasDamage => Damage > 0;
        public bool HasHeal => Damage < 0;
        public BattleCharacter Attacker => null!;
        public BattleCharacter Target => null!;
        public EBattleTriggerType BattleType => EBattleTriggerType.Normal;
        public IReadOnlyList<EArtParticleEffectId> ParticleEffectIdList { get; set; } = [];
        public IReadOnlyList<EArtSoundEffectId> SoundEffectIdList { get; set; } = [];
    }
}
