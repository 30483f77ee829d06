using static Vantrel.Battle.BehaviourTrees.ENodeReturn;

namespace Vantrel.Battle.BehaviourTrees;

/// <summary>Changes the answer of another node.</summary>
public abstract class Decorator(ENodeReturn onSuccess, ENodeReturn onFailure) : Node
{
    public Node ChildNode { get; set; } = null!;

    protected override ENodeReturn OnUpdate(BehaviourTree tree) =>
        ChildNode.Run(tree) switch
        {
            Success => onSuccess,
            Failure => onFailure,
            _ => Running,
        };
}

/// <summary>Fails in any case.</summary>
public class Decorator_Failer() : Decorator(Failure, Failure);

/// <summary>Succeeds when its node fails.</summary>
public class Decorator_Inverter() : Decorator(Failure, Success);

/// <summary>Goes on for as long as its node succeeds.</summary>
public class Decorator_RepeatUntilFail() : Decorator(Running, Failure);

/// <summary>Succeeds in any case.</summary>
public class Decorator_Succeeder() : Decorator(Success, Success);
