/*
 * Catalogues the cut scene scripts of a guild battle and turns each entry into script names. A
 * ScriptSet holds a family, an id and the roles taking part; its indexer makes one name, and its
 * name list expands every role into the names to preload. The battle states preload a set, open a
 * scene with Filmed, add actors with Cast or CastAll, and then play it. The index ORed into a role
 * is an upper bound when names are listed, but one actor's own number when a scene is cast, so
 * both uses must agree.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Cutscene;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg;

/// <summary>The cut scenes of a guild battle. Some are spelled Gvg and some GvG.</summary>
public static class GvgScripts
{
    /// <summary>
    /// The index in a role is the highest one that exists, not a count, hence the minus one.
    /// CastAll lets through numbers below the same maximum, so it stays within what these lists
    /// preload.
    /// </summary>
    private const int LastMember = GvgConfig.CutSceneScriptMemberMaxCount - 1;
    private const int LastDoll = GvgConfig.DuelDollMaxCount - 1;

    /// <summary>
    /// Static fields are initialised from top to bottom. These role lists must stay above the sets
    /// that spread them, and the sets above Preloaded, or the later ones would read null.
    /// </summary>
    private static readonly CutSceneScriptId[] sOwnClub = [Type_Controller, Type_Camera, Type_AttackerOwner | LastMember];
    private static readonly CutSceneScriptId[] sBothClubs = [.. sOwnClub, Type_Defender | LastMember];
    private static readonly CutSceneScriptId[] sOnePlayer = [Type_Controller, Type_Camera, Type_AttackerOwner];
    private static readonly CutSceneScriptId[] sDuellists =
    [
        .. sOnePlayer,
        Type_Attacker | LastDoll,
        Type_Defender,
        Type_DefenderSlave | LastDoll,
    ];

    /// <summary>
    /// The end of the battle borrows script 0 of this set for the own core, so Type_DefenderSlave
    /// is needed here for more than the arrangement itself.
    /// </summary>
    public static readonly ScriptSet Arrangement = new("GvGArrangement", 0, [.. sBothClubs, Type_DefenderSlave]);
    /// <summary>
    /// Type_Controller comes in twice, once through sBothClubs and once with index 1. The second
    /// entry already covers 0 and 1, and the doubled name for 0 is dropped when the names are
    /// listed.
    /// </summary>
    public static readonly ScriptSet BattleStart = new(
        "GvGBattleStart",
        0,
        [.. sBothClubs, Type_Controller | 1, Type_DefenderSlave]
    );
    public static readonly ScriptSet BattleFinish = new("GvGBattleFinish", 0, [Type_Controller, Type_Camera]);
    public static readonly ScriptSet Result = new("GvgResult", 0, sOwnClub);
    public static readonly ScriptSet BattleWin = new("GvGBattleWin", 0, sOwnClub);
    public static readonly ScriptSet BattleLose = new("GvGBattleLose", 0, sOwnClub);
    public static readonly ScriptSet ResultMvp = new("GvgResultMvp", 0, sOnePlayer);

    /// <summary>
    /// The core plays script 0 when the own club attacks and 1 when it is attacked, so
    /// Type_Defender needs both indices. CoreAttackCamera follows the same rule.
    /// </summary>
    public static readonly ScriptSet CoreAttackStart = new("GvgCoreAttackStart", 0, [.. sOwnClub, Type_Defender | 1]);
    public static readonly ScriptSet CoreAttackCamera = new(
        "GvgCoreAttackCamera",
        0,
        [Type_Controller, Type_Camera, Type_Defender | 1]
    );

    /// <summary>After the own club's rush, and after the other's.</summary>
    public static readonly ScriptSet[] CoreAttackEnd =
    [
        .. Enumerable.Range(0, 2).Select(id => new ScriptSet("GvgCoreAttackEnd", id, [.. sBothClubs, Type_DefenderSlave | 1])),
    ];

    /// <summary>A shot past a keeper, by the number of its dolls less one. What all have in common is in the first.</summary>
    public static readonly ScriptSet[] CoreAssault =
    [
        Shot(
            "GvGCoreAssault_0000",
            0,
            Type_Controller,
            Type_Camera | 2,
            Type_AttackerOwner | 2,
            Type_DefenderSlave | 2,
            Type_Weapon | 2,
            Type_CameraMan | 2
        ),
        Shot("GvGCoreAssault_0000", 1, Type_Weapon | 2, Type_CameraMan | 2),
        Shot("GvGCoreAssault_0000", 2, Type_Weapon | 2, Type_CameraMan | 2),
    ];

    /// <summary>A shot at a bare core, in the same order; the last is that of other players.</summary>
    public static readonly ScriptSet[] CoreAttack =
    [
        Shot("GvGCoreAttack_1000", 0, Type_Controller | 1, Type_Camera, Type_AttackerOwner),
        Shot("GvGCoreAttack_1000", 1, Type_Camera, Type_AttackerOwner),
        Shot("GvGCoreAttack_1000", 2, Type_Camera, Type_AttackerOwner),
        new("GvGCoreAttack_1000", 3, [Type_Camera, Type_AttackerOwner, Type_Defender], Digits: 2),
    ];

    /// <summary>
    /// One family is split over three sets because controller, attacker and defender use different
    /// ids: 0, 1000 and 111. A role looked up in the wrong one of these sets gets a name with the
    /// wrong id.
    /// </summary>
    public static readonly ScriptSet NormalAttack = new("GvgNormalAttack", 0, [Type_Controller]);
    public static readonly ScriptSet NormalAttacker = new("GvgNormalAttack", 1000, [Type_AttackerOwner | 1]);
    public static readonly ScriptSet NormalDefender = new("GvgNormalAttack", 111, [Type_Defender]);
    public static readonly ScriptSet MobAction = new(
        "GvgMobAction",
        1000,
        [Type_Controller, Type_AttackerOwner | 2, Type_Defender | 2]
    );
    public static readonly ScriptSet Dead = new("GvgDead", 0, [Type_Controller, Type_AttackerOwner]);
    public static readonly ScriptSet Tactics = new("GvgTactics", 0, sOnePlayer);
    public static readonly ScriptSet Yell = new("GvgYell", 0, [Type_Controller, Type_Camera, Type_Defender]);
    public static readonly ScriptSet UseBpDrug = new("GvGUseBPDrug", 0, [Type_Controller, Type_Camera, Type_Defender]);

    public static readonly ScriptSet WaveStartAttacker = new(
        "GvgWaveStartAttacker",
        1000,
        [.. sOnePlayer, Type_Attacker | LastDoll]
    );
    public static readonly ScriptSet WaveStartDefender = new("GvgWaveStartDefender", 1000, sDuellists);
    public static readonly ScriptSet WaveEnd = new("GvgWaveEnd", 1000, sDuellists);
    public static readonly ScriptSet FirstDriveSelect = new("GvGFirstDriveSelect", 0, [Type_Controller]);
    /// <summary>
    /// Shares its family with FirstDriveSelect but has another id, so the controller and the actors
    /// are preloaded as two sets.
    /// </summary>
    public static readonly ScriptSet FirstDriveActors = new(
        "GvGFirstDriveSelect",
        1000,
        [Type_Camera, Type_AttackerOwner, Type_Attacker, Type_Defender, Type_DefenderSlave]
    );
    public static readonly ScriptSet Break = new("GvgBreak", 1000, [.. sOnePlayer, Type_Camera | 1, Type_Defender]);
    /// <summary>
    /// Borrowed from the quest scripts: the folder replaces the default "Gvg/", which would
    /// otherwise be put before the name.
    /// </summary>
    public static readonly ScriptSet DuelAttack = new(
        "QuestNormalAttack",
        6000,
        [.. sOnePlayer, Type_Attacker | 1, Type_Defender | 1],
        Folder: "Quest/"
    );
    public static readonly ScriptSet DeadDoll = new("QuestDead", 1000, [Type_Controller, Type_AttackerOwner], Folder: "Quest/");

    /// <summary>All but the results, which are asked for when it is known who has won.</summary>
    public static readonly ScriptSet[] Preloaded =
    [
        Arrangement,
        BattleStart,
        BattleFinish,
        CoreAttackStart,
        WaveStartAttacker,
        WaveStartDefender,
        .. CoreAssault,
        .. CoreAttack,
        Dead,
        MobAction,
        NormalAttack,
        NormalAttacker,
        NormalDefender,
        CoreAttackCamera,
        .. CoreAttackEnd,
        WaveEnd,
        Break,
        Tactics,
        Yell,
        UseBpDrug,
        DuelAttack,
        DeadDoll,
        FirstDriveSelect,
        FirstDriveActors,
        ResultMvp,
    ];

    /// <summary>
    /// The variant is both the id of the set and the highest index of Type_Attacker. Variant 2 thus
    /// lists attackers 0, 1 and 2 and one defender, all under id 2 written with two digits. Passing
    /// Type_Attacker or Type_Defender among the roles as well would be redundant.
    /// </summary>
    private static ScriptSet Shot(string family, int variant, params CutSceneScriptId[] roles) =>
        new(family, variant, [.. roles, Type_Attacker | variant, Type_Defender], Digits: 2);
}

/// <summary>The scripts that play one scene together.</summary>
/// <param name="Roles">Each with the highest index that it has a script for.</param>
public sealed record ScriptSet(string Family, int Id, CutSceneScriptId[] Roles, int Digits = 4, string Folder = "Gvg/")
{
    /// <summary>
    /// Builds a name without checking the index against Roles. An index beyond a role's bound still
    /// gives a name, but one that Preload has not asked for.
    /// </summary>
    public ScriptName this[int index] => new(Family, Id, index, Digits) { Prefix = Folder };

    /// <summary>
    /// Counts each role from 0 up to and including its index: Type_Defender | 1 gives Range(0, 2),
    /// so the names for 0 and 1. Distinct is needed because a role may be listed twice, as the
    /// camera is in Break. The sequence is lazy and is worked out anew at each enumeration.
    /// </summary>
    public IEnumerable<string> GetCutSceneScriptNameList() =>
        Roles.SelectMany(role => Enumerable.Range(0, (int)role.GetId() + 1).Select(index => this[index].For(role))).Distinct();

    public void Preload()
    {
        // Nothing is waited for or reported here. A caller that needs the scripts must hold back
        // by itself, as the end states do by testing IsLoading before they go on.
        foreach (string name in GetCutSceneScriptNameList())
            ResourceManager.Instance.TryPreloadCutSceneScriptAsync(name, 0);
    }

    /// <summary>A scene with its controller and its camera.</summary>
    public BattleScene Filmed(int camera = 0) => new BattleScene(this[0]).CastCamera(this[camera]);
}

/// <summary>Casts many actors of one role.</summary>
internal static class Casting
{
    /// <summary>Each plays the script of its own number.</summary>
    public static BattleScene CastAll(
        this BattleScene scene,
        CutSceneScriptId role,
        ScriptSet scripts,
        IEnumerable<(int, BattleCharacter)> actors
    )
    {
        // The number picks both the role's index and the script, so the pair (1, core) under
        // Type_DefenderSlave is cast as Type_DefenderSlave | 1 with scripts[1]. Actors numbered at
        // or above the maximum are left out without an error, since no scripts are listed for
        // them.
        foreach (var (index, actor) in actors.Where(actor => actor.Item1 < GvgConfig.CutSceneScriptMemberMaxCount))
            scene.Cast(role | index, scripts[index], actor);
        // The scene that came in is handed back, so calls for several roles can be chained before
        // Play.
        return scene;
    }
}
