namespace Vantrel.Records;

/// <summary>Draws how many of the four drive slots each doll gets in a player phase.</summary>
public static class DrivePattern
{
    // Rows are patterns, columns the number of enemies from one to four; each column adds up to 100 per cent.
    private static readonly int[][] sDrivePatternTable0 =
    [
        [40, 30, 20, 20],
        [30, 30, 30, 30],
        [20, 30, 30, 20],
        [10, 10, 20, 30],
    ];
    private static readonly int[][] sDrivePatternTable1 =
    [
        [20, 30, 30, 30],
        [30, 40, 50, 60],
        [50, 30, 20, 10],
    ];
    private static readonly int[][] sDrivePatternTable2 =
    [
        [50, 50, 50, 50],
        [50, 50, 50, 50],
    ];
    private static readonly int[][] sDrivePatternTable3 =
    [
        [100, 100, 100, 100],
    ];

    private static readonly int[][][] sDrivePatternTable =
    [
        sDrivePatternTable3,
        sDrivePatternTable2,
        sDrivePatternTable1,
        sDrivePatternTable0,
    ];

    private static readonly int[] sDollDriveArray0 = [0, 0, 1, 1];
    private static readonly int[] sDollDriveArray1 = [0, 0, 0, 1];
    private static readonly int[] sDollDriveArray2 = [0, 0, 1, 2];
    private static readonly int[] sDollDriveArray3 = [0, 1, 2, 3];

    private static readonly int[][] sDollDriveArray = [sDollDriveArray1, sDollDriveArray0, sDollDriveArray2, sDollDriveArray3];

    /// <summary>The index of the doll in each drive slot; it may lie beyond the dolls there are.</summary>
    public static IReadOnlyList<int> GetDollPattern(int dollCount, int enemyCount, int draw) =>
        sDollDriveArray[GetDrivePattern(dollCount, enemyCount, draw)];

    /// <summary>The draw is a number from 0 to 99 of the battle's own source, so that a battle can be repeated.</summary>
    public static int GetDrivePattern(int dollCount, int enemyCount, int draw)
    {
        int[][] grid = sDrivePatternTable[Math.Clamp(dollCount, 1, 4) - 1];
        int column = Math.Clamp(enemyCount, 1, 4) - 1;
        int pattern = 0;
        for (int sum = grid[0][column]; sum <= draw; sum += grid[pattern][column])
            pattern++;
        return pattern;
    }
}
