using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>A button that leads to the skills while the battle takes input and no doll has stepped forward.</summary>
public class SkillButtonPanelWidget : FrameImage
{
    private PanelBaseWidget? mPanel;

    public SkillButtonPanelWidget()
    {
        mButton = BindButton(ButtonName, SystemSound.Confirm, () => mPanel?.SetActiveItem(PanelBaseWidget.EPanelType.Smash));
        LocalSide.Battle.OnCanAcceptInputChangedCallback += _ => FlushIsButtonEnabled();
        Drives.OnPlayingPrepareCutsceneStateChangedCallback += _ => FlushIsButtonEnabled();
        Drives.OnCanUseSmashChanged += _ => FlushIsButtonEnabled();
        FlushIsButtonEnabled();
    }

    protected ButtonWidget mButton { get; }

    /// <summary>The button that this one stands in for.</summary>
    protected ButtonPanelWidget? mOwner { get; private set; }
    protected virtual string ButtonName => "mcSkillBtn";
    protected virtual bool IsOffered => true;

    private static PlayerDriveComponent_Quest Drives => (PlayerDriveComponent_Quest)LocalSide.Drives;

    public void Initialize(PanelBaseWidget panel, ButtonPanelWidget owner)
    {
        mPanel = panel;
        mOwner = owner;
        FlushIsButtonEnabled();
    }

    public void FlushIsButtonEnabled()
    {
        mButton.IsButtonEnabled =
            mButton.IsVisible && LocalSide.Battle.CanAcceptInput && !Drives.IsPlayingPrepareCutscene && IsOffered;
        SetVisible("Btneffect00", mButton.IsButtonEnabled);
    }
}

/// <summary>The same button for as long as a smash may be picked.</summary>
public class SmashButtonPanelWidget : SkillButtonPanelWidget
{
    public ButtonWidget _SmashButton => mButton;

    protected override string ButtonName => "mcBurstlBtn";
    protected override bool IsOffered => LocalSide.Drives.CanUseSmash;
}
