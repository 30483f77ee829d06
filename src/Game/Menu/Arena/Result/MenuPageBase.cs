/*
 * Holds what the two result pages share: the stored result, the buttons at the bottom and the
 * change between the pages. ClosePopup hides one page and opens the other, so both have to be
 * registered as services by then.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// A page of a result, with the three buttons that both have. It lies below the footer and leaves the back key to the scene.
/// </summary>
public abstract class MenuPageBase : FrontPopupBaseWidget
{
    protected MenuPageBase(string symbol, string set)
        : base($"{MenuGvgResult.SwfName}:{symbol}")
    {
        Set = Bind<FrameImage>(set);
        Set.BindButton("mcBtnUnder00", SystemSound.Confirm, () => ServiceLocator.Require<MenuGvgRewardPopup>().OpenPopup());
        Set.BindButton("mcBtnUnder01", SystemSound.Confirm, OnListBtn);
        Set.BindButton("mcBtnUnder02", SystemSound.Confirm, GoArena);
    }

    protected FrameImage Set { get; }

    /// <summary>
    /// Starts as an empty result, so it is not null before the data comes.
    /// </summary>
    protected AstroResult resultData { get; private set; } = new();

    protected abstract MenuPageBase OtherPage { get; }

    public static void GoArena() => CommonUtility.GoTo(MenuArena.SceneName);

    public virtual void SetResponseData(AstroResult result) => resultData = result;

    public override void OpenPopup()
    {
        ServiceLocator.Require<GuiManager>().Root_Hud.AddChild(this);
        IsVisible = true;
        // Takes off a close handler that may still be attached, so that the end of the entering
        // animation does not run it. Without one this does nothing.
        OnAnimationFinishedCallback -= OnClosePopupAnimationFinished;
        TriggerEnterButton();
    }

    public override void ClosePopup()
    {
        if (!IsOpen)
            return;
        HidePopup();
        OtherPage.OpenPopup();
    }

    private void OnListBtn() => ServiceLocator.GetOrRegister(() => new GvgResultTeamMemberListPopup(resultData)).OpenPopup();
}
