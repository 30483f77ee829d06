using System.Diagnostics.CodeAnalysis;
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle;

/// <summary>A team in which one character may step in front of the others.</summary>
public class DuelTeam(int teamId) : Team(teamId)
{
    private bool mHasBeingAttacked;

    /// <summary>Takes the attacks of this phase, if anyone does.</summary>
    public BattleCharacter? ProtectCharacter { get; private set; }

    [MemberNotNullWhen(true, nameof(ProtectCharacter))]
    public bool CanProtect => ProtectCharacter?.GetComponent<DamageableComponent>().IsDead == false;

    /// <summary>The first attack of a phase decides who protects the others in it.</summary>
    public void BeingAttacked()
    {
        if (mHasBeingAttacked)
            return;
        mHasBeingAttacked = true;
        UpdateProtect();
    }

    /// <summary>Lets someone step in front of the others, if anyone does.</summary>
    public void UpdateProtect()
    {
        if (!CheckProtect(out var protector))
            return;
        ServiceLocator.Require<ActionCommandManager>().GenerateCommand(new Command_Protect.InitialData(protector), false);
        ProtectCharacter = protector;
    }

    /// <summary>At the begin of a phase nobody protects the others yet.</summary>
    public void ResetProtectCharacter()
    {
        mHasBeingAttacked = false;
        ProtectCharacter = null;
    }

    /// <summary>One draw serves all candidates, so the first whose chance is high enough steps in.</summary>
    public bool CheckProtect([NotNullWhen(true)] out BattleCharacter? protector)
    {
        protector = null;
        if (CharacterList.Count(character => character.GetComponent<CharacterEnableComponent>().IsEnable) < 2)
            return false;
        float draw = BattleManager.Instance.RulesRandom.Float(0, 1);
        protector = CharacterList.Find(character => CanProtectOthers(character, draw));
        return protector != null;
    }

    private static bool CanProtectOthers(BattleCharacter character, float draw)
    {
        var status = character.GetComponent<StatusComponent>();
        if (character.GetComponent<DamageableComponent>().IsDead || status.IsSleep)
            return false;
        float rate = status.GetEffectedParameter().GoodBadParameter.ProtectSuccessRate;
        return rate > 0 && rate >= draw;
    }
}
