/*
 * Steers the guild battle screen while it lives and takes it down at the end. Battle states arrive
 * in TellState, which updates IsOver and passes them on through OnStateTypeChangedCallback;
 * OnStateTypeChanged is one of the followers and switches widgets, chat input and duel cut-ins.
 * Widgets on whatever layer are registered in mOwned by Keep, looked up by Kept and discarded in
 * OnDestroy. IsDestroyed also stops a build that is still going on.
 */
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// All that lies over a guild battle. It is built a step in each frame while the battle runs, so a widget is missing until then.
/// </summary>
public partial class GvgHud : Hud
{
    /// <summary>
    /// A mask for IsAnyOf: a state counts as an end when it shares a bit with it.
    /// </summary>
    private const EStateType EndStates =
        EStateType.BurstBattleResult | EStateType.BattleFinish | EStateType.BattleClear | EStateType.BattleFailed;
    /// <summary>
    /// A share of the full HP, not an amount.
    /// </summary>
    private const float LowHp = 0.25f;
    private const int ChangeTargetSound = 126;

    private readonly GvgBattleManager mBattle = Match;
    private readonly TargetWidgetManager mTargetWidgetManager = new();
    private readonly List<Widget> mOwned = [];
    private Action? mOnBattleStartFinishedCallback;
    /// <summary>
    /// The chain count of the last cut-in, or the one found when the cut-ins were built.
    /// </summary>
    private int mOldChainCount;

    internal Action<EStateType>? OnStateTypeChangedCallback;

    public static GvgHud Current => (GvgHud)ServiceLocator.Require<BattleGui>()._Hud;

    /// <summary>The battle has ended, and the screen has made way for its result.</summary>
    public bool IsOver { get; private set; }

    /// <summary>He reads or chooses something in a window over the field.</summary>
    public bool HasOpenWindow =>
        mOwned.OfType<StatefulAnimationWidget>().Any(window => window is GvgPopup or GvgPlayerListPopup && window.IsOpen);

    public bool IsDestroyed { get; private set; }

    public override void OpenMenu()
    {
        if (!GvgBattleManager.IsTutorial && !IsOver)
            Header.OpenMenu();
    }

    public override void OnEnable()
    {
        GuiLayers.Root_Background.OnMouseFlickedCallback += OnBackgroundFlicked;
        mBattle.OnStateTypeChangedCallback += TellState;
    }

    /// <summary>
    /// Disabling does more than hide the screen: Discard destroys it and takes it from its parent.
    /// </summary>
    public override void OnDisable()
    {
        Discard(this);
        GuiLayers.Root_Background.OnMouseFlickedCallback -= OnBackgroundFlicked;
    }

    /// <summary>
    /// The chain cut-in's neighbour BattleStartCutin must already be built, or Kept throws. The
    /// callback is used for one showing only, since OnBattleStartCutinFinished clears it.
    /// </summary>
    public void PlayBattleStartCutin(Action onFinished)
    {
        mOnBattleStartFinishedCallback += onFinished;
        Kept<BattleStartCutin>().Play();
    }

    /// <summary>Nothing to prepare: each part draws the portraits that it shows.</summary>
    public void InitializeCharacterSpriteWidgets() { }

    /// <summary>Lets a widget end with the screen, on whichever layer it is then.</summary>
    internal T Keep<T>(T widget, Widget? layer = null)
        where T : Widget
    {
        // Without a layer the widget is only registered and gets no parent here; it is discarded
        // with the screen all the same.
        mOwned.Add(widget);
        layer?.AddChild(widget);
        return widget;
    }

    /// <summary>
    /// Returns the first registered widget of the type or of a type derived from it, so a second
    /// one of the same type would not be found.
    /// </summary>
    private T Kept<T>()
        where T : Widget =>
        mOwned.Find(widget => widget is T) as T
        ?? throw new InvalidOperationException($"The screen has no {typeof(T).Name} yet.");

    protected override void OnDestroy()
    {
        if (IsDestroyed)
            return;
        // Set before anything is torn down, so that a repeated call returns early and BuildInSteps
        // stops adding parts.
        IsDestroyed = true;
        mBattle.OnStateTypeChangedCallback -= TellState;
        mMiniCutin?.Release();
        mTargetWidgetManager.Clear();
        // List.ForEach throws if the list changes meanwhile, so no widget may call Keep while it
        // is being discarded.
        mOwned.ForEach(Discard);
        base.OnDestroy();
    }

    private static void Discard(Widget widget)
    {
        widget.DestroySelf();
        widget.RemoveFromParent();
    }

    // A battle that is torn down passes through an empty state, which must not bring the screen back.
    private void TellState(EStateType state)
    {
        if (IsOver && state == EStateType.None)
            return;
        // Must precede the callback, because OnStateTypeChanged decides by IsOver and not by the
        // state itself.
        IsOver = state.IsAnyOf(EndStates);
        OnStateTypeChangedCallback?.Invoke(state);
    }

    private void OnStateTypeChanged(EStateType state)
    {
        bool isVisible = !IsOver;
        FrontWidget.IsVisible = isVisible;
        BackWidget.IsVisible = isVisible;
        if (IsOver)
        {
            MakeWayForResult();
            return;
        }
        Header.IsVisible = state != EStateType.BurstBattle;
        var chat = ServiceLocator.Get<GvgChatlogManager>();
        // Any state that shares a bit with Duel blocks the input, while the branches below compare
        // whole states.
        if (state.IsAnyOf(EStateType.Duel))
            chat?.DisableInputField();
        else
            chat?.EnableInputField();

        if (state == EStateType.DuelPrepare)
            PlayChainCutin();
        else if (state == EStateType.DuelBegin)
            mTargetWidgetManager.SetCharacterList(DuelData.DuelTargetDollList);
        else if (state == EStateType.DuelEnd)
            OnDuelEnd();
    }

    /// <summary>
    /// Runs for each end state that arrives, so BattleFinish followed by BattleClear calls it
    /// twice; what is done here has to bear repetition.
    /// </summary>
    private void MakeWayForResult()
    {
        mMiniCutin?.Release();
        mTargetWidgetManager.Clear();
        Header.CloseMenu();
        _BattleDetailsView.TriggerExit();
        foreach (var popup in mOwned.OfType<GvgPopup>())
            popup.Close();
        ServiceLocator.Get<GvgChatlogManager>()?.DisableChatFooterWidget();
    }

    private void OnDuelEnd()
    {
        // Without duel data there is no result to show, but the target marks are cleared anyway.
        if (DuelData.DuelCoreInfo is { } duel)
            _DuelResultCutin.PlayKillPointCutin(duel.AttackerResultData);
        mTargetWidgetManager.Clear();
    }

    private void PlayChainCutin()
    {
        int count = mBattle.OwnTeam.ComboCount;
        if (count <= mOldChainCount)
            return;
        mOldChainCount = count;
        // The first character in the list gets the full count and each following one less: at a
        // count of 3, three characters get 3, 2 and 1.
        Kept<ChainCutin>()
            .PlayChainCutin([.. DuelData.ChainCharacterList.Select((id, i) => (mBattle.FindBattleCharacter(id), count - i))]);
    }

    private void OnBattleStartCutinFinished(AnimationWidget cutin)
    {
        // Emptied before the call, so that a callback which starts another cut-in can register
        // anew without being wiped out or called twice.
        var waiting = mOnBattleStartFinishedCallback;
        mOnBattleStartFinishedCallback = null;
        waiting?.Invoke();
    }

    /// <summary>
    /// Strictly below a quarter: 249 of 1000 HP shows the damage frame, 250 does not.
    /// </summary>
    private void OnLocalPlayerHpChanged(DamageableComponent life) =>
        BackWidget.SetVisible("mcPlayerDamage", (float)life.Hp / life.MaxHp < LowHp);

    private void OnBackgroundFlicked(Widget background, Vector3 from, Vector3 to)
    {
        if (!MouseChildrenEnabled || mBattle.CurrentStateType != EStateType.BattleLoop || !Option.IsManualTarget)
            return;
        // Only the horizontal direction counts. From X 300 to 120 gives -1; a purely vertical
        // flick gives 1.
        Own.GetComponent<GvgLocalPlayerTargetComponent>().ChangeTarget(to.X >= from.X ? 1 : -1);
        SystemSound.Play(ChangeTargetSound);
    }
}
