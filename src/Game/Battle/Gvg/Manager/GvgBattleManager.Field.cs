using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

// The stadium, who stands where in it, and the models of the local player's dolls.
public partial class GvgBattleManager
{
    // The camera of a duel that begins may fly through where the ball lies.
    private const EStateType ShowsBall = EStateType.Battle | EStateType.Duel & ~(EStateType.DuelPrepare | EStateType.DuelCore);

    private static readonly int sSpecialBoneBallAndLine = HashCodeUtility.GetHashCode("GvG_Ball");
    private static readonly int sSpecialBoneBallOnly = HashCodeUtility.GetHashCode("Obj_1007");
    private static readonly int sSpecialBoneStands = HashCodeUtility.GetHashCode("Stands");

    private GvgDuelSpawnPointList? mDuelSpawnPointList;
    private TRS mDuelCameraTRS = new();
    private Action? mOnLocalPlayerDollsLoadedCallback;
    private bool mIsLocalPlayerDollsLoadRequested;
    private bool mIsFieldComing;

    public SceneObject FieldObject_BallAndLine
    {
        get => field ?? throw NoField;
        private set;
    }

    public SceneObject FieldObject_BallOnly
    {
        get => field ?? throw NoField;
        private set;
    }

    /// <summary>Where the players stand on the field.</summary>
    public GvgSpawnPointList Places => SpawnPointList as GvgSpawnPointList ?? throw NoField;

    public bool IsLocalPlayerDollsLoaded { get; set; }

    private static InvalidOperationException NoField => new("The battle has no field yet.");

    public static void SetBallVisible(bool isVisible) => Instance.FieldObject_BallAndLine.SetActive(isVisible);

    /// <summary>A point of the field, by the hash of its name.</summary>
    public Transform FieldPlace(int key) => Field?.Require<SpecialBoneDictionary>()[key] ?? throw NoField;

    /// <summary>None between duels.</summary>
    public void SetDuelSpawnPointList(GvgDuelSpawnPointList? list) => mDuelSpawnPointList = list;

    public void SetDuelCameraTRS(TRS trs) => mDuelCameraTRS = trs;

    /// <summary>Where a character stood when the duel began; for one who is in none, its place on the field.</summary>
    public override TRS GetDefaultCharacterTRS(CharacterId characterId, FormationId formationId, int patternId)
    {
        if (mDuelSpawnPointList?.Contains(characterId) == true)
            return mDuelSpawnPointList.GetDefaultCharacterTRS(characterId);
        var character = RequireBattleCharacter(characterId);
        return new TRS
        {
            Position = character.SpawnPosition,
            Rotation = Rotations.ToEuler(character.SpawnRotation),
            Scale = Vector3.One,
        };
    }

    public override TRS GetDefaultCameraTRS() => mDuelCameraTRS;

    public override List<BattleCharacter> GetFighters(int teamId) =>
        ServiceLocator.Get<DuelContext>()?.BeginInfo.DollsOf(teamId) ?? base.GetFighters(teamId);

    /// <summary>They are seen only in duels and shots, so the battle does not wait for them.</summary>
    public void LoadLocalPlayerDolls(Action? onLocalPlayerDollsLoaded)
    {
        if (IsLocalPlayerDollsLoaded)
        {
            onLocalPlayerDollsLoaded?.Invoke();
            return;
        }
        mOnLocalPlayerDollsLoadedCallback += onLocalPlayerDollsLoaded;
        if (mIsLocalPlayerDollsLoadRequested)
            return;
        mIsLocalPlayerDollsLoadRequested = true;
        BattleCharacter_Doll_Gvg.LoadModels(
            OwnPlayer.SlaveList,
            BattleCharacterFactory_Gvg.DollTag,
            () =>
            {
                IsLocalPlayerDollsLoaded = true;
                var waiting = mOnLocalPlayerDollsLoadedCallback;
                mOnLocalPlayerDollsLoadedCallback = null;
                waiting?.Invoke();
            }
        );
    }

    protected override void OnFieldInitialized()
    {
        FieldObject_BallAndLine = FieldPlace(sSpecialBoneBallAndLine).Object;
        FieldObject_BallOnly = FieldPlace(sSpecialBoneBallOnly).Object;

        // The own club is the blue one, so its supporters are too.
        if (LocalPlayerId.TeamId == 1)
            FieldPlace(sSpecialBoneStands).LocalRotation = Rotations.Euler(0, 180, 0);
    }

    private void LoadField(string name)
    {
        mIsFieldComing = true;
        Resources.LoadSceneAsync(
            name,
            LoadSceneMode.Additive,
            callback: () =>
            {
                mIsFieldComing = false;
                FieldName = name;
            }
        );
    }

    /// <summary>Puts the cores and the front rows in their places.</summary>
    private void LineUp()
    {
        foreach (var team in TeamList.Cast<Team_Gvg>())
        {
            team.Core.MoveToParent();
            foreach (var (_, player) in team.FrontRow)
                player.MoveToSpawnPoint();
        }
    }
}
