using Vantrel.Battle.BehaviourTrees;
using static Vantrel.Battle.Quest.QuestBattleManager;

namespace Vantrel.Battle.Quest;

/// <summary>A step in the decision of the enemies, which is about those who are to act in this phase.</summary>
public abstract class AiLeaf_OfEnemies : Leaf
{
    protected static List<BattleCharacter_Enemy> QueueOf(BehaviourTree tree) =>
        (List<BattleCharacter_Enemy>)tree._SharedData[BattleAiKey.AttackerQueue];

    /// <summary>Who acts now; none before anybody was chosen.</summary>
    protected static BattleCharacter_Enemy? AttackerOf(BehaviourTree tree) =>
        (BattleCharacter_Enemy?)tree._SharedData.GetValueOrDefault(BattleAiKey.Attacker);

    /// <summary>The same for a step that comes after the choice.</summary>
    protected static BattleCharacter_Enemy ChosenOf(BehaviourTree tree) =>
        (BattleCharacter_Enemy)tree._SharedData[BattleAiKey.Attacker];

    protected static bool IsAwake(BattleCharacter enemy) => IsStanding(enemy) && !enemy.GetComponent<StatusComponent>().IsSleep;
}

/// <summary>Is it the enemies' turn?</summary>
public class AiLeaf_CheckEnemyPhase() : AiLeaf_Condition(() => PhaseProvider_Quest.Instance.CurrentPhase is EnemyPhase);

/// <summary>Have they actions left?</summary>
public class AiLeaf_CheckEnemyActionPoint() : AiLeaf_Condition(() => PhaseProvider_Quest.Instance._EnemyPhase.PhaseCount > 0);

/// <summary>Is nobody waiting to act? Those who have fled, fallen, dozed off or been replaced since wait no more.</summary>
public class AiLeaf_CheckCharacterQueue : AiLeaf_OfEnemies
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        tree._SharedData.TryAdd(BattleAiKey.AttackerQueue, new List<BattleCharacter_Enemy>());
        QueueOf(tree).RemoveAll(enemy => !IsAwake(enemy));
        return QueueOf(tree).Count == 0 ? ENodeReturn.Success : ENodeReturn.Failure;
    }
}

/// <summary>Chooses up to three who are to act. One who may attack several times can be among them as often.</summary>
public class AiLeaf_CheckHasActiveCharacter : AiLeaf_OfEnemies
{
    /// <summary>Who comes first for the actions of a phase: each kind with all above it that are left.</summary>
    private static readonly EEnemyType[] sRanks =
    [
        EEnemyType.Boss,
        EEnemyType.VantrelUser,
        EEnemyType.RareEnemy,
        EEnemyType.Normal,
    ];

    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        List<BattleCharacter_Enemy> pool =
        [
            .. Instance
                .Enemies.Cast<BattleCharacter_Enemy>()
                .Where(enemy => IsAwake(enemy) && enemy.GetComponent<AiComponent_Enemy>().CanAttack),
        ];
        List<BattleCharacter_Enemy> queue = [];
        foreach (var rank in sRanks)
            Fill(queue, () => pool.FindAll(enemy => enemy.EnemyType >= rank && !queue.Contains(enemy)));
        Fill(queue, () => pool.FindAll(enemy => queue.Count(queued => queued == enemy) < enemy.AttackCount));
        tree.AddSharedData(BattleAiKey.AttackerQueue, queue);
        return ENodeReturn.Success;
    }

    private static void Fill(List<BattleCharacter_Enemy> queue, Func<List<BattleCharacter_Enemy>> eligible)
    {
        while (queue.Count < EnemyPhase.MaxActionCount && eligible() is [_, ..] some)
            queue.Add(Instance.RulesRandom.OneOf(some));
    }
}

/// <summary>Shuffles them. Uneven on purpose: nobody gets behind the first, so the highest rank acts last.</summary>
public class AiLeaf_RondomAttacker : AiLeaf_OfEnemies
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        List<BattleCharacter_Enemy> shuffled = [];
        foreach (var enemy in QueueOf(tree))
            shuffled.Insert(Instance.RulesRandom.Int(0, shuffled.Count), enemy);
        tree.AddSharedData(BattleAiKey.AttackerQueue, shuffled);
        return ENodeReturn.Success;
    }
}

/// <summary>Lets the next of them act.</summary>
public class AiLeaf_SelectCharacter : AiLeaf_OfEnemies
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var queue = QueueOf(tree);
        if (queue.Count == 0)
            return ENodeReturn.Failure;
        tree.AddSharedData(BattleAiKey.Attacker, queue[0]);
        queue.RemoveAt(0);
        return ENodeReturn.Success;
    }
}

/// <summary>Is anybody left whom they could hit?</summary>
public class AiLeaf_CheckHasActiveTarget() : AiLeaf_Condition(() => Instance.Dolls.Exists(IsStanding));

/// <summary>May the enemy that was chosen attack again in this phase? No tree asks: the queue holds only such.</summary>
public class AiLeaf_CheckAttackCount : AiLeaf_OfEnemies
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree) =>
        AttackerOf(tree)?.GetComponent<AiComponent_Enemy>().CanAttack == true ? ENodeReturn.Success : ENodeReturn.Failure;
}

/// <summary>Ends the phase, though actions may be left.</summary>
public class AiLeaf_DoExitEnemyPhase : AiLeaf_OfEnemies
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        tree.AddSharedData(BattleAiKey.AttackerQueue, new List<BattleCharacter_Enemy>());
        PhaseProvider_Quest.Instance._EnemyPhase.ExitEnemyPhase();
        return ENodeReturn.Success;
    }
}
