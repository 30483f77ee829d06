/*
 * Holds what the two club channels share: the choice of connection, the requests for the log, and
 * the row that invites a player without a club. Membership is read afresh from the account at each
 * check. Enable and Disable add and remove the listener for club changes, while BindChatLogWidget
 * and UnbindChatLogWidget do the same for scrolling and the invitation, so each pair has to be
 * called together. When the player joins a club, the listener loads the log and removes the
 * invitation.
 */
using Vantrel.Account;
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>A channel of the player's club. To a player without one it offers to find one.</summary>
public abstract class GuildGroupChatBase : ChatBase
{
    public const int MaxLimitCount = 100;

    private ChatGuildJoinMessageWidget? mCreatedGuildJoinMessageWidget;

    protected GuildGroupChatBase(EChatType chatType, bool isHttp)
        : base(MaxLimitCount) =>
        SetConnection(isHttp ? new ChatConnection_Http(chatType) : new ChatConnection_WebSocket(chatType));

    private static AccountManager_Vantrel? Account => ServiceLocator.Get<AccountManager_Vantrel>();

    /// <summary>
    /// False as well when there is no account manager or no club data yet, since the pattern does
    /// not match null.
    /// </summary>
    public static bool IsJoinedGuild() => Account?._ClubInfoData is { ClubId: not ClubLimits.NoClub };

    public sealed override void RequestUpdatelog()
    {
        // Without a club nothing is asked for; OnClubInfoDataChanged makes up for it after the
        // player has joined.
        if (IsJoinedGuild())
            RequestLatestLog();
    }

    public override void Enable()
    {
        RequestUpdatelog();
        Account?.OnClubInfoDataChangedCallback += OnClubInfoDataChanged;
    }

    public override void Disable() => Account?.OnClubInfoDataChangedCallback -= OnClubInfoDataChanged;

    public override void BindChatLogWidget(ChatLogWidget widget)
    {
        widget.LogListWidget.ScrollArea.OnScrollClampedFirst += OnScrollClampedFirst;
        if (!IsJoinedGuild())
        {
            // Kept in a field so that the same row can be taken out later, on joining or on
            // unbinding.
            mCreatedGuildJoinMessageWidget = new ChatGuildJoinMessageWidget();
            widget.LogListWidget.AddChild(mCreatedGuildJoinMessageWidget);
        }
    }

    public override void UnbindChatLogWidget(ChatLogWidget widget)
    {
        widget.LogListWidget.ScrollArea.OnScrollClampedFirst -= OnScrollClampedFirst;
        RemoveJoinRow();
    }

    private void OnScrollClampedFirst(ScrollWidget list) => RequestBeforeLog();

    private void OnClubInfoDataChanged(ClubInfoData? club)
    {
        // Leaving a club changes nothing here. Any change reported while in a club fetches the
        // latest log again.
        if (!IsJoinedGuild())
            return;
        RequestLatestLog();
        RemoveJoinRow();
    }

    /// <summary>
    /// May be called when no row was made; clearing the field makes a second call harmless.
    /// </summary>
    private void RemoveJoinRow()
    {
        mCreatedGuildJoinMessageWidget?.RemoveFromParent();
        mCreatedGuildJoinMessageWidget = null;
    }
}

/// <summary>The club's everyday talk.</summary>
public sealed class GuildChat(bool isHttp) : GuildGroupChatBase(EChatType.Club, isHttp)
{
    public override string Name => DisplayText.Of(ChatLocalizeKey.GuildChatName);
}

/// <summary>The club's talk about its battles.</summary>
public sealed class AstroChat(bool isHttp) : GuildGroupChatBase(EChatType.Astro, isHttp)
{
    public override string Name => DisplayText.Of(ChatLocalizeKey.AstroChatName);
}
