using Vantrel.Account;
using Vantrel.Net;
using Vantrel.Title;
using static System.FormattableString;

namespace Vantrel.DevTools;

/// <summary>The real time since the game started.</summary>
public class TimeDebugInfoBehaviour() : DebugInfoLine(isCounting: false)
{
    protected override string Write(float seconds) => Invariant($"Time : {App.Clock.Realtime * 1000:#,0} msec");
}

/// <summary>What the game runs on.</summary>
public class DeviceDebugInfoBehaviour() : DebugInfoLine(isCounting: false)
{
    protected override string Write(float seconds) => DeviceInfoUtility.GetDeviceModel();
}

/// <summary>Frames in a second of game time, the account's public id and the server's time at its last answer.</summary>
public class UpdateFps() : DebugInfoLine(isCounting: true)
{
    private int mCounter;
    private string mUserId = "";

    protected override void Update()
    {
        mCounter++;
        base.Update();
    }

    protected override string Write(float seconds)
    {
        if (StartUpData.GetStartUpData()?.Data != null && ServiceLocator.Get<AccountManager_Vantrel>() is { } account)
            mUserId = account.GetAccountID();
        float rate = mCounter / seconds;
        mCounter = 0;
        return Invariant($"{rate:0.0}fps {mUserId}  {HttpRequest.LastAccessedServerTime:yyyy-MM-dd HH:mm:ss}");
    }
}
