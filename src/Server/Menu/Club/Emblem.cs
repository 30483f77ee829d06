using System.ComponentModel.DataAnnotations;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>A picture for a club, from a rank on.</summary>
[Table("Menu/Club/emblems")]
internal sealed record Emblem(int Id, string Category, string Name, string Text, [Range(1, 6)] int Rank);
