using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Knows where the characters of a battle stand.</summary>
public interface IBattleSpawnPointList
{
    Vector3 GetSpawnPosition(CharacterId characterId, FormationId formationId, int patternId);
    Quaternion GetSpawnRotation(CharacterId characterId, FormationId formationId, int patternId);
}

/// <summary>The places that a battle scene offers.</summary>
public abstract class BattleSpawnPointList : Component, IBattleSpawnPointList
{
    public abstract Vector3 GetSpawnPosition(CharacterId characterId, FormationId formationId, int patternId);
    public abstract Quaternion GetSpawnRotation(CharacterId characterId, FormationId formationId, int patternId);
}
