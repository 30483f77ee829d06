/*
 * Repeats a waiting socket request on a timer until its session is disposed. Creating a controller
 * starts the ticks; OnUpdated counts them and calls OnRequest at intervals, and after the last
 * repeat TimeOut stops the ticks and asks the player. SetWaitState is the player's retry, which
 * connects or sends again and then restarts the ticks. The base OnRequest sends nothing, so a
 * derived class has to supply the sending.
 */
using Vantrel.Common;

namespace Vantrel.Net;

/// <summary>How patiently a request on the socket is repeated.</summary>
public static class NetworkConfig
{
    public const float ReconnectionBetweenTime = 5;
    /// <summary>
    /// Counts the repeats only; the first sending happens outside the controller.
    /// </summary>
    public const int TimeOutReconnectionCount = 3;
}

public partial class SessionManager
{
    /// <summary>One request that waits: it is repeated a few times, and then the player is asked.</summary>
    public class SessionController : IDisposable
    {
        private readonly int mSessionId;
        private readonly Action mErrorHandler;
        private int mUpdatedSeconds;
        private int mRequestCount;
        private bool mIsDisposed;

        public SessionController(int sessionId, Action errorHandler, bool isNotCountBusyIcon)
        {
            mSessionId = sessionId;
            mErrorHandler = errorHandler;
            IsNotCountBusyIcon = isNotCountBusyIcon;
            StartTicking();
        }

        public bool IsNotCountBusyIcon { get; }

        /// <summary>
        /// Runs the handler but leaves the controller ticking; SessionManager.Error closes the
        /// session afterwards.
        /// </summary>
        public void Error() => mErrorHandler();

        /// <summary>The retry after a time-out.</summary>
        public void SetWaitState()
        {
            if (ServiceLocator.Get<WebSocketClient>() is not { } client)
                return;
            if (!client.IsConnected)
                client.Connect();
            else if (!mIsDisposed)
                OnRequest(mSessionId);
            // Asked again because the connecting or sending above may have closed this session,
            // and a disposed one must not tick.
            if (!mIsDisposed)
                StartTicking();
        }

        public virtual void Dispose()
        {
            StopTicking();
            mIsDisposed = true;
        }

        /// <summary>Sends the request again.</summary>
        protected virtual void OnRequest(int sessionId) { }

        protected virtual void OnTimeOut() => ErrorPopup.ShowCommError(SetWaitState);

        private void StartTicking() =>
            ServiceLocator.Require<TimerManager>().RegisterUpdate(OnUpdated, EUpdateFrequency.Frequency_30);

        private void StopTicking() => ServiceLocator.Get<TimerManager>()?.UnregisterUpdate(OnUpdated);

        /// <summary>
        /// With an interval of 5 and 3 repeats, the request is repeated at ticks 5, 10 and 15, and
        /// tick 20 is the time-out.
        /// </summary>
        private void OnUpdated()
        {
            if (mIsDisposed || ++mUpdatedSeconds < NetworkConfig.ReconnectionBetweenTime)
                return;
            mUpdatedSeconds = 0;
            if (++mRequestCount <= NetworkConfig.TimeOutReconnectionCount)
                OnRequest(mSessionId);
            else
                TimeOut();
        }

        private void TimeOut()
        {
            // Starting from zero gives a retry its full number of repeats. The ticks stop before
            // OnTimeOut, since a retry made inside that call would otherwise have its new
            // registration removed.
            mRequestCount = 0;
            StopTicking();
            OnTimeOut();
        }
    }
}
