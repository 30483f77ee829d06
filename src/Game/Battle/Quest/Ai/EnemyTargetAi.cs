using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Whom an enemy likes to attack.</summary>
public enum EnemyTargetAiType
{
    Anybody,
    FrontRow,
    BackRow,
    LowestHp,
    WeakerForce,
    HighestBurstPoint,
    InBadStatus,
}

/// <summary>An enemy's target. It is drawn anew at every read.</summary>
public class TargetComponent_Enemy(BattleCharacter enemy, EnemyTargetAiType liking = EnemyTargetAiType.Anybody)
    : TargetComponent(enemy)
{
    private const int LikedRowWeight = 2;

    public override BattleCharacter? Target =>
        liking switch
        {
            EnemyTargetAiType.FrontRow => ByRow(FormationId.Forward),
            EnemyTargetAiType.BackRow => ByRow(FormationId.Backward),
            EnemyTargetAiType.LowestHp => Mostly(dolls => dolls.MinBy(doll => doll.GetComponent<DamageableComponent>().Hp)),
            EnemyTargetAiType.WeakerForce => Mostly(dolls => AnyOf(dolls.FindAll(IsWeaker))),
            EnemyTargetAiType.HighestBurstPoint => Mostly(dolls =>
                dolls.MaxBy(doll => doll.GetComponent<BurstPointComponent>().BurstPoint)
            ),
            EnemyTargetAiType.InBadStatus => Mostly(dolls =>
                AnyOf(dolls.FindAll(doll => doll.GetComponent<StatusComponent>().InBadStatus))
            ),
            _ => AnyOf(Living),
        };

    private static Rng Random => BattleManager.Instance.RulesRandom;
    private Team Opponents => BattleManager.Instance.GetTeam(_BattleCharacter.TeamId ^ 1)!;
    private List<BattleCharacter> Living =>
        Opponents.CharacterList.FindAll(doll => !doll.GetComponent<DamageableComponent>().IsDead);

    protected override void OnLostTarget() { }

    private static BattleCharacter? AnyOf(List<BattleCharacter> dolls) => dolls.Count == 0 ? null : Random.OneOf(dolls);

    private BattleCharacter? Mostly(Func<List<BattleCharacter>, BattleCharacter?> pick) =>
        (Random.Float(0, 1) < ConstBattleConfig.EnemyAiProbablility ? pick(Living) : null) ?? AnyOf(Living);

    private bool IsWeaker(BattleCharacter doll) =>
        DamageType.GetDamageType(_BattleCharacter.ForceType, doll.ForceType) is DamageType.Up or DamageType.HighUp;

    private BattleCharacter? ByRow(int likedRow)
    {
        var weighted = Opponents
            .GetFormationList(FormationId.Forward)
            .Concat(Opponents.GetFormationList(FormationId.Backward))
            .Where(place => place.CurrentBattleCharacter is { } doll && QuestBattleManager.IsStanding(doll))
            .Select(place =>
                (
                    Doll: place.CurrentBattleCharacter,
                    Weight: place._FormationId.ForwardOrBackward == likedRow ? LikedRowWeight : 1
                )
            )
            .ToList();
        float draw = Random.Float(0, 1) * weighted.Sum(entry => entry.Weight);
        foreach (var (doll, weight) in weighted)
            if ((draw -= weight) < 0)
                return doll;
        return weighted.LastOrDefault().Doll;
    }
}
