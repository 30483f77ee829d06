/*
 * Hashes animator names once, when the static fields are initialised, so that callers can pass
 * ready keys instead of strings. The text given to Animator.Hash decides the key, not the field's
 * name: renaming a field changes nothing for the animator, while editing a string makes a
 * different key.
 */
namespace Vantrel.Media;

/// <summary>The parameters and triggers by which the game leads the animators of its characters.</summary>
public static class AnimatorKey
{
    public static readonly int IsOnGround = Animator.Hash("IsOnGround");
    public static readonly int IsStun = Animator.Hash("IsStun");
    public static readonly int CurrentState = Animator.Hash("CurrentState");
    public static readonly int CurrentIdleState = Animator.Hash("CurrentIdleState");
    public static readonly int WaitAttack = Animator.Hash("wait_attack");
    public static readonly int Attack = Animator.Hash("attack");
    public static readonly int Attack1 = Animator.Hash("attack1");
    public static readonly int Attack2 = Animator.Hash("attack2");
    /// <summary>
    /// The animator knows this one as "absorption"; the text "skill" belongs to EnemySkill.
    /// </summary>
    public static readonly int SkillAttack = Animator.Hash("absorption");
    public static readonly int Win = Animator.Hash("win");
    public static readonly int Damage = Animator.Hash("damage");
    public static readonly int Idling_Equip = Animator.Hash("idling_equip");
    public static readonly int Wait_GvG = Animator.Hash("Wait_GvG");
    public static readonly int EnemySkill = Animator.Hash("skill");
    public static readonly int AttackShort2 = Animator.Hash("attack_short2");
    public static readonly int WaitTrigger = Animator.Hash("wait_trigger");
    public static readonly int Wait = Animator.Hash("wait");
}
