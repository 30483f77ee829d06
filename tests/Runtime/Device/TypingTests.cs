/*
 * Sends real keys and clicks through xdotool or Xlib and checks what reaches the fields and the
 * pointer of the game. Display returns when the tool has ended, so whatever is sent before the
 * next AwaitFrame is waiting together when that frame begins. Tests then step the game, by
 * StepUntil or a loop of their own, with the time that AwaitFrame gives, and compare the texts.
 * Point comes before the keys so that the pointer is over the window. LentKeys changes the
 * keyboard of the whole display and has to be disposed to give it back.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Vantrel.Runtime.Device;

namespace Vantrel.Tests;

/// <summary>The keys and clicks of the display, as they reach the game through the real window.</summary>
[Collection("Window")]
public sealed class TypingTests
{
    private const string Sentence = "ほしふるよるのげきじょうへようこそ、人形たちが今夜も幕の向こうで待っています。";

    /// <summary>
    /// Ends a wait for something that does not come, so that the assertion after it fails instead
    /// of the test hanging.
    /// </summary>
    private const int MostFrames = 900;

    [Fact]
    public void ASentenceWithinOneFrameAndWhatIsPastedArriveWholeAndInOrder()
    {
        using var window = DesktopWindow.Open("Vantrel typing");
        using var keys = new LentKeys(Sentence);
        using var game = new GameRuntime(new Platform { Clipboard = new SystemClipboard() });
        App.Clipboard.Text = "貼り付け\n𠮷";
        var keyboard = App.Input.OpenKeyboard("");
        Point(50, 50);
        Display("type", "--delay", "0", Sentence);
        // BackSpace takes the x away, the paste turns the line break into a space, and Left steps
        // over 𠮷 as one character though it is two chars long. So the a lands before it: "貼り付け
        // a𠮷". Return closes the field and ends the loop.
        Display("key", "x", "BackSpace", "ctrl+v", "Left", "a", "Return");

        for (int frame = 0; keyboard.IsVisible && frame < MostFrames; frame++)
            game.Step(window.AwaitFrame(game)!.Value);
        Assert.Equal(Sentence + "貼り付け a𠮷", keyboard.Text);
    }

    [Fact]
    public void ClicksWithinOneFrameArriveAllAndInOrder()
    {
        using var window = DesktopWindow.Open("Vantrel clicks");
        using var game = new GameRuntime(new Platform());
        Vector2[] places = [new(50, 50), new(600, 200), new(120, 1000)];
        foreach (var place in places.Select(WindowView.Of(App.Screen).ToDisplay))
            Display("mousemove", $"{place.X:F0}", $"{place.Y:F0}", "click", "1");

        var heard = new List<Vector2>();
        for (int frame = 0; heard.Count < places.Length && frame < MostFrames; frame++)
        {
            // If AwaitFrame gives no time, Value throws and the test fails.
            game.Step(window.AwaitFrame(game)!.Value);
            if (!App.Input.Pointer.IsDown)
                continue;
            // One press at most is taken per frame, so clicks that came together must be spread
            // over several frames.
            heard.Add(App.Input.Pointer.ChangedAt);
            Assert.Equal(Vector2.Zero, App.Input.Pointer.Movement); // else it would count as a drag
        }
        // The places count y from the top and the pointer from the bottom, so y = 50 is heard as
        // the height less 50.
        Assert.Equal(places, heard.Select(place => place with { Y = App.Screen.Height - place.Y }));
    }

    [Fact]
    public void ManyClicksAreSoonOver_AndTheWheelTurnsAfterThem()
    {
        using var window = DesktopWindow.Open("Vantrel many clicks");
        using var game = new GameRuntime(new Platform());
        Point(50, 50);
        // Button 5 is a turn of the wheel in X11, sent here behind the 30 clicks.
        Display("click", "--repeat", "30", "--delay", "0", "1", "click", "5");

        int lifted = 0;
        int turned = 0;
        // Runs on to frame 40 to find the last release and the last turn, not the first ones.
        for (int frame = 1; frame <= 40; frame++)
        {
            game.Step(window.AwaitFrame(game)!.Value);
            if (App.Input.Pointer.IsUp)
                lifted = frame;
            if (App.Input.Scroll != 0)
                turned = frame;
        }
        // The wheel has to come after the last release and by frame 20, so one click per frame,
        // which takes 30 frames, would be too slow.
        Assert.InRange(turned, lifted + 1, 20);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnInputMethodComposesInOrderAndWhatItHasComposedOutlivesIt(bool hangs)
    {
        using var method = new CapitalsMethod();
        using var window = DesktopWindow.Open("Vantrel composing");
        using var game = new GameRuntime(new Platform());
        var keyboard = App.Input.OpenKeyboard("");
        Point(50, 50);
        string letters = new('a', 60);
        Display("type", "--delay", "0", letters);
        Display("key", "Return");
        Display("type", "--delay", "0", "1bc2xyz");
        StepUntil(window, game, () => keyboard.Composition.EndsWith("XYZ"));
        // Return has settled the 60 letters. Of 1bc2xyz the digits go straight into the text,
        // while the letters stay in the composition across the 2: "12" and "BCXYZ".
        Assert.Equal((letters.ToUpperInvariant() + "12", "BCXYZ"), (keyboard.Text, keyboard.Composition));

        if (hangs)
            method.Hang();
        else
            method.End();
        Display("type", "--delay", "0", "abc");
        StepUntil(window, game, () => keyboard.Text.EndsWith("abc"));
        // What was being composed becomes text when the method fails, ahead of the new keys, and
        // these arrive as small letters because nothing composes them any more.
        Assert.Equal(letters.ToUpperInvariant() + "12BCXYZabc", keyboard.Text);
    }

    [Fact]
    public void AMethodThatIsSlowToAwakeLosesNoKeyAndHoldsUpNoFrame()
    {
        using var method = new CapitalsMethod();
        using var window = DesktopWindow.Open("Vantrel awakening");
        using var game = new GameRuntime(new Platform());
        var keyboard = App.Input.OpenKeyboard("");
        Point(50, 50);
        // The method has to sleep before the keys are sent, or it might answer them at once.
        method.FallAsleep();
        Display("type", "--delay", "0", "abc");

        // A frame that waited for the method would wait until the key is given up, and the letters came as they are.
        for (int frame = 0; frame < 5; frame++)
            game.Step(window.AwaitFrame(game)!.Value);
        method.Awake();
        StepUntil(window, game, () => keyboard.Composition == "ABC");
        Assert.Equal(("", "ABC"), (keyboard.Text, keyboard.Composition));
    }

    [Fact]
    public void WhatIsTypedAfterAClickWithinOneFrameGoesIntoTheFieldThatTheClickOpens()
    {
        using var method = new CapitalsMethod();
        using var window = DesktopWindow.Open("Vantrel fields");
        using var game = new GameRuntime(new Platform());
        var first = App.Input.OpenKeyboard("");
        Keyboard? second = null;
        game.Step(window.AwaitFrame(game)!.Value);
        Point(50, 50);
        Display("type", "--delay", "0", "ab");
        Display("click", "1");
        Display("type", "--delay", "0", "cd");

        // The ab, the click and the cd are already waiting. The cd must be held back until the
        // release has been seen here and the second field is open.
        for (int frame = 0; second?.Composition != "CD" && frame < MostFrames; frame++)
        {
            game.Step(window.AwaitFrame(game)!.Value);
            if (!App.Input.Pointer.IsUp)
                continue;
            // Settle turns the composition AB into text of the first field before the second one
            // takes over.
            first.Settle();
            second = App.Input.OpenKeyboard("");
        }
        Assert.Equal(("AB", "CD"), (first.Text, second?.Composition));
    }

    [Fact]
    public void AKeyThatAMethodGivesBackOnlyAfterAClickBelongsToTheFieldBefore_UnlikeWhatAProgramTypes()
    {
        const int leftControl = 0xffe3;
        using var window = DesktopWindow.Open("Vantrel late key");
        using var game = new GameRuntime(new Platform());
        var first = App.Input.OpenKeyboard("");
        Keyboard? second = null;
        game.Step(window.AwaitFrame(game)!.Value);
        Point(50, 50);
        Display("key", "a", "click", "1");
        // This b arrives after the click, but its time of 1 is older, so it belongs to the first
        // field. The d below has time 0, which is no time at all, and goes by its place in the
        // order, into the second.
        Send('b', time: 1);
        // A press of Control with an old time must add nothing to either text.
        Send(leftControl, time: 1);
        Display("key", "c");
        Send('d', time: 0);

        for (int frame = 0; second?.Text != "cd" && frame < MostFrames; frame++)
        {
            game.Step(window.AwaitFrame(game)!.Value);
            if (App.Input.Pointer.IsUp)
                second = App.Input.OpenKeyboard("");
        }
        Assert.Equal(("ab", "cd"), (first.Text, second?.Text));
    }

    [Fact]
    public void AClickThatClosesAFieldWhileAKeyIsHeldStopsNeitherTheNextClickNorAKey()
    {
        using var window = DesktopWindow.Open("Vantrel held key");
        using var game = new GameRuntime(new Platform());
        var field = App.Input.OpenKeyboard("");
        game.Step(window.AwaitFrame(game)!.Value);
        Point(50, 50);
        Display("keydown", "a", "click", "1");
        StepUntil(window, game, () => App.Input.Pointer.IsUp);
        field.Close();
        // Moves past the frame of the release. StepUntil looks before it steps, so the wait for
        // the second click would otherwise end at once on the first.
        game.Step(window.AwaitFrame(game)!.Value);
        // No field is open now, so the b is lost, yet the click behind it has to arrive.
        Display("keydown", "b", "keyup", "a", "keyup", "b", "click", "1");
        StepUntil(window, game, () => App.Input.Pointer.IsUp);
        var next = App.Input.OpenKeyboard("");
        Display("key", "c", "Escape");
        StepUntil(window, game, () => !next.IsVisible);
        Assert.Equal(("a", "c", true), (field.Text, next.Text, next.WasCanceled));
    }

    private static void StepUntil(DesktopWindow window, GameRuntime game, Func<bool> isReached)
    {
        // Gives up silently after MostFrames; the caller has to assert what it waited for.
        for (int frame = 0; !isReached() && frame < MostFrames; frame++)
            game.Step(window.AwaitFrame(game)!.Value);
    }

    private static void Point(float x, float y)
    {
        var place = WindowView.Of(App.Screen).ToDisplay(new Vector2(x, y));
        Display("mousemove", $"{place.X:F0}", $"{place.Y:F0}");
    }

    private static void Display(params string[] arguments)
    {
        // The locale lets the tool read the Japanese arguments as UTF-8.
        using var tool = Process.Start(new ProcessStartInfo("xdotool", arguments) { Environment = { ["LC_ALL"] = "C.UTF-8" } })!;
        tool.WaitForExit();
    }

    /// <summary>
    /// Straight to the window, as an input method of the display gives a key back with its old time, and other programs type
    /// without any.
    /// </summary>
    private static void Send(nint symbol, long time)
    {
        const int press = 2;
        nint display = XOpenDisplay(0);
        _ = XGetInputFocus(display, out nint window, out _);
        // An XEvent takes 24 longs on a 64-bit system. The slots used are those of a key event: 0
        // type, 4 window, 7 time, and 10 the modifiers with the key code.
        long[] key = new long[24];
        key[0] = press;
        key[4] = window;
        key[7] = time;
        // Two 32-bit fields share this slot: the low half is the modifiers, left at 0, and the
        // high half the key code, on a little-endian machine.
        key[10] = (long)XKeysymToKeycode(display, symbol) << 32;
        _ = XSendEvent(display, window, 0, 0, key);
        // Closing the connection also sends out what is still buffered.
        _ = XCloseDisplay(display);
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    private static extern int XGetInputFocus(nint display, out nint window, out int afterwards);

    [DllImport("libX11.so.6")]
    private static extern byte XKeysymToKeycode(nint display, nint symbol);

    [DllImport("libX11.so.6")]
    private static extern int XSendEvent(nint display, nint window, int propagates, nint mask, long[] happened);

    /// <summary>Gives the display's media keys to some characters for a while, as it has none for Japanese.</summary>
    private sealed class LentKeys : IDisposable
    {
        private const int First = 150;
        /// <summary>
        /// Key codes 150 to 199, so the characters may hold at most 50 different ones; Sentence has
        /// 33.
        /// </summary>
        private const int Count = 50;
        /// <summary>
        /// X11 names a Unicode character by this number plus its code point: ほ, U+307B, is
        /// 0x100307B.
        /// </summary>
        private const int Unicode = 0x1000000;

        private readonly nint mDisplay = XOpenDisplay(0);
        private readonly nint[] mBefore;

        public LentKeys(string characters)
        {
            // The old mapping must be read and copied before it is overwritten, as Dispose writes
            // it back.
            nint known = XGetKeyboardMapping(mDisplay, First, Count, out int perKey);
            mBefore = new nint[Count * perKey];
            Marshal.Copy(known, mBefore, 0, mBefore.Length);
            // One key per different character. This works on single chars, so a character made of
            // a surrogate pair cannot be lent.
            nint[] symbols = [.. characters.Distinct().Select(character => (nint)(Unicode + character))];
            _ = XChangeKeyboardMapping(mDisplay, First, 1, symbols, symbols.Length);
            // Waits until the display has taken the mapping, so that a tool started next finds the
            // new keys.
            _ = XSync(mDisplay, 0);
        }

        public void Dispose()
        {
            // The array holds Count keys, so its length divided by Count is the number of symbols
            // per key again.
            _ = XChangeKeyboardMapping(mDisplay, First, mBefore.Length / Count, mBefore, Count);
            _ = XCloseDisplay(mDisplay);
        }

        [DllImport("libX11.so.6")]
        private static extern nint XGetKeyboardMapping(nint display, byte first, int count, out int perKey);

        [DllImport("libX11.so.6")]
        private static extern int XChangeKeyboardMapping(nint display, int first, int perKey, nint[] symbols, int count);

        [DllImport("libX11.so.6")]
        private static extern int XSync(nint display, int discards);
    }
}
