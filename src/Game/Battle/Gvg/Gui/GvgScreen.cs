/*
 * Passes the battle's requests on to the current GvgHud, handing over the continuation to be
 * called when the cut-in ends; the HUD must have built the cut-in concerned, since its lookup
 * throws otherwise.
 */
using Vantrel.Common;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Shows a guild battle on its HUD.</summary>
public class GvgScreen : GvgSurroundings
{
    public override BattleGui CreateGui() => new GvgBattleGui();

    public override void AnnounceDuel(Action onFinished) => GvgHud.Current.PlayBattleStartCutin(onFinished);

    public override void CountShot(AttackResultData shot, Action onFinished)
    {
        var points = GvgHud.Current.PointCutinWidget;
        points.OnAnimationFinishedCallback += _ => onFinished();
        points.Play(shot);
    }

    public override void WithdrawDuelResult()
    {
        GvgHud.Current._DuelResultCutin.Cancel();
        ErrorPopup.ShowSimpleError("デュエルが打ち切られていたため、\nポイントは入りませんでした。", null, null);
    }
}
