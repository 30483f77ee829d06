/*
 * Runs the chat of a guild battle: three chats share one connection and differ in which lines they
 * let in. The footer widget gets them some frames after the screen is set up.
 * InitializePlayerDictionary must run once the teams are complete, because models and portraits
 * are looked up there by account id; until then each lookup finds nobody. The unread number counts
 * what other people say, not system lines.
 */
using System.Collections;
using Vantrel.Assets;
using Vantrel.Battle.Gvg.Gui;
using Vantrel.Chat;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>The chat of a guild battle: the members' talk and two histories, all from one connection.</summary>
public class GvgChatlogManager : ChatlogManager
{
    public const int RequestChatlogCount = 20;

    private const int FramesUntilLaidOut = 4;

    private readonly Dictionary<string, BattleCharacter_Player_Gvg> mPlayerDictionary = [];
    private readonly ChatConnection_WebSocket mConnection = new(Records.EChatType.Gvg);
    private int mUnreadMemberChatlogCount;

    /// <summary>
    /// The values are indexes into the list from CreateChatList, so both must keep the same order;
    /// Number is the count of chats.
    /// </summary>
    public enum EChatType
    {
        GvgChatLog = 0,
        GvgSelfHistory = 1,
        GvgHistory = 2,
        Number = 3,
    }

    public ChatBase _GvgChatLog => ChatList[(int)EChatType.GvgChatLog];
    public ChatBase _GvgSelfHistory => ChatList[(int)EChatType.GvgSelfHistory];
    public ChatBase _GvgHistory => ChatList[(int)EChatType.GvgHistory];

    protected override int ReadChatlogCount { get; set; }

    public void InitializePlayerDictionary()
    {
        // When an account id comes twice, the later player wins; a character of another class
        // makes the cast throw.
        foreach (
            var player in BattleManager
                .Instance.TeamList.SelectMany(team => team.CharacterList)
                .Cast<BattleCharacter_Player_Gvg>()
        )
            mPlayerDictionary[player.AccountId] = player;
    }

    public void RequestFirstLatestLog() => mConnection.RequestChatlogList(0, RequestChatlogCount, isBeforeLogId: false);

    public void EnableInputField() => _ChatWidget?.Opened();

    public void DisableInputField() => _ChatWidget?.Disable();

    public override void UpdateReadCount()
    {
        mUnreadMemberChatlogCount = 0;
        base.UpdateReadCount();
    }

    protected override List<ChatBase> CreateChatList() =>
        [new GvgChatLog(mConnection), new GvgSelfHistory(mConnection), new GvgHistory(mConnection)];

    protected override void InitializeGui(ChatWidget footer)
    {
        base.InitializeGui(footer);
        VantrelAsyncUtility.RunAsyncTask_Coroutine(FillFooter());
    }

    protected override ChatWidget CreateChatWidget(string path) => new GvgChatWidget(path);

    protected override SceneObject? FindPlayer(string accountId) => mPlayerDictionary.GetValueOrDefault(accountId)?.gameObject;

    /// <summary>
    /// Nothing is rendered here: the sprite is the one that the player's component holds, so the
    /// callback runs before the return. An unknown account gets null and no callback.
    /// </summary>
    protected override Sprite? CreateThumbnailAsync(string accountId, AvatarPartsInfo parts, Action? callback)
    {
        if (!mPlayerDictionary.TryGetValue(accountId, out var player))
            return null;
        callback?.Invoke();
        return player.GetComponent<Player3dThumbSpriteComponent>().Player3dThumb;
    }

    protected override void OnChatlogAdded(Chatlog[] logs)
    {
        // From a batch of another member's text, his stamp, one's own text and a system line, two
        // are added.
        mUnreadMemberChatlogCount += logs.Count(log =>
            log.Type is EChatMessageType.Text or EChatMessageType.Stamp
            && log.PlayerAccountId != ChatSystemCategoryUtility.OwnAccountId
        );
        base.OnChatlogAdded(logs);
    }

    protected override int GetChatlogCount() => mUnreadMemberChatlogCount;

    private IEnumerator FillFooter()
    {
        // Each yield waits a frame: the chats go in after four, and the emotion button is switched
        // off one frame later.
        for (int frame = 0; frame < FramesUntilLaidOut; frame++)
            yield return null;
        _ChatWidget?.SetChatList(ChatList, (int)EChatType.GvgChatLog);
        yield return null;
        _ChatWidget?.SetEnabledCommonPopupButton(ChatCommonPopupWidget.EButton.Emotion, false);
    }
}
