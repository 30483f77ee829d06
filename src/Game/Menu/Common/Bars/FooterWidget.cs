using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The buttons below every menu: five lead to a scene, the last opens the global menu.</summary>
public class FooterWidget : BarWidget
{
    private readonly ButtonWidget[] mButtons;
    private HoldingCallback? mCallback;

    public FooterWidget()
        : base("Header.swf:mcFooter")
    {
        mButtons =
        [
            SceneButton("mcHomeBtn", () => GoTo(MenuMain.SceneName)),
            SceneButton("mcQuestBtn", () => GoTo(MenuQuest.SceneName)),
            SceneButton("mcPartyBtn", () => GoTo(MenuDoll.SceneName)),
            SceneButton(
                "mcMallBtn",
                () => OpenContentsController.ShowNaviOnce(OpenContentsType.Mall, () => GoTo(MenuMall.SceneName))
            ),
            SceneButton("mcGachaBtn", () => GoTo(MenuGacha.SceneName)),
            Button("mcMenuBtn", () => globalMenu.OpenPopup()),
        ];
    }

    /// <summary>What a screen still has to do when the footer leads away from it.</summary>
    public delegate void HoldingCallback();

    /// <summary>The buttons answer taps; no longer once one of them has begun to change the scene.</summary>
    public bool doubleClickFlag { get; set; } = true;

    public override void SetButtonsEnable(bool isEnabled)
    {
        foreach (var button in mButtons)
            button.IsButtonEnabled = isEnabled;
    }

    public override bool OpenJoinClubPopup() => Bars.Header.OpenJoinClubPopup();

    /// <summary>The footer shows nothing of the player yet.</summary>
    public void SetFooterData(MenuMainPlayerViewData player) { }

    public void SetHoldingCallback(HoldingCallback? callback) => mCallback = callback;

    public void HoldCallBack() => mCallback?.Invoke();

    public void Reset()
    {
        ResetFrame();
        ResetDoubleClickFlag();
    }

    public void ResetFrame() => CurrentFrame = OPENING_END_FRAME;

    public void ResetDoubleClickFlag() => doubleClickFlag = true;

    public void PlayAnimamationOpen()
    {
        doubleClickFlag = true;
        SlideIn();
    }

    public void PlayAnimamationClose()
    {
        doubleClickFlag = false;
        SlideOut();
    }

    internal override void Enter(Widget layer)
    {
        Reset();
        base.Enter(layer);
    }

    private ButtonWidget SceneButton(string name, Action move) => Button(name, () => Bars.Leave(move));

    private ButtonWidget Button(string name, Action action) =>
        BindButton(
            name,
            SystemSound.Confirm,
            () =>
            {
                if (doubleClickFlag)
                    action();
            }
        );

    private void GoTo(string scene)
    {
        HoldCallBack();
        CommonUtility.GoTo(scene);
        doubleClickFlag = false;
    }
}
