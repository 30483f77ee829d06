namespace Vantrel.Server;

/// <summary>What a new account starts with.</summary>
[Table("start")]
internal sealed record Beginning(string Kind, string Name, int Progress, bool Agreed, int Hair, int Face, int Upper, int Lower);
