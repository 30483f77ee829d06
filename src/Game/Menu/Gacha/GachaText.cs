/*
 * Holds the gacha's display strings and words the time left until an end.
 */
namespace Menu;

/// <summary>The fixed words of the gacha.</summary>
public static class GachaText
{
    public const string title = "ガチャ";
    public const string resultTitle = "ガチャ結果";
    public const string keihin = "提供割合";
    public const string tugihe = "次へ";
    public const string stepText = "個でガチャをプレイ!";
    public const string rireki = "履歴";
    public const string kirikae = "切替";
    public const string toziru = "閉じる";
    public const string apple = "アップルジェム";
    public const string cosmo = "コスモポイント";
    public const string confirmText = "使用して\nガチャを回します。\nよろしいですか？";
    public const string missingText = "が不足しています。";
    public const string limitText =
        "プレゼントボックスに\n十分な空きがありません。\nお手数ですがプレゼントボックスを\n整理してから改めてご利用ください。";
    /// <summary>
    /// Takes the cost, all gems held and the paid ones among them, in that order.
    /// </summary>
    public const string appleWallet = "[消費：{0}]\n[所持：{1}（有償{2}）]";
    public const string cosmoChanText1 = "まわすよー！";
    public const string cosmoChanText2 = "まわせないよー";

    /// <summary>
    /// 1 day, 2 hours and 5 minutes give 1日 02:05; without a full day the day part is left out.
    /// </summary>
    public static string TimeLeft(TimeSpan span)
    {
        // A time already past would give negative parts, so it counts as zero and shows 00:00.
        if (span < TimeSpan.Zero)
            span = TimeSpan.Zero;
        return span.Days != 0
            ? $"終了まであと {span.Days}日 {span.Hours:D2}:{span.Minutes:D2}"
            : $"終了まであと {span.Hours:D2}:{span.Minutes:D2}";
    }
}
