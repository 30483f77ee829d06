namespace GameEngine.Resource;

/// <summary>Hands out the game's assets by resource path.</summary>
public partial class ResourceManager : IService
{
    private static readonly PerGame<ResourceManager> sInstance = new(() => new());

    public static ResourceManager Instance => sInstance.Value;

    public SceneObject CreateGameObject(SceneObject template) => template.Clone();

    /// <summary>A component on a template itself.</summary>
    public T? LoadComponentInPrefab<T>(string resourcePath) where T : class => App.Content.Template(resourcePath)?.Get<T>();

    public void PreloadObject<T>(string resourcePath, int number) where T : class => App.Content.Find<T>(resourcePath);

    /// <summary>Takes back a copy that this manager made.</summary>
    public void DestroyGameObject(SceneObject? instance) => instance?.Destroy();

    public void DestroyObject(object? data) => DestroyGameObject(data as SceneObject);
}
