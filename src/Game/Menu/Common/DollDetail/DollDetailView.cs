using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>A doll's picture over the whole screen. It is made for one look and goes when it has closed.</summary>
public class DollDetailView : FrontPopupBaseWidget
{
    private const int PictureSize = 960;

    public DollDetailView()
        : base("PopupPinoDetail.swf:mcPinoView")
    {
        IsVisible = false;
        BindButton("mc04parts02/mc04BtnZoomIn", SystemSound.Cancel, ClosePopup);
    }

    /// <summary>For a label on the button that closes it, which has only a sign.</summary>
    public TextField? txBtnZoomIn { get; set; }

    public void SetData(int dollId) =>
        Bind<FrameImage>("mcImage_f_Position")
            .ShowPicture(done => ResourceManager.Instance.GetDollCardIllustNamePictureAsync(dollId, done), size: PictureSize);

    public override void ClosePopup() => HidePopup();

    public override void OnClosePopupAnimationFinished(AnimationWidget widget)
    {
        base.OnClosePopupAnimationFinished(widget);
        Parent?.RemoveChild(this, isDestroy: true);
    }
}
