namespace Vantrel.Battle.Gvg;

/// <summary>
/// A duel that is being fought. While it is registered, its sides have their teams, their phases and their AIs.
/// </summary>
public class DuelContext(DuelBeginInfo beginInfo) : IService
{
    private readonly Ai[] mAis = [new GvgEnemyTeamAi(), new PlayerAutoAi()];

    public DuelBeginInfo BeginInfo => beginInfo;
    public DuelCoreInfo CoreInfo { get; } = new();

    /// <summary>What each defending doll has gained, whatever her gauge could take: the server's may be emptier.</summary>
    public Dictionary<BattleCharacter, float> UnclampedChangeBurstPointDictionary { get; } = [];

    public void OnRegisteredByServiceLocator()
    {
        Array.ForEach(mAis, ServiceLocator.Require<AiManager>().RegisterAi);
        ServiceLocator.RegisterService(new DuelTeamProvider_Gvg(BeginInfo));
        ServiceLocator.RegisterService(new PhaseProvider_Gvg(BeginInfo.Attacker, BeginInfo.Defender));
        foreach (var doll in BeginInfo.DefenderDollList)
        {
            UnclampedChangeBurstPointDictionary[doll] = 0;
            doll.GetComponent<GvgDollBurstPointComponent>().OnUnclampdBurstPointChangedCallback += OnDefenderBurstPointChanged;
        }
    }

    public void OnUnregisteredByServiceLocator()
    {
        Array.ForEach(mAis, ServiceLocator.Require<AiManager>().UnregisterAi);
        ServiceLocator.UnregisterService<DuelTeamProviderBase>();
        foreach (var doll in BeginInfo.DefenderDollList)
            doll.GetComponent<GvgDollBurstPointComponent>().OnUnclampdBurstPointChangedCallback -= OnDefenderBurstPointChanged;
    }

    private void OnDefenderBurstPointChanged(BurstPointComponent gauge, float change) =>
        UnclampedChangeBurstPointDictionary[gauge._BattleCharacter] += change;
}

/// <summary>A player and his dolls in the duel are one team, which has his id.</summary>
public class DuelTeamProvider_Gvg(DuelBeginInfo info) : DuelTeamProviderBase
{
    private readonly DuelTeam[] mTeams =
    [
        TeamOf(info.Attacker, info.AttackerDollList),
        TeamOf(info.Defender, info.DefenderDollList),
    ];

    public override DuelTeam GetTeam(BattleCharacter member) =>
        mTeams.First(team => team.TeamId == member.OwnerOrSelf._CharacterId.Id);

    private static DuelTeam TeamOf(BattleCharacter player, List<BattleCharacter> dolls)
    {
        var team = new DuelTeam(player._CharacterId.Id);
        team.CharacterList.AddRange(dolls);
        return team;
    }
}

/// <summary>The two phases of a duel.</summary>
public class PhaseProvider_Gvg(BattleCharacter attacker, BattleCharacter defender) : PhaseProviderBase
{
    public GvgBattleManager.AttackerPlayerPhase AttackerPlayerPhase => (GvgBattleManager.AttackerPlayerPhase)Phase[0];
    public GvgBattleManager.DefenderPlayerPhase DefenderPlayerPhase => (GvgBattleManager.DefenderPlayerPhase)Phase[1];

    protected override BattleManager.Phase[] CreatePhaseList() =>
        [new GvgBattleManager.AttackerPlayerPhase(attacker), new GvgBattleManager.DefenderPlayerPhase(defender)];
}
