/*
 * Stages the show of a draw, from StartCutscene to the opening of the results. StartCutscene makes
 * the order of scenes and gives it this object as its stage; the order calls back Play for a scene
 * and End to finish. Play hands the scene to the player, along with the order's callbacks for the
 * scene's end and its skip point. Taps reach the order through OnTap, the skip button through
 * OnAllSkip. The order, the pictures and the remembered tag belong to one show, and ClearStage
 * drops them.
 */
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Turns the last draw into a show and ends it with the results. Between shows it keeps the top's loop going.</summary>
public class GachaCutSceneController : IService, IGachaStage
{
    private const int EffectEnd = 219;
    private const int LastEffectCode = 9;
    private const float FieldOfView = 60;

    /// <summary>
    /// Most scenes begin in bright light, and more than three flashes a second can hurt people. So whoever taps faster sees each
    /// scene for so long.
    /// </summary>
    private const float ShortestScene = 0.55f;

    /// <summary>For the grades 1 to 4.</summary>
    private static readonly int[] sFanfares = [121, 122, 114, 123];
    private static readonly Vector3 sCameraPosition = new(0, 5.5f, 0);
    private static readonly Vector3 sCameraRotation = new(0, 180, 0);

    private readonly MenuGachaStorage mStorage = ServiceLocator.Require<MenuGachaStorage>();
    private readonly GachaResourcesManager mResources = ServiceLocator.Require<GachaResourcesManager>();
    private readonly CutSceneGachaTop mCutSceneGachaTop = new();
    private readonly FrameImage mSkipButtonArea = new($"{MenuGacha.SwfName}:mcSkipBtn00") { IsVisible = false };
    private readonly AnimationWidget[] mEffects;
    private readonly GachaScenePlayer mPlayer;
    private readonly TimerManager mTimer = ServiceLocator.Require<TimerManager>();

    private GachaShowOrder? mOrder;
    private GachaShowPictures? mPictures;
    private string? mTagBefore;
    private float mSceneBegin;

    /// <summary>The last scene was tapped away within a second.</summary>
    private bool mIsHurried;

    public GachaCutSceneController()
    {
        mPlayer = new(mResources);
        // One effect for each fanfare, mcGachaEffect01 to mcGachaEffect04, so that one index
        // serves both arrays.
        mEffects = [.. sFanfares.Select((_, index) => new AnimationWidget($"{MenuGacha.SwfName}:mcGachaEffect{index + 1:D2}"))];
        HideEffects();
        var root = ServiceLocator.Require<GuiManager>().Root;
        foreach (var effect in mEffects)
            root.AddChild(effect);
        root.AddChild(mSkipButtonArea);
        mSkipButtonArea.BindButton("mcTouchArea", OnTap);
        mSkipButtonArea.BindButton("mcSkipBtn", SystemSound.Confirm, OnAllSkip);
    }

    /// <summary>The scene that is on, and the result that it is about; none between shows.</summary>
    public (GachaScene Scene, GachaPrize Prize)? Playing { get; private set; }

    public void StartCutscene()
    {
        SetShowing(true);
        // What the scripts make goes with the results.
        mTagBefore = ResourceManager.Instance.CurrentTag;
        // The old tag is remembered before this, because ClearStage has to put it back.
        ResourceManager.Instance.CurrentTag = GachaResourcesManager.ResultDollTag;
        // Must be there before the order starts, since Play uses the pictures without a null
        // check.
        mPictures = new(mResources.ShowObjects, mStorage.Results);
        mOrder = new(mStorage.Results, this, mTimer.RegisterOneTick);
        mOrder.Start();
    }

    /// <summary>
    /// Between shows there is no order, and a tap does nothing.
    /// </summary>
    public void OnSkip() => mOrder?.Tap();

    public void OnAllSkip() => mOrder?.Skip();

    public void PlayCutSceneBg() => mCutSceneGachaTop.PlayCutScene();

    public void HideCutSceneBg()
    {
        mCutSceneGachaTop.StopCutScene();
        mCutSceneGachaTop.HideCutScene();
    }

    /// <summary>
    /// Stops the loop without hiding it, unlike HideCutSceneBg.
    /// </summary>
    public void PreProcess() => mCutSceneGachaTop.StopCutScene();

    public void OnUnregisteredByServiceLocator()
    {
        // If the service goes in the middle of a show, the order is given up first and the stage
        // cleared after it.
        mOrder?.Abandon();
        ClearStage();
    }

    void IGachaStage.Play(GachaScene scene, GachaPrize prize, Action onEnd, Action onSkipPoint)
    {
        Playing = (scene, prize);
        mSceneBegin = App.Clock.Time;
        mPlayer.Stop();
        // The pictures of the scene before are put away first. Only Branch shows some again below,
        // so the order of these steps matters.
        mPictures!.Park();
        HideCutSceneBg();
        ResetCamera();
        if (scene == GachaScene.Branch)
            mPictures.Show(prize);
        // A short reveal lets the effect of the scene before it stay on.
        if (scene != GachaScene.ShortReveal)
            HideEffects();
        if (scene is GachaScene.DollReveal or GachaScene.FilmReveal)
            Celebrate(prize.Grade);
        // Keeps the server's code within 0 to 9: 12 becomes 9, and -1 becomes 0.
        int effectCode = Math.Clamp(mStorage.GetResultData.ExpectedEffectCode, 0, LastEffectCode);
        mPlayer.Play(scene, prize, effectCode, mIsHurried, onEnd, onSkipPoint);
        // Used up by this scene. Only another quick tap makes the next one hurried too.
        mIsHurried = false;
    }

    void IGachaStage.End()
    {
        // Before the results open, so that the old resource tag is back and a late tap finds no
        // order.
        ClearStage();
        HideEffects();
        PlayCutSceneBg();
        mResources.GachaResultPopup.OpenPopup();
        App.Screen.TurnPage();
        // Comes last, so that the tap area and the blocked back key stay until the results are
        // open.
        SetShowing(false);
    }

    private static void ResetCamera()
    {
        // Set anew for each scene, so that no scene inherits the camera from the one before.
        var camera = Camera.RequireMain();
        camera.Transform.LocalPosition = sCameraPosition;
        camera.Transform.EulerAngles = sCameraRotation;
        camera.FieldOfView = GuiManager.ConvertFieldOfViewForScreenFit(FieldOfView);
    }

    /// <summary>What comes too early counts as soon as it may.</summary>
    private void OnTap()
    {
        // A tap after 0.2 seconds asks again on each tick until 0.55 have passed; it then skips
        // and counts as hurried, being under 1. A tap after 1.5 seconds skips at once and is not
        // hurried.
        float seconds = App.Clock.Time - mSceneBegin;
        if (seconds < ShortestScene)
        {
            mTimer.RegisterOneTick(OnTap);
            return;
        }
        mIsHurried = seconds < 1;
        OnSkip();
    }

    private void SetShowing(bool isShowing)
    {
        mSkipButtonArea.IsVisible = isShowing;
        ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey.EnablePressedCallback = !isShowing;
        ServiceLocator.Require<SpacerManager>()._SpacerType = isShowing ? SpacerType.None : SpacerType.FooterOnly;
    }

    private void Celebrate(int grade)
    {
        // Grade 3 gives index 2, so the third effect and fanfare 114. Grades outside 1 to 4 take
        // the nearest end.
        int index = Math.Clamp(grade, 1, mEffects.Length) - 1;
        mEffects[index].IsVisible = true;
        mEffects[index].PlayAnimation(0, EffectEnd);
        SystemSound.Play(sFanfares[index]);
    }

    private void HideEffects()
    {
        foreach (var effect in mEffects)
            effect.IsVisible = false;
    }

    private void ClearStage()
    {
        mPlayer.Stop();
        mPictures?.Release();
        // Null when no show is on, as when the service goes between shows; the current tag is then
        // left alone.
        if (mTagBefore != null)
            ResourceManager.Instance.CurrentTag = mTagBefore;
        mOrder = null;
        mPictures = null;
        mTagBefore = null;
        // With 0 here, a tap still waiting in OnTap measures a long time, passes the check and
        // ends at the missing order, rather than waiting on.
        mSceneBegin = 0;
        Playing = null;
    }
}
