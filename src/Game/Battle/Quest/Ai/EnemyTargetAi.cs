using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>The ways to choose a target. Enemies use the first; what the others like tells their class.</summary>
public enum EnemyTargetAiType
{
    Ai0,
    Ai1,
    Ai2,
    Ai3,
    Ai4,
    Ai5,
    Ai6,
    Number,
}

/// <summary>An enemy's target. It is drawn anew at every read.</summary>
public class TargetComponent_Enemy(BattleCharacter enemy, EnemyTargetAiType type = EnemyTargetAiType.Ai0) : TargetComponent(enemy)
{
    private readonly EnemyTargetAi mAi = EnemyTargetAiFactory.CreateAi(type, enemy);

    public override BattleCharacter? Target => mAi.CalculateTarget();

    protected override void OnLostTarget() { }
}

/// <summary>Makes the class of a type.</summary>
public static class EnemyTargetAiFactory
{
    private static readonly Func<BattleCharacter, EnemyTargetAi>[] sAiTable =
    [
        owner => new EnemyTargetAi0(owner),
        owner => new EnemyTargetAi1(owner),
        owner => new EnemyTargetAi2(owner),
        owner => new EnemyTargetAi3(owner),
        owner => new EnemyTargetAi4(owner),
        owner => new EnemyTargetAi5(owner),
        owner => new EnemyTargetAi6(owner),
    ];

    public static EnemyTargetAi CreateAi(EnemyTargetAiType type, BattleCharacter owner) => sAiTable[(int)type](owner);
}

/// <summary>Chooses one of the other side for an enemy.</summary>
public abstract class EnemyTargetAi(BattleCharacter owner)
{
    protected static Rng Random => BattleManager.Instance.RulesRandom;
    protected BattleCharacter Owner => owner;
    protected Team Opponents => BattleManager.Instance.RequireTeam(owner.TeamId ^ 1);

    protected List<BattleCharacter> Living =>
        Opponents.CharacterList.FindAll(doll => !doll.GetComponent<DamageableComponent>().IsDead);

    public abstract BattleCharacter? CalculateTarget();

    protected BattleCharacter? CalculateTargetRandom() => AnyOf(Living);

    /// <summary>Goes mostly for a certain doll, if there is such a one.</summary>
    protected BattleCharacter? CalculateTargetMostly(Func<BattleCharacter?> pick) =>
        (Random.Float(0, 1) < ConstBattleConfig.EnemyAiProbablility ? pick() : null) ?? CalculateTargetRandom();

    protected static BattleCharacter? AnyOf(List<BattleCharacter> dolls) => dolls.Count == 0 ? null : Random.OneOf(dolls);
}

/// <summary>Anybody.</summary>
public class EnemyTargetAi0(BattleCharacter owner) : EnemyTargetAi(owner)
{
    public override BattleCharacter? CalculateTarget() => CalculateTargetRandom();
}

/// <summary>Likes some places of a team better than others.</summary>
/// <param name="probablilityTable">How much, for the places in front and then for those behind.</param>
public abstract class EnemyTargetAi_ByPlace(BattleCharacter owner, float[] probablilityTable) : EnemyTargetAi(owner)
{
    public override BattleCharacter? CalculateTarget()
    {
        var weighted = Opponents
            .GetFormationList(FormationId.Forward)
            .Concat(Opponents.GetFormationList(FormationId.Backward))
            .Zip(probablilityTable, (place, weight) => (Doll: place.CurrentBattleCharacter, Weight: weight))
            .Where(entry => entry.Doll is { } doll && QuestBattleManager.IsStanding(doll))
            .ToList();
        float draw = Random.Float(0, 1) * weighted.Sum(entry => entry.Weight);
        foreach (var (doll, weight) in weighted)
        {
            draw -= weight;
            if (draw < 0)
                return doll;
        }
        return weighted.LastOrDefault().Doll;
    }
}

/// <summary>The front row.</summary>
public class EnemyTargetAi1(BattleCharacter owner) : EnemyTargetAi_ByPlace(owner, [0.2f, 0.2f, 0.2f, 0.1f, 0.1f, 0.1f]);

/// <summary>The back row.</summary>
public class EnemyTargetAi2(BattleCharacter owner) : EnemyTargetAi_ByPlace(owner, [0.1f, 0.1f, 0.1f, 0.2f, 0.2f, 0.2f]);

/// <summary>The weakest.</summary>
public class EnemyTargetAi3(BattleCharacter owner) : EnemyTargetAi(owner)
{
    public override BattleCharacter? CalculateTarget() => CalculateTargetMostly(GetLowestHpDoll);

    private BattleCharacter? GetLowestHpDoll() => Living.MinBy(doll => doll.GetComponent<DamageableComponent>().Hp);
}

/// <summary>One of a force that the enemy's own beats.</summary>
public class EnemyTargetAi4(BattleCharacter owner) : EnemyTargetAi(owner)
{
    public override BattleCharacter? CalculateTarget() => CalculateTargetMostly(GetBadForceTypeDoll);

    private BattleCharacter? GetBadForceTypeDoll() =>
        AnyOf(
            Living.FindAll(doll =>
                DamageType.GetDamageType(Owner.ForceType, doll.ForceType) is DamageType.Up or DamageType.HighUp
            )
        );
}

/// <summary>The one who is nearest to her burst.</summary>
public class EnemyTargetAi5(BattleCharacter owner) : EnemyTargetAi(owner)
{
    public override BattleCharacter? CalculateTarget() => CalculateTargetMostly(GetHighestBurstPointDoll);

    private BattleCharacter? GetHighestBurstPointDoll() =>
        Living.MaxBy(doll => doll.GetComponent<BurstPointComponent>().BurstPoint);
}

/// <summary>One with an ailment.</summary>
public class EnemyTargetAi6(BattleCharacter owner) : EnemyTargetAi(owner)
{
    public override BattleCharacter? CalculateTarget() => CalculateTargetMostly(GetInBadStatusDoll);

    private BattleCharacter? GetInBadStatusDoll() =>
        AnyOf(Living.FindAll(doll => doll.GetComponent<StatusComponent>().InBadStatus));
}
