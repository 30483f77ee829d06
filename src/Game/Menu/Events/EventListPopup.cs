using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>A list of an event. It opens at once, asks the server every time, and is filled when the answer comes.</summary>
public abstract class EventListPopup<TRow> : FrontPopupBaseWidget
    where TRow : notnull
{
    private readonly RequestGuard mRequest = new();

    protected EventListPopup(EventReleaseStorage storage, string symbol, string list, string closeButton)
        : base($"{EventRelease.SwfName}:{symbol}")
    {
        Storage = storage;
        IsVisible = false;
        mcScrollParent = Bind<ListWidget<TRow>>(list);
        mcScrollParent.EmptyMessage = "";
        BindButton(closeButton, ClosePopup);
    }

    protected EventReleaseStorage Storage { get; }
    protected ListWidget<TRow> mcScrollParent { get; }

    public override void OpenPopup()
    {
        base.OpenPopup();
        Request();
    }

    public abstract void Request();

    /// <summary>A later request takes the place of one that is still on its way.</summary>
    protected void Ask<TAnswer, TWriter>(
        TwoWayCall<UpLink_EventRelease, UpLink_EventReleaseGenerator, TAnswer, TWriter> call,
        Action<TAnswer> setView
    )
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        mRequest.Abandon();
        mRequest.Send(call, Storage.EventIdGenerator, setView);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        mRequest.Abandon();
    }
}
