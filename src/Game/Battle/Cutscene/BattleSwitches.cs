using Vantrel.Battle;
using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>Says whether a character's movement leads its animator. The script has to set it back.</summary>
public sealed class EnableAnimatorParameter : InstantCommand
{
    public static readonly string StaticName = "Character/Enable Animator Parameter";

    [Authored]
    private bool mIsEnable;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (BattleManager.Instance != null)
            data.TargetObject?.Get<CharacterAnimatorController>()?.IsEnableToChangeParameter = mIsEnable;
    }
}

/// <summary>Shows the field with its fog (index 0) or hides both. The script has to set it back.</summary>
public sealed class SetRenderSetting : InstantCommand
{
    public static readonly string StaticName = "Battle/Set Render Setting";

    [Authored]
    private int mFogIndex;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        BattleManager.Instance?.FieldVisibility = mFogIndex == 0;
        Surroundings.HasFog = mFogIndex == 0;
    }
}
