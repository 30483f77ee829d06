namespace Vantrel.Records;

/// <summary>How strong the attacker's force is against the defender's.</summary>
public static class DamageType
{
    public const int Error = -1;
    public const int E = Error;
    public const int Normal = 0;
    public const int N = Normal;
    public const int Up = 1;
    public const int U = Up;
    public const int Down = 2;
    public const int D = Down;
    public const int HighUp = 3;
    public const int HU = HighUp;
    public const int HighDown = 4;
    public const int HD = HighDown;

    // Rows are attackers, columns defenders, both in the order of EForceType.
    private static readonly int[][] sDamageTypeTable =
    [
        [N, N, N, N, N, N, E, E, E, E],
        [N, N, HD, HU, U, D, E, E, E, E],
        [N, HU, N, D, HD, U, E, E, E, E],
        [N, HD, U, N, D, HU, E, E, E, E],
        [N, D, HU, U, N, HD, E, E, E, E],
        [N, U, D, HD, HU, N, E, E, E, E],
        [E, E, E, E, E, E, E, E, E, E],
        [E, E, E, E, E, E, E, E, E, E],
        [E, E, E, E, E, E, E, E, E, E],
        [E, E, E, E, E, E, E, E, E, E],
    ];

    public static int GetDamageType(EForceType attack, EForceType guard) => sDamageTypeTable[(int)attack][(int)guard];

    /// <summary>The entry of a table of rates; forces that have no relation to each other count as neutral.</summary>
    public static float GetRate(float[] rates, int damageType) => rates[Math.Max(damageType, Normal)];
}
