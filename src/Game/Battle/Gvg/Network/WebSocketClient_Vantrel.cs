/*
 * Turns the game's wishes into records and sends them through the registered client. Most go
 * through Request, which draws an id, opens a session under it and then sends, so that the answer
 * can close the session by that id. Wishes for dynamic data are gathered in one shared
 * UpdateRequest and sent by a one-tick timer. Leaving the battle and asking again open no session.
 */
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Builds and sends the requests of a guild battle. Each waits in a session until its answer comes.</summary>
public static class WebSocketClient_Vantrel
{
    /// <summary>
    /// Reset replaces the whole object. A tick left over from the old one is bound to that object
    /// and cannot clear the flag of the new one.
    /// </summary>
    private static readonly PerGame<UpdateRequest> sUpdate = new(() => new());

    /// <summary>True from the wish for an update until the server has answered it.</summary>
    public static bool IsUpdateAskedFor => sUpdate.Value.IsTickRegisted || Sessions?.IsOpen(sUpdate.Value.RequestId) == true;

    private static SessionManager? Sessions => ServiceLocator.Get<SessionManager>();
    private static WebSocketClient? Client => ServiceLocator.Get<WebSocketClient>();

    /// <summary>A battle that is left may leave a wish for an update behind, whose tick never comes.</summary>
    public static void Reset() => sUpdate.Value = new();

    public static void Uplink_Battle_RequestStaticInitializationData(Action? errorHandler) =>
        Request(Ops.Uplink_Battle_RequestStaticInitializationData, new(), errorHandler);

    public static void Uplink_Battle_RequestDynamicInitializationData(Action? errorHandler) =>
        Request(Ops.Uplink_Battle_RequestDynamicInitializationData, new(), errorHandler);

    /// <summary>All wishes of one frame become one request in the next, with the last reason given.</summary>
    public static void Uplink_Battle_RequestDynamicData(int testIndex)
    {
        var update = sUpdate.Value;
        // Set before the flag is tested, so a later wish still changes the reason. Resumed (1)
        // followed by TimeOver (3) in one frame sends a single request with 3.
        update.TestIndex = testIndex;
        if (update.IsTickRegisted)
            return;
        update.IsTickRegisted = true;
        ServiceLocator.Require<TimerManager>().RegisterOneTick(update.Tick);
        if (Sessions is { } sessions)
        {
            // The session opens with the wish, not with the sending. IsUpdateAskedFor therefore
            // stays true without a gap when Tick clears the flag and the answer is still on its
            // way.
            update.RequestId = sessions.CreateSessionId();
            sessions.Open(update.RequestId);
        }
    }

    public static void Uplink_Battle_NormalAttack(
        List<CharacterId> attackerList,
        CharacterId defenderId,
        int state,
        Action? errorHandler
    ) =>
        Request(
            Ops.Uplink_Battle_NormalAttack,
            new()
            {
                AttackerId = [.. attackerList.Select(id => (short)id)],
                DefenderId = defenderId.Id,
                State = state,
            },
            errorHandler
        );

    public static void Uplink_Battle_TacticsSkill(int attacker, int target, int skillIndex, Action? errorHandler) =>
        Request(
            Ops.Uplink_Battle_TacticsSkill,
            new()
            {
                AttackerId = attacker,
                DefenderId = target,
                SkillIndex = skillIndex,
            },
            errorHandler
        );

    /// <summary>
    /// Passes no error handler, so a refusal calls nothing of the caller's.
    /// </summary>
    public static void Uplink_Battle_RequestChangeFormation(int formation, bool isInvisibleBusyIcon) =>
        Request(Ops.Uplink_Battle_RequestChangeFormation, new() { Formation = formation }, null, isInvisibleBusyIcon);

    public static void Uplink_Battle_UseBpRecoveryItem(Action? errorHandler) =>
        Request(Ops.Uplink_Battle_UseBpRecoveryItem, new(), errorHandler);

    public static void Uplink_Battle_UseHpRecovery(Action? errorHandler) =>
        Request(Ops.Uplink_Battle_UseHpRecovery, new(), errorHandler);

    public static void Uplink_Battle_Encourage(Action? errorHandler) => Request(Ops.Uplink_Battle_Encourage, new(), errorHandler);

    public static void Uplink_Battle_Recover(bool isResume, Action? errorHandler) =>
        Request(Ops.Uplink_Battle_RecoverData, new() { IsResume = isResume }, errorHandler);

    /// <summary>
    /// Sends the result together with the skill turns that each own doll still has to wait. The
    /// turns are cast to sbyte, so a count above 127 would not fit. Each doll must have a
    /// SkillComponent.
    /// </summary>
    public static void Uplink_Battle_NormalAttackResult(AttackResultDataGenerator resultData, Action? errorHandler)
    {
        var dolls = BattleManager.Instance.OwnPlayer.SlaveList.ConvertAll(doll => new DynamicLocalPlayerDollDataGenerator
        {
            CharacterId = doll._CharacterId.Id,
            RemainSkillRecastTurn = [.. doll.GetComponent<SkillComponent>().GetRecastList().Select(turns => (sbyte)turns)],
        });
        Request(
            Ops.Uplink_Battle_NormalAttackResultData,
            new() { _AttackResultData = resultData, _DollData = dolls },
            errorHandler
        );
    }

    /// <summary>
    /// Tells that he leaves before the end. It goes out at once, as the socket may be closed before its next update.
    /// </summary>
    public static void Uplink_Battle_EscapeBattle()
    {
        GDebug.Log("UplinkEscapeBattle");
        Client?.Send(Ops.Uplink_Battle_EscapeBattle, new());
        // Send alone may leave the message queued for the socket's next update; Flush pushes it
        // out now.
        Client?.Flush();
    }

    /// <summary>Asks once more for the answer to a request.</summary>
    public static void Uplink_Battle_RequestData(int requestId) =>
        Client?.Send(Ops.Uplink_Battle_RequestData, new() { RequestId = requestId });

    private static void Request<TView, TWriter>(
        UpOp<TView, TWriter> op,
        TWriter record,
        Action? errorHandler,
        bool isInvisibleBusyIcon = false
    )
        where TView : BinarizedData, new()
        where TWriter : Uplink_RequestDataGenerator
    {
        // Both are tested before an id is drawn, so no session is left open for a request that was
        // never sent. The error handler is not called in this case.
        if (Sessions is not { } sessions || Client is not { } client)
            return;
        // The record must carry the id before it is sent, and the session must be open by then, or
        // a quick answer would find nothing to close.
        record.RequestId = sessions.CreateSessionId();
        sessions.Open(record.RequestId, errorHandler, isInvisibleBusyIcon);
        client.Send(op, record);
    }

    /// <summary>
    /// One gathered wish for dynamic data. It is used again for the next wish, which overwrites the
    /// id and the reason.
    /// </summary>
    private sealed class UpdateRequest
    {
        public int RequestId;
        public int TestIndex;
        public bool IsTickRegisted;

        /// <summary>
        /// Reads the fields when the tick comes, and so sends the last reason given. Once the flag
        /// is cleared, the next wish registers a new tick and draws a new id.
        /// </summary>
        public void Tick()
        {
            Client?.Send(Ops.Uplink_Battle_RequestDynamicData, new() { RequestId = RequestId, TestFlag = TestIndex });
            IsTickRegisted = false;
        }
    }
}

/// <summary>Why the game asks for an update.</summary>
public static class UpdateReason
{
    /// <summary>
    /// These numbers go out as TestFlag of the dynamic data request.
    /// </summary>
    public const int Resumed = 1;
    public const int LoopEntered = 2;
    public const int TimeOver = 3;
    public const int CoreAttackOver = 4;
}
