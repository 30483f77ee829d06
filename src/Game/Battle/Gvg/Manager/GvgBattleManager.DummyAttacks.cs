/*
 * Keeps the field lively by queueing mock attacks between idle players while the battle is in its
 * loop state. RegisterVirtualAi hooks AiUpdate to the battle's update, which counts up to a random
 * cooldown and then calls DoDummyAttack. Entering the loop state starts a new cooldown.
 */
using Vantrel.Battle.Gvg.ActionCommand;

namespace Vantrel.Battle.Gvg;

// Between the real attacks, idle players fight each other for show.
public partial class GvgBattleManager
{
    private const int MinAiCooldown = 15;
    private const int MaxAiCooldown = 45;

    private int mAiCooldown;
    private int mCurrentAiFrameCounter;

    public static bool CanPlayDummyAttack(BattleCharacter character) =>
        character.IsFreeInFront() && !character.IsLocalPlayer() && !character.GetComponent<ActionComponent>().IsReserved;

    /// <summary>
    /// To be called once per battle: a second call would add the handlers again and the counter
    /// would run twice as fast.
    /// </summary>
    public void RegisterVirtualAi()
    {
        ResetCooldown();
        OnUpdateCallback += AiUpdate;
        OnStateTypeChangedCallback += OnStateTypeChanged_Ai;
    }

    public bool DoDummyAttack()
    {
        if (CurrentStateType != EStateType.BattleLoop)
            return false;
        if (SelectDummy(TeamList.SelectMany(team => team.CharacterList)) is not { } attacker)
            return false;
        // Team ids are 0 and 1, so ^ 1 gives the other team.
        if (SelectDummy(TeamList[attacker.TeamId ^ 1].CharacterList) is not { } defender)
            return false;
        attacker.Queue(new Command_MobAction.InitialData(attacker, defender));
        return true;
    }

    private static BattleCharacter? SelectDummy(IEnumerable<BattleCharacter> characters) =>
        ShowRandom.Source.AnyOf(characters.Where(CanPlayDummyAttack));

    private void ResetCooldown()
    {
        mCurrentAiFrameCounter = 0;
        mAiCooldown = ShowRandom.Source.Int(MinAiCooldown, MaxAiCooldown);
    }

    private void OnStateTypeChanged_Ai(EStateType type)
    {
        if (type == EStateType.BattleLoop)
            ResetCooldown();
    }

    private void AiUpdate()
    {
        if (CurrentStateType != EStateType.BattleLoop)
            return;
        // If no pair is free, the counter stays full and the next update tries again without a new
        // cooldown.
        if (mCurrentAiFrameCounter < mAiCooldown)
            mCurrentAiFrameCounter++;
        else if (DoDummyAttack())
            ResetCooldown();
    }
}
