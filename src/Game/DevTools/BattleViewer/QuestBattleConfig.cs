namespace Vantrel.DevTools;

/// <summary>The values of the viewer's characters where none are entered. They give a fight of a few turns.</summary>
public static class QuestBattleConfig
{
    public const int DefaultDollHp = 5000,
        DefaultDollAttack = 1000,
        DefaultDollDefence = 400;
    public const int DefaultEnemyHp = 3000,
        DefaultEnemyAttack = 600,
        DefaultEnemyDefence = 300;
}
