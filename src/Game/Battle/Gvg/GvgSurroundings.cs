using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>What the rules of a guild battle show and wait for. As it stands: no screen, and nothing to wait for.</summary>
public class GvgSurroundings
{
    public virtual BattleGui? CreateGui() => null;

    /// <summary>The two players of a duel have met.</summary>
    public virtual void AnnounceDuel(Action onFinished) => onFinished();

    /// <summary>Counts up what a shot at a bare core has earned.</summary>
    public virtual void CountShot(AttackResultData shot, Action onFinished) => onFinished();

    /// <summary>The server has not taken the result of the local player's duel.</summary>
    public virtual void WithdrawDuelResult() { }
}
