using Vantrel.Net;
using Vantrel.Records;
using static Vantrel.Records.MenuGvgTimingType;

namespace Menu;

/// <summary>One of the day's battles on its panel. It moves on by itself from not begun to open to being totalled.</summary>
public class GvgStateContext(AstroData astroData, GvgStatusPanel gvgStatusPanel)
{
    public IGvgState? gvgState { get; private set; }

    public void SetAstroStatus(MenuGvgTimingType status)
    {
        if (MenuGvgUtil.GetInstanse((int)status) is { } state)
            SetState(state);
    }

    public void SetState(IGvgState state)
    {
        gvgState = state;
        state.Show(this, astroData, gvgStatusPanel);
    }

    /// <summary>Somebody may have entered in its last moment, and then it runs on.</summary>
    public void ReopenIfStillOpen()
    {
        var visit = ServiceLocator.Require<ArenaManeger>();
        Calls.GetAstroInfoData.Send(info =>
        {
            var battle = info.Astro1stData.GameId == astroData.GameId ? info.Astro1stData : info.Astro2ndData;
            bool isOpen = battle is { AstroStatus: (int)OPEN, RemainingGameTime: > 0 } && battle.GameId == astroData.GameId;
            if (isOpen && ServiceLocator.Get<ArenaManeger>() == visit)
                new GvgStateContext(battle, gvgStatusPanel).SetAstroStatus(OPEN);
        });
    }
}

/// <summary>How a battle shows while it has one status.</summary>
public interface IGvgState
{
    void Show(GvgStateContext context, AstroData data, GvgStatusPanel widget);

    /// <summary>Nothing: the next state changes all that it shows.</summary>
    void Hide() { }
}

/// <summary>The start time, and in the last hour a countdown.</summary>
public class GvgConcreteStatePre : IGvgState
{
    public void Show(GvgStateContext context, AstroData data, GvgStatusPanel widget)
    {
        widget.SetPanelData(data, PREPARATION);
        if (data.IsParticipatable == 0)
            widget.SetStartTime("-:-");
        else
            GvgCountdown.Start(data.RemainingGameStartTime, ShowLastHour, () => context.SetAstroStatus(OPEN));

        void ShowLastHour(TimeSpan left)
        {
            if (left.TotalHours < 1)
                widget.SetStartTime(GvgCountdown.Text(left));
        }
    }
}

/// <summary>The large panel with the start button, until the time is over.</summary>
public class GvgConcreteStateOpened : IGvgState
{
    public void Show(GvgStateContext context, AstroData data, GvgStatusPanel widget)
    {
        if (data.IsParticipatable == 0)
        {
            context.SetAstroStatus(PREPARATION);
            return;
        }
        widget.SetPanelData(data, OPEN);
        var normal = ServiceLocator.Require<GvgNormalPanel>();
        var opened = ServiceLocator.Require<GvgOpenedPanel>();
        var countdown = GvgCountdown.Start(
            data.RemainingGameTime,
            left => opened.SetTime(data, left),
            () =>
            {
                if (opened.Hide(data))
                    normal.Show();
                context.SetAstroStatus(AGGREGATE);
                context.ReopenIfStillOpen();
            }
        );
        normal.Hide();
        opened.Show(
            data,
            onStart: () =>
            {
                countdown.Stop();
                MenuGvgUtil.MoveToGvg(data.ServerId);
            }
        );
    }
}

/// <summary>A state that lasts until the next visit.</summary>
public abstract class GvgFinalState(MenuGvgTimingType status) : IGvgState
{
    public void Show(GvgStateContext context, AstroData data, GvgStatusPanel widget) => widget.SetPanelData(data, status);
}

/// <summary>The battle is being totalled.</summary>
public class GvgConcreteStateAggregate() : GvgFinalState(AGGREGATE);

/// <summary>Its result is out and not seen yet.</summary>
public class GvgConcreteStateNoNOPenResult() : GvgFinalState(NON_OPEN_RESULT);

/// <summary>Its result has been seen; a tap shows it again.</summary>
public class GvgConcreteStateCheckedResult() : GvgFinalState(CHECKED_RESULT);
