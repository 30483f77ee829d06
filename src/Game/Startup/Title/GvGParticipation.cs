/*
 * Waits for the first guild battle attack to be received, then sends an attribution event and
 * marks the session's start data.
 */
using Vantrel.Battle.Gvg;
using Vantrel.Records;

namespace Vantrel.Title;

/// <summary>Notices a player's first guild battle. It listens once, however often the title is seen.</summary>
internal static class GvGParticipation
{
    private const string EventName = "afqv_first_time_gvg_participation";

    public static void Watch()
    {
        // Removing a handler that is not there does nothing, so repeated calls still leave a
        // single subscription.
        Downlink_Battle_PlayNormalAttack.OnReceivedCallback -= OnGvGAttack;
        Downlink_Battle_PlayNormalAttack.OnReceivedCallback += OnGvGAttack;
    }

    private static void OnGvGAttack(Downlink_Battle_PlayNormalAttackData data)
    {
        // Taken off first, so further attacks send no event unless Watch is called again.
        Downlink_Battle_PlayNormalAttack.OnReceivedCallback -= OnGvGAttack;
        App.Services.Attribution.Call("sendEvent", EventName, new Dictionary<string, string>());
        if (StartUpData.GetStartUpData() is not { } start)
            return;
        start.IsGvGPercitipated = true;
        StartUpData.SetStartUpData(start);
    }
}
