/*
 * Looks up authored places for characters and cameras by pattern number. GetTRS serves both
 * overrides and picks a place by team, row and index, while the other getters read single places
 * from the enemies' pattern. Pattern ids are plain list indices, so one outside the list throws.
 * Rotations are authored as Euler angles and converted on each call.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Where everybody stands and waits in a quest battle, by the patterns of its set-up.</summary>
public class QuestSpawnPointList : BattleSpawnPointList
{
    /// <summary>
    /// The position in the list is the pattern id, so reordering or removing entries moves the
    /// player and dolls of existing set-ups.
    /// </summary>
    [Authored]
    public List<PlayerSpawnPoint> _PlayerSpawnPoint = [];

    /// <summary>
    /// Indexed by the enemies' pattern id, which is separate from the player's; new patterns belong
    /// at the end.
    /// </summary>
    [Authored]
    public List<EnemySpawnPoint> _EnemySpawnPoint = [];

    public override Vector3 GetSpawnPosition(CharacterId characterId, FormationId formationId, int patternId) =>
        GetTRS(characterId, formationId, patternId).Position;

    public override Quaternion GetSpawnRotation(CharacterId characterId, FormationId formationId, int patternId) =>
        Rotations.Euler(GetTRS(characterId, formationId, patternId).Rotation);

    /// <summary>The player stands outside of the formation.</summary>
    public TRS GetTRS(CharacterId characterId, FormationId formationId, int patternId)
    {
        // The player has a single place for each pattern, whereas dolls and enemies are looked up
        // in a row below.
        if (characterId.TeamId == 0 && formationId == FormationId.None)
            return _PlayerSpawnPoint[patternId].PlayerTrs;
        // A doll in pattern 2 with formation Forward and index 1 gets
        // _PlayerSpawnPoint[2].DollForwardTrs[1]. Any team other than 0 takes the same path
        // through the enemy lists.
        var (forward, backward) =
            characterId.TeamId == 0
                ? (_PlayerSpawnPoint[patternId].DollForwardTrs, _PlayerSpawnPoint[patternId].DollBackwardTrs)
                : (_EnemySpawnPoint[patternId].EnemyForwardTrs, _EnemySpawnPoint[patternId].EnemyBackwardTrs);
        // Whatever is not Forward counts as backward. The index must lie within the chosen row, or
        // the list throws.
        return (formationId.ForwardOrBackward == FormationId.Forward ? forward : backward)[formationId.Index];
    }

    // Where others wait, by the pattern of the enemies.
    public Vector3 GetWaitCameraPosition(int patternId) => _EnemySpawnPoint[patternId].CameraTrs.Position;

    public Quaternion GetWaitCameraRotation(int patternId) => Rotations.Euler(_EnemySpawnPoint[patternId].CameraTrs.Rotation);

    public Vector3 GetPlayerAttackWaitCameraPosition(int patternId) =>
        _EnemySpawnPoint[patternId].PlayerAttackWaitCameraTrs.Position;

    public Quaternion GetPlayerAttackWaitCameraRotation(int patternId) =>
        Rotations.Euler(_EnemySpawnPoint[patternId].PlayerAttackWaitCameraTrs.Rotation);

    public Vector3 GetPlayerAttackWaitPosition(int patternId) => _EnemySpawnPoint[patternId].PlayerAttackWaitTrs.Position;

    public Quaternion GetPlayerAttackWaitRotation(int patternId) =>
        Rotations.Euler(_EnemySpawnPoint[patternId].PlayerAttackWaitTrs.Rotation);

    public Vector3 GetDollAttackWaitPosition(int patternId) => _EnemySpawnPoint[patternId].DollAttackWaitTrs.Position;

    public Quaternion GetDollAttackWaitRotation(int patternId) =>
        Rotations.Euler(_EnemySpawnPoint[patternId].DollAttackWaitTrs.Rotation);

    /// <summary>
    /// There is one such place for each pattern, so the camera stands the same whichever enemy
    /// attacks.
    /// </summary>
    public Vector3 GetEnemyAttackCameraPosition(int patternId) => _EnemySpawnPoint[patternId].EnemyAttackCameraTrs.Position;

    public Quaternion GetEnemyAttackCameraRotation(int patternId) =>
        Rotations.Euler(_EnemySpawnPoint[patternId].EnemyAttackCameraTrs.Rotation);

    /// <summary>The places of the player's side.</summary>
    [Authored]
    public class PlayerSpawnPoint
    {
        [Authored]
        public TRS PlayerTrs = new();

        /// <summary>
        /// FormationId.Index picks the entry, so the row needs a place for the highest index its
        /// formations use. The same holds for the other rows.
        /// </summary>
        [Authored]
        public List<TRS> DollForwardTrs = [];

        [Authored]
        public List<TRS> DollBackwardTrs = [];
    }

    /// <summary>The places of the enemies, and those where the others wait for an attack on them.</summary>
    [Authored]
    public class EnemySpawnPoint
    {
        [Authored]
        public List<TRS> EnemyForwardTrs = [];

        [Authored]
        public List<TRS> EnemyBackwardTrs = [];

        /// <summary>
        /// The general waiting view, read by GetWaitCameraPosition and GetWaitCameraRotation;
        /// waiting for the player's attack has its own place below.
        /// </summary>
        [Authored]
        public TRS CameraTrs = new();

        [Authored]
        public TRS PlayerAttackWaitCameraTrs = new();

        [Authored]
        public TRS PlayerAttackWaitTrs = new();

        [Authored]
        public TRS DollAttackWaitTrs = new();

        [Authored]
        public TRS EnemyAttackCameraTrs = new();
    }
}
