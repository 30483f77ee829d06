namespace Vantrel.Startup;

/// <summary>Tells the player that the server is down for maintenance.</summary>
public static class WebViewMaintePopupWidget
{
    private const string SceneMainte = "SceneMainte";

    public static void ShowWebViewMainteScene() =>
        ServiceLocator.Get<LoadingManager>()!.StartLoading(SceneMainte, ELoadingEffectType.Type2);
}
