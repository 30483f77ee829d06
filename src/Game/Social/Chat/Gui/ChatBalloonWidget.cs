using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.Chat;

/// <summary>
/// Shows a line or a stamp over a place of the field for a few seconds. Its owner updates it and says whether it can be seen.
/// </summary>
public class ChatBalloonWidget : FrameImage
{
    public const string SwfPath = "LobbyPopup.swf:mc14MessageBalloon";
    public const int CharacterLimit = 18;
    public const float FadeInTime = 0.2f;
    public const float WaitTime = 5;
    public const float FadeOutTime = 0.2f;

    private const float TargetWidgetSizeHeight = 26;
    private const float MessageWidgetSizeHeight = 30;
    private const float MessageMargin = 10;
    private const float StampWidgetSize = 200;
    private const float TailMargin = 36;
    private const float HeaderBottom = 108;

    /// <summary>How far it slides while it fades.</summary>
    private static readonly Vector2 sOffsetPosition = new(0, 15);
    private static readonly Vector2 sTailPosition = new(0, -5);

    private readonly TextField mMessageWidget;
    private readonly FrameImage mStampPositionWidget;
    private readonly FrameImage mTail;
    private Vector2 mPosition;
    private Area mCovered;
    private float mTime;

    public ChatBalloonWidget(string path)
        : base(path)
    {
        mMessageWidget = Bind<TextField>("txtMessage");
        mStampPositionWidget = Bind<FrameImage>("mc00Pnl01_IconDummy00");
        mTail = Bind<FrameImage>("mc14Parts00_Img01");
        mTail.Position = sTailPosition;
        IsVisible = false;
    }

    public enum StateType
    {
        None = 0,
        FadeIn = 1,
        Wait = 2,
        FadeOut = 3,
        Number = 4,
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
        mMessageWidget.IsVisible = true;
        mMessageWidget.Text = CheckNumberOfCharacters(text);
        Open(new Vector2(mMessageWidget.BoundsRect.Width + MessageMargin, MessageWidgetSizeHeight), position);
    }

    /// <summary>The picture is released when it is replaced or has faded.</summary>
    public void Open(PictureLoad stamp, Vector3 position)
    {
        mMessageWidget.IsVisible = false;
        mStampPositionWidget.ShowPicture(stamp);
        Open(new Vector2(StampWidgetSize), position);
    }

    public void SetPosition(Vector3 position)
    {
        TargetPosition = position;
        if (Camera.Main is { } camera)
            PlaceInWindow(ServiceLocator.Require<GuiManager>(), camera);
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

    // At the edge of the window only its tail stays with the speaker, and the header stays free.
    private void PlaceInWindow(GuiManager gui, Camera camera)
    {
        var speaker = gui.WorldToUi(camera, TargetPosition);
        float left = gui.ScreenToUi(default).X - mCovered.X;
        float right = gui.ScreenToUi(GameConfig.ScreenSize).X - mCovered.Right;
        float top = HeaderBottom - mCovered.Y;
        mPosition = new Vector2(Math.Min(Math.Max(speaker.X, left), right), Math.Max(speaker.Y, top));
        float reach = Math.Max(mCovered.Width / 2 - TailMargin, 0);
        mTail.Position = sTailPosition + new Vector2(Math.Clamp(speaker.X - mPosition.X, -reach, reach), 0);
    }

    private void Open(Vector2 size, Vector3 position)
    {
        var middle = new Vector2(0, -TargetWidgetSizeHeight - size.Y / 2);
        Bind<FrameImage>("mc14Parts00_Img00").SetScale9Rect(new Area(-size.X / 2, middle.Y - size.Y / 2, size.X, size.Y));
        var text = mMessageWidget.BoundsRect;
        mMessageWidget.Position = middle - new Vector2(text.X + text.Width / 2, text.Y + text.Height / 2);
        mStampPositionWidget.Position = middle;
        mTail.Position = sTailPosition;
        mCovered = BoundsRect;
        State = StateType.FadeIn;
        mTime = FadeInTime;
        IsVisible = false;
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
