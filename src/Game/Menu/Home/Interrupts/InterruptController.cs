using Vantrel.Battle.Quest;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Something that the home screen shows on entry.</summary>
public interface IInterruptView
{
    /// <summary>Lets the queue go on. Only its first call counts.</summary>
    Action? cbNextShowEvent { get; set; }

    void Show();

    /// <summary>Closes the view and lets the queue go on.</summary>
    void ShowNext();

    /// <summary>The scene ends while the view is shown. Widgets go by themselves.</summary>
    void Abandon() { }
}

/// <summary>Asks what must be shown before the home screen can be used, and shows it one thing after the other.</summary>
public class InterruptController : IService
{
    private readonly Queue<IInterruptView> mListView = [];

    private IInterruptView? mShown;
    private bool mIsOver;

    public Action? FinishedEventCallBack { get; set; }

    public void OnRegisteredByServiceLocator() => Calls.GetInterrupt.Send(PutResult);

    public void OnUnregisteredByServiceLocator()
    {
        mIsOver = true;
        mShown?.Abandon();
        mShown = null;
    }

    private static IEnumerable<IInterruptView> ViewsOf(InterruptInfo info)
    {
        if (info.GachaNewsInfoBaseListCount > 0)
            yield return new InterruptCutSceneGachaNews(info.GachaNewsInfoBaseList);
        foreach (string path in info.ListUrlList)
            yield return new InterruptWebView(path);
        foreach (var pass in info.GemPassListList)
            yield return new InterruptGemPassView(pass);
        if (info.ClubRankingInfo.IsShow == 1)
            yield return new InterruptClubRankUpView(info.ClubRankingInfo);
        if (info.HelperBonusPoint != 0)
            yield return new InterruptHelperBonusView(info.HelperBonusPoint);
        // The tutorial sets its own battles up again, and its layers would lie over the question.
        if (QuestEntry.CanResume && TutorialProgressUtility.GetProgress() >= ETutorialProgress.Finished)
            yield return new InterruptRetryQuestView();
        if (info.ReceivedGachaInfo == 1)
            yield return new InterruptReceiveGachaView();
    }

    private void PutResult(InterruptInfo info)
    {
        if (mIsOver)
            return;
        foreach (var view in ViewsOf(info))
            mListView.Enqueue(view);
        showView();
    }

    private void showView()
    {
        if (!mListView.TryDequeue(out mShown))
        {
            FinishedEventCallBack?.Invoke();
            return;
        }
        var view = mShown;
        view.cbNextShowEvent = () =>
        {
            if (mShown == view)
                showView();
        };
        view.Show();
    }
}
