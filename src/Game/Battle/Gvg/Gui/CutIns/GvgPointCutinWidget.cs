/*
 * Works out what a shot has gained, picks the widget of the attacker's side and lets its number
 * run up. Both widgets end in Finish, which tells the listener. Set OnAnimationFinishedCallback
 * before Play, since Play may raise it before it returns.
 */
using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Counts up the points of a shot, on the side of the club that has made it.</summary>
public class GvgPointCutinWidget : FrameImage
{
    private const int CountUpFrame = 15;

    private readonly GvgCutin mAllyGetPointWidget;
    private readonly GvgCutin mEnemyGetPointWidget;

    /// <summary>Raised once, and then forgotten. At once where there is nothing to show.</summary>
    public Action<Widget?>? OnAnimationFinishedCallback;

    public GvgPointCutinWidget()
    {
        mAllyGetPointWidget = Bind<GvgCutin>("mcAllyGetPoint");
        mEnemyGetPointWidget = Bind<GvgCutin>("mcEnemyGetPoint");
        mAllyGetPointWidget.OnAnimationFinishedCallback += Finish;
        mEnemyGetPointWidget.OnAnimationFinishedCallback += Finish;
    }

    public void Play(AttackResultData result)
    {
        // The net gain: 300 robbed by one team and 100 by the other show as 200.
        int points = Math.Abs(result.AttackerTeamResultData.RobbedGvgPoint - result.DefenderTeamResultData.RobbedGvgPoint);
        if (points == 0 || Match.FindBattleCharacter((CharacterId)result.AttackerId) is not { } attacker)
        {
            Finish(null);
            return;
        }
        var side = attacker.IsAlly() ? mAllyGetPointWidget : mEnemyGetPointWidget;
        var number = side.Bind<CountUpNumberWidget>("mcEffectPoint");
        number.CountUpFrame = CountUpFrame;
        // Starts from 0 again, not from the points of the last shot.
        number.SetCurrentNumber(0);
        number.SetNumber(points);
        side.Play();
    }

    private void Finish(Widget? side)
    {
        var finished = OnAnimationFinishedCallback;
        // Forgotten before the call, so that the listener can set a new one for the next shot
        // without losing it.
        OnAnimationFinishedCallback = null;
        finished?.Invoke(side);
    }
}
