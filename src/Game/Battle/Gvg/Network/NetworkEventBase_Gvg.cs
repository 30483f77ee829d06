/*
 * Serves as the exchange point of a guild battle in both directions: Downlink methods take what
 * has arrived, Uplink methods send what the game wants. GvgReceivers and the session controller
 * look up the registered instance at each use, so a state changes the exchange by overriding
 * methods and registering itself. What it leaves alone has an empty body here, except for asking
 * again.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>
/// What a guild battle exchanges with its server. Each state registers a form of its own; this one does nothing.
/// </summary>
public class NetworkEventBase_Gvg : NetworkEventBase_Battle
{
    public virtual void Downlink_PlayNormalAttack(Downlink_Battle_PlayNormalAttackData data) { }

    public virtual void Downlink_NormalAttackResultDataSelf(Downlink_Battle_NormalAttackResultDataSelf data) { }

    public virtual void Downlink_CoreAttackResultDataSelf(Downlink_Battle_CoreAttackResultDataSelf data) { }

    public virtual void Downlink_AttackResultData(Downlink_Battle_AttackResultData data) { }

    public virtual void Downlink_UseBpRecoveryItem(Downlink_Battle_UpdateBpRecoveryItemData data) { }

    public virtual void Downlink_UseHpRecovery(Downlink_Battle_UpdateHpRecoveryData data) { }

    public virtual void Downlink_EncourageLocalPlayer(Downlink_Battle_EncourageData data) { }

    public virtual void Downlink_PlayTacticsSkill(Downlink_Battle_PlayTacticsSkillData data) { }

    /// <summary>
    /// Sends by default, so a session that has timed out can ask again without the state overriding
    /// anything.
    /// </summary>
    public virtual void Uplink_RequestData(int requestId) => WebSocketClient_Vantrel.Uplink_Battle_RequestData(requestId);

    public virtual void Uplink_UseBpRecoveryItem() { }

    public virtual void Uplink_UseHpRecovery() { }

    public virtual void Uplink_Recover(bool isResume, Action? onErrorCallback) { }

    public virtual void Uplink_EscapeBattle() { }

    public virtual void Uplink_Encourage() { }

    public virtual void Uplink_RequestChangeFormation(int formation, bool isInvisibleBusyIcon) { }

    /// <summary>
    /// GvgPlayerDriveComponent passes state 1 during a core attack and 0 otherwise.
    /// </summary>
    public virtual void Uplink_NormalAttack(List<CharacterId> attackerList, CharacterId defenderId, int state, int randomSeed) { }

    public virtual void Uplink_NormalAttackResult(DuelContext context) { }

    public virtual void Uplink_TacticsSkill(CharacterId attackerId, CharacterId defenderId, int skillIndex) { }
}
