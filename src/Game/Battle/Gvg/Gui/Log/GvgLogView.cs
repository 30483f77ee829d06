using Vantrel.Chat;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The folding board with the members' talk, the player's own history and everybody's.</summary>
public class GvgLogView : StatefulAnimationWidget
{
    private static readonly string[] sTabNames = ["mcBattleLogButton", "mcBattleRecordButtonSelf", "mcBattleRecordButtonAll"];

    // Each tab keeps a list of its own, so that changing to it does not depend on how long that is.
    private readonly List<(ButtonWidget Button, GvgLogViewListWidget List)> mTabs = [];

    public Action<bool>? OnStateChagedCallback;

    public GvgLogView()
    {
        var board = Bind<FrameImage>("mcLogBoard");
        board.BindButton("mcOpenCloseBtn", SystemSound.Choose, Trigger);
        _StateMachine.OnEnterStateCallback += OnStateEntered;
        board.SetVisible("mcChatExMark", false);
        if (ServiceLocator.Get<GvgChatlogManager>() is not { } chat)
            return;

        chat.OnIsExistUnreadLogChangedCallback += isUnread =>
        {
            if (isUnread && IsTalkShown)
                chat.UpdateReadCount();
            else
                board.SetVisible("mcChatExMark", isUnread);
        };
        board.SetVisible("mcChatExMark", chat.IsExistUnreadLog);
        var paper = board.Bind<FrameImage>("mcPaper");
        foreach (var (index, channel) in chat.ChatList.Index())
        {
            var list = board.Bind<GvgLogViewListWidget>($"mcScrollParent{index}");
            list.BindChat(channel, isForceRefresh: false);
            list.ScrollArea.OnUpdateCallback += lines =>
            {
                if (list.IsVisible)
                    paper.IsVisible = lines.ItemCount > 0; // without any it would only hide the field
            };
            mTabs.Add((board.BindButton(sTabNames[index], SystemSound.Choose, () => Choose(index)), list));
        }
        Choose(0);
    }

    public override int Keyframe_OpeningEnd => 5;
    public override int Keyframe_ClosingEnd => 9;

    /// <summary>From the moment when it begins to unfold until it begins to fold.</summary>
    public bool IsOpened { get; private set; }

    /// <summary>What the members say now is read at once.</summary>
    private bool IsTalkShown => IsOpened && mTabs is [var talk, ..] && talk.List.IsVisible;

    /// <summary>For a list that shall show only what concerns the player himself.</summary>
    public static bool SelfHistoryLogItemFilter(Chatlog log) =>
        log.Type == EChatMessageType.System
        && log.Message.As<GvgChatActionData>() is { SystemCategory: (int)EChatSystemCategory.Gvg_Action } action
        && action.TargetPlayerAccountId == ChatSystemCategoryUtility.OwnAccountId;

    private void Choose(int chosen)
    {
        foreach (var (index, (button, list)) in mTabs.Index())
        {
            button.IsButtonEnabled = index != chosen;
            list.IsVisible = index == chosen;
        }
        mTabs[chosen].List.GotoEnd();
        if (IsTalkShown)
            ServiceLocator.Get<GvgChatlogManager>()?.UpdateReadCount();
    }

    private void OnStateEntered(StateBase state)
    {
        bool isOpened = state == State_Opening || state == State_Opened;
        if (isOpened == IsOpened)
            return;
        IsOpened = isOpened;
        if (isOpened)
            ServiceLocator.Get<GvgChatlogManager>()?.UpdateReadCount();
        OnStateChagedCallback?.Invoke(isOpened);
    }
}
