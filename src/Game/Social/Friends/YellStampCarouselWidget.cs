namespace Vantrel.Social;

/// <summary>The pages of the stamps for a yell. There are none to send yet.</summary>
public class YellStampCarouselWidget : Menu.Carousel<int>
{
    public void SetCarousel() => Show([]);
}
