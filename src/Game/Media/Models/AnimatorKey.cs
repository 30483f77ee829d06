namespace Vantrel.Media;

/// <summary>The parameters and triggers by which the game leads the animators of its characters.</summary>
public static class AnimatorKey
{
    public static readonly int IsOnGround = Animator.Hash("IsOnGround"),
        IsStun = Animator.Hash("IsStun"),
        CurrentState = Animator.Hash("CurrentState"),
        CurrentIdleState = Animator.Hash("CurrentIdleState"),
        WaitAttack = Animator.Hash("wait_attack"),
        Attack = Animator.Hash("attack"),
        Attack1 = Animator.Hash("attack1"),
        Attack2 = Animator.Hash("attack2"),
        SkillAttack = Animator.Hash("absorption"),
        Win = Animator.Hash("win"),
        Damage = Animator.Hash("damage"),
        Idling_Equip = Animator.Hash("idling_equip"),
        Wait_GvG = Animator.Hash("Wait_GvG"),
        EnemySkill = Animator.Hash("skill"),
        AttackShort2 = Animator.Hash("attack_short2"),
        WaitTrigger = Animator.Hash("wait_trigger"),
        Wait = Animator.Hash("wait");
}
