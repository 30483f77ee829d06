namespace Vantrel.Battle.BehaviourTrees;

/// <summary>How far a node has come.</summary>
public enum ENodeReturn
{
    Running,
    Success,
    Failure,
}

/// <summary>One step of a decision. It is entered once, and left in the run in which it ends.</summary>
public abstract class Node
{
    private bool mIsRunning;

    public ENodeReturn Run(BehaviourTree tree)
    {
        if (!mIsRunning)
            OnEnter(tree);
        var answer = OnUpdate(tree);
        mIsRunning = answer == ENodeReturn.Running;
        if (!mIsRunning)
            OnExit(tree);
        return answer;
    }

    protected virtual void OnEnter(BehaviourTree tree) { }

    protected virtual void OnExit(BehaviourTree tree) { }

    protected abstract ENodeReturn OnUpdate(BehaviourTree tree);
}

/// <summary>A node that acts or tests something itself.</summary>
public abstract class Leaf : Node;

/// <summary>A whole decision: its first node, whom it is for, and what its nodes tell each other.</summary>
public class BehaviourTree : Node
{
    public required Node RootNode { get; set; }
    public object? Target { get; set; }

    /// <summary>By the keys of <see cref="BattleAiKey"/>.</summary>
    public Dictionary<int, object> _SharedData { get; set; } = [];

    public T GetTarget<T>()
        where T : class => Target as T ?? throw new InvalidOperationException($"The tree acts for no {typeof(T).Name}.");

    public void AddSharedData(int key, object value) => _SharedData[key] = value;

    public ENodeReturn Run() => Run(this);

    protected override ENodeReturn OnUpdate(BehaviourTree tree) => RootNode.Run(tree);
}
