namespace Menu;

/// <summary>Tactics that a team brings into a guild battle. Each doll or film that has them adds a level.</summary>
public sealed record EditTacticsDataModel(int Id, string Name, string Desc, int SkillId, int Tp, int Level = 1);
