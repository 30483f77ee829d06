/*
 * Schedules reminders on the device when the game is paused and withdraws them when it resumes.
 * The SetNoticeInfo methods only store a due time and a condition for a kind; the device hears
 * nothing at that point. On pause, SetNoticeAll asks each stored condition and registers the kinds
 * that pass through Zettik, each with a random text. On resume, ResetAllNotice unregisters the
 * kinds again.
 */
using GameEngine.SharedData;
using Vantrel.Localize;
using Vantrel.Records;

namespace Vantrel.Media;

/// <summary>Reminds the player of the game while it is in the background.</summary>
public class LocalNotificationManager : IService
{
    private readonly TimeSpan mGvgAnnounceTimespan60S = TimeSpan.FromSeconds(60);

    private NoticeInfo[] mNoticeInfos = [];
    private bool mInitialized;

    public LocalNotificationManager() => Initialize();

    /// <summary>The kinds of reminders. Their numbers name them to the device.</summary>
    public enum NOTICE_TYPE
    {
        /// <summary>
        /// The numbers are also the indexes into mNoticeInfos.
        /// </summary>
        AP_MAX = 0,
        ASTRO_ANNOUNCE = 1,
    }

    public void Initialize()
    {
        // The position in Keys becomes the kind, so Keys must keep the order of NOTICE_TYPE:
        // position 1 is ASTRO_ANNOUNCE with the category LocalNotification_ApMax + 1. Running this
        // again drops the stored conditions.
        mNoticeInfos =
        [
            .. LocalPushNotificationLocalizeKey.Keys.Select(
                (keys, type) =>
                    new NoticeInfo
                    {
                        type = (NOTICE_TYPE)type,
                        noticeDateTime = App.Clock.Now,
                        localizeCategoryId = (int)LocalizeCategory.LocalNotification_ApMax + type,
                        localizeMessageCount = keys.Length - 1,
                    }
            ),
        ];
        mInitialized = true;
    }

    /// <summary>One point of AP comes back each minute.</summary>
    public void SetNoticeInfoApMax(int currentAp, int maxAp) =>
        SetNoticeInfo(
            NOTICE_TYPE.AP_MAX,
            App.Clock.Now.AddMinutes(maxAp - currentAp),
            () => currentAp < maxAp && IsWanted(SharedDataKey.SaveData.Push_recoveryAp)
        );

    /// <summary>
    /// The reminder comes a minute before the count runs out: 300 seconds left make it due in 240.
    /// The state is the one given here, not the one at the time of the pause.
    /// </summary>
    public void SetNoticeInfoGvg(GvgState state, int gvgCountSec) =>
        SetNoticeInfo(
            NOTICE_TYPE.ASTRO_ANNOUNCE,
            App.Clock.Now.AddSeconds(gvgCountSec) - mGvgAnnounceTimespan60S,
            () => state == GvgState.Ready && IsWanted(SharedDataKey.SaveData.Push_openAstro)
        );

    public void SetNoticeInfo(NOTICE_TYPE type, DateTime date, Func<bool>? callback)
    {
        // NoticeInfo is a struct, so the fields are set on the array element itself; a local copy
        // would lose them.
        mNoticeInfos[(int)type].noticeDateTime = date;
        mNoticeInfos[(int)type].isEnabledCallback = callback;
    }

    /// <summary>Reminders come only while the player is away.</summary>
    public void OnApplicationPause(bool pause)
    {
        if (!mInitialized)
            return;
        if (pause)
            SetNoticeAll();
        else
            ResetAllNotice();
    }

    public void SetNoticeAll()
    {
        // A kind without a condition gives null, which is not true, so it is skipped.
        foreach (var notice in mNoticeInfos)
            if (notice.isEnabledCallback?.Invoke() == true)
                SetNoticeRand(notice.type);
    }

    public void SetNoticeRand(NOTICE_TYPE type)
    {
        var notice = mNoticeInfos[(int)type];
        SetNotice(type, notice.GetRandomMessage(), notice.noticeDateTime);
    }

    public void SetNotice(NOTICE_TYPE type, string message, DateTime date) =>
        Zettik.Instance.RegisterLocalPush((int)type, message, date, null, 0);

    public void ResetNotice(NOTICE_TYPE type) => Zettik.Instance.UnregisterLocalPush((int)type);

    public void ResetAllNotice()
    {
        // Unregisters by kind without checking which ones were registered.
        foreach (var type in Enum.GetValues<NOTICE_TYPE>())
            ResetNotice(type);
    }

    /// <summary>
    /// Read when the condition runs, so a setting changed after SetNoticeInfo still counts.
    /// </summary>
    private static bool IsWanted(int key) => ServiceLocator.Require<SharedDataManager>().SaveData.Get(key, 1) == 1;

    /// <summary>One reminder: when it is due, what it may say and whether it is wanted.</summary>
    public struct NoticeInfo
    {
        public NOTICE_TYPE type;
        public DateTime noticeDateTime;
        public int localizeCategoryId;
        public int localizeMessageCount;

        /// <summary>Asked when the game goes to the background; none until a screen knows the facts.</summary>
        public Func<bool>? isEnabledCallback;

        public readonly string GetRandomMessage() =>
            ServiceLocator.Require<LocalizationManager>().GetString(localizeCategoryId, App.Random.Int(0, localizeMessageCount));
    }
}
