/*
 * Clones a particle template when the command begins, picks which sound word of the sheet it shows
 * from the first damage result that the thread shares, and destroys the clone at the end.
 */
using GameEngine.SharedData;
using Vantrel.Battle;

namespace Vantrel.Cutscene;

/// <summary>Shows a sound word. Its sheet has four for hits on the player's side, then four for the other.</summary>
public sealed class PlayOnomatopoeia : ParticleCommand
{
    public static readonly string StaticName = "Battle/Play Onomatopoeia";

    private const int WordsOfASide = 4;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        // With no battle manager at all the pattern fails to match, so the word is still shown.
        if (Template == null || BattleManager.Instance is { IsDisplayOnomatopoeia: false }) return;
        var results = thread.GetSharedData<IReadOnlyList<IDamageResultData>>(SharedDataKey.DamageResultDataList, []);
        data.Particle = Start(thread, Template.Clone());
        // The XOR gives 0 for TeamSelf, so a draw of 2 shows frame 2; where the XOR gives 1, it
        // shows frame 6.
        data.Particle.StartFrame = results.Count == 0
            ? 0
            : ShowRandom.Source.Int(0, WordsOfASide) + WordsOfASide * (results[0].Target.TeamId ^ ETeamId.TeamSelf);
        thread.Process.RegistFinalizeCommand(new FinalizeCommand_Destroy(data.Particle.Object));
    }

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        if (data.Particle.Exists()) data.Particle.Object.Destroy();
        data.Particle = null;
    }
}
