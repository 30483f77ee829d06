namespace Vantrel.Battle.BehaviourTrees;

/// <summary>
/// Runs several nodes in turn, as long as each gives the same answer. One that is not done yet goes on in the next run.
/// </summary>
/// <param name="expected">The answer after which the next node follows.</param>
public abstract class Composite(ENodeReturn expected) : Node
{
    private int mCurrentNodeIndex;

    public List<Node> NodeList { get; init; } = [];

    protected override void OnEnter(BehaviourTree tree) => mCurrentNodeIndex = 0;

    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        for (; mCurrentNodeIndex < NodeList.Count; mCurrentNodeIndex++)
        {
            var answer = NodeList[mCurrentNodeIndex].Run(tree);
            if (answer != expected)
                return answer;
        }
        return expected;
    }
}

/// <summary>Looks for the first node that does not fail.</summary>
public class Composite_Selector() : Composite(ENodeReturn.Failure);

/// <summary>Runs its nodes until one fails.</summary>
public class Composite_Sequence() : Composite(ENodeReturn.Success);
