namespace Vantrel.Runtime;

/// <summary>Acts when an animator enters or leaves a state that carries it. Every animator has its own.</summary>
public abstract class StateBehaviour
{
    public virtual void OnStateEnter(AnimatorStateInfo state) { }
    public virtual void OnStateExit(AnimatorStateInfo state) { }
}

/// <summary>What an animator tells of one of its states; names are given by their hashes.</summary>
public readonly record struct AnimatorStateInfo(
    int NameHash,
    int PathHash,
    int TagHash,
    float NormalizedTime,
    float Length,
    float Speed,
    float SpeedMultiplier,
    bool Loops);
