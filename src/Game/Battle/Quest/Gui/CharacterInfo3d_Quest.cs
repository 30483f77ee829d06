namespace Vantrel.Battle.Quest.Gui;

/// <summary>The box of a doll or an enemy. That of a boss stays in its place on the screen, whatever the boss does.</summary>
public class CharacterInfo3d_Quest(string path) : CharacterInfo3d(path)
{
    /// <summary>A box that was hidden waits so many updates, or it would flicker between two scenes.</summary>
    private const int UpdatesToReturn = 3;

    private const float BossRowHeight = 104;

    private int mActiveUpdates = UpdatesToReturn;
    private int mBossRow;

    private bool IsBoss => IsOfBoss(_Character);

    public override void InitData(BattleCharacter character)
    {
        mBossRow = 0;
        base.InitData(character);
    }

    protected override bool UpdateGameObjectActiveState()
    {
        bool isActive =
            IsBoss
            || base.UpdateGameObjectActiveState()
                && _Character?.GetComponent<CharacterInfoComponent>() is { IsVisible: true } info
                && (_Character is BattleCharacter_Enemy || info.IsWidgetEnable.Value);
        mActiveUpdates = isActive ? Math.Min(mActiveUpdates + 1, UpdatesToReturn) : 0;
        return mActiveUpdates == UpdatesToReturn;
    }

    protected override void SetIconPosition()
    {
        if (!IsBoss)
        {
            base.SetIconPosition();
            return;
        }
        // Who fights beside another boss keeps the place below that one's box, also when he is the last.
        var before = QuestBattleManager.Instance.Enemies.TakeWhile(other => other != _Character);
        mBossRow = Math.Max(mBossRow, before.Count(other => IsOfBoss(other) && QuestBattleManager.IsStanding(other)));
        Position = new Vector2(0, BossRowHeight * mBossRow);
    }

    protected override void SetIconScale()
    {
        if (!IsBoss)
            base.SetIconScale();
    }

    private static bool IsOfBoss(BattleCharacter? character) => character is BattleCharacter_Enemy { IsBoss: true };
}

/// <summary>The messages over the characters of a quest battle.</summary>
public class MiniWindowRootWidget_Quest() : MiniWindowRootWidgetBase(poolCount: 10);
