using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>Seven days from Monday, each with a mark for the club's first battle and one for its second.</summary>
public class WeekPlanWidget : FrameImage
{
    public FrameImage NameOf(int day) => Bind<FrameImage>($"mcWeekName{day:D2}");

    /// <param name="game">0 or 1.</param>
    public FrameImage MarkOf(int game, int day) => Bind<FrameImage>($"{(game == 0 ? "mcFirstRound" : "mcSecondRound")}{day:D2}");

    public void Show(params IReadOnlyList<int>[] games)
    {
        for (int day = 0; day < WeekPlan.Days; day++)
        {
            NameOf(day).CurrentFrame = day;
            foreach (var (game, plan) in games.Index())
                MarkOf(game, day).CurrentFrame = plan.ElementAtOrDefault(day) == WeekPlan.StaysAway ? 0 : 1;
        }
    }
}
