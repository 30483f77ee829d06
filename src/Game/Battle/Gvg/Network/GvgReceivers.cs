/*
 * Wires the messages that the server sends during a guild battle to the code that acts on them.
 * Register does this through nested helpers: Answer adds the state's hook and the closing of the
 * session, UnlessBehind drops messages while the battle waits to resume, and Always passes the
 * handler through the battle's checker before the client gets it. Hooks and sessions are looked up
 * when a message arrives, so handlers registered once reach whichever state's object is registered
 * by then. Initialization data is also kept as bytes in the shared save data.
 */
using GameEngine.SharedData;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>
/// What becomes of each message of the server: the state's hook first, then its session, then whoever else listens.
/// </summary>
internal sealed class GvgReceivers(GvgBattleManager battle, WebSocketClient client)
{
    /// <summary>
    /// Null while no state has registered one. The hook is then skipped, but the steps after it,
    /// such as closing the session, still run.
    /// </summary>
    private static NetworkEventBase_Gvg? Hooks => ServiceLocator.Get<NetworkEventBase_Gvg>();
    private static SessionManager? Sessions => ServiceLocator.Get<SessionManager>();

    public void Register()
    {
        // Goes straight to the client, without the checker that Always puts around a handler.
        client.On(
            Ops.Downlink_Battle_UpdateStaticInitializationData,
            data =>
            {
                // Kept before the hook runs, so whatever the hook sets off finds this message
                // under the key and not the one before.
                Keep(SharedDataKey.StageInitializeData, data);
                Hooks?.Downlink_UpdateStaticInitializationData(data);
                Close(data);
            }
        );
        Always(
            Ops.Downlink_Battle_UpdateDynamicInitializationData,
            data =>
            {
                Keep(SharedDataKey.DynamicStageInitializeData, data);
                Hooks?.Downlink_UpdateDynamicInitializationData(data);
                Close(data);
            }
        );
        // Updates and recoveries pass even while the battle waits to resume, since they are what
        // brings it up to date. UnlessBehind would drop them.
        Always(Ops.Downlink_Battle_UpdateDynamicData, OnUpdate);
        Always(Ops.Downlink_Battle_RecoverData, OnRecover);
        Always(
            Ops.Downlink_Battle_BattleLogMessage,
            data => Downlink_Battle_BattleLogMessage.OnMessageCallback?.Invoke(Downlink_Battle_BattleLogMessage.TextOf(data))
        );
        // The very first request may be refused too, so this one is not held back.
        client.On(Ops.Downlink_Battle_ResponseError, error => Sessions?.Error(error.RequestId));

        // The last argument runs after the hook and after the session is closed.
        Answer(
            Ops.Downlink_Battle_PlayNormalAttack,
            hooks => hooks.Downlink_PlayNormalAttack,
            data => Downlink_Battle_PlayNormalAttack.OnReceivedCallback?.Invoke(data)
        );
        Answer(Ops.Downlink_Battle_PlayTacticsSkill, hooks => hooks.Downlink_PlayTacticsSkill);
        Answer(Ops.Downlink_Battle_EncourageLocalPlayer, hooks => hooks.Downlink_EncourageLocalPlayer);
        Answer(Ops.Downlink_Battle_NormalAttackResultDataSelf, hooks => hooks.Downlink_NormalAttackResultDataSelf);
        Answer(Ops.Downlink_Battle_CoreAttackResultDataSelf, hooks => hooks.Downlink_CoreAttackResultDataSelf);
        Answer(Ops.Downlink_Battle_UseBpRecoveryItem, hooks => hooks.Downlink_UseBpRecoveryItem);
        Answer(
            Ops.Downlink_Battle_UseHpRecovery,
            hooks => hooks.Downlink_UseHpRecovery,
            data => Downlink_Battle_UseHpRecovery.OnReceivedCallback?.Invoke(data)
        );

        // From here on no session is closed: these handlers only call the hook or a callback.
        UnlessBehind(Ops.Downlink_Battle_UpdatePlayerType, data => Hooks?.Downlink_UpdatePlayerType(data));
        UnlessBehind(
            Ops.Downlink_Battle_CharacterAttendance,
            data => Downlink_Battle_CharacterAttendance.OnCharacterAttendCallback?.Invoke((CharacterId)data._CharacterId)
        );
        UnlessBehind(
            Ops.Downlink_Battle_CharacterKilled,
            data =>
                Downlink_Battle_CharacterKilled.OnCharacterKilledCallback?.Invoke(
                    (CharacterId)data.AttackerId,
                    (CharacterId)data.DefenderId
                )
        );
        UnlessBehind(
            Ops.Downlink_Battle_AttackResultData,
            data =>
            {
                Hooks?.Downlink_AttackResultData(data);
                Downlink_Battle_AttackResult.OnNormalAttackTriggeredCallback?.Invoke(data);
            }
        );

        // The screen hears these itself, once it is there.
        client.RegisterCallback(Ops.Downlink_Battle_MiniCutIn.Code, (_, _) => { });
    }

    private static void Keep(int key, BinarizedData message) =>
        ServiceLocator.Require<SharedDataManager>().SaveData.Set(key, message.GetByteData());

    /// <summary>
    /// An id of 0 stands for no request and closes nothing. An answer with id 7 closes session 7.
    /// </summary>
    private static void Close(Downlink_ResponseData answer)
    {
        if (answer.RequestId != 0)
            Sessions?.Close(answer.RequestId);
    }

    private static void OnUpdate(Downlink_Battle_DynamicData data)
    {
        Hooks?.Downlink_UpdateDynamicData(data);
        Close(data);
    }

    /// <summary>
    /// Puts the first update of the list through the same path as an ordinary one, then tells the
    /// listeners, who thus find the figures already applied. The recovery's own session is closed
    /// even when the list is empty, or it would go on waiting for an answer that has come.
    /// </summary>
    private static void OnRecover(Downlink_Battle_RecoverData data)
    {
        if (data.DynamicDataListCount == 0)
            GvgBattleManager.Skip("a recovery without an update");
        else
        {
            OnUpdate(data.GetDynamicData(0));
            Downlink_Battle_Recover.OnReceivedCallback?.Invoke(data);
        }
        Close(data);
    }

    private void Always<TView, TWriter>(DownOp<TView, TWriter> op, Action<TView> receive)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => client.On(op, battle.CreateWebSocketChecker(receive));

    /// <summary>What happened while the game was away is not played afterwards.</summary>
    private void UnlessBehind<TView, TWriter>(DownOp<TView, TWriter> op, Action<TView> receive)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator =>
        Always(
            op,
            data =>
            {
                // Read when the handler runs, not at registration. A dropped message is not
                // queued, and for Answer the closing is dropped with it, so that session stays
                // open.
                if (!battle.IsWaitResume)
                    receive(data);
            }
        );

    private void Answer<TView, TWriter>(
        DownOp<TView, TWriter> op,
        Func<NetworkEventBase_Gvg, Action<TView>> hook,
        Action<TView>? tellOthers = null
    )
        where TView : Downlink_ResponseData, new()
        where TWriter : BinarizedDataGenerator =>
        UnlessBehind(
            op,
            data =>
            {
                // The lookup is done once, so the null test and the call concern the same object.
                // The selector returns a method bound to that object, which lets a state's
                // override run.
                if (Hooks is { } hooks)
                    hook(hooks)(data);
                Close(data);
                tellOthers?.Invoke(data);
            }
        );
}
