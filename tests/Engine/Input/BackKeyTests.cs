/*
 * Plays short scripts against the back key's stack of handlers and compares which of them ran. The
 * words of a script are carried out by Do: A+ pushes handler A, A- takes it out wherever it lies,
 * and the other words press the key, empty the stack or switch it on and off. Handlers note their
 * name in mHeard, so the expected string is the order of the calls.
 */
namespace Vantrel.Tests.Engine;

public sealed class BackKeyTests : IDisposable
{
    private readonly InputFixture mInput = new();
    private readonly List<string> mHeard = [];
    private readonly Dictionary<string, Action> mHandlers;

    /// <summary>
    /// One delegate is kept for each name, because taking a handler out needs the same one that was
    /// pushed.
    /// </summary>
    public BackKeyTests() =>
        mHandlers = new[] { "A", "B", "C" }.ToDictionary(name => name, name => (Action)(() => mHeard.Add(name)));

    private SpecialKeyManager Keys => mInput.Manager._SpecialKeyManager;

    public void Dispose() => mInput.Dispose();

    /// <summary>
    /// Pushing A twice makes two entries: after one pop the key still runs A, after the second it
    /// runs nothing. Popping an empty stack, or taking out a handler already cleared, changes
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("key", "")]
    [InlineData("A+ B+ key pop key pop key pop key", "B A")]
    [InlineData("A+ A+ pop key pop key", "A")]
    [InlineData("A+ B+ clear pop key", "")]
    [InlineData("A+ B+ C+ B- key C- key A- key", "C A")]
    [InlineData("A+ clear B+ A- key", "B")]
    [InlineData("A+ off key on key", "A")]
    [InlineData("A+ OFF key ON key", "A")]
    public void TheBackKeyRunsWhatWasPushedLast(string steps, string expected)
    {
        foreach (var step in steps.Split(' '))
            Do(step);
        Assert.Equal(expected, string.Join(" ", mHeard));
    }

    [Fact]
    public void AHandlerThatTakesItselfBackDoesNotRunTheOneBelow()
    {
        Do("A+");
        // Popping during the call must not let the same press run A, which has to wait for the
        // second press.
        Keys.BackKey.PushPressedCallback(() =>
        {
            mHeard.Add("popup");
            Keys.BackKey.PopPressedCallback();
        });
        Do("key");
        Do("key");
        Assert.Equal(["popup", "A"], mHeard);
    }

    private void Do(string step)
    {
        switch (step)
        {
            // The key is held for three frames and still counts as one press.
            case "key":
                App.Input.Press(Key.Escape);
                mInput.Step(3);
                App.Input.Release(Key.Escape);
                mInput.Step(2);
                break;
            case "pop":
                Keys.BackKey.PopPressedCallback();
                break;
            case "clear":
                Keys.ClearPressedCallback();
                break;
            // Lower case switches the back key alone, upper case the whole manager. A press while
            // off is lost, not kept for later.
            case "on" or "off":
                Keys.BackKey.EnablePressedCallback = step == "on";
                break;
            case "ON" or "OFF":
                Keys.EnableCallback = step == "ON";
                break;
            default:
                if (step[1] == '+')
                    Keys.BackKey.PushPressedCallback(mHandlers[step[..1]]);
                else
                    Keys.BackKey.PopPressedCallback(mHandlers[step[..1]]);
                break;
        }
    }
}
