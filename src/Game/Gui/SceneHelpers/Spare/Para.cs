namespace Vantrel.Gui;

/// <summary>The values of a battle that has no others.</summary>
public static class Para
{
    public const int WaveNum = 1;
    public const int EnemyGroup = 1;
    public const int EnemyLv = 120;
}
