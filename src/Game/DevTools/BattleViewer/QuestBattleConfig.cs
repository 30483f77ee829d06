namespace Vantrel.DevTools;

/// <summary>The values of the viewer's characters where none are entered. They give a fight of a few turns.</summary>
public static class QuestBattleConfig
{
    public const int DefaultDollHp = 5000;
    public const int DefaultDollAttack = 1000;
    public const int DefaultDollDefence = 400;
    public const int DefaultEnemyHp = 3000;
    public const int DefaultEnemyAttack = 600;
    public const int DefaultEnemyDefence = 300;
}
