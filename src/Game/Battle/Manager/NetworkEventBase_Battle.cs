/*
 * Offers empty handlers for the set-up and running data of a battle, so a derived class overrides
 * only those it needs.
 */
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What battles exchange with a server. A battle that runs without one answers nothing.</summary>
public class NetworkEventBase_Battle : NetworkEvent
{
    public virtual void Downlink_UpdateStaticInitializationData(Downlink_Battle_StaticInitializationData data) { }

    public virtual void Downlink_UpdateDynamicInitializationData(Downlink_Battle_DynamicInitializationData data) { }

    public virtual void Downlink_UpdateDynamicData(Downlink_Battle_DynamicData data) { }

    public virtual void Downlink_UpdatePlayerType(CharacterTypeData data) { }

    /// <summary>
    /// Like the other requests it returns nothing, so a caller cannot tell from the call whether
    /// anything was sent.
    /// </summary>
    public virtual void Uplink_RequestStaticInitializationData() { }

    public virtual void Uplink_RequestDynamicInitializationData() { }

    public virtual void Uplink_RequestDynamicData(int testIndex) { }
}
