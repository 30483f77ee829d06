using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Asks for a review in the store. The server remembers that it has, whatever the answer.</summary>
public class ReviewPopup : CommonPopupWidget
{
    public override void OpenPopup()
    {
        SetMain(
            BUTTON_SET_YES_NO,
            "遊んで頂きありがとうございます",
            "\nよろしければオンブリヴァントの\nレビューにご協力ください",
            OnReview,
            CloseReviewPopup,
            null
        );
        OpenPopup(true);
    }

    private static void OnReview() => Calls.WriteReview.Send(ErrorPopup.OpenStoreUrl);

    private static void CloseReviewPopup() => Calls.CloseReviewPopup.Send();
}
