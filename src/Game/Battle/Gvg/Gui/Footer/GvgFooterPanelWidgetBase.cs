namespace Vantrel.Battle.Gvg.Gui;

/// <summary>A panel of the footer, which slides in and out.</summary>
public abstract class GvgFooterPanelWidgetBase : BattlePanel
{
    protected GvgFooterPanelWidgetBase()
    {
        _StateMachine.OnEnterStateCallback += OnStateEntered;
    }

    public override int Keyframe_OpeningEnd => 14;
    public override int Keyframe_ClosingEnd => 29;

    /// <summary>Open, and at rest.</summary>
    protected bool IsOpened => _StateMachine.CurrentState == State_Opened;

    protected virtual void OnStateEntered(StateBase state) { }
}

/// <summary>One of the panels that bring the common one with them.</summary>
public abstract class GvgFooterStatusPanelWidgetBase : GvgFooterPanelWidgetBase
{
    protected GvgFooterCommonPanelWidget CommonPanelWidget
    {
        get => field ?? throw new InvalidOperationException($"{Name} has no common panel yet.");
        private set;
    }

    public virtual void SetCommonPanelWidget(GvgFooterCommonPanelWidget panel) => CommonPanelWidget = panel;

    protected override void OnStateEntered(StateBase state)
    {
        if (state == State_Opening)
            CommonPanelWidget.TriggerEnter();
        else if (state == State_Closing)
            CommonPanelWidget.TriggerExit();
    }
}
