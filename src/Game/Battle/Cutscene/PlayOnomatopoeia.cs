using GameEngine.SharedData;
using Vantrel.Battle;

namespace Vantrel.Cutscene;

/// <summary>Shows a sound word. Its sheet has four for hits on the player's side, then four for the other.</summary>
public sealed class PlayOnomatopoeia : Particle_Play
{
    public static new readonly string StaticName = "Battle/Play Onomatopoeia";

    private const int WordsOfASide = 4;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        if (BattleManager.Instance is { IsDisplayOnomatopoeia: false })
            return;
        var results = thread.GetSharedData<IReadOnlyList<IDamageResultData>>(SharedDataKey.DamageResultDataList, []);
        base.OnBegin(thread, data);
        data.Particle?.StartFrame =
            results.Count == 0
                ? 0
                : ShowRandom.Source.Int(0, WordsOfASide) + WordsOfASide * (results[0].Target.TeamId ^ ETeamId.TeamSelf);
    }
}
