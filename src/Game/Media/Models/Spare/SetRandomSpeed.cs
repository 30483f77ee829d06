namespace Vantrel.Media;

/// <summary>Plays a state a little faster or slower each time, so that a crowd does not move in step.</summary>
public sealed class SetRandomSpeed : StateBehaviour
{
    public override void OnStateEnter(AnimatorStateInfo state) => Animator.Speed = App.Random.Float(0.8f, 1.2f);

    public override void OnStateExit(AnimatorStateInfo state) => Animator.Speed = 1;
}
