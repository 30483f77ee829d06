namespace Menu;

// The fields behind the menus, and the sky that some menus share.
public static partial class CommonUtility
{
    private const string SkyTag = "SkyBg";
    private const string SkyPath = "Menu/Common/Mypage_Sky";

    private static readonly PerGame<FieldState> sFields = new(() => new FieldState());

    /// <summary>A scene change has begun to load the next field.</summary>
    public static bool IsStartLoadFieldScene
    {
        get => sFields.Value.IsStarted;
        set => sFields.Value.IsStarted = value;
    }

    public static SceneObject? CommonBackgroundObject => sFields.Value.Sky;

    /// <summary>Loads a scene beside the others and keeps it out of sight until somebody activates its objects.</summary>
    public static void LoadSceneAsync(string sceneName, Action<Scene>? callback = null)
    {
        var fields = sFields.Value;
        fields.IsStarted = true;
        fields.Loading = sceneName;
        ResourceManager.Instance.LoadSceneAsync(
            sceneName,
            LoadSceneMode.Additive,
            callback: () =>
            {
                if (fields.Loading == sceneName)
                    fields.Loading = null;
                if (App.Scenes.Get(sceneName) is not { } scene)
                {
                    fields.Missing.Add(sceneName);
                    return;
                }
                foreach (var root in scene.Roots.ToArray())
                    root.SetActive(false);
                callback?.Invoke(scene);
            }
        );
    }

    /// <summary>
    /// Whether a field can be shown. One that nobody loads is asked for here: a return to the logo may have swept it away.
    /// A field that does not exist is as ready as it will ever be.
    /// </summary>
    internal static bool IsFieldReady(string sceneName)
    {
        var fields = sFields.Value;
        bool isThere = App.Scenes.Get(sceneName) != null || fields.Missing.Contains(sceneName);
        if (!isThere && fields.Loading != sceneName)
            LoadSceneAsync(sceneName);
        return isThere && fields.Loading != sceneName && !fields.IsMakingSky;
    }

    /// <summary>Brings the sky that some menus share, or takes it away once the next scene is there.</summary>
    public static void UseCommonBackgroundObject(bool isUse, Action<SceneObject>? callback)
    {
        var fields = sFields.Value;
        if (!isUse)
            Loading.RegisterOnLoadingFinishedCallback(RemoveSky);
        else if (fields.Sky.Exists())
            callback?.Invoke(fields.Sky);
        else
            MakeSky(fields, callback);
    }

    private static void MakeSky(FieldState fields, Action<SceneObject>? callback)
    {
        var resources = ResourceManager.Instance;
        string tag = resources.CurrentTag;
        resources.CurrentTag = SkyTag;
        fields.IsMakingSky = true;
        resources.CreateGameObjectAsync(
            SkyPath,
            sky =>
            {
                fields.IsMakingSky = false;
                if (sky == null)
                    return;
                fields.Sky = sky;
                sky.SetActive(false);
                callback?.Invoke(sky);
                Loading.RegisterOnLoadingFinishedCallback(() => sky.SetActive(true));
            }
        );
        resources.CurrentTag = tag;
    }

    private static void RemoveSky()
    {
        var fields = sFields.Value;
        fields.IsMakingSky = false;
        if (fields.Sky == null)
            return;
        ResourceManager.Instance.DestroyGameObject(fields.Sky);
        fields.Sky = null;
        ResourceManager.Instance.RemoveAllResourcesCacheByTag(SkyTag, false);
    }

    private sealed class FieldState
    {
        public bool IsStarted;
        public string? Loading;
        public readonly HashSet<string> Missing = [];
        public bool IsMakingSky;
        public SceneObject? Sky;
    }
}
