using Vantrel.Battle.ActionCommand;
using Vantrel.Media;

namespace Vantrel.Battle.Gvg.ActionCommand;

/// <summary>A command in which one character acts.</summary>
public interface IAttacker
{
    BattleCharacter Attacker { get; }
}

/// <summary>
/// Shows something that has happened on the field. Any such command may be cut short at any point, so whatever it takes or
/// changes it takes through this class, which gives it back when the command is left.
/// </summary>
public abstract class GvgCommand<TInitialData>(TInitialData initialData) : Command<TInitialData>(initialData)
    where TInitialData : Command.InitialDataBase
{
    private const float FarFromHome = 15;

    private readonly Stack<Action> mUndo = [];
    private Errand? mSteps;

    protected static new GvgBattleManager Battle => GvgBattleManager.Instance;

    /// <summary>The whole command; it yields what it waits for.</summary>
    protected abstract IEnumerable<Func<bool>> Run();

    protected sealed override bool OnUpdateExcute() => (mSteps ??= new(Run())).GoOn();

    protected sealed override void OnExitExecute()
    {
        while (mUndo.TryPop(out var undo))
            undo();
    }

    protected void OnLeaving(Action undo) => mUndo.Push(undo);

    /// <summary>Starts a scene, and returns whether it is over. Afterwards its players are waiting again.</summary>
    protected Func<bool> Play(BattleScene scene, BattleCharacter[] players, bool isRecoverState = false)
    {
        bool isOver = false;
        scene.CleansUp(() => Array.ForEach(players, player => player._Animator?.SetTrigger(AnimatorKey.WaitTrigger)));
        OnLeaving(scene.Play(() => isOver = true, isRecoverState).Cancel);
        return () => isOver;
    }

    /// <summary>Waits in line for characters: first until nobody else does, then until they are free.</summary>
    protected IEnumerable<Func<bool>> WaitFor(params BattleCharacter[] characters)
    {
        var actions = Array.ConvertAll(characters, character => character.GetComponent<ActionComponent>());
        yield return () => !actions.Any(action => action.IsReserved);
        foreach (var action in actions)
            action.Reserve(this);
        OnLeaving(Unreserve);
        yield return () => !characters.Any(GvgCharacters.IsBusy);
        Unreserve();

        void Unreserve()
        {
            foreach (var action in actions.Where(action => action.Reserver == this))
                action.Unreserve();
        }
    }

    /// <summary>Stops whatever can be stopped on a character. True when it is free.</summary>
    protected static bool Free(BattleCharacter character)
    {
        character.StopBlockingCommand();
        return !character.IsBusy();
    }

    /// <summary>Others wait for the character.</summary>
    protected void Hold(BattleCharacter character)
    {
        character.BeginBeingAttacked();
        OnLeaving(character.EndBeingAttacked);
    }

    /// <summary>The same, but what is more urgent may stop this command.</summary>
    protected void Block(BattleCharacter character)
    {
        var action = character.GetComponent<ActionComponent>();
        action.BlockByCommand(this);
        OnLeaving(() => action.ReleaseBlock(this));
    }

    protected void Act(BattleCharacter character)
    {
        character.CurrentAnimatorState = ECharacterAnimationState.NormalAttack;
        OnLeaving(() => character.CurrentAnimatorState = ECharacterAnimationState.Idle);
    }

    protected void Show(BattleCharacter character)
    {
        bool wasVisible = character.IsVisible;
        character.SetVisible(true);
        OnLeaving(() => character.SetVisible(wasVisible));
    }

    /// <summary>
    /// For a close view of the local player, who may still be on his way from the back row, outside the stadium.
    /// </summary>
    protected static void BringHome(BattleCharacter player)
    {
        if (Vector3.Distance(player.Body.Transform.Position, player.SpawnPosition) > FarFromHome)
            player.MoveToSpawnPoint();
    }

    protected void KeepPlace(BattleCharacter character) =>
        OnLeaving(new StoredTransformInformation(character.Body.Transform).Restore);

    protected void FreeCamera()
    {
        Battle.GvgCamera.PushCameraState(EUserCameraState.Free);
        OnLeaving(Battle.GvgCamera.PopCameraState);
    }

    /// <summary>If the attacker is the local player, he is seen to be attacking.</summary>
    protected void Aim(BattleCharacter attacker, BattleCharacter? target)
    {
        if (attacker.FindComponent<GvgLocalPlayerAttackingTargetComponent>() is not { } aim)
            return;
        aim.AttackingTarget = target;
        OnLeaving(Battle.EndAttack);
    }
}

/// <summary>A command about one character.</summary>
public abstract class CharacterData(BattleCharacter character) : Command.InitialDataBase
{
    public BattleCharacter _BattleCharacter => character;
}

/// <summary>A command about two.</summary>
public abstract class PairData(BattleCharacter attacker, BattleCharacter defender) : Command.InitialDataBase
{
    public BattleCharacter Attacker => attacker;
    public BattleCharacter Defender => defender;
}
