/*
 * Gets a player through adventure stories by tapping, either past them or on to a given message.
 * The waiting is done by Tap and Await, which play frames until their condition holds and fail the
 * step when time runs out.
 */
using Vantrel.Adventure;

namespace Vantrel.Tests;

internal sealed partial class Player
{
    /// <summary>Waits for a story and skips it.</summary>
    public void SkipsStory(float within = Patience)
    {
        // The limit covers only the wait for this button; the second tap has the usual Patience.
        Tap("mcHeader/mcSkipBtn", within: within);
        Tap("mcAdvanceBtn");
    }

    /// <summary>Skips whatever stories come before something else does.</summary>
    public void SkipsStoriesUntil(Func<Sight, bool> isThere, float within = Patience)
    {
        while (true)
        {
            bool isDone = false;
            Note("");
            Await(
                sight =>
                {
                    // Asked before the story is looked for, so once the goal is there a running
                    // story is left unskipped.
                    isDone = isThere(sight);
                    return isDone || ServiceLocator.Get<AdventureExecutor>() is { IsFinished: false };
                },
                "Neither a story comes nor what he waits for.",
                within
            );
            if (isDone)
                return;
            SkipsStory();
        }
    }

    /// <summary>Taps on through a story until a message that holds these words is complete.</summary>
    public void ReadsOnTo(string words)
    {
        Note(words);
        Await(
            _ =>
            {
                if (ServiceLocator.Get<AdventureExecutor>() is not { TurnList.CurrentTurn: { } turn } story)
                    return false;
                if (turn.Data.Message.Contains(words))
                    return story.TalkController.CurrentWidget is { IsFinished: true } or { ChoiceListContainer: not null };
                // Tapped only while the current message lacks the words, so the one sought stays
                // up until it is complete.
                Touch(new Vector2(320, 150));
                return false;
            },
            $"He does not get to {words} in the story."
        );
    }
}
