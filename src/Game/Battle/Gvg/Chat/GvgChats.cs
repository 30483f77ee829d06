using Vantrel.Chat;
using Vantrel.Localize;
using Vantrel.Records;
using static Vantrel.Records.EChatSystemCategory;

namespace Vantrel.Battle.Gvg;

/// <summary>A channel of a guild battle. It keeps every line that the player's settings let through.</summary>
public abstract class GvgChatBase(ChatConnectionBase connection) : ChatBase(connection, 0)
{
    public static bool IsSelfHistory(Chatlog log) => IsTargetSystemCategory(log, ChatSystemCategoryUtility.IsSelfAction);

    public static bool IsAllyHistory(Chatlog log) => IsTargetSystemCategory(log, ChatSystemCategoryUtility.IsAllyAction);

    public static bool IsEnemyHistory(Chatlog log) => IsTargetSystemCategory(log, ChatSystemCategoryUtility.IsEnemyAction);

    public static bool IsSystemInfo(Chatlog log) =>
        IsTargetSystemCategory(log, category => category is >= Gvg_System_Range_Begin and < Gvg_System_Range_End);

    public static bool IsTargetSystemCategory(Chatlog log, Func<EChatSystemCategory, bool> isTarget) =>
        log.Type == EChatMessageType.System && isTarget(ChatSystemCategoryUtility.CategoryOf(log.Message));

    protected override bool IsAllowAddLog(Chatlog log) =>
        (GameSettingValue.AstroDisplay_MyState || !IsSelfHistory(log))
        && (GameSettingValue.AstroDisplay_MyTeamState || !IsAllyHistory(log))
        && (GameSettingValue.AstroDisplay_EnemyState || !IsEnemyHistory(log))
        && (GameSettingValue.AstroDisplay_SystemInfo || !IsSystemInfo(log));
}

/// <summary>What the members say.</summary>
public class GvgChatLog(ChatConnectionBase connection) : GvgChatBase(connection)
{
    public override string Name => DisplayText.Of(ChatLocalizeKey.ChatLogName);

    protected override bool IsAllowAddLog(Chatlog log) => log.Type != EChatMessageType.System;
}

/// <summary>What has happened to the local player.</summary>
public class GvgSelfHistory(ChatConnectionBase connection) : GvgChatBase(connection)
{
    public override string Name => DisplayText.Of(ChatLocalizeKey.SelfHistoryName);

    protected override bool IsAllowAddLog(Chatlog log) => base.IsAllowAddLog(log) && IsSelfHistory(log);
}

/// <summary>What has happened to anybody.</summary>
public class GvgHistory(ChatConnectionBase connection) : GvgChatBase(connection)
{
    public override string Name => DisplayText.Of(ChatLocalizeKey.HistoryName);

    protected override bool IsAllowAddLog(Chatlog log) => base.IsAllowAddLog(log) && log.Type == EChatMessageType.System;
}

/// <summary>Tells whom a system message of a guild battle is about.</summary>
public static class ChatSystemCategoryUtility
{
    internal static string? OwnAccountId => (BattleManager.Instance?.LocalPlayer as BattleCharacter_Player_Gvg)?.AccountId;

    public static bool IsSelfAction(EChatSystemCategory category) => category is >= Gvg_Self_Range_Begin and < Gvg_Self_Range_End;

    public static bool IsAllyAction(EChatSystemCategory category) => category is >= Gvg_Ally_Range_Begin and < Gvg_Ally_Range_End;

    public static bool IsEnemyAction(EChatSystemCategory category) =>
        category is >= Gvg_Enemy_Range_Begin and < Gvg_Enemy_Range_End;

    /// <summary>
    /// The server sends one record of an action to all; whether it is one's own, an ally's or an enemy's is found here.
    /// </summary>
    public static EChatSystemCategory CategoryOf(ChatMessageData message)
    {
        var category = (EChatSystemCategory)message.As<ChatSystemMessageData>().SystemCategory;
        if (category != Gvg_Action)
            return category;
        var action = message.As<GvgChatActionData>();
        var allies = GvgBattleManager.Instance.OwnTeam.CharacterList.Cast<BattleCharacter_Player_Gvg>();
        var range =
            action.TargetPlayerAccountId == OwnAccountId ? Gvg_Self_Range_Begin
            : allies.Any(ally => ally.AccountId == action.TargetPlayerAccountId) ? Gvg_Ally_Range_Begin
            : Gvg_Enemy_Range_Begin;
        return range + action.ActionId;
    }

    public static BattleCharacter_Player_Gvg? GetCharater(string accountId) =>
        GvgBattleManager
            .Instance.TeamList.SelectMany(team => team.CharacterList)
            .Cast<BattleCharacter_Player_Gvg>()
            .FirstOrDefault(player => player.AccountId == accountId);

    /// <summary>
    /// What stands above a message: the player whom it is about, if the battle knows him, or the battle itself.
    /// </summary>
    public static string NameOf(ChatSystemMessageData message) =>
        message.SystemCategory < (int)Gvg_Action
            ? DisplayText.Of(ChatLocalizeKey.BattleInformationName)
            : GetCharater(message.As<GvgChatActionData>().TargetPlayerAccountId)?.Name ?? "";
}
