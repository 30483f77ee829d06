using Vantrel.Battle.BehaviourTrees;
using static Vantrel.Battle.Quest.QuestBattleManager;
using static Vantrel.Battle.Quest.StatusComponent_Enemy;

namespace Vantrel.Battle.Quest;

/// <summary>Plays the enemies: up to three of them act in a phase, each when the one before has been shown.</summary>
public class EnemyTeamAi : Ai
{
    /// <summary>Who comes first for the actions of a phase: each kind with all above it that are left.</summary>
    private static readonly EEnemyType[] sRanks =
    [
        EEnemyType.Boss,
        EEnemyType.VantrelUser,
        EEnemyType.RareEnemy,
        EEnemyType.Normal,
    ];

    private readonly BehaviourTree mBehaviourTree;
    private List<BattleCharacter_Enemy> mAttackerQueue = [];
    private BattleCharacter_Enemy mAttacker = null!;

    public EnemyTeamAi() => mBehaviourTree = new BehaviourTree { RootNode = InitializeBehaviourTreeRootNode() };

    private static QuestBattleManager Battle => Instance;
    private static EnemyPhase Phase => PhaseProvider_Quest.Instance._EnemyPhase;

    public override void Update() => mBehaviourTree.Run();

    private Composite_Sequence InitializeBehaviourTreeRootNode() =>
        new()
        {
            NodeList =
            [
                new AiLeaf_CheckState_BattleLoop(),
                new AiLeaf_CheckEnemyPhase(),
                new AiLeaf_CheckCutsceneCommand(),
                new AiLeaf_Step(() => Phase.PhaseCount > 0),
                AiLeaf_Step.Always(RefillQueue),
                new Composite_Selector { NodeList = [InitializeActionNode(), AiLeaf_Step.Always(ExitEnemyPhase)] },
            ],
        };

    private Composite_Sequence InitializeActionNode() =>
        new()
        {
            NodeList =
            [
                new AiLeaf_Step(SelectCharacter),
                new AiLeaf_Step(() => Battle.Dolls.Exists(IsStanding)),
                new Composite_Selector
                {
                    NodeList =
                    [
                        new AiLeaf_Step(TriggerSkillAttackByArt<EnemyActionNextTurnInfo>),
                        new AiLeaf_Step(TriggerSkillAttackByArt<EnemyActionMirrorInfo>),
                        new AiLeaf_Step(TriggerSkillAttackByArt<EnemyActionRevengeInfo>),
                        new AiLeaf_Step(TriggerSkillAttackByArt<EnemyActionTurnInfo>),
                        new AiLeaf_Step(TriggerSkillAttack),
                        AiLeaf_Step.Always(() => Commands.TriggerNormalAttack(mAttacker)),
                    ],
                },
            ],
        };

    // Those in the queue may have fled, fallen, dozed off or been replaced since it was filled.
    private void RefillQueue()
    {
        mAttackerQueue.RemoveAll(enemy => !IsAwake(enemy));
        if (mAttackerQueue.Count == 0)
            mAttackerQueue = Shuffled(ChooseAttackers());
    }

    private static bool IsAwake(BattleCharacter enemy) => IsStanding(enemy) && !enemy.GetComponent<StatusComponent>().IsSleep;

    private static List<BattleCharacter_Enemy> ChooseAttackers()
    {
        List<BattleCharacter_Enemy> pool =
        [
            .. Battle
                .Enemies.Cast<BattleCharacter_Enemy>()
                .Where(enemy => IsAwake(enemy) && enemy.GetComponent<AiComponent_Enemy>().CanAttack),
        ];
        List<BattleCharacter_Enemy> queue = [];
        foreach (var rank in sRanks)
            Fill(queue, () => pool.FindAll(enemy => enemy.EnemyType >= rank && !queue.Contains(enemy)));
        Fill(queue, () => pool.FindAll(enemy => queue.Count(queued => queued == enemy) < enemy.AttackCount));
        return queue;
    }

    private static void Fill(List<BattleCharacter_Enemy> queue, Func<List<BattleCharacter_Enemy>> eligible)
    {
        while (queue.Count < EnemyPhase.MaxActionCount && eligible() is [_, ..] some)
            queue.Add(Battle.RulesRandom.OneOf(some));
    }

    // Uneven on purpose: nobody gets behind the first, so the highest rank acts last.
    private static List<BattleCharacter_Enemy> Shuffled(List<BattleCharacter_Enemy> queue)
    {
        List<BattleCharacter_Enemy> shuffled = [];
        foreach (var enemy in queue)
            shuffled.Insert(Battle.RulesRandom.Int(0, shuffled.Count), enemy);
        return shuffled;
    }

    private bool SelectCharacter()
    {
        if (mAttackerQueue.Count == 0)
            return false;
        mAttacker = mAttackerQueue[0];
        mAttackerQueue.RemoveAt(0);
        return true;
    }

    // A changed form keeps the actions of the old one, but need not have their skills.
    private bool TriggerSkillAttackByArt<TInfo>()
        where TInfo : EnemyActionInfo
    {
        var actions = mAttacker.GetComponent<StatusComponent_Enemy>().ActionInfoList;
        if (actions.FirstOrDefault(info => info is TInfo && info.CanTrigger) is not { } action)
            return false;
        action.Trigger();
        int index = mAttacker.GetComponent<SkillComponent>().FindSkill(action.StatusEffect.SkillId);
        if (index >= 0)
            Commands.TriggerSkillAttack(mAttacker, null, index);
        return index >= 0;
    }

    private bool TriggerSkillAttack()
    {
        var skills = mAttacker.GetComponent<EnemySkillComponent>();
        float draw = Battle.RulesRandom.Float(0, 1);
        int index = skills.GetRateList().FindIndex(rate => rate >= draw);
        if (index < 0 || !skills.CanUseSkill)
            return false;
        Commands.TriggerSkillAttack(mAttacker, null, index);
        return true;
    }

    private void ExitEnemyPhase()
    {
        mAttackerQueue.Clear();
        Phase.ExitEnemyPhase();
    }
}

/// <summary>May the enemy that was chosen attack again in this phase? No tree asks: the queue holds only such.</summary>
public class AiLeaf_CheckAttackCount : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree) =>
        tree._SharedData.GetValueOrDefault(BattleAiKey.Attacker) is BattleCharacter_Enemy attacker
        && attacker.GetComponent<AiComponent_Enemy>().CanAttack
            ? ENodeReturn.Success
            : ENodeReturn.Failure;
}

/// <summary>
/// Lets the enemy that was chosen try each of its skills, of which the last that succeeds is used. A simpler way to play an
/// enemy, which stands in no tree.
/// </summary>
public class AiLeaf_TriggerAction : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        if (tree._SharedData.GetValueOrDefault(BattleAiKey.Attacker) is not BattleCharacter_Enemy attacker)
            return ENodeReturn.Success;
        var skills = attacker.GetComponent<EnemySkillComponent>();
        int chosen = -1;
        for (int i = 0; i < skills.GetSkillCount(); i++)
            if (Instance.RulesRandom.Float(0, 1) <= skills.GetSkillTriggerRate(i))
                chosen = i;
        if (chosen < 0)
            Commands.TriggerNormalAttack(attacker);
        else
            Commands.TriggerSkillAttack(attacker, null, chosen);
        return ENodeReturn.Success;
    }
}

/// <summary>Is it the enemies' turn?</summary>
public class AiLeaf_CheckEnemyPhase() : AiLeaf_Condition(() => PhaseProvider_Quest.Instance.CurrentPhase is EnemyPhase);
