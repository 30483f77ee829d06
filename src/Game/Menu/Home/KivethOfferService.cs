using Vantrel.Media;

namespace Menu;

/// <summary>Opens the offer wall from the home screen, if it has something to offer.</summary>
public class KivethOfferService : IService
{
    public void onClickOffer()
    {
        if (KivethManager.Instance.getOfferFlag)
            KivethManager.Instance.OpenOffer();
    }

    public void KivethConnectSuccess() => onClickOffer();

    // The offer wall tells its manager how an offer went and when it closes, so there is nothing left to do for these.
    public void OnOffer(Kiveth.ResultState resultState) { }

    public void KivethDestroy() { }

    public void SetKivethCallBack(bool flag) { }
}
