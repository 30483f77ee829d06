using Vantrel.Records;

namespace Vantrel.Server.Worlds;

/// <summary>A player's level, with the experience that takes him to the next.</summary>
[Table("World/levels/player")]
internal sealed record PlayerLevel(short Level, short Exp, short MaxAp);

/// <summary>The experience that takes a doll and a film from a level to the next.</summary>
[Table("World/levels/growth")]
internal sealed record GrowthLevel(int Level, int Doll, int Film);

/// <summary>How the values of a doll or a film grow with its level.</summary>
[Table("World/curves")]
internal sealed record Curve(string Code, float Times, float Bend)
{
    public double FactorAt(int level) => 1 + (Times - 1) * Math.Pow((level - 1.0) / (LevelCaps.HighestLevel - 1), Bend);
}
