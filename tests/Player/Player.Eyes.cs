using System.Runtime.CompilerServices;
using Vantrel.Gui;

namespace Vantrel.Tests;

// Looking and waiting. A thing is named by the end of its clip path or by the text on it.
internal sealed partial class Player
{
    /// <summary>What bobs or pulses for ever counts as being at rest after so many frames.</summary>
    private const int LongestUnrest = 45;

    /// <summary>
    /// What is only to be seen may go on moving, once it has been there for longer than a popup takes to close.
    /// </summary>
    private const int LongestGlimpse = 10;
    private const int QuietFrames = 3;

    /// <summary>The stars of a tap would hide what the picture is taken for.</summary>
    private const int FramesOfSparkle = 24;

    /// <summary>Waits for a thing, or for a text that holds these words.</summary>
    public void Sees(string name, float within = Patience)
    {
        Note(name);
        AwaitThing(
            sight => sight.Showing(name).Select(Whole).FirstOrDefault(),
            $"He does not see {name}.",
            within,
            LongestGlimpse
        );
    }

    /// <summary>Waits until a text field, or one in a clip, reads just so.</summary>
    public void Sees(string name, string text, string? beside = null)
    {
        Note($"{name} {text}");
        AwaitThing(
            sight => TextsIn(sight, name, beside).Where(thing => thing.Reads(text)).Select(Whole).FirstOrDefault(),
            $"He does not see {text} in {name}.",
            unrest: LongestGlimpse
        );
    }

    /// <summary>Waits until the screen is at rest without this thing.</summary>
    public void SeesNo(string name)
    {
        Note(name);
        Rest();
        Await(sight => !Sight.IsLoading && !sight.Showing(name).Any(), $"He still sees {name}.");
    }

    /// <summary>The thing is there, but covered or switched off.</summary>
    public void CannotTap(string name, string? beside = null)
    {
        Note(name);
        Rest();
        Await(sight => sight.Named(name, beside).Any(), $"He does not see {name}.");
        if (new Sight().ToTouch(name, beside) != null)
            throw Failure($"He can tap {name}.");
    }

    /// <summary>What a text field, or the first one in a clip, says once it has stopped counting.</summary>
    public string Reads(string name, string? beside = null)
    {
        Note(name);
        Rest();
        var found = AwaitThing(
            sight => TextsIn(sight, name, beside).Select(Whole).FirstOrDefault(),
            $"He sees no text in {name}."
        );
        return found.Thing.Text!;
    }

    /// <summary>Waits until he is in a scene and its cover is gone.</summary>
    public void Reaches(string scene, float within = Patience)
    {
        Note(scene);
        Await(_ => !Sight.IsLoading && Sight.Scene == scene, $"He does not get to {scene}.", within);
    }

    /// <summary>Waits for a widget of a kind, for what no text tells.</summary>
    public T Finds<T>(string? name = null)
        where T : Widget
    {
        Note($"{typeof(T).Name} {name}");
        var found = AwaitThing(
            sight => (name == null ? sight.Things.Reverse() : sight.Named(name)).Where(Is<T>).Select(Whole).FirstOrDefault(),
            $"He sees no {typeof(T).Name}."
        );
        return (T)found.Thing.Object.UserData!;
    }

    public void SeesNo<T>()
        where T : Widget
    {
        Note(typeof(T).Name);
        Rest();
        Await(sight => !Sight.IsLoading && !sight.Things.Any(Is<T>), $"He still sees a {typeof(T).Name}.");
    }

    public void WaitsUntil(
        Func<bool> condition,
        float within = Patience,
        [CallerArgumentExpression(nameof(condition))] string words = ""
    )
    {
        Note(words);
        Await(_ => condition(), $"It does not happen: {words}", within);
    }

    /// <summary>Only looks on, where the game time itself matters. No step needs it to get ready.</summary>
    public void Idles(float seconds, bool isNoted = true)
    {
        if (isNoted)
            Note($"{seconds:0.##} s");
        Play(Playground.FramesOf(seconds));
    }

    /// <summary>Lets the screen come to rest, and keeps it when the walk is played for its pictures.</summary>
    /// <param name="atOnce">For the middle of a movement.</param>
    public void Picture(string name, bool atOnce = false)
    {
        Note(name);
        if (!atOnce)
        {
            Play((int)Math.Max(0, mLastTouch + FramesOfSparkle - mGround.Frame));
            Rest();
        }
        mGround.Album?.Take(name);
    }

    private static Target? Whole(Thing thing) => new Target(thing, Sight.Middle(thing.Seen));

    private static bool Is<T>(Thing thing) => thing.Object.UserData is T;

    private static IEnumerable<Thing> TextsIn(Sight sight, string name, string? beside) =>
        sight.Named(name, beside).SelectMany(holder => sight.Texts.Where(text => text.LiesIn(holder.Object)));

    private void Await(Func<Sight, bool> isDone, string failure, float within = Patience)
    {
        long start = mGround.Frame;
        long end = start + Playground.FramesOf(within);
        var sight = new Sight();
        for (; !isDone(sight); sight = new Sight())
        {
            if (mGround.Frame >= end)
                throw Failure(failure);
            // A look costs more than a frame, so he looks less often the longer it takes.
            Play(mGround.Frame - start < Playground.FramesPerSecond ? 1 : QuietFrames);
        }
        Watch.Inspect(sight);
        ReportFaults();
    }

    private Target AwaitThing(Func<Sight, Target?> find, string failure, float within = Patience, int unrest = LongestUnrest)
    {
        Target? last = null;
        long since = 0;
        Await(
            sight =>
            {
                var before = last;
                last = find(sight);
                if (last is not { Thing: var thing })
                    return false;
                if (before == null)
                    since = mGround.Frame;
                bool isStill = before is { Thing: var old } && old with { Order = thing.Order } == thing;
                return isStill && !thing.IsAnimated && !Sight.IsLoading || mGround.Frame - since >= unrest;
            },
            failure,
            within
        );
        return last!.Value;
    }

    /// <summary>Waits until nothing is loaded and the whole screen stands still.</summary>
    private void Rest()
    {
        long since = mGround.Frame;
        long changed = since;
        int? last = null;
        Await(
            sight =>
            {
                bool isWaiting = (Sight.IsLoading || Sight.IsBusy && !mMachine.Line.IsAwaiting) && !sight.Touchables().Any();
                if (isWaiting || !sight.Things.Any())
                {
                    since = mGround.Frame;
                    changed = since;
                    return false;
                }
                int print = sight.Fingerprint();
                if (print != last)
                    changed = mGround.Frame;
                last = print;
                return mGround.Frame - changed >= QuietFrames || mGround.Frame - since >= 2 * LongestUnrest;
            },
            "The screen does not come to rest."
        );
    }
}
