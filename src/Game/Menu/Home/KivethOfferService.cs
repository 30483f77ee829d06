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
}
