/*
 * Makes, reserves and takes back copies of assets. Each request first gets the asset's Resource
 * from CheckAndCreateResource or its async form, then asks that for a copy or a reserve. The async
 * methods answer in a later frame, with null where the asset is missing. Copies are given back
 * through DestroyObject or DestroyGameObject, which know them by their PoolableObjectComponent.
 */
namespace GameEngine.Resource;

public partial class ResourceManager
{
    /// <summary>A copy of the template at a path, or of any other asset there; none where it is missing.</summary>
    public T? CreateObject<T>(string resourcePath)
        where T : class => CheckAndCreateResource<T>(resourcePath)?.CreateObject();

    public T CreateObject<T>(T prototype)
        where T : class
    {
        var resource = CheckAndCreateResource(prototype);
        // An asset stays under the type it was first kept as. Asking with another T gives no
        // resource, and that ends here rather than in a null result.
        return resource?.CreateObject() ?? throw new InvalidOperationException($"{prototype} is kept as another kind of asset.");
    }

    public SceneObject? CreateGameObject(string resourcePath) => CreateObject<SceneObject>(resourcePath);

    public SceneObject CreateGameObject(SceneObject template) => CreateObject(template);

    /// <summary>
    /// Without a callback its argument is not evaluated either: the asset is loaded, but no copy is
    /// made.
    /// </summary>
    public void CreateObjectAsync<T>(string resourcePath, Action<T?>? callback)
        where T : class =>
        RunAsyncTask(CheckAndCreateResourceAsync<T>(resourcePath, resource => callback?.Invoke(resource?.CreateObject())));

    public void CreateGameObjectAsync(string resourcePath, Action<SceneObject?>? callback) =>
        CreateObjectAsync(resourcePath, callback);

    /// <summary>A component on a new copy of a template.</summary>
    public T? LoadComponentInGameObjectInstance<T>(string resourcePath)
        where T : class => CreateGameObject(resourcePath)?.Get<T>();

    /// <summary>
    /// Copies the whole object that the component sits on, then finds the component on the copy.
    /// </summary>
    public T LoadComponentInGameObjectInstance<T>(T prototype)
        where T : Component => CreateGameObject(prototype.Object).Require<T>();

    /// <summary>A component on a template itself.</summary>
    public T? LoadComponentInPrefab<T>(string resourcePath)
        where T : class => LoadPrototype<SceneObject>(resourcePath)?.Get<T>();

    /// <summary>Takes back a copy that this manager made. Everything else is left alone.</summary>
    public void DestroyGameObject(SceneObject? instance)
    {
        if (instance.Exists())
            instance.Get<PoolableObjectComponent>()?.Destroy<PoolableObjectComponent>();
    }

    /// <summary>
    /// Scene objects and components come first, so that they pass the test for copies of this
    /// manager and others stay. Textures go back to the content, and what is left is disposed if it
    /// can be. Null does nothing.
    /// </summary>
    public void DestroyObject(object? data)
    {
        if (data is SceneObject thing)
            DestroyGameObject(thing);
        else if (data is Component component)
            DestroyGameObject(component.Object);
        else if (data is Texture texture)
            App.Content.Unload(texture);
        else
            End(data);
    }

    public void PreloadObject<T>(string resourcePath, int number)
        where T : class => CheckAndCreateResource<T>(resourcePath)?.Reserve(number);

    public void PreloadObject<T>(T prototype, int number)
        where T : class => CheckAndCreateResource(prototype)?.Reserve(number);

    public void TryPreloadObjectAsync<T>(string resourcePath, int number)
        where T : class => RunAsyncTask(CheckAndCreateResourceAsync<T>(resourcePath, resource => resource?.Reserve(number)));

    public void TryPreloadObjectAsync<T>(T? prototype, int number)
        where T : class
    {
        // Null starts no task, so there is nothing to wait for.
        if (prototype != null)
            RunAsyncTask(CheckAndCreateResourceAsync(prototype, resource => resource?.Reserve(number)));
    }

    /// <summary>Loads a cut-scene script with what its commands need.</summary>
    public void TryPreloadCutSceneScriptAsync(string path, int number)
    {
        RunAsyncTask(CheckAndCreateResourceAsync<SceneObject>("CutSceneScript/" + path, Prepare));

        void Prepare(Resource<SceneObject>? resource)
        {
            resource?.Reserve(number);
            // The needs are read from the template itself, not from a copy, and only once it has
            // loaded. A missing script leaves resource null, and both steps are skipped.
            if (resource?.Prototype.Get<INeedsAssets>() is { } script)
                PreloadNeeds(script);
        }
    }

    private void PreloadNeeds(INeedsAssets script)
    {
        foreach (var need in script.Needs)
        {
            // Templates are tied to the script that needs them. A profile is only kept, with no
            // copies reserved, hence the 0. Other kinds are passed over.
            if (need is SceneObject template)
                script.AddGameObjectRef(template);
            else if (need is PostProcessingProfile profile)
                TryPreloadObjectAsync(profile, 0);
        }
    }

    /// <summary>
    /// Unlike DestroyGameObject, this destroys a scene object whether or not it has a
    /// PoolableObjectComponent.
    /// </summary>
    private static void End(object? data)
    {
        if (data is SceneObject thing)
            thing.Destroy();
        else if (data is Component component)
            component.Destroy();
        else
            (data as IDisposable)?.Dispose();
    }
}
