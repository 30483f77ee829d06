namespace Vantrel.Battle.Quest;

/// <summary>The screen of a quest battle. Without buttons, the battle plays by itself.</summary>
public class QuestBattleGui : BattleGui
{
    private readonly ContinueUtility mContinue = new();

    public override void Initialize()
    {
        var battle = QuestBattleManager.Instance;
        battle.IsLocalPlayerAutoEnabled = true;
        battle.OnStateTypeChangedCallback += state =>
        {
            if (state == BattleManager.EStateType.BattleFailed) mContinue.Enter();
        };
    }
}
