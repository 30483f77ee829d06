using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Runtime.Clips;

namespace Vantrel.Adventure;

/// <summary>
/// One place of the stage: the picture of whoever stands there, in or out of the light, and what is attached to her.
/// </summary>
public sealed class AdvCharacterWidget : FrameImage
{
    private const int CharacterImage_Side = 768;
    private const int Centre = 2;
    private const float FocusEnableSize = 1.1f;
    private const float FocusDisableSize = 0.98f;
    private const float FocusStep = 50;
    private const float MoveTime = 0.2f;

    /// <summary>How long a change of size would take; sizes change at once.</summary>
    public const float ScaleTime = 0.2f;

    private static readonly Colour sFocusEnableColor = Colour.White;
    private static readonly Colour sFocusDisableColor = new(64 / 255f, 64 / 255f, 64 / 255f);
    private static readonly Vector2 sCenterPinoOffset = new(0, 40);

    private readonly List<AnimationWidget> mCharaAnimeList = [];
    private Texture? mTinted;
    private int mPoseId;
    private int mFacialId;
    private bool mIsEnable;
    private bool mWasEnable;

    public AdvCharacterWidget()
    {
        ShakeAnimation = Bind<AnimationWidget>("mcShakeChara");
        FadeAnimation = Bind<AnimationWidget>("mcShakeChara/mcFade");
        CharacterBase = Bind<AnimationWidget>("mcShakeChara/mcFade/mcCharaBase");
        CharacterBase.AddChild(_Widget);
    }

    public int PositionId { get; set; }

    /// <summary>Who stands here, or stood here last.</summary>
    public int TextureId { get; private set; }

    public AnimationWidget ShakeAnimation { get; }
    public AnimationWidget FadeAnimation { get; }
    public AnimationWidget CharacterBase { get; }
    public TextureWidget _Widget { get; } = new();
    public Texture _RenderTexture { get; } = new(CharacterImage_Side, CharacterImage_Side, isRenderTarget: true);

    /// <summary>Nothing here has to come to an end before the turn may.</summary>
    public bool IsFinished => true;

    private bool IsFlip => (PositionId & AdvCharacterRootWidget.Mirrored) != 0;
    private bool IsCentre => (PositionId & ~AdvCharacterRootWidget.Mirrored) == Centre;

    /// <summary>A scale for the picture that leaves it facing as the place wants it.</summary>
    public Vector2 Mirror(Vector2 scale) => IsFlip ? scale with { X = -scale.X } : scale;

    public void SetCharacter(AdvCharacterData character, float scale)
    {
        bool wasDoll = AdvCharacterController.IsPinoTexture(TextureId);
        bool isDoll = AdvCharacterController.IsPinoTexture(character.TextureId);
        if (IsCentre && wasDoll != isDoll)
            Position += isDoll ? -sCenterPinoOffset : sCenterPinoOffset;
        if ((TextureId, mPoseId, mFacialId) != (character.TextureId, character.PoseId, character.FacialId))
        {
            TextureId = character.TextureId;
            mPoseId = character.PoseId;
            mFacialId = character.FacialId;
            ResourceManager.Instance.SetCharacterRenderTexture(_RenderTexture, TextureId, mPoseId, mFacialId);
            Show(null);
        }
        IsVisible = true;
        _Widget.FinishScaleTo(Mirror(new Vector2(scale)));
        ResetAnimation();
    }

    /// <summary>The place is empty; the picture stays for her next turn.</summary>
    public void ResetCharacter() => IsVisible = false;

    public void ResetAnimation()
    {
        ShakeAnimation.CurrentFrame = 0;
        ResetFade();
    }

    public void ResetFade() => FadeAnimation.CurrentFrame = 0;

    /// <summary>
    /// In the light she stands before the others and a step nearer to the middle. She takes the step only where the last frame
    /// showed her otherwise: a turn may darken everybody and light them again before anybody has seen it.
    /// </summary>
    public void SetFocus(bool isFocus)
    {
        var layer = Parent!;
        RemoveFromParent();
        layer.AddChildAt(this, isFocus ? layer.GetChildCount() : 0);
        float inwards = IsFlip ? FocusStep : -FocusStep;
        _Widget.Color = isFocus ? sFocusEnableColor : sFocusDisableColor;
        float focused = IsCentre ? 0 : inwards;
        _Widget.MoveTo(new Vector2(isFocus ? focused : -inwards, 0), isFocus == mWasEnable ? 0 : MoveTime);
        _Widget.FinishScaleTo(Mirror(new Vector2(isFocus ? FocusEnableSize : FocusDisableSize)));
        mIsEnable = isFocus;
    }

    public void Tint(Colour tint) => Show(AdvCommand_Monotone.Tinted(_RenderTexture, tint));

    /// <summary>It stays through all turns until it is removed.</summary>
    public void AddSprite(string path, Vector2 position, Vector2 scale)
    {
        var sprite = ResourceManager.Instance.LoadSimpleObject<Sprite>(path.Replace('\\', '/'));
        GDebug.AssertResourceMissing(sprite != null, path);
        CharacterBase.AddChild(new SpriteWidget(sprite, false) { Position = position, Scale = scale });
    }

    /// <summary>Leaves nothing but the picture.</summary>
    public void RemoveAttachments()
    {
        CharacterBase.RemoveAllChildren();
        CharacterBase.AddChild(_Widget);
    }

    /// <summary>It stays until the turn ends.</summary>
    public void AddChildCharaAnime(AnimationWidget clip, bool isBehind, bool isBackwards, int loopFrom)
    {
        CharacterBase.AddChildAt(clip, isBehind ? 0 : CharacterBase.GetChildCount());
        mCharaAnimeList.Add(clip);
        int end = isBackwards ? 0 : LastFrame;
        if (loopFrom >= 0 && loopFrom != end)
            clip.OnAnimationFinishedCallback += _ => clip.PlayAnimation(loopFrom, end);
    }

    public void RemoveChildCharaAnime(AnimationWidget clip)
    {
        mCharaAnimeList.Remove(clip);
        clip.RemoveFromParent();
    }

    public void RemoveAllChildCharaAnime()
    {
        foreach (var clip in mCharaAnimeList)
            clip.RemoveFromParent();
        mCharaAnimeList.Clear();
    }

    /// <summary>An attached clip moves the whole character by its part mcCharaAnime.</summary>
    public void Update()
    {
        mWasEnable = mIsEnable;
        var offset = Vector2.Zero;
        for (int i = 0; i < CharacterBase.GetChildCount(); i++)
            offset += (CharacterBase.GetChildObjectAtIndex(i) as DisplayContainer)?.Child("mcCharaAnime")?.Position ?? default;
        CharacterBase.Position = offset;
    }

    protected override void OnDestroy()
    {
        mTinted?.Dispose();
        _RenderTexture.Dispose();
    }

    private void Show(Texture? tinted)
    {
        mTinted?.Dispose();
        mTinted = tinted;
        _Widget.SetTexture(tinted ?? _RenderTexture, default, false);
    }
}
