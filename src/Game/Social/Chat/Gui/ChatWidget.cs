/*
 * Ties the footer's parts together: the button that unfolds the log, the log itself, the input
 * field with its send button, and the pickers of the other half of the class. TriggerChatLog is
 * the common path for the button, the back key and Open; it flips the state, then tells the log,
 * the back key and the listeners. Sending only builds a message and passes it to a callback, so
 * the owner has to set those callbacks. Changes of the display options merely set a flag, and the
 * log is rebuilt when it is next opened.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>
/// The chat's footer: the log that unfolds above it, the input, and the pickers. What the player sends goes to its callbacks.
/// </summary>
public partial class ChatWidget : AnimationWidget
{
    /// <summary>
    /// The slide runs from this frame to Keyframe_Opened. Disable also rests here, so it is the
    /// frame of the hidden footer.
    /// </summary>
    public const int Keyframe_Open = 0;
    public const int Keyframe_Opened = 9;

    private const string Footer = "mcChatFooter/";

    private readonly ChatLogButtonWidget mOpenButton;
    private readonly ButtonWidget mSendButton;
    private readonly ChatLogWidget mChatLogWidget;
    private readonly ChatInputWidget mInputWidget;
    /// <summary>
    /// Set when a display option changes and cleared when the log opens, so several changes in
    /// between cost one rebuild.
    /// </summary>
    private bool mIsNeedRefreshChatLog;
    private bool mIsOpen;

    public ChatWidget(string path)
        : base(path)
    {
        // The footer stands in its opened frame from the start while mIsOpen is still false, so a
        // first call of Open plays the slide.
        CurrentFrame = Keyframe_Opened;
        Bind<FrameImage>(Footer + "mcBar").MouseEnabled = true;
        mOpenButton = Bind<ChatLogButtonWidget>(Footer + "mcOpenBtn");
        mOpenButton.OnMouseClickCallback += _ => TriggerChatLog();
        mSendButton = BindButton(Footer + "mcSendBtn", SystemSound.Confirm, OnSendButtonClicked);
        mSendButton.IsButtonEnabled = false;
        mInputWidget = Bind<ChatInputWidget>(Footer + "mcChatInput");
        // Blank text keeps the button off: three spaces do not count, while " a " does and is sent
        // with its spaces.
        mInputWidget.OnChangedCallback += () => mSendButton.IsButtonEnabled = !string.IsNullOrWhiteSpace(mInputWidget.Field.Text);
        mChatLogWidget = CreateChatLogWidget("ChatFooter.swf:mcChatLog");
        Bind<FrameImage>(Footer + "mcLogPosition").AddChild(mChatLogWidget);
        GameSettingValue.OnChatOn_TimeStampChangedCallback += OnChatOptionChanged;
        GameSettingValue.OnChatDisplay_StampChangedCallback += OnChatOptionChanged;
        GameSettingValue.OnChatDisplay_SpeakerNameChangedCallback += OnChatOptionChanged;
        // The routine waits a frame before it builds anything, which leaves the creator time to
        // set OnInitilizedCallback after the constructor.
        mInitializeEnumerator = GameManager.Instance.StartRoutine(BuildPickers());
    }

    public Action<ChatTextMessageDataGenerator>? SendTextMessageCallback { get; set; }
    public Action<ChatStampMessageDataGenerator>? SendStampMessageCallback { get; set; }

    /// <summary>The log has been opened or closed.</summary>
    public Action<bool>? OpenButtonCallback { get; set; }

    /// <summary>Comes a few frames after the start, when the pickers are there.</summary>
    public Action? OnInitilizedCallback { get; set; }

    /// <summary>
    /// Raised at the start of closing, before the log is told to fold; OpenButtonCallback follows
    /// with false when all is done.
    /// </summary>
    public Action? OnOpenButtonClosingEnterCallback { get; set; }

    public event Action<ChatBase> OnChangeCurrentChat
    {
        add => mChatLogWidget.OnChangeCurrentChat += value;
        remove => mChatLogWidget.OnChangeCurrentChat -= value;
    }
    public event Action<Keyboard> OnKeyboardOpenedCallback
    {
        add => mInputWidget.Field.OnKeyboardOpenedCallback += value;
        remove => mInputWidget.Field.OnKeyboardOpenedCallback -= value;
    }
    public event Action<Keyboard?> OnKeyboardClosedCallback
    {
        add => mInputWidget.Field.OnKeyboardClosedCallback += value;
        remove => mInputWidget.Field.OnKeyboardClosedCallback -= value;
    }

    /// <summary>The channel whose tab is chosen.</summary>
    public ChatBase? CurrentChat => mChatLogWidget.CurrentChat;

    public static ChatTextMessageDataGenerator TextMessage(
        string text,
        EChatMessageBalloonType balloon = EChatMessageBalloonType.Normal
    ) =>
        new()
        {
            Type = (int)EChatMessageType.Text,
            TextMessage = text,
            MessageBalloonType = (int)balloon,
        };

    public void SetChatList(IReadOnlyList<ChatBase> chats, int currentIndex) => mChatLogWidget.SetChatList(chats, currentIndex);

    /// <summary>Slides in with the log open.</summary>
    public void Open()
    {
        // A second call while open must not reach TriggerChatLog, which would fold the log again.
        if (mIsOpen)
            return;
        PlayAnimation(Keyframe_Open, Keyframe_Opened);
        TriggerChatLog();
        mIsOpen = true;
    }

    /// <summary>Is there at once.</summary>
    public void Opened()
    {
        // Unlike Open, this plays no slide and leaves the log as it is.
        CurrentFrame = Keyframe_Opened;
        mIsOpen = true;
    }

    /// <summary>Is gone at once.</summary>
    public void Disable()
    {
        CurrentFrame = Keyframe_Open;
        mIsOpen = false;
        mInputWidget.Field.OnTriggerClose();
        ClosePopup();
    }

    /// <summary>
    /// Flips the log between open and closed. From closed, the sign turns to open, the log is
    /// triggered, the Open sound plays, OnChatLogOpened brings the list up to date, and listeners
    /// get true. From open, the closing callback comes first, the back key is given up, and
    /// listeners get false.
    /// </summary>
    public void TriggerChatLog()
    {
        // The button's IsOpen is the record of the log's state, so it is read before it is
        // overwritten.
        bool isOpen = !mOpenButton.IsOpen;
        mOpenButton.IsOpen = isOpen;
        if (!isOpen)
            Multicast.Raise(OnOpenButtonClosingEnterCallback);
        mChatLogWidget.Trigger();
        SystemSound.Play(isOpen ? SystemSound.Open : SystemSound.Cancel);
        if (isOpen)
            OnChatLogOpened();
        else
            ReleaseBackKey();
        Multicast.Raise(OpenButtonCallback, isOpen);
    }

    /// <summary>
    /// Called from the constructor, so an override runs before the constructor body of its own
    /// class and must not rely on fields set there.
    /// </summary>
    protected virtual ChatLogWidget CreateChatLogWidget(string path) => new(path);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        DestroyPickers();
        // Undoes the three subscriptions made in the constructor; an option added there has to be
        // removed here as well.
        GameSettingValue.OnChatOn_TimeStampChangedCallback -= OnChatOptionChanged;
        GameSettingValue.OnChatDisplay_StampChangedCallback -= OnChatOptionChanged;
        GameSettingValue.OnChatDisplay_SpeakerNameChangedCallback -= OnChatOptionChanged;
    }

    private void OnChatOptionChanged(bool isOn) => mIsNeedRefreshChatLog = true;

    private void OnChatLogOpened()
    {
        // The rebuild need not move the list, because GotoEnd does so in either case.
        if (mIsNeedRefreshChatLog)
            mChatLogWidget.LogListWidget.RefreshList(isMoveToEnd: false);
        mIsNeedRefreshChatLog = false;
        mChatLogWidget.LogListWidget.GotoEnd();
        // While the log is open, the back key folds it through the same method; the closing branch
        // of TriggerChatLog releases the key.
        TakeBackKey(TriggerChatLog);
    }

    private void OnSendButtonClicked()
    {
        // The text has to be read before Clear empties the field.
        string text = mInputWidget.Field.Text;
        mInputWidget.Clear();
        SendTextMessageCallback?.Invoke(TextMessage(text));
    }

    /// <summary>Shows by its sign whether a tap opens the log or closes it.</summary>
    public class ChatLogButtonWidget : AnimationWidget
    {
        private const int KeyframeValue_OpeningBegin = 1;
        private const int KeyframeValue_OpeningEnd = 2;
        private const int KeyframeValue_ClosingEnd = 4;

        public ChatLogButtonWidget()
        {
            MouseEnabled = true;
            IsOpen = false;
        }

        public bool IsOpen
        {
            get;
            // Opening plays frames 1 to 2, while closing jumps straight to frame 4. The assignment
            // runs each time, even with an unchanged value; the constructor relies on this to put
            // the sign into its closed frame.
            set
            {
                field = value;
                RemoveFinishCallback();
                if (value)
                    PlayAnimation(KeyframeValue_OpeningBegin, KeyframeValue_OpeningEnd);
                else
                    CurrentFrame = KeyframeValue_ClosingEnd;
            }
        }
    }
}
