/*
 * Holds the needed permissions and the two steps of asking for one: a notice with the reason, then
 * the system's request. PermissionManager takes the missing ones from CheckPermissionArray, which
 * is empty when all are granted, and starts the request from the notice's close callback.
 */
using Vantrel.Gui;

namespace GameEngine.Permission;

/// <summary>The permissions without which the game cannot keep its saved data.</summary>
public static class PermissionUtility
{
    public const string PermissionMessage = "『Ombrivant』はプレイヤーデータを保存するためにストレージへアクセスします";

    public static readonly string[] PermissionTable = ["android.permission.WRITE_EXTERNAL_STORAGE"];

    /// <summary>Those that are missing.</summary>
    public static string[] CheckPermissionArray() =>
        Array.FindAll(PermissionTable, permission => !App.Permissions.IsGranted(permission));

    public static void ShowPermissionMessage(Action onCloseCallback) =>
        PlatformDialog.Show(PermissionMessage, PlatformDialog.Type.SubmitOnly, onCloseCallback);

    public static void RequestPermission(string strRequest, Action<PermissionAnswer> callback) =>
        App.Permissions.Request(strRequest, callback);
}
