/*
 * Shows one turn's balloon from its first letter to its removal. The constructor takes a shape
 * from the pool, Play sets the name, the parsed message and the first commands, and UpdateMessage
 * then drives everything once per call: commands, letters, ready cursor and fading out. Actions
 * carried by the message elements call back into RegisterAdvCommand, so the command list grows
 * while letters appear. Revealing and fading out share one clock, mCurrentTime, which each
 * restarts for itself.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>The balloon of one turn, with the speaker's name and the commands that its message starts.</summary>
public sealed partial class AdvTalkWidget : FrameImage
{
    /// <summary>Where the balloon's clip would have closed; it goes by fading.</summary>
    public const int ClosingEndFrame = 10;

    private const int OpeningBeginFrame = 1;
    private const int OpeningEndFrame = 9;
    private const int TallFrame = 11;

    private readonly AdventureExecutor mExecutor;
    private readonly List<AdvCommand> mAdvCommandList = [];
    private readonly FrameImage mBalloon;
    private readonly FrameImage mBalloonBase;
    private readonly AdvTalkBalloonWidget mBalloonImage;
    private readonly int mMessageFrame;
    /// <summary>
    /// Set while the balloon is on its way out, and null otherwise.
    /// </summary>
    private Action? mOnRemoveFinish;
    private bool mIsMoveToForward;

    public AdvTalkWidget(AdventureExecutor executor, AdvTurnData turnData)
        : base("AdvEffect.swf:mcMain")
    {
        mExecutor = executor;
        mBalloon = Bind<FrameImage>("mcBalloon");
        mBalloonBase = Bind<FrameImage>("mcBalloon/mcBalloonBase");
        mMessageFrame = turnData.MessageFrame;
        mBalloonImage = AdvTalkBalloonWidget.CreateMessageBalloon(mMessageFrame, turnData.MessageFrameArrow);
        mBalloonBase.AddChild(mBalloonImage);
    }

    /// <summary>What the name plate says.</summary>
    public string SpeakerName { get; private set; } = "";

    /// <summary>Whether the cursor may invite the next tap.</summary>
    public bool IsVisibleArrow { get; set; } = true;

    public RubyedTextField Message => mBalloonImage.Message;

    /// <summary>
    /// An empty message is finished from the start, since zero of zero elements are shown.
    /// </summary>
    public bool IsFinished => ChoiceListContainer == null && !mIsFade && IsAllShown;

    private AnimationWidget ReadyCursor => mExecutor.TalkController.ReadyCursor;

    /// <summary>Whom the arrow points at; 0 for nobody.</summary>
    public static int ForcusTextureId(AdvTurnData turnData) =>
        AdvCharacterController
            .GetExistanceCharacterDataList(turnData)
            .Values.FirstOrDefault(character => AdvCharacterController.IsSpeaking(turnData, character.PositionId))
            ?.TextureId
        ?? 0;

    public void Play(AdvTurnData turnData, AdvTurnData? lastTurnData, string overwriteName)
    {
        // A name handed over from an earlier balloon replaces the turn's own and brings no icon
        // with it.
        if (overwriteName != "")
            ShowName(overwriteName, isDoll: false);
        else
            ShowName(turnData.CharacterName, AdvCharacterController.IsPinoTexture(ForcusTextureId(turnData)));
        // Hidden until PlaceReadyCursor shows it. Changing its parent is what takes it from the
        // previous balloon, whose own PlaceReadyCursor then returns early.
        ReadyCursor.IsVisible = false;
        ReadyCursor.RemoveFromParent();
        mBalloonBase.AddChild(ReadyCursor);

        mMessageElemList = new AdvTextCommandParser(this).Parse(turnData.FontSize, turnData.Message);
        Message.LayoutRubyedText(
            mMessageElemList,
            new Area(0, 0, Message.SrcSize.X, Message.SrcSize.Y),
            turnData.Align,
            turnData.Vertical,
            false
        );
        // These begin here, before the first letter is shown. While any of them is not endable,
        // the ready cursor stays hidden.
        RegisterAdvCommand(new AdvCommand_AutoFocus(turnData));
        RegisterAdvCommand(new AdvCommand_AutoComposition(turnData, lastTurnData));
        RegisterAdvCommand(new AdvCommand_AutoFadeInCharacter(turnData, lastTurnData));
        mExecutor.AddLogText(turnData.CharacterName, turnData.Message);
    }

    public void UpdateMessage()
    {
        mCurrentTime += App.Clock.Delta;
        // Commands go before Reveal, so one that a letter starts in this call gets its first
        // Update in the next.
        UpdateCommands();
        if (!IsFinished)
            Reveal();
        // Asked again because Reveal may just have shown the last letter, or opened the choices,
        // which makes it false. A turn without text gets no cursor.
        if (IsFinished && mMessageElemList.Count > 0 && IsEndable())
            PlaceReadyCursor();
        // FadeOut runs only once removal was asked for. The field is cleared before the call, so
        // the callback runs once.
        if (mOnRemoveFinish is not { } onRemoved || !FadeOut())
            return;
        mOnRemoveFinish = null;
        onRemoved();
    }

    /// <summary>
    /// FinishMessage may open the list of choices, so closing comes second; the other way round it
    /// would stay open and IsFinished would remain false.
    /// </summary>
    public void GotoTurnEnd()
    {
        FinishMessage();
        CloseChoiceList();
    }

    /// <summary>It begins at once and runs beside the turn's own commands.</summary>
    public void RegisterAdvCommand(AdvCommand? command)
    {
        if (command == null)
            return;
        command.OnBegin();
        mAdvCommandList.Add(command);
    }

    /// <summary>Tells for a moment that a term can now be looked up.</summary>
    public static void RegisterArchiveItem(string category, string term)
    {
        var place = AdvGuiManager.Current.ArchivePosition;
        var notice = new AnimationWidget("AdvBase.swf:mcArchivePopup");
        string open = DisplayText.Of(AdventureLocalizeKey.ArchiveTermOpen);
        string close = DisplayText.Of(AdventureLocalizeKey.ArchiveTermClose);
        notice.SetText("mcArchiveWin/mcArchiveText/txtName", category + open + term + close);
        // Moves the notices already there by the height of the new one. It must come before
        // AddChild, or the new one would move too.
        foreach (var earlier in place.VisibleChildren)
            earlier.Position -= new Vector2(0, notice.BoundsRect.Height);
        place.AddChild(notice);
        notice.OnAnimationFinishedCallback += _ => notice.RemoveFromParent();
        notice.PlayAnimation(0, LastFrame);
    }

    public void MoveToForward()
    {
        mBalloon.CurrentFrame = OpeningBeginFrame;
        mIsMoveToForward = true;
    }

    /// <summary>
    /// A balloon that was brought forward returns to frame 0; the first one, which never was, goes
    /// to frame 9.
    /// </summary>
    public void MoveToBackward() => mBalloon.CurrentFrame = mIsMoveToForward ? 0 : OpeningEndFrame;

    /// <summary>It goes with its next update, or once a message that faded in has faded out.</summary>
    public void RemoveTalk(Action onFinish)
    {
        // Every turn asks again, and one who reads fast would never see it go.
        if (mOnRemoveFinish == null)
        {
            mOnRemoveFinish = onFinish;
            // FadeOut measures from here: with a wait of 1 second, 0.25 seconds later the text has
            // an alpha of 0.75.
            mCurrentTime = 0;
        }
    }

    protected override void OnDestroy() => mBalloonImage.Destroy();

    private void ShowName(string name, bool isDoll)
    {
        const float halfLetter = 15;
        const float gap = 30;
        const float raised = -8;
        SpeakerName = name;
        SetText("mcName/txtName", name);
        var plate = Bind<FrameImage>("mcName");
        plate.IsVisible = name != "";
        if (!isDoll)
            return;
        // For a name of four letters x is 15 * 4 + 30 = 90, so the icon moves right as the name
        // grows.
        plate.AddChild(
            new SpriteWidget(mExecutor.TalkController.PinoIconSprite, false)
            {
                Position = new(halfLetter * name.Length + gap, raised),
            }
        );
    }

    private void UpdateCommands()
    {
        // Counts by index because finished commands are removed on the way; i-- keeps the next one
        // from being passed over. A command that finishes in its Update gets OnEnd on the
        // following pass.
        for (int i = 0; i < mAdvCommandList.Count; i++)
        {
            var command = mAdvCommandList[i];
            if (!command.IsFinished)
                command.Update();
            else
            {
                command.OnEnd();
                mAdvCommandList.RemoveAt(i--);
            }
        }
    }

    /// <summary>
    /// Without a current turn, only this balloon's own commands can hold the cursor back.
    /// </summary>
    private bool IsEndable() =>
        mExecutor.TurnList.CurrentTurn?.CommandList.IsEndable != false
        && mAdvCommandList.TrueForAll(command => command.IsEndable);

    private void PlaceReadyCursor()
    {
        // All balloons share it, and it belongs to the newest.
        if (ReadyCursor.Parent != mBalloonBase)
            return;
        // The container's origin is the middle of the message, so half the text's size leads to
        // its corner; the tall frame needs 30 more in y.
        ReadyCursor.Position =
            mBalloonImage.MessageContainer.Position + Message.SrcSize / 2 + new Vector2(20, mMessageFrame == TallFrame ? 30 : 0);
        ReadyCursor.IsVisible = IsVisibleArrow;
    }
}
