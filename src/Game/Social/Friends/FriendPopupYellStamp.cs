using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>Lies over the input of a yell and offers stamps. It leaves the back key alone.</summary>
public class FriendPopupYellStamp : FrameImage
{
    public FriendPopupYellStamp()
        : base("PopupFriend.swf:mcPopupStamp")
    {
        Close();
        Bind<FrameImage>("mcBg").MouseEnabled = true;
        BindButton("mcCloseBtn", Close);
        mcPageArea.SetCarousel();
    }

    public Downlink_Chat_UnlockStampSetList? response { get; private set; }
    public YellStampCarouselWidget mcPageArea => Bind<YellStampCarouselWidget>("mcPageArea");

    public void Open() => IsVisible = true;

    public void Close() => IsVisible = false;

    public void Request() => Calls.GetUnlockStampSetList.Send(sets => response = sets);

    // The carousel shows the stamps by itself, and a yell is entered in the window below this one.
    public void SetView() { }

    public void OnInputAreaClicked() => GDebug.Log("OnEnterButtonClicked");

    public void OnEnterButtonClicked() => GDebug.Log("OnEnterButtonClicked");
}
