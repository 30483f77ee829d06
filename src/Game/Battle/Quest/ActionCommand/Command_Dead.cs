/*
 * Runs the fall of a character as a chain of scenes, each started when the one before it
 * completes. OnUpdateExcute asks CanBegin until it agrees, then shows and applies the effects of
 * the death, if there are any, and StartDead plays the fall. After that an enemy may leave a
 * chest, whose scene comes last; otherwise the command completes at once. Other falls read
 * mHasEffectsToApply to settle who goes first.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Cutscene;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>
/// A character falls, once nobody is hitting it any more: first what it leaves to others, then its end, then its chest.
/// </summary>
public class Command_Dead(Command_Dead.InitialData initialData) : SceneCommand<Command_Dead.InitialData>(initialData)
{
    /// <summary>The script of a camera that shows how a small enemy falls.</summary>
    private const int SeesFall = 1;

    /// <summary>
    /// Lets the chain start only once, though OnUpdateExcute runs again while the scenes play.
    /// </summary>
    private bool mIsCutSceneScriptBegin;
    private bool mHasEffectsToApply;

    /// <summary>The camera has only the fall to show.</summary>
    private bool mHasPicture;

    public bool IsDropItem { get; private set; }

    private BattleCharacter Fallen => _InitialData._BattleCharacter;
    private bool IsBoss => Fallen is BattleCharacter_Enemy { IsBoss: true };

    /// <summary>Nothing else happens, so the picture is free.</summary>
    private bool IsAlone => ServiceLocator.Require<ActionCommandManager>().Commands.All(other => other == this);

    /// <summary>
    /// Set on queuing rather than on execution, because other falls may compare themselves with
    /// this one while it still waits.
    /// </summary>
    protected override void OnEnterCommandList() => mHasEffectsToApply = Fallen.GetComponent<StatusComponent>().HasInvokeOnDead;

    protected override void OnEnterExecute() => Battle.PushCanAcceptInput(false);

    protected override bool OnUpdateExcute()
    {
        if (!mIsCutSceneScriptBegin && CanBegin())
        {
            mIsCutSceneScriptBegin = true;
            // Comes after CanBegin, which refuses while somebody is hitting the character.
            // OnCutSceneScriptCompleted ends it again.
            Fallen.BeginBeingAttacked();
            var results = Fallen.GetComponent<StatusComponent>().InvokeOnDead().GetTargetResultDataList();
            if (results.Count == 0)
                StartDead();
            else
                RunInvokeOnConditionCutSceneScript(results);
        }
        return base.OnUpdateExcute();
    }

    protected override void OnExitExecute() => Battle.PopCanAcceptInput();

    // Most fall beside the action that felled them. Effects wait for its end and take turns by id, or the speed of the scenes
    // would decide what they draw and whom they reach. A boss waits too, as it needs the camera.
    private bool CanBegin()
    {
        if (Fallen.GetComponent<DamageableComponent>().IsBeingAttacked.Value)
            return false;
        if (!mHasEffectsToApply && !IsBoss)
            return true;
        // Revivals hold up nothing, nor do falls that don't come before this one. The command
        // passes its own test, as its id is not lower than itself.
        return ServiceLocator
            .Require<ActionCommandManager>()
            .Commands.All(other => other is Command_Revive || other is Command_Dead death && !death.ComesBefore(this));
    }

    /// <summary>
    /// With effects on both, id 3 comes before id 5, and 5 waits until 3 has begun its fall or left
    /// the list. A fall without effects comes before no other, so two bosses without any don't wait
    /// for each other.
    /// </summary>
    private bool ComesBefore(Command_Dead other) =>
        mHasEffectsToApply && (!other.mHasEffectsToApply || Fallen._CharacterId.Id < other.Fallen._CharacterId.Id);

    private void RunInvokeOnConditionCutSceneScript(List<TargetResultData> results)
    {
        Fallen.CurrentAnimatorState = ECharacterAnimationState.SkillAttack;
        var script = new ScriptName("ConditionalArtEffect", ScriptName.KindOf(Fallen));
        var scene = new BattleScene(script with { Id = 0 }).Cast(Type_AttackerOwner, script, Fallen);
        // The scene closes in only if there is a main camera and the manager doesn't already have
        // it as a dynamic target.
        if (Camera.Main is { } camera && !Manager.Instance.ContainDynamicTarget(camera.Object))
            scene.ClosesInOn(Fallen, script);
        scene.Play(() =>
        {
            Fallen.CurrentAnimatorState = ECharacterAnimationState.Idle;
            // Applied after the scene but before the fall, so the effects have reached the others
            // by the time the character goes down.
            results.ForEach(result => result.Apply());
            StartDead();
        });
    }

    private void StartDead()
    {
        // From here on ComesBefore is false for this command, so the next fall with effects
        // needn't wait for the scene below.
        mHasEffectsToApply = false;
        var script = new ScriptName("Dead", Fallen.GameObjectPrototypeId).Or(
            new("Dead", ScriptName.KindOf(Fallen)),
            Type_Controller
        );
        var scene = new BattleScene(script).Cast(Type_AttackerOwner, script, Fallen).CleansUp(Fallen.MakeSolid);
        // Decided before the scene starts and kept, since OnCutSceneScriptCompleted needs the same
        // answer later, when other commands may have joined the list.
        mHasPicture = Fallen is BattleCharacter_Enemy && !IsBoss && IsAlone;
        if (IsBoss)
            scene.ClosesInOn(Fallen, script);
        else if (mHasPicture)
            scene.ClosesInOn(Fallen, script with { Index = SeesFall });
        scene.Play(OnCutSceneScriptCompleted);
    }

    private void OnCutSceneScriptCompleted()
    {
        Fallen.EndBeingAttacked();
        var quest = QuestBattleManager.Instance;
        var drop = Fallen.GetComponent<DropComponent>();
        // The clamp keeps the number within the known chests: one above Rainbow becomes Rainbow,
        // one below None becomes None. Whoever is not an enemy leaves nothing.
        var chest =
            Fallen is BattleCharacter_Enemy
                ? (EChestType)
                    Math.Clamp(quest.GetTreasureType(drop.DropId, drop.DropValue), (int)EChestType.None, (int)EChestType.Rainbow)
                : EChestType.None;
        if (chest == EChestType.None)
        {
            if (mHasPicture)
                LocalSide.AwaitNextAction();
            Complete();
            return;
        }
        quest.ChestCount++;
        RunDropTreasureScript(chest);
    }

    private void RunDropTreasureScript(EChestType chest)
    {
        IsDropItem = true;
        var script = new ScriptName("TreasurePop", ScriptName.Dolls);
        // The number of the chest type is the script index of the Type_Defender role, so each
        // chest has a script of its own.
        new BattleScene(script)
            .Cast(Type_AttackerOwner, script, Fallen)
            .Cast(Type_Defender, script with { Index = (int)chest })
            .CastCamera(script)
            .Play(Complete);
    }

    /// <summary>Who falls.</summary>
    public class InitialData(BattleCharacter character) : InitialDataBase
    {
        public BattleCharacter _BattleCharacter => character;

        public override Command Create() => new Command_Dead(this);
    }
}
