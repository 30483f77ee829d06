/*
 * Takes one attack of an enemy from the queue to the end of its scene. The constructor settles who
 * is hit, OnEnterCommandList marks that character and computes the result, and OnEnterExecute
 * applies the result and plays the scene, whose end completes the command. OnExitExecute then sets
 * the attacker to idle and lifts the mark. Scripts are looked up by mFamily, first for the
 * attacker itself and then for its kind.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Cutscene;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>An enemy's normal attack: computed when it is queued, applied when its scene begins.</summary>
public class Command_NormalAttack : ResultCommand<Command_NormalAttack.InitialData, CombatResultData_NormalAttack>
{
    private static readonly PerGame<bool> sIsSkipped = new();

    private readonly RandomValue mRandomValue = Battle.NewRandomValue();
    private string mFamily = "NormalAttack";

    public Command_NormalAttack(InitialData initialData)
        : base(initialData)
    {
        // The protector is chosen once, here, so that the mark, the computation, the scene and the
        // release all concern the same character.
        var team = ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(initialData.Defender);
        Defender = team.CanProtect ? team.ProtectCharacter : initialData.Defender;
    }

    /// <summary>Shows the next attack by its short scripts. Nobody asks for that so far.</summary>
    public static bool IsSkipped
    {
        get => sIsSkipped.Value;
        set => sIsSkipped.Value = value;
    }

    public BattleCharacter Attacker => _InitialData.Attacker;

    /// <summary>Who is really hit: the target, or whoever protects it.</summary>
    public BattleCharacter Defender { get; }

    public BattleCharacter AttackerOwnerOrSelf => Attacker.OwnerOrSelf;
    public BattleCharacter? AttackerOwnerOrNull => Attacker.OwnerOrNull;

    public static int GetControllerId(BattleCharacter attacker) => ScriptName.KindOf(attacker);

    public static int GetHitPatternId(BattleCharacter character) => character.GetComponent<NormalAttackComponent>().HitPatternId;

    protected override void OnEnterCommandList()
    {
        // Set while the attack is still queued. Command_Dead waits for this to end, so a defender
        // doesn't begin to fall before the attack on it is over.
        Defender.BeginBeingAttacked();
        Compute(new CombatProcessSequence_NormalAttack_Quest(new(Attacker, Defender, mRandomValue)));
    }

    protected override void OnEnterExecute()
    {
        Attacker.SetAnimatorStateWithOwner(ECharacterAnimationState.NormalAttack);
        ResultData.Apply();
        // Has to come before the first script name is built, as the names below read mFamily:
        // NormalAttack becomes NormalAttackShort. The flag is lowered right after, so it holds for
        // one attack.
        if (IsSkipped)
            mFamily += "Short";
        IsSkipped = false;
        var scene = new BattleScene(new(mFamily, GetControllerId(Attacker)));
        // An attacker without an owner leaves this role out of the scene.
        if (AttackerOwnerOrNull is { } owner)
            scene.Cast(Type_AttackerOwner, Script(Type_AttackerOwner, 0), owner);
        // The attacker has two roles, and the second one shows the damage results of the attacker
        // itself. The defender plays script 0 if the attack succeeded and script 1 for any other
        // result.
        scene
            .Cast(Type_Attacker, Script(Type_Attacker, 0), Attacker)
            .Cast(Type_Attacker | 1, Script(Type_Attacker, 1), Attacker)
            .CastCamera(Script(Type_Camera, 0))
            .Hides(Bystanders.AllBut(Defender).Where(other => other != Attacker))
            .Cast(Type_Defender, Script(Type_Defender, ResultData.ResultType == EAttackResultType.Success ? 0 : 1), Defender)
            .Shows(Type_Defender, ResultData.DamageResultDataList)
            .Shows(Type_Attacker | 1, ResultData.AttackerDamageResultDataList)
            .Play(Complete);
    }

    protected override void OnExitExecute()
    {
        Attacker.SetAnimatorStateWithOwner(ECharacterAnimationState.Idle);
        // Pairs with the call in OnEnterCommandList and has to name the same character.
        Defender.EndBeingAttacked();
    }

    /// <summary>The attacker's own script, or else that of its kind.</summary>
    private ScriptName Script(CutSceneScriptId actor, int index) =>
        new ScriptName(mFamily, Attacker.GameObjectPrototypeId, index).Or(new(mFamily, GetControllerId(Attacker), index), actor);

    /// <summary>Who attacks whom.</summary>
    /// <param name="forceOrbsToAdd">Travels with the attack, which makes no use of it.</param>
    public class InitialData(BattleCharacter attacker, BattleCharacter defender, int forceOrbsToAdd = 0) : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;
        public BattleCharacter Defender => defender;
        public int ForceOrbsToAdd => forceOrbsToAdd;

        public override Command Create() => new Command_NormalAttack(this);
    }
}
