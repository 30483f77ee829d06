namespace Menu;

/// <summary>The nine objects of the show. They are made once in a visit, and out of sight while no scene needs them.</summary>
public sealed class GachaShowObjects
{
    public const string Stage = "Characters/Gacha/Gacha_0000_BG";
    public const string Presenter = "Characters/Gacha/Gacha_0000_Doll";
    public const string CameraRig = "Characters/Gacha/Gacha_0000_Camera";
    public const string Card = "Effects/ef_Gacha_Card";
    public const string Serif = "Effects/ef_Gacha_Serif";
    public const string Stone = "Effects/ef_Gacha_Stone";
    public const string Film = "Effects/ef_Gacha_Film";
    public const string Star = "Characters/Gacha/Gacha_Star_1000";
    public const string Reel = "Characters/Gacha/Gacha_Film_1000";

    private static readonly string[] sPaths = [Stage, Presenter, CameraRig, Card, Serif, Stone, Film, Star, Reel];

    private readonly Dictionary<string, SceneObject?> mObjects = [];

    private Action? mOnLoaded;
    private bool mIsAsked;
    private bool mIsReleased;

    /// <summary>None for one that could not be loaded.</summary>
    public SceneObject? this[string path] => mObjects.GetValueOrDefault(path);

    /// <summary>The action runs when all are there, which may be at once.</summary>
    public void Load(Action? onLoaded = null)
    {
        mOnLoaded = onLoaded;
        if (mIsAsked)
        {
            TellIfLoaded();
            return;
        }
        mIsAsked = true;
        foreach (string path in sPaths)
            ResourceManager.Instance.CreateGameObjectAsync(path, thing => Keep(path, thing));
    }

    public void Release()
    {
        mIsReleased = true;
        foreach (var thing in mObjects.Values)
            ResourceManager.Instance.DestroyGameObject(thing);
        mObjects.Clear();
    }

    private void Keep(string path, SceneObject? thing)
    {
        mObjects[path] = thing;
        thing?.SetActive(false);
        if (mIsReleased)
            Release();
        else
            TellIfLoaded();
    }

    private void TellIfLoaded()
    {
        if (mObjects.Count < sPaths.Length)
            return;
        var onLoaded = mOnLoaded;
        mOnLoaded = null;
        onLoaded?.Invoke();
    }
}
