using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>What a quest has added to one kind of experience.</summary>
public sealed record GaugeGrowth(int Level, int Exp, int RewardExp, IReadOnlyList<int> GrowthList, int LevelsGained)
{
    /// <summary>The highest level ends where it begins, so there is nothing left to gain.</summary>
    public bool IsComplete => GrowthList is [.., var begin, var end] && begin == end;
}

/// <summary>A gauge that fills from where it stood, and runs once more from empty for each level that it passes.</summary>
public class GageAnimWidget : AnimationWidget
{
    private const int Full = 99;

    public void PlayGage(GaugeGrowth growth, AnimationWidget statusUp, Action<int> showLevel, Action onFinished)
    {
        bool moves = growth.RewardExp != 0 && growth.GrowthList.Count > 1;
        int lastLevel = growth.Level + (growth.RewardExp == 0 ? 0 : growth.LevelsGained);
        int end = moves ? Frame(QuestResultUtil.CalcRatioLastPoint(growth.Exp + growth.RewardExp, growth.GrowthList)) : 0;
        Run(growth.Level, moves ? Frame(QuestResultUtil.CalcRatioStartPoint(growth.Exp, growth.GrowthList)) : 0);

        void Run(int level, int start)
        {
            showLevel(level);
            if (level < lastLevel)
                Fill(start, Full, () => PassLevel(level + 1));
            else if (growth.IsComplete)
                Fill(LastFrame, LastFrame, onFinished);
            else
                Fill(end == 0 ? 0 : start, end, onFinished);
        }

        void PassLevel(int level)
        {
            SystemSound.Play(ResultSound.GageSound);
            statusUp.PlayAnimation(0, LastFrame);
            Run(level, 0);
        }
    }

    protected override void OnDestroy() => OnAnimationFinishedCallback = null;

    private static int Frame(float percent) => Math.Clamp((int)MathF.Round(percent), 0, Full);

    private void Fill(int from, int to, Action next)
    {
        CurrentFrame = from;
        this.PlayThen(from, to, next);
    }
}
