namespace Vantrel.Engine;

/// <summary>Tells one listener when an animator enters or leaves a marked state.</summary>
public class AnimatorEvent : StateBehaviour
{
    public Action<AnimatorStateInfo>? StateEnterAction { get; set; }
    public Action<AnimatorStateInfo>? StateExitAction { get; set; }

    public override void OnStateEnter(AnimatorStateInfo state) => StateEnterAction?.Invoke(state);

    public override void OnStateExit(AnimatorStateInfo state) => StateExitAction?.Invoke(state);
}
