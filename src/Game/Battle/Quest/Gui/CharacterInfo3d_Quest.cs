namespace Vantrel.Battle.Quest.Gui;

/// <summary>
/// The box of a doll or an enemy. That of a boss stays where its symbol has it, whatever the boss does, until its fall is over.
/// </summary>
public class CharacterInfo3d_Quest(string path) : CharacterInfo3d(path)
{
    /// <summary>A box that was hidden waits so many updates, or it would flicker between two scenes.</summary>
    private const int UpdatesToReturn = 3;

    private int mActiveUpdates = UpdatesToReturn;

    private bool IsBoss => _Character is BattleCharacter_Enemy { IsBoss: true };

    protected override bool UpdateGameObjectActiveState()
    {
        bool isActive =
            IsBoss && QuestBattleManager.IsStanding(_Character!)
            || base.UpdateGameObjectActiveState()
                && (
                    _Character is BattleCharacter_Enemy || _Character!.GetComponent<CharacterInfoComponent>().IsWidgetEnable.Value
                );
        mActiveUpdates = isActive ? Math.Min(mActiveUpdates + 1, UpdatesToReturn) : 0;
        return mActiveUpdates == UpdatesToReturn;
    }

    protected override void SetIconPosition()
    {
        if (!IsBoss)
            base.SetIconPosition();
    }

    protected override void SetIconScale()
    {
        if (!IsBoss)
            base.SetIconScale();
    }
}

/// <summary>The messages over the characters of a quest battle.</summary>
public class MiniWindowRootWidget_Quest() : MiniWindowRootWidgetBase(poolCount: 10);
