/*
 * Owns the current state object of an avatar and passes frames, moves and touch settings on to it.
 * ChangeState ends the old state, creates the new one, announces it and then starts it. The three
 * callbacks let the rest of the room follow along; the states themselves invoke FinishStateAction
 * and TouchMove.
 */
namespace Vantrel.Rooms;

/// <summary>Decides what one avatar does in each frame.</summary>
public class FreeRunAvatarStateManager(FreeRunAvatar avatar)
{
    private FreeRunAvatarState? mState;

    /// <summary>
    /// The order matters: IsAtWork compares numbers, so a state in which a cut scene moves the
    /// avatar has to stay below ManualInput.
    /// </summary>
    public enum StateType
    {
        Null = 0,
        Login = 1,
        Logout = 2,
        ManualInput = 3,
        Receive = 4,
        NPC_TypeA = 5,
        NPC_TypeB = 6,
        NPC_TypeC = 7,
        NPC_TypeD = 8,
        NPC_TypeE = 9,
    }

    public StateType CurrentState { get; private set; }

    /// <summary>It has arrived and is not leaving, so no cut scene moves it.</summary>
    public bool IsAtWork => CurrentState >= StateType.ManualInput;

    public FreeRunAvatarState.ActionType ActionType => mState?.Action ?? FreeRunAvatarState.ActionType.Wait;

    /// <summary>Hears that a state begins.</summary>
    public Action<FreeRunAvatar>? StartStateAction { get; set; }

    /// <summary>Hears that the arrival or the departure is over.</summary>
    public Action<FreeRunAvatar>? FinishStateAction { get; set; }

    /// <summary>Hears that the player has sent the avatar somewhere.</summary>
    public Action<FreeRunAvatar>? TouchMove { get; set; }

    public void ChangeState(StateType type)
    {
        // Asking for the current state again does not restart it.
        if (type == CurrentState)
            return;
        mState?.OnDestroy();
        CurrentState = type;
        // Receive and NPC_TypeA get the plain state, which only walks or turns when told to.
        mState = type switch
        {
            StateType.Null => null,
            StateType.Login => new FreeRunAvatarStateLogin(avatar),
            StateType.Logout => new FreeRunAvatarStateLogout(avatar),
            StateType.ManualInput => new FreeRunAvatarStateManualInput(avatar),
            StateType.NPC_TypeB => new FreeRunAvatarStateNPC_TypeB(avatar),
            StateType.NPC_TypeC => new FreeRunAvatarStateNPC_TypeC(avatar),
            StateType.NPC_TypeD => new FreeRunAvatarStateNPC_TypeD(avatar),
            StateType.NPC_TypeE => new FreeRunAvatarStateNPC_TypeE(avatar),
            _ => new FreeRunAvatarState(avatar),
        };
        if (mState == null)
            return;
        // Comes before OnStart, as that may already report the end of the state; listeners so hear
        // the beginning first.
        StartStateAction?.Invoke(avatar);
        mState.OnStart();
    }

    public void Update() => mState?.OnUpdate();

    /// <summary>
    /// Goes through ChangeState so that the last state can unhook its listeners and stop its scene.
    /// </summary>
    public void Destroy() => ChangeState(StateType.Null);

    /// <summary>
    /// Without a state the order is dropped and onArrived does not run.
    /// </summary>
    public void SetMovePosition(Vector3 position, Action? onArrived = null) => mState?.SetMovePosition(position, onArrived);

    public void SetMoveRotation(Quaternion rotation) => mState?.SetMoveRotation(rotation);

    /// <summary>
    /// The flag lives in the state object, so it is lost with the next change of state.
    /// </summary>
    public void SetEnabledTouch(bool isEnabled) => mState?.IsEnableTouch = isEnabled;
}
