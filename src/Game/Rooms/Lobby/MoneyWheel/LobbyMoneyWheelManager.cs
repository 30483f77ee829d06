/*
 * Holds the wheel's stages together with what outlasts them: its objects in the field, its face
 * and its idle turning. The lobby's own state starts it with Info and ends it with Null, and in
 * between the stages pass control on by calling ChangeState. FindObjects has to run on a loaded
 * field before the loop or a face can show anything. The count of players and the time left lie in
 * the shared MoneyWheelInfoData, which Update counts down and the waiting stage reads.
 */
using Vantrel.Cutscene;
using Vantrel.Media;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>The wheel that all in a room spin together. The more have joined, the better is its face.</summary>
public class LobbyMoneyWheelManager(LobbyService service) : LobbyStagedManager<LobbyMoneyWheelManager.StateType>(service)
{
    public const int MaxMoneyWheelType = 6;

    private const string CutSceneAnimationName = "Lobby/LobbyRouletteLoop_0000_{0}_{1:D2}";
    private const string MoneyWheelObjectName = "roulette_hover";
    private const string MoneyWheelRoteObjectName = "roulette_rote";
    private const string MoneyWheelTypeDictionaryObjectName = "roulette_type_Dictionary";

    private SpecialBoneDictionary? mMoneyWheelTypeDictionary;
    private int mMoneyWheelType;
    /// <summary>
    /// Ends the idle loop. It is null while none runs, and PlayMoneyWheelLoop relies on that to
    /// avoid starting a second one.
    /// </summary>
    private Action? mStopLoop;

    public enum StateType
    {
        Null = 0,
        Info = 1,
        RequestExecute = 2,
        Wait = 3,
        ProbabilityChange = 4,
        Run = 5,
        Result = 6,
    }

    /// <summary>What the player touches.</summary>
    public SceneObject? MoneyWheelObject { get; private set; }

    /// <summary>The part of it that turns.</summary>
    public SceneObject? MoneyWheelRoteObject { get; private set; }

    public void FindObjects(FreeRunFieldManager field)
    {
        MoneyWheelObject = field.GetGameOjbectByName(MoneyWheelObjectName);
        MoneyWheelRoteObject = field.GetGameOjbectByName(MoneyWheelRoteObjectName);
        mMoneyWheelTypeDictionary = field.GetGameOjbectByName(MoneyWheelTypeDictionaryObjectName)?.Get<SpecialBoneDictionary>();
    }

    public override void Destroy()
    {
        base.Destroy();
        // The loop belongs to no stage, so leaving the stage above does not end it.
        StopMoneyWheelLoop();
    }

    public override void Update()
    {
        base.Update();
        var wheel = mInformation.MoneyWheelInfoData;
        // The cast drops the fraction, so 9.7 left is passed on as 9. The last step below may take
        // the time under zero, say from 0.01 to -0.02, which still gives 0 here and counts as over
        // for the waiting stage.
        mGuiManager.MoneyWheelInfoWindow.SetInformation(wheel.MoneyWheelJoin, (int)wheel.MoneyWheelStartTime);
        mGuiManager.MoneyWheelMenu.SetInformation(wheel.MoneyWheelJoin, (int)wheel.MoneyWheelStartTime);
        // A round begins with its first player, and runs whether or not this one looks at it.
        if (wheel is { MoneyWheelJoin: > 0, MoneyWheelStartTime: > 0 })
            wheel.MoneyWheelStartTime -= App.Clock.Delta;
    }

    public override void ChangeState(StateType state)
    {
        // The base makes the same test, but its return would not keep the lines below from hiding
        // the widgets when nothing has changed.
        if (state == CurrentState)
            return;
        base.ChangeState(state);
        if (CurrentState is StateType.RequestExecute or StateType.Wait)
            return;
        // These stay from the first look at the wheel until it is about to spin.
        mGuiManager.MoneyWheelMenu.Hide();
        // The waiting stage may already have closed the window when its result came.
        if (mGuiManager.MoneyWheelInfoWindow.IsVisible)
            mGuiManager.MoneyWheelInfoWindow.Close();
    }

    public void SetMoneyWheelType(int type)
    {
        // The old face goes off before the new one comes on. In the other order, setting the same
        // type again would leave the wheel without a face.
        Face(mMoneyWheelType)?.SetActive(false);
        mMoneyWheelType = type;
        Face(type)?.SetActive(true);
    }

    /// <summary>Lets the wheel turn idly.</summary>
    public void PlayMoneyWheelLoop()
    {
        if (MoneyWheelRoteObject == null || mStopLoop != null)
            return;
        var loop = RoomCutScene.Create(
            CutSceneAnimationName,
            new RoomCutScene.Role(CutSceneScriptId.Type_Defender, MoneyWheelRoteObject)
        );
        // The callback forgets a loop that has ended by itself, so that another can be started.
        mStopLoop = RoomCutScene.Play(loop, () => mStopLoop = null);
    }

    public void StopMoneyWheelLoop()
    {
        mStopLoop?.Invoke();
        mStopLoop = null;
    }

    public void InitMoneyWheelTicketMessage()
    {
        if (mInformation.MoneyWheelInfoData.IsGetMoneyWheelTicket)
            mGuiManager.TicketMessage.PlayAnimation();
        // Cleared whether it was set or not, so that one ticket is announced once.
        mInformation.MoneyWheelInfoData.IsGetMoneyWheelTicket = false;
    }

    protected override LobbyState? CreateState(StateType state) =>
        state switch
        {
            StateType.Info => new LobbyMoneyWheelStateInfo(),
            StateType.RequestExecute => new LobbyMoneyWheelStateRequestExecute(),
            StateType.Wait => new LobbyMoneyWheelStateWait(),
            StateType.ProbabilityChange => new LobbyMoneyWheelStateProbabilityChange(),
            StateType.Run => new LobbyMoneyWheelStateRun(),
            StateType.Result => new LobbyMoneyWheelStateResult(),
            _ => null,
        };

    /// <summary>
    /// Type 3 is looked up by the hash of "roulette_type_03". Without a dictionary the result is
    /// null, and SetMoneyWheelType then only stores the number.
    /// </summary>
    private SceneObject? Face(int type) =>
        mMoneyWheelTypeDictionary?[HashCodeUtility.GetHashCode($"roulette_type_{type:D2}")]?.Object;
}
