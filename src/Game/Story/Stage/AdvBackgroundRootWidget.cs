/*
 * Shows one background at a time, as a plain picture and, once it is asked for, a blurred copy.
 * ShowBackground loads through LoadBackground, which frees the old picture and then sets filter,
 * size and position by the dolls it counts in the current turn; SetFilter, FitPicture, SetPosition
 * and Tint can change them later. The loaded sprite comes from ResourceManager and goes back to
 * it, while the blurred and tinted textures are made here and must be disposed here, which
 * DeleteBackground does.
 */
using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>Which picture of the background shows.</summary>
public enum FilterType
{
    None = -1,
    GaussBlur = 0,
}

/// <summary>
/// The background of a story over a plate of colour. Only its plain picture moves; the blurred copy keeps its size and place.
/// </summary>
public sealed class AdvBackgroundRootWidget : AnimationWidget
{
    private const int NoBackground = -1;
    private const int UsualRadius = 3;

    public static readonly Colour FadeDefaultColor = Colour.Black;

    /// <summary>
    /// Made on first need and kept until the background goes; null tells SetFilter that the copy
    /// has yet to be made.
    /// </summary>
    private Texture? mBlurred;
    private Texture? mTinted;
    private FilterType mFilterType = FilterType.None;
    private int mFilterRadius = UsualRadius;

    /// <summary>The radius that was set when this background came.</summary>
    private int mRadiusOfCopy;

    public AdvBackgroundRootWidget()
    {
        Background.AddChild(CurrentBgWidget);
        Background.AddChild(CurrentFilterBgWidget);
        ResetAnimation();
        SetFadeColor(FadeDefaultColor);
    }

    public AnimationWidget ShakeAnimation => this;
    public AnimationWidget FadeAnimation => Bind<AnimationWidget>("mcFade");
    public FrameImage Background => Bind<FrameImage>("mcFade/mcCrossFade/mcOLD");
    public Sprite? CurrentBgSprite { get; private set; }
    public SpriteWidget CurrentBgWidget { get; } = new();
    public SpriteWidget CurrentFilterBgWidget { get; } = new();

    /// <summary>What the plain picture covers of the interface.</summary>
    public Vector2 PictureSize =>
        CurrentBgSprite is { Rect: var rect } ? new Vector2(rect.Width, rect.Height) * CurrentBgWidget.Scale : default;

    public void ShowBackground(int bgId)
    {
        // An id of -1 loads nothing and shows again whatever picture is already there.
        if (bgId != NoBackground)
            LoadBackground(bgId);
        SetShown(true);
    }

    /// <summary>Without the background, what lies behind the story shows.</summary>
    public void SetShown(bool isShown)
    {
        SetFadeColor(isShown ? FadeDefaultColor : Colour.Clear);
        Background.IsVisible = isShown;
    }

    public void DeleteBackground()
    {
        // The widgets let go of their sprites before the textures behind them are disposed. The
        // nulls at the end keep a second call from disposing anything twice.
        Empty(CurrentBgWidget);
        Empty(CurrentFilterBgWidget);
        ResourceManager.Instance.UnloadSimpleObject(CurrentBgSprite);
        mBlurred?.Dispose();
        mTinted?.Dispose();
        CurrentBgSprite = null;
        mBlurred = null;
        mTinted = null;
    }

    public void ResetAnimation()
    {
        ShakeAnimation.CurrentFrame = 0;
        ResetFade();
    }

    public void ResetFade() => FadeAnimation.CurrentFrame = 0;

    public void SetFadeColor(Colour color) => Bind<FrameImage>("mcFade/mcBackColor").Color = color;

    public void SetPosition(Vector2 position) => CurrentBgWidget.Position = position;

    /// <summary>Makes the plain picture so many times as high as the interface.</summary>
    public void FitPicture(float screens) =>
        CurrentBgWidget.FinishScaleTo(
            new Vector2(screens * GameConfig.BASE_SCREEN_HEIGHT / CurrentBgSprite?.Rect.Height ?? screens)
        );

    /// <summary>The radius is that of the next background's copy.</summary>
    public void SetFilter(FilterType type, int radius, bool isCreate)
    {
        // Without a background the call is dropped, and its radius is not kept. An unchanged pair
        // is skipped too, except for a new background, whose widgets were just hidden and whose
        // copy does not exist yet.
        if (CurrentBgSprite == null || !isCreate && (type, radius) == (mFilterType, mFilterRadius))
            return;
        mFilterType = type;
        mFilterRadius = radius;
        CurrentBgWidget.IsVisible = type == FilterType.None;
        CurrentFilterBgWidget.IsVisible = type == FilterType.GaussBlur;
        if (type == FilterType.GaussBlur && mBlurred == null)
            Blur(CurrentBgSprite);
    }

    public void Tint(Colour tint)
    {
        if (CurrentBgSprite is not { } sprite)
            return;
        mTinted?.Dispose();
        // Drawn from the loaded sprite and not from the last tint, so tints replace each other
        // instead of adding up.
        mTinted = AdvCommand_Monotone.Tinted(sprite.Texture, tint);
        CurrentBgWidget.SetSprite(new Sprite(mTinted, sprite.Rect, sprite.Pivot), false);
    }

    protected override void OnDestroy() => DeleteBackground();

    private static void Empty(SpriteWidget widget)
    {
        widget.SetSprite(null, false);
        widget.IsVisible = false;
    }

    // Only when it is to be seen: most backgrounds never are.
    private void Blur(Sprite sprite)
    {
        mBlurred = GraphicsUtility.Soften(sprite, mRadiusOfCopy);
        CurrentFilterBgWidget.SetSprite(
            new Sprite(mBlurred, new Area(0, 0, mBlurred.Width, mBlurred.Height), sprite.Pivot),
            false
        );
        // Stretches the copy to the picture's own size: a copy 480 wide of a picture 1920 wide
        // gets a scale of 4.
        CurrentFilterBgWidget.Scale = new Vector2(sprite.Rect.Width / mBlurred.Width, sprite.Rect.Height / mBlurred.Height);
    }

    private void LoadBackground(int bgId)
    {
        DeleteBackground();
        CurrentBgSprite = ResourceManager.Instance.GetBackground(bgId);
        if (CurrentBgSprite == null)
            return;
        // Must be taken before SetFilter below overwrites it: after a call with radius 8, the next
        // background's copy is made with 8, while mFilterRadius goes on to 3 or 0.
        mRadiusOfCopy = mFilterRadius;
        CurrentBgWidget.SetSprite(CurrentBgSprite, false);
        if (ServiceLocator.Require<AdventureExecutor>().TurnList.CurrentTurn is not { } turn)
            return;
        int dolls = AdvCharacterController.CountDollsAlone(turn.Data);
        SetFilter(dolls > 0 ? FilterType.GaussBlur : FilterType.None, dolls > 0 ? UsualRadius : 0, true);
        // A picture as high as the interface gets these numbers as its scale; one twice as high
        // gets 0.535 in place of 1.07.
        FitPicture(
            dolls switch
            {
                0 => 1.07f,
                1 => 1.4f,
                _ => 1.5f,
            }
        );
        SetPosition(Vector2.Zero);
        // SetFilter hides the plain picture when it picks the blur; this shows it again.
        CurrentBgWidget.IsVisible = true;
    }
}
