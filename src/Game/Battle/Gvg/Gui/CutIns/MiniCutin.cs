/*
 * Queues the server's notices and shows one at a time. OnReceive sorts a notice into mDataList,
 * and each frame Update takes the front one if CanPlayCutin allows it and the last has finished.
 * Duels, core attacks and the kick-off hold the queue back without emptying it. Release ends it
 * for good.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// Shows the server's notices one after the other, lowest priority value first, whenever nothing greater is going on.
/// </summary>
public class MiniCutin
{
    private const int Capacity = 10;

    private readonly List<Downlink_Battle_GvgCutinData> mDataList = [];
    /// <summary>
    /// Without a client nothing is registered, and notices come only from direct calls of
    /// OnReceive.
    /// </summary>
    private readonly WebSocketClient? mClient = ServiceLocator.Get<WebSocketClient>();
    private readonly Action<byte[], int>? mReceiver;
    private readonly Widget mRoot;
    private GvgCutin? mWidget;
    private bool mIsInCoreAssault;
    private bool mIsReleased;

    public MiniCutin(Widget root)
    {
        mRoot = root;
        mReceiver = mClient?.On(Ops.Downlink_Battle_MiniCutIn, OnReceive);
        GvgBattleManager.Commands.OnEnterCommandCallback += command => Track(command, isRunning: true);
        GvgBattleManager.Commands.OnExitCommandCallback += command => Track(command, isRunning: false);
        Option.OnIsDisplayMiniCutinChangedCallback += isOn =>
        {
            // Only the waiting notices go. One already on show plays to its end.
            if (!isOn)
                mDataList.Clear();
        };
        FollowState(state =>
        {
            // A duel takes away even the notice on show, while a core attack only keeps new ones
            // from starting.
            if (state.IsAnyOf(EStateType.Duel))
                ReleaseCurrentCutin();
        });
        EachFrame(Update);
    }

    public IReadOnlyList<Downlink_Battle_GvgCutinData> Waiting => mDataList;

    public static bool IsInDuel => Match.CurrentStateType.IsAnyOf(EStateType.Duel);
    public static bool IsInCore => Match.CurrentStateType.IsAnyOf(EStateType.Core);

    private bool CanPlayCutin =>
        !mIsReleased
        && !mIsInCoreAssault
        && !IsInDuel
        && !IsInCore
        // The first attacks come while the kick-off is still being shown.
        && Match._StateMachine.CurrentState is not GvgBattleManager.State_BattleStart;

    public void OnReceive(Downlink_Battle_GvgCutinData notice)
    {
        if (!Option.IsDisplayMiniCutin)
            return;
        // Goes behind the last one whose value is not greater, so equal ones keep their order of
        // arrival. With 1, 3, 3, 5 waiting, a new 3 lands at index 3. If there is none, -1 + 1
        // puts it at the front.
        mDataList.Insert(mDataList.FindLastIndex(waiting => waiting.Priority <= notice.Priority) + 1, notice);
        if (mDataList.Count > Capacity)
            mDataList.RemoveAt(0);
    }

    public void Release()
    {
        // The receiver is unregistered only by the first call, and it has to be the delegate that
        // On returned.
        if (!mIsReleased && mReceiver != null)
            mClient?.UnregisterCallback(Ops.Downlink_Battle_MiniCutIn.Code, mReceiver);
        mIsReleased = true;
        ReleaseCurrentCutin();
    }

    private void ReleaseCurrentCutin()
    {
        mRoot.RemoveChild(mWidget, isDestroy: true);
        mWidget = null;
    }

    private void Track(Command command, bool isRunning)
    {
        if (command is Command_CoreAssault)
            mIsInCoreAssault = isRunning;
    }

    private void Update()
    {
        // A cut-in hides itself when it ends, so a visible one is still playing.
        if (mDataList.Count == 0 || !CanPlayCutin || mWidget is { IsVisible: true })
            return;
        ReleaseCurrentCutin();
        var notice = mDataList[0];
        // Taken out before its widget is made, so a notice for which there is none is dropped and
        // does not block the rest.
        mDataList.RemoveAt(0);
        mWidget = WidgetFactory.CreateCutinWidget(notice);
        if (mWidget == null)
            return;
        mRoot.AddChild(mWidget);
        mWidget.Play();
    }
}
