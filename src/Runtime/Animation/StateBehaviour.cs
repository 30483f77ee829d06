namespace Vantrel.Runtime;

/// <summary>Acts when an animator enters or leaves a state that carries it. Every animator has its own.</summary>
[Authored]
public abstract class StateBehaviour
{
    /// <summary>The animator whose states this one follows.</summary>
    public Animator Animator { get; private set; } = null!;

    public virtual void OnStateEnter(AnimatorStateInfo state) { }

    public virtual void OnStateExit(AnimatorStateInfo state) { }

    internal StateBehaviour For(Animator animator)
    {
        var own = (StateBehaviour)MemberwiseClone();
        own.Animator = animator;
        return own;
    }
}

/// <summary>What an animator tells of one of its states; names are given by their hashes.</summary>
public readonly record struct AnimatorStateInfo(int NameHash, int TagHash, float NormalizedTime, float Length)
{
    public bool IsName(string name) => NameHash == Animator.Hash(name);
}
