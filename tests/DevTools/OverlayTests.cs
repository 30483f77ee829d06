/*
 * Checks what feeds the debug overlay: numbered text slots, the log on the screen, and the line
 * that follows a web socket. Each test puts its components on one holder object; where time
 * matters, it moves the TestGame on by hand. The display lists its slots from the highest down,
 * and the log its newest entry first.
 */
using Vantrel.DevTools;
using Vantrel.Net;

namespace Vantrel.Tests.DevTools;

public sealed class OverlayTests : IDisposable
{
    private readonly TestGame mGame = new();
    private readonly SceneObject mHolder = new("DebugInfo");

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void AFreedSlotIsTakenAgainAndOddOnesAreIgnored()
    {
        var display = mHolder.Add<ConstantDebugInfoDisplay>();
        foreach (string text in (string[])["a", "b", "c"])
            display.SetText(display.RegisterTextField(), text);
        display.UnregisterTextField(1);
        foreach (int slot in (int[])[-1, 1, 3])
        {
            display.SetText(slot, "x");
            display.UnregisterTextField(slot);
        }
        display.SetText(0, null);
        Assert.Equal(1, display.RegisterTextField());
        // These are slots 2, 1 and 0. Setting null left "a" in slot 0, and slot 1 starts blank
        // when taken again, with neither "b" nor "x" in it.
        Assert.Equal(["c", "", "a"], display.Lines);
    }

    [Fact]
    public void ALogThatIsNotDrawnDropsItsOldLines()
    {
        ScreenLog.Log("before there is a log");
        var log = mHolder.Add<ScreenLog>();
        mHolder.SetActive(false);
        for (int line = 1; line <= 4; line++)
        {
            ScreenLog.Log(line);
            mGame.Step(60);
        }
        // "1" has been through four steps of 60 and "2" through three. Only "1" is gone, although
        // the holder is inactive.
        Assert.Equal(["4", "3", "2"], log.Lines);
    }

    [Fact]
    public void ASecondSocketTakesTheLineOfTheFirst()
    {
        var display = mHolder.Add<ConstantDebugInfoDisplay>();
        mHolder.Add<WebSocketDebugInfoBehaviour>();
        // The callbacks invoked below must be set by the end of this step, since invoking a null
        // one throws.
        mGame.Step();
        Action? update = null;
        WebSocketClient first = new(ref update, null);
        WebSocketClient second = new(ref update, null);
        ServiceLocator.OnServiceRegisteredCallback!(first);
        ServiceLocator.OnServiceRegisteredCallback!(second);
        ServiceLocator.OnServiceUnregisteredCallback!(first);
        mGame.Step(35);
        Assert.Equal(["Closed"], display.Lines);
        // Two delegates add up to null only if both are null, so one check shows that neither
        // callback of the first socket is still hooked.
        Assert.Null(first.OnSendMessageCallback + first.OnReceiveMessageCallback);

        ServiceLocator.OnServiceUnregisteredCallback!(second);
        Assert.Empty(display.Lines);
    }
}
