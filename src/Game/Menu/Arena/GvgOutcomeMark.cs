/*
 * Shows the win or the lose animation by one flag, hides the other and plays the chosen one.
 */
using Vantrel.Gui;

namespace Menu;

/// <summary>Stamps WIN or LOSE.</summary>
public class GvgOutcomeMark : FrameImage
{
    public void Show(bool isWon)
    {
        SetVisible("mcWinAnime", isWon);
        SetVisible("mcLoseAnime", !isWon);
        Bind<AnimationWidget>(isWon ? "mcWinAnime" : "mcLoseAnime").PlayAll();
    }
}
