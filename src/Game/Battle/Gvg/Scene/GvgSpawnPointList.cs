/*
 * Answers where characters are placed in a guild battle, in two ways. GvgSpawnPointList reads
 * authored places by team and slot, and GvgDuelSpawnPointList looks up by character id what it
 * recorded from everybody's transforms when it was constructed. Both answer the same spawn
 * queries, so code that places characters need not know which of them is in force.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Where the players of a guild battle stand, and from where the back rows watch.</summary>
public class GvgSpawnPointList : BattleSpawnPointList
{
    /// <summary>Out of sight.</summary>
    public static readonly Vector3 defaultPosition = new(0, -200, 0);

    /// <summary>
    /// Indexed by team id, so it needs an entry for each team before anything is asked; an unknown
    /// team throws.
    /// </summary>
    [Authored]
    public TeamPositionInfo[] TeamPositionList = [];

    public static int MainId(CharacterId characterId) => characterId.MainId;

    public static int SubId(CharacterId characterId) => characterId.SubId;

    public static int TeamId(CharacterId characterId) => characterId.TeamId;

    public List<Vector3> GetPlayerPositionList(int teamId) => TeamPositionList[teamId].PlayerPositions;

    /// <summary>
    /// Takes the same index as GetBackwardPlayerLookAtPosition: the two camera lists run in
    /// parallel, and entry n of one belongs to entry n of the other. Neither lookup checks the
    /// range.
    /// </summary>
    public Vector3 GetBackwardPlayerPosition(int teamId, int positionIndex) =>
        TeamPositionList[teamId].CameraBackwardPositions[positionIndex];

    public Vector3 GetBackwardPlayerLookAtPosition(int teamId, int positionIndex) =>
        TeamPositionList[teamId].CameraBackwardLookAtPositions[positionIndex];

    /// <summary>
    /// A slot beyond the authored places is no error: with 5 places, index 5 yields
    /// defaultPosition. A negative index is not caught and throws.
    /// </summary>
    public Vector3 GetGvGSpawnPosition(int teamId, int index) =>
        index < GetPlayerPositionList(teamId).Count ? GetPlayerPositionList(teamId)[index] : defaultPosition;

    /// <summary>
    /// The formation's index serves as the slot; the pattern is ignored.
    /// </summary>
    public override Vector3 GetSpawnPosition(CharacterId characterId, FormationId formationId, int patternId) =>
        GetGvGSpawnPosition(TeamId(characterId), formationId.Index);

    /// <summary>
    /// Team 0 is turned by 0 about the vertical axis and team 1 by 180, so the clubs face opposite
    /// ways.
    /// </summary>
    public override Quaternion GetSpawnRotation(CharacterId characterId, FormationId formationId, int patternId) =>
        Rotations.Euler(0, TeamId(characterId) * 180, 0);

    /// <summary>The places of one team: by slot, and by view.</summary>
    [Authored]
    public class TeamPositionInfo
    {
        [Authored]
        public List<Vector3> PlayerPositions = [];

        [Authored]
        public List<Vector3> CameraBackwardPositions = [];

        [Authored]
        public List<Vector3> CameraBackwardLookAtPositions = [];
    }
}

/// <summary>Where everybody stood when a duel began.</summary>
public class GvgDuelSpawnPointList(DuelBeginInfo info) : IBattleSpawnPointList
{
    /// <summary>
    /// Filled once, at construction. Ids must be unique, since ToDictionary throws on a second
    /// character with the same one.
    /// </summary>
    private readonly Dictionary<CharacterId, TRS> mTrsDictionary = info.Everybody.ToDictionary(
        character => character._CharacterId,
        character => new TRS(character.Body.Transform)
    );

    /// <summary>
    /// Ask this first for anyone who may have been absent at the start; the lookups below throw for
    /// an unknown id.
    /// </summary>
    public bool Contains(CharacterId characterId) => mTrsDictionary.ContainsKey(characterId);

    public TRS GetDefaultCharacterTRS(CharacterId characterId) => mTrsDictionary[characterId];

    public Vector3 GetSpawnPosition(CharacterId characterId, FormationId formationId, int patternId) =>
        mTrsDictionary[characterId].Position;

    public Quaternion GetSpawnRotation(CharacterId characterId, FormationId formationId, int patternId) =>
        Rotations.Euler(mTrsDictionary[characterId].Rotation);
}
