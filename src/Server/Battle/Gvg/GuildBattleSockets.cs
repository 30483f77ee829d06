/*
 * Binds the battle's socket operations to a Stadium and turns each into a call on the Referee.
 * Most go through Answered, which has the stadium supply the asker's Watcher and take the bytes of
 * the reply. A handler first lets the referee make the move and only then reads the state, so that
 * the reply shows the move's outcome. A move that cannot be is refused with an exception before
 * the referee hears of it.
 */
using Vantrel.Records;
using Vantrel.Server.Net;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>The requests of a guild battle: each is a move for the referee, and a record that answers it.</summary>
internal sealed class GuildBattleSockets : ISockets
{
    /// <summary>
    /// The type given to Answered must be the record that the operation carries. Entering,
    /// repeating and leaving go to the stadium directly, since they are no moves in the battle.
    /// </summary>
    public void Register(SocketTable sockets)
    {
        // The stadium is chosen by the account's realm and the server in the address, before any
        // operation is handled.
        sockets.Door("gvg", (account, address) => Stadium.At(account.Realm, address.Server));
        sockets
            .For<Stadium>()
            .On(Ops.Uplink_Battle_RequestStaticInitializationData, Enter)
            .On(Ops.Uplink_Battle_RequestDynamicInitializationData, Answered<Uplink_RequestData>(Arrive))
            .On(Ops.Uplink_Battle_RequestDynamicData, Answered<Uplink_RequestData>(Update))
            .On(Ops.Uplink_Battle_NormalAttack, Answered<Uplink_Battle_NormalAttackData>(Attack))
            .On(Ops.Uplink_Battle_NormalAttackResultData, Answered<Uplink_Battle_NormalAttackResultData>(Settle))
            .On(Ops.Uplink_Battle_TacticsSkill, Answered<Uplink_Battle_TacticsSkillData>(UseTactics))
            .On(Ops.Uplink_Battle_RequestChangeFormation, Answered<Uplink_Battle_RequestChangeFormationData>(ChangeRow))
            .On(Ops.Uplink_Battle_UseBpRecoveryItem, Answered<Uplink_RequestData>(UseItem))
            .On(Ops.Uplink_Battle_UseHpRecovery, Answered<Uplink_RequestData>(Heal))
            .On(Ops.Uplink_Battle_Encourage, Answered<Uplink_RequestData>(Cheer))
            .On(Ops.Uplink_Battle_RecoverData, Answered<Uplink_Battle_RecoverData>(Recover))
            .On(Ops.Uplink_Battle_RequestData, (stadium, peer, asked) => stadium.Repeat(peer, asked.RequestId))
            .On(Ops.Uplink_Battle_EscapeBattle, (stadium, peer, _) => stadium.Leave(peer));
    }

    /// <summary>
    /// Fits a handler that knows only watcher and request to the shape that the table wants. The
    /// constraint on T is what gives access to RequestId, under which the stadium answers.
    /// </summary>
    private static Action<Stadium, Peer, T> Answered<T>(Func<Watcher, T, byte[]> answer)
        where T : Uplink_RequestData =>
        (stadium, peer, asked) => stadium.Answer(peer, asked.RequestId, watcher => answer(watcher, asked));

    private static void Enter(Stadium stadium, Peer peer, Uplink_RequestData asked) =>
        stadium.Enter(
            peer,
            asked.RequestId,
            watcher =>
                watcher.Reply(
                    asked,
                    Ops.Downlink_Battle_UpdateStaticInitializationData,
                    SetUpRecords.Write(watcher.Referee, watcher.Member)
                )
        );

    /// <summary>
    /// The second step after Enter. The first to arrive starts the countdown; for later ones Start
    /// finds Zero set and does nothing.
    /// </summary>
    private static byte[] Arrive(Watcher watcher, Uplink_RequestData asked)
    {
        watcher.Match.Start();
        watcher.Referee.Arrive(watcher.Member);
        watcher.Listen();
        return watcher.Reply(
            asked,
            Ops.Downlink_Battle_UpdateDynamicInitializationData,
            StateRecords.First(watcher.Battle, watcher.Member)
        );
    }

    private static byte[] Update(Watcher watcher, Uplink_RequestData asked) =>
        watcher.Reply(asked, Ops.Downlink_Battle_UpdateDynamicData, watcher.Update());

    /// <summary>
    /// State 1 asks for a shot at the core and 0 for a common attack. The referee's result decides
    /// the reply: null means a duel to be played, anything else a shot that is already settled.
    /// </summary>
    private static byte[] Attack(Watcher watcher, Uplink_Battle_NormalAttackData asked)
    {
        if (asked.State is not (0 or 1))
            throw new Refused("その攻撃はできません。");
        var shot = watcher.Referee.Attack(
            watcher.Member,
            asked.AttackerIdList,
            asked.DefenderId,
            takesForCoreAttack: asked.State == 1
        );
        // Taken after the attack, so that the count in it and the makers below belong to the same
        // moment.
        var update = watcher.Update();
        // With his own link, since the game numbers them down from the update's count.
        List<int> makers = [.. watcher.Battle.SideOf(watcher.Member).Chain.Makers];
        return shot == null
            ? watcher.Reply(
                asked,
                Ops.Downlink_Battle_PlayNormalAttack,
                new() { BeforeAttackerId = makers, DynamicData = update }
            )
            : watcher.Reply(
                asked,
                Ops.Downlink_Battle_CoreAttackResultDataSelf,
                new() { _AttackResultData = shot.Result, DynamicData = update }
            );
    }

    /// <summary>
    /// Ends the duel that Attack let the game play: the game sends the result, and DuelUpload
    /// brings it to the referee before the update is read.
    /// </summary>
    private static byte[] Settle(Watcher watcher, Uplink_Battle_NormalAttackResultData asked)
    {
        DuelUpload.Settle(watcher.Referee, watcher.Member, asked);
        return watcher.Reply(asked, Ops.Downlink_Battle_NormalAttackResultDataSelf, new() { DynamicData = watcher.Update() });
    }

    private static byte[] UseTactics(Watcher watcher, Uplink_Battle_TacticsSkillData asked)
    {
        // The request names its user by character id. It has to be the asker's own, or one member
        // could spend another's tactics.
        if (asked.AttackerId != watcher.Member.Id)
            throw new Refused("自分のタクティクスではありません。");
        var used = watcher.Referee.UseTactics(watcher.Member, asked.SkillIndex, asked.DefenderId);
        // Written from what the referee returned for this use, not from a general update.
        return watcher.Reply(asked, Ops.Downlink_Battle_PlayTacticsSkill, watcher.Write(used));
    }

    /// <summary>
    /// Forward and backward are the only rows; the backward one means a rest. Any other value is
    /// refused before anything changes.
    /// </summary>
    private static byte[] ChangeRow(Watcher watcher, Uplink_Battle_RequestChangeFormationData asked)
    {
        if (asked.Formation == FormationId.Forward)
            watcher.Referee.GoForward(watcher.Member);
        else if (asked.Formation == FormationId.Backward)
            watcher.Referee.Rest(watcher.Member);
        else
            throw new Refused("その列はありません。");
        // The answer is the same as to a plain request for the state.
        return Update(watcher, asked);
    }

    private static byte[] UseItem(Watcher watcher, Uplink_RequestData asked)
    {
        watcher.Referee.UseItem(watcher.Member);
        // Read after the item is used. Only the member's own data goes back, with no update of the
        // whole battle.
        var own = StateRecords.Own(watcher.Battle, watcher.Member);
        return watcher.Reply(asked, Ops.Downlink_Battle_UseBpRecoveryItem, new() { _DynamicLocalPlayerData = own });
    }

    private static byte[] Heal(Watcher watcher, Uplink_RequestData asked)
    {
        watcher.Referee.Heal(watcher.Member);
        return watcher.Reply(asked, Ops.Downlink_Battle_UseHpRecovery, new() { DynamicData = watcher.Update() });
    }

    /// <summary>
    /// The reply holds just the member's BP and his dolls, both read after the cheer.
    /// </summary>
    private static byte[] Cheer(Watcher watcher, Uplink_RequestData asked)
    {
        var member = watcher.Member;
        watcher.Referee.Cheer(member);
        var dolls = StateRecords.Dolls(member);
        return watcher.Reply(asked, Ops.Downlink_Battle_EncourageLocalPlayer, new() { Bp = member.Bp, _DynamicDollData = dolls });
    }

    private static byte[] Recover(Watcher watcher, Uplink_Battle_RecoverData asked)
    {
        // The referee tells whether the recovery is finished, and the record wants that as 1 or 0.
        // IsResume says whether the member wishes to go forward again.
        int finished = watcher.Referee.Recover(watcher.Member, goesForward: asked.IsResume) ? 1 : 0;
        return watcher.Reply(
            asked,
            Ops.Downlink_Battle_RecoverData,
            new() { IsFinishedRecover = finished, DynamicData = [watcher.Update()] }
        );
    }
}
