using Vantrel.Net;

namespace Vantrel.Battle.Gvg;

/// <summary>Asks again for answers that do not come. At the battle's very end a silent server means that it is over.</summary>
public sealed class GvgSessionManager : SessionManager
{
    protected override SessionController CreateController(int sessionId, Action errorHandler, bool isNotCountBusyIcon) =>
        new GvgSessionController(sessionId, errorHandler, isNotCountBusyIcon);

    private sealed class GvgSessionController(int id, Action errorHandler, bool isNotCountBusyIcon)
        : SessionController(id, errorHandler, isNotCountBusyIcon)
    {
        protected override void OnRequest(int sessionId) =>
            ServiceLocator.Get<NetworkEventBase_Gvg>()?.Uplink_RequestData(sessionId);

        protected override void OnTimeOut()
        {
            if (GvgBattleManager.Instance is { IsOutOfTime: true } battle)
                battle.Abandon();
            else
                base.OnTimeOut();
        }
    }
}
