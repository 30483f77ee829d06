using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>
/// Shows a line or a stamp over a place of the field for a few seconds. Its owner updates it and says whether it can be seen.
/// </summary>
public class ChatBalloonWidget(string path) : FrameImage(path)
{
    public const int CharacterLimit = 18;
    public const float FadeInTime = 0.2f;
    public const float WaitTime = 5;
    public const float FadeOutTime = 0.2f;

    private const float TargetWidgetSizeHeight = 26;
    private const float MessageWidgetSizeHeight = 30;
    private const float MessageMargin = 10;
    private const float StampWidgetSize = 200;

    /// <summary>Stays free between a balloon and the edge of the screen, which it never leaves.</summary>
    private const float ScreenMargin = 8;

    /// <summary>Stays free between the tail and the side of a balloon.</summary>
    private const float TailMargin = 20;

    /// <summary>How far it slides while it fades.</summary>
    private static readonly Vector2 sOffsetPosition = new(0, 15);
    private static readonly Vector2 sTailPosition = new(0, -5);

    private TextField mMessageWidget = null!;
    private FrameImage mStampPositionWidget = null!;
    private FrameImage mTail = null!;
    private Vector2 mPosition;
    private Vector2 mSize;
    private float mTime;

    public enum StateType
    {
        None,
        FadeIn,
        Wait,
        FadeOut,
    }

    public StateType State { get; private set; }
    public bool IsActive => State != StateType.None;
    public Vector3 TargetPosition { get; private set; }
    public Action<ChatBalloonWidget>? FadeOutAction { get; set; }

    public static string CheckNumberOfCharacters(string text) =>
        text.Length <= CharacterLimit ? text : $"{Keyboard.Cut(text, CharacterLimit)}…";

    public void Open(string text, Vector3 position)
    {
        mStampPositionWidget.ClearPicture();
        (mMessageWidget.IsVisible, mMessageWidget.Text) = (true, CheckNumberOfCharacters(text));
        Open(new Vector2(mMessageWidget.BoundsRect.Width + MessageMargin, MessageWidgetSizeHeight), position);
    }

    /// <summary>The picture is released when it is replaced or has faded.</summary>
    public void Open(StampId stamp, Vector3 position)
    {
        mMessageWidget.IsVisible = false;
        mStampPositionWidget.ShowStamp(stamp);
        Open(new Vector2(StampWidgetSize), position);
    }

    public void SetPosition(Vector3 position)
    {
        TargetPosition = position;
        if (Camera.Main is not { } camera)
            return;
        var gui = ServiceLocator.Require<GuiManager>();
        var target = gui.WorldToUi(camera, position);
        var (first, last) = (gui.ScreenToUi(Vector2.Zero), gui.ScreenToUi(new Vector2(App.Screen.Width, App.Screen.Height)));
        float half = mSize.X / 2 + ScreenMargin;
        mPosition = new Vector2(
            Math.Clamp(target.X, first.X + half, last.X - half),
            MathF.Max(target.Y, first.Y + mSize.Y + TargetWidgetSizeHeight + ScreenMargin)
        );
        float reach = MathF.Max(0, mSize.X / 2 - TailMargin);
        mTail.Position = sTailPosition + Vector2.UnitX * Math.Clamp(target.X - mPosition.X, -reach, reach);
    }

    public void Update()
    {
        if (!IsActive)
            return;
        mTime -= App.Clock.Delta;
        if (mTime <= 0)
            (State, mTime) = State switch
            {
                StateType.FadeIn => (StateType.Wait, WaitTime),
                StateType.Wait => (StateType.FadeOut, FadeOutTime),
                _ => (StateType.None, 0),
            };
        if (IsActive)
            Show(
                State switch
                {
                    StateType.FadeIn => 1 - mTime / FadeInTime,
                    StateType.FadeOut => mTime / FadeOutTime,
                    _ => 1,
                }
            );
        else
            End();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        mMessageWidget = Bind<TextField>("txtMessage");
        mStampPositionWidget = Bind<FrameImage>("mc00Pnl01_IconDummy00");
        mTail = Bind<FrameImage>("mc14Parts00_Img01");
        IsVisible = false;
    }

    private void Open(Vector2 size, Vector3 position)
    {
        var middle = new Vector2(0, -TargetWidgetSizeHeight - size.Y / 2);
        Bind<FrameImage>("mc14Parts00_Img00").SetScale9Rect(new Area(-size.X / 2, middle.Y - size.Y / 2, size.X, size.Y));
        var text = mMessageWidget.BoundsRect;
        mMessageWidget.Position = middle - new Vector2(text.X + text.Width / 2, text.Y + text.Height / 2);
        mStampPositionWidget.Position = middle;
        (State, mTime, mSize, IsVisible) = (StateType.FadeIn, FadeInTime, size, false);
        SetPosition(position);
        Show(0);
    }

    private void Show(float ratio)
    {
        Position = mPosition + sOffsetPosition * (1 - ratio);
        Color = new Colour(1, 1, 1, ratio);
    }

    private void End()
    {
        IsVisible = false;
        mStampPositionWidget.ClearPicture();
        Multicast.Raise(FadeOutAction, this);
    }
}
