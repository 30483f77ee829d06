/*
 * Holds a status view and a ranking view behind two tabs and shows one of them at a time.
 * OnInitialize binds the tabs and then queues three steps: the status view, the ranking view, and
 * OnInitialized, which calls those who waited. Every change of CurrentView and every added view
 * goes through FlushView, which sets views and tabs to match. Subclasses supply their own views
 * through the Load methods.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// The members of both clubs in two views, for whoever fills them. It needs no battle. The views are made a frame apart: wait for
/// <see cref="OnInitializedCallback"/>.
/// </summary>
public class GvgPlayerListPopup : StatefulAnimationWidget
{
    /// <summary>
    /// The index is the EViewType value, so views must be added in the order of the enum.
    /// </summary>
    private readonly List<FrameImage> mViewList = [];
    private Action? mOnInitializedCallback;
    private bool mIsDestroyed;

    public Action<Widget>? OnCloseButtonClickedCallback;

    public GvgPlayerListPopup() { }

    public GvgPlayerListPopup(string path)
        : base(path) { }

    /// <summary>Whoever subscribes when it is there already is called at once.</summary>
    public event Action OnInitializedCallback
    {
        add
        {
            if (IsInitialized)
                value();
            else
                mOnInitializedCallback += value;
        }
        remove => mOnInitializedCallback -= value;
    }

    public enum EViewType
    {
        Status,
        Ranking,
        Number,
    }

    public bool IsInitialized { get; private set; }
    public List<ButtonWidget> ChangeViewButtonList { get; } = [];
    /// <summary>
    /// Throws until its view has been added, so read it only after initialization.
    /// </summary>
    public GvgPlayerStatusRootWidget PlayerStatusRootWidget => (GvgPlayerStatusRootWidget)mViewList[(int)EViewType.Status];
    public GvgRankingRootWidget RankingRootWidget => (GvgRankingRootWidget)mViewList[(int)EViewType.Ranking];

    public EViewType CurrentView
    {
        get;
        set
        {
            // Stored first, because FlushView reads it. This works before the views exist, as the
            // loop then has nothing to do.
            field = value;
            FlushView();
        }
    }

    public override bool IsVisibleInClosedState => true;
    public override int Keyframe_OpeningEnd => 1;

    protected virtual GvgPlayerStatusRootWidget LoadPlayerStatusRootWidget(string path) =>
        CreateWidget<GvgPlayerStatusRootWidget>(path);

    protected virtual GvgRankingRootWidget LoadRankingRootWidget(string path) => CreateWidget<GvgRankingRootWidget>(path);

    /// <summary>
    /// An override that leaves out the base call keeps the popup open.
    /// </summary>
    protected virtual void OnCloseButtonClickedInternal(Widget button) => TriggerExit();

    // Before the view changes.
    protected virtual void OnStatusViewClickedInternal(Widget button) { }

    protected virtual void OnRankingViewClickedInternal(Widget button) { }

    protected virtual void OnInitialized()
    {
        // Set before the callbacks run, so that whoever subscribes from inside one is called at
        // once and not left waiting.
        IsInitialized = true;
        // The list is emptied before it is called, so those who waited are called once and then no
        // longer held.
        var waiting = mOnInitializedCallback;
        mOnInitializedCallback = null;
        waiting?.Invoke();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _StateMachine.OnEnterStateCallback += state =>
        {
            if (state == State_Opening)
                TakeBackKey(TriggerExit);
        };
        Bind<FrameImage>("mcWindow").MouseEnabled = true;
        // Takes the mouse only where no battle exists.
        Bind<FrameImage>("mcDummyArea").MouseEnabled = BattleManager.Instance == null;
        foreach (var view in (EViewType[])[EViewType.Status, EViewType.Ranking])
        {
            var button = BindButton($"mcTab{(int)view}", SystemSound.Confirm);
            button.OnButtonClickedCallback += clicked => OnViewClicked(clicked, view);
            ChangeViewButtonList.Add(button);
            // Lies in the same tab as the button above; FlushView shows one of the two.
            BindButton($"mcTab{(int)view}close", SystemSound.Cancel).OnButtonClickedCallback += OnCloseButtonClicked;
        }
        Action[] steps =
        [
            () => AddView(LoadPlayerStatusRootWidget(GvgSide.MainSymbol("mcListPosition"))),
            () => AddView(LoadRankingRootWidget(GvgSide.MainSymbol("mcListRanking"))),
            OnInitialized,
        ];
        // OnInitialized must stay the last step, since subscribers may use both views. The second
        // argument tells the runner that the popup has been destroyed.
        VantrelAsyncUtility.RunAsyncTask_Coroutine(Steps.OnePerFrame(steps, () => mIsDestroyed));
    }

    protected override void OnDestroy() => mIsDestroyed = true;

    private void AddView(FrameImage view)
    {
        mViewList.Add(view);
        Bind<FrameImage>("mcWinPosition").AddChild(view);
        FlushView();
    }

    // The tab of the view that is shown closes the popup.
    private void FlushView()
    {
        // With Ranking (1) chosen, mcTab1close and mcTab0 are visible, mcTab1 and mcTab0close are
        // not.
        foreach (var (index, view) in mViewList.Index())
        {
            view.IsVisible = index == (int)CurrentView;
            SetVisible($"mcTab{index}close", view.IsVisible);
            SetVisible($"mcTab{index}", !view.IsVisible);
        }
    }

    private void OnViewClicked(Widget button, EViewType view)
    {
        if (view == EViewType.Status)
            OnStatusViewClickedInternal(button);
        else
            OnRankingViewClickedInternal(button);
        CurrentView = view;
    }

    private void OnCloseButtonClicked(Widget button)
    {
        // The popup's own reaction comes first, so outside listeners hear of the tap after the
        // exit was triggered.
        OnCloseButtonClickedInternal(button);
        OnCloseButtonClickedCallback?.Invoke(button);
    }
}
