using Vantrel.Media;

namespace Vantrel.Battle;

public partial class BattleCharacter
{
    private ECharacterAnimationState mCurrentAnimationState;
    private List<SkinnedMeshRenderer> mRenderers = [];
    private bool mCanUpdateWhenOffscreen;

    /// <summary>Moves the model; none for a model that cannot move.</summary>
    public Animator? _Animator { get; set; }

    public ECharacterAnimationState CurrentAnimatorState
    {
        get => _Animator == null ? ECharacterAnimationState.Idle : mCurrentAnimationState;
        set
        {
            if (_Animator == null)
                return;
            _Animator.SetInteger(AnimatorKey.CurrentState, (int)value);
            mCurrentAnimationState = value;
        }
    }

    public ECharacterIdleAnimationState CurrentAnimatorIdleState
    {
        get => (ECharacterIdleAnimationState)(_Animator?.GetInteger(AnimatorKey.CurrentIdleState) ?? 0);
        set => _Animator?.SetInteger(AnimatorKey.CurrentIdleState, (int)value);
    }

    /// <summary>Whether the model follows its bones even where no camera looks.</summary>
    public bool CanUpdateWhenOffscreen
    {
        get => mCanUpdateWhenOffscreen;
        set
        {
            if (value == mCanUpdateWhenOffscreen)
                return;
            mCanUpdateWhenOffscreen = value;
            UpdateRenderers();
        }
    }

    private void UpdateRenderers()
    {
        foreach (var renderer in mRenderers)
            renderer.UpdatesOffScreen = mCanUpdateWhenOffscreen;
    }
}

/// <summary>What a battle character is doing.</summary>
public enum ECharacterAnimationState
{
    Idle = 0,
    NormalAttack = 1,
    SkillAttack = 2,
    BurstAttack = 3,
    Ignition = 4,
    Move = 5,
    Test = 99,
}

/// <summary>How a battle character stands while it does nothing.</summary>
public enum ECharacterIdleAnimationState
{
    Idle,
    Guard,
    Tired,
}
