using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;

namespace Vantrel.Server.DevTools;

/// <summary>What the developers' scenes ask for. A server that was not started for them knows none of these paths.</summary>
internal sealed class DevToolsCalls : ICalls
{
    public void Register(Api api)
    {
        if (!api.Realm.HasDevTools)
            return;
        api.On(Calls.DebugHttpStatus, (account, query) => throw api.Realm.InMemory<AskedErrors>().Next(account, query["status"]));
        api.On(Calls.RequestViewerBattle, PracticeBattle.Open);
        api.Open(Calls.ListGvgRoomUsers, () => Places().Write());
        api.On(
            Calls.UpdateGvgRoomUser,
            (Account account, ServerGvgRoomRegisterLogin asked) => Places().Take(account, asked._CharacterId)
        );

        PracticePlaces Places() => api.Realm.InMemory<PracticePlaces>();
    }
}
