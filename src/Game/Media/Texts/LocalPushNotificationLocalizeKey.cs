namespace Vantrel.Localize;

/// <summary>The keys of each kind of local notification, the closing <c>Number</c> included.</summary>
public static class LocalPushNotificationLocalizeKey
{
    public static readonly int[][] Keys =
    [
        (int[])Enum.GetValuesAsUnderlyingType<LocalNotification_ApMaxLocalizeKey>(),
        (int[])Enum.GetValuesAsUnderlyingType<LocalNotification_AstroLocalizeKey>(),
    ];
}
