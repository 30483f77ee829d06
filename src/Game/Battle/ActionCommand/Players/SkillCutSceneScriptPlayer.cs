/*
 * Turns the result of an active skill into a chain of scenes, each phase started by the finish
 * callback of the one before. The constructor folds single hits into one result for each defender;
 * Execute saves the attacker's visibility and place and plays the opening scene. Control then
 * passes to the effects on the defenders, if the result has any, and to those on the attacker's
 * side, and ends in OnScriptCompleted, which puts back what Execute saved and invokes
 * OnScriptCompletedCallback. That callback has to be set before the chain ends, best before
 * Execute. Subclasses steer scripts and phases through the protected virtual methods.
 */
using GameEngine.SharedData;
using Vantrel.Cutscene;
using Vantrel.Media;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.ActionCommand;

/// <summary>Plays a skill in up to three phases: its user, what it does to the other side, and what it does to its own.</summary>
public class SkillCutSceneScriptPlayer
{
    public const string StartPhaseCutSceneScriptPrefix = "Skill";
    public const string EffectCutSceneScriptPrefix = "SkillEffect";

    private const string ShortCutSceneScriptPrefix = "SkillShort";
    private const int MissReactionId = 2;

    /// <summary>
    /// Null when the battle is not shown or the attacker has no transform; nothing is put back
    /// then.
    /// </summary>
    private StoredTransformInformation? mAttackerPlace;
    private bool mAttackActivityBackup;

    public Action? OnScriptCompletedCallback;

    public SkillCutSceneScriptPlayer(InitialData initialData)
    {
        _InitialData = initialData;
        // Two hits of 30 and 20 on one target become a single entry with both amounts added, but
        // only the first brings its particles and sound. This writes into the result that was
        // passed in, so a second player built on it would add the damage again.
        foreach (var hit in Result.DamageResultDataList)
        {
            // Must be read before GetDefenderResultData, as the target may have its entry after
            // that call.
            bool isNew = !Result.DefenderResultDataList.ContainsKey(hit.Target);
            var folded = Result.GetDefenderResultData(hit.Target);
            if (isNew)
                folded.AddParticleEffectAndSoundEffect(hit);
            folded.AddDamage(hit.Damage);
            if (hit.IsFixDamage)
                folded.SetFixDamage();
            if (hit.IsUsedGuts)
                folded.UseGuts();
        }
    }

    public InitialData _InitialData { get; }

    /// <summary>Shows a doll without her cut-in.</summary>
    public bool IsShort { get; set; }

    protected CombatResultData_SkillBurst Result => _InitialData.ResultData;

    private BattleCharacter Attacker => Result.Attacker;

    public void Execute()
    {
        // Both are saved before the attacker is made visible and the scene can move it.
        mAttackActivityBackup = Attacker.IsVisible;
        mAttackerPlace = StoredTransformInformation.Of(Attacker.transform);
        Attacker.SetVisible(true);
        if (IsNeedSetCurrentAnimatorState())
            Attacker.SetAnimatorStateWithOwner(ECharacterAnimationState.SkillAttack);
        new BattleScene(new(StartPhaseCutSceneScriptPrefix, 0))
            .CastCamera(AttackerScript(Type_Camera, GetActorIndex()))
            .Cast(Type_Attacker, AttackerScript(Type_Attacker, GetActorIndex()), Attacker)
            .Cast(Type_AttackerOwner, AttackerScript(Type_AttackerOwner, 0), Attacker.OwnerOrSelf)
            .Shares(Type_Camera, SharedDataKey.PlaySkillId, _InitialData.Skill.SkillId)
            .Hides(Bystanders.Facing(Attacker).Concat(Attacker.OwnerOrNull?.SlaveList.Where(ally => ally != Attacker) ?? []))
            .Play(OnStartPhaseCutSceneScriptFinished);
    }

    /// <summary>
    /// Picks the index for the attacker and its camera alike; the owner's script stays at 0.
    /// </summary>
    protected virtual int GetActorIndex() => 0;

    /// <summary>
    /// When true, the chain ends after the opening scene, and neither effects nor special reactions
    /// are played.
    /// </summary>
    protected virtual bool IsOnlyStartPhaseCutSceneScript() => false;

    protected virtual bool IsNeedSetCurrentAnimatorState() => true;

    /// <summary>The id of scripts that are preferred to those of the attacker's kind.</summary>
    protected virtual int? GetCutsceneId() => null;

    /// <summary>
    /// With an id from GetCutsceneId, that script is tried first and the one of the attacker's kind
    /// is the fallback. Without one, the weapon type decides: a doll with prototype id 1042 and
    /// weapon type 4 tries Skill_1000_04 and falls back to Skill_1000.
    /// </summary>
    private ScriptName AttackerScript(CutSceneScriptId actor, int index)
    {
        string family = IsShort ? ShortCutSceneScriptPrefix : StartPhaseCutSceneScriptPrefix;
        var common = new ScriptName(family, ScriptName.KindOf(Attacker), index);
        return GetCutsceneId() is { } id ? (common with { Id = id }).Or(common, actor) : common.OfWeapon(Attacker, actor);
    }

    private void OnStartPhaseCutSceneScriptFinished()
    {
        Attacker.SetAnimatorStateWithOwner(ECharacterAnimationState.Idle);
        if (IsOnlyStartPhaseCutSceneScript())
        {
            OnScriptCompleted();
            return;
        }
        foreach (var character in BattleManager.Instance.CharacterList)
            character.CurrentAnimatorState = ECharacterAnimationState.Idle;
        if (Result.IsEffectToDefender)
            RunDefenderPhase();
        else
            RunAttackerReactions();
    }

    private void RunDefenderPhase()
    {
        var results = Result.DefenderResultDataList;
        // Everybody on either side, players included, who has no result of this skill.
        var others = BattleManager
            .Instance.TeamList.SelectMany(team => Bystanders.SideOf(team.TeamId))
            .Where(other => !results.ContainsKey(other));
        RunEffects(
            results.Values,
            others,
            result => result.IsMiss ? MissReactionId : _InitialData.Skill.DefenderReactionId,
            RunAttackerReactions
        );
        // These reactions run beside the effect scenes and are not counted, so the next phase does
        // not wait for them.
        foreach (var defender in results.Keys)
            defender.RunSPReaction();
    }

    private void RunAttackerReactions()
    {
        // Ends the reactions begun in the defender phase before the attacker's side is shown.
        foreach (var defender in Result.DefenderResultDataList.Keys)
            defender.RunBackCutscene();
        RunEffects(Result.AttackerResultDataList.Values, [], _ => _InitialData.Skill.AttackerReactionId, OnScriptCompleted);
    }

    /// <summary>A scene for each result, side by side.</summary>
    /// <param name="hidden">Out of sight when there is only one.</param>
    private static void RunEffects(
        IReadOnlyList<TargetResultData> results,
        IEnumerable<BattleCharacter> hidden,
        Func<TargetResultData, int> reactionOf,
        Action onAllFinished
    )
    {
        // Set to the full count before any scene starts, so that one which finishes at once cannot
        // end the phase early. With none to play, the callback runs here and the loop is skipped.
        int running = results.Count;
        if (running == 0)
            onAllFinished();
        foreach (var result in results)
        {
            // The base for the script id, to which the reaction is added: a missed enemy gives
            // 2000 + 2 = 2002.
            int side = result.Target.TeamId == ETeamId.TeamSelf ? ScriptName.Dolls : ScriptName.Enemies;
            // A single result gets camera 0 and clears the view of its target; several share
            // camera index 1, and only targets on the own team have the opposing side hidden.
            new BattleScene(new(EffectCutSceneScriptPrefix, 0))
                .CastCamera(new(EffectCutSceneScriptPrefix, side, results.Count == 1 ? 0 : 1))
                .Cast(Type_Defender, new(EffectCutSceneScriptPrefix, side + reactionOf(result)), result.Target)
                .Shows(Type_Defender, [result])
                .Hides(
                    results.Count == 1 ? Bystanders.Facing(result.Target).Concat(hidden)
                    : side == ScriptName.Dolls ? Bystanders.SideOf(result.Target.TeamId ^ 1)
                    : []
                )
                .Play(() =>
                {
                    if (--running == 0)
                        onAllFinished();
                });
        }
    }

    /// <summary>
    /// The callback comes last, so its receiver finds the attacker's visibility and place as they
    /// were before Execute.
    /// </summary>
    private void OnScriptCompleted()
    {
        Attacker.OwnerOrSelf._Animator?.SetTrigger(AnimatorKey.WaitTrigger);
        Attacker.SetVisible(mAttackActivityBackup);
        mAttackerPlace?.Restore();
        OnScriptCompletedCallback?.Invoke();
    }

    /// <summary>The skill and what it does.</summary>
    public record InitialData(Skill_Active Skill, CombatResultData_SkillBurst ResultData);
}
