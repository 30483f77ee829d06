/*
 * Shows a film's picture by itself: OpenPopup asks for the picture and opens, and a click closes
 * it through ClosePopup.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>A film's picture alone, until it is tapped.</summary>
public class FilmDetailBigImageWidget : FrontPopupBaseWidget
{
    /// <summary>
    /// The frames of the symbol at which its opening and closing end; they must agree with its
    /// timeline.
    /// </summary>
    private const int OPENING_END_FRAME = 5;
    private const int CLOSING_END_FRAME = 11;

    private readonly FrameImage mSpriteIcon;

    public FilmDetailBigImageWidget()
        : base("Detail.swf:mc03Zooml_Film")
    {
        SetKeyframe_OpeningEnd(OPENING_END_FRAME);
        SetKeyframe_ClosingEnd(CLOSING_END_FRAME);
        mSpriteIcon = Bind<FrameImage>("mc00Position");
        mSpriteIcon.MouseEnabled = true;
        OnMouseClickCallback += _ => ClosePopup();
        SetSoundEffect(SystemSound.Cancel);
    }

    public void OpenPopup(EnhanceFilmInfo film)
    {
        mSpriteIcon.ShowPicture(done => ResourceManager.Instance.GetFilmBigIconAsync(film.FilmId, done));
        OpenPopup();
    }

    /// <summary>
    /// Sends every close through HidePopup, including the one from a click.
    /// </summary>
    public override void ClosePopup() => HidePopup();
}
