using Vantrel.Localize;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// A change to a club as the player goes through it: asked, sent, refreshed and reported. What is not given is left out.
/// </summary>
public sealed class ClubChange
{
    private static readonly PerGame<RequestGuard> sGuard = new(() => new());

    public (DisplayText Title, DisplayText Text)? Question { get; init; }

    /// <summary>The player whom the question shows.</summary>
    public UserInfoData? About { get; init; }
    public bool ShowsRedNote { get; init; }

    /// <summary>The store fetches the club before anything else follows, also after a refusal that somebody listens to.</summary>
    public bool RefreshesClub { get; init; }
    public Action? OnDone { get; init; }
    public (DisplayText Title, DisplayText Text)? Report { get; init; }
    public Action? OnReportClosed { get; init; }

    /// <summary>After the server's message.</summary>
    public Action? OnRefused { get; init; }

    public void Make<TView, TRequest>(TellingCall<TView, TRequest> call, TRequest request)
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator => Ask(() => Send(call, request));

    /// <summary>The same for what others may edit too. Nobody replaces their work unasked.</summary>
    /// <param name="request">Made of the edit once that has taken in what they have saved.</param>
    public void Make<TView, TRequest, TValue>(TellingCall<TView, TRequest> call, SharedEdit<TValue> edit, Func<TRequest> request)
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator
    {
        Ask(() => TakeIn(mayReplace: false));

        void TakeIn(bool mayReplace) =>
            ServiceLocator
                .Get<MenuClubStorage>()
                ?.UpdateStorageData(() =>
                {
                    if (edit.TakeInOthers(mayReplace))
                        Send(call, request());
                    else
                        Messages.Ask(
                            MenuClubStorage.ClubText.text01,
                            "ほかのメンバーが先に変更しています。\n上書きしますか？",
                            () => TakeIn(mayReplace: true)
                        );
                });
    }

    private void Send<TView, TRequest>(TellingCall<TView, TRequest> call, TRequest request)
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator => sGuard.Value.Send(call, request, Following(Conclude), Following(OnRefused));

    private void Ask(Action send)
    {
        if (Question is not var (title, text))
            send();
        else if (About == null)
            Messages.Ask(title, text, send);
        else
            ServiceLocator.Require<ClubApprovalCheckPopup>().OpenPopup(title, text, About, send, ShowsRedNote);
    }

    private Action Following(Action? step)
    {
        var scene = VantrelSceneManager.CurrentScene;
        return () =>
        {
            if (step == null || scene != VantrelSceneManager.CurrentScene)
                return;
            if (RefreshesClub)
                ServiceLocator.Get<MenuClubStorage>()?.UpdateStorageData(step);
            else
                step();
        };
    }

    private void Conclude()
    {
        OnDone?.Invoke();
        if (Report is var (title, text))
            Messages.Show(title, text, OnReportClosed);
    }
}
