using System.Reflection;

namespace Menu;

/// <summary>What kind of scene it is; menus share a header and a footer.</summary>
public enum ESceneCategory
{
    None = 0,
    Menu = 1,
    Battle = 2,
}

/// <summary>
/// Stands over the constant with a scene's name, and says what the way there prepares while the screen is being covered: the
/// scene itself is not loaded yet. Without it a scene is neither menu nor battle, and prepares nothing.
/// </summary>
/// <param name="libraries">The clip libraries with which it begins.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SceneEntryAttribute(ESceneCategory category, params string[] libraries) : Attribute
{
    private static readonly Dictionary<string, SceneEntryAttribute> sByScene = FindAll();

    private Action? mRequest;

    public ESceneCategory Category => category;

    public string[] Libraries => libraries;

    /// <summary>The field behind the screen.</summary>
    public string? Field { get; init; }

    /// <summary>It stands under the sky that some menus share.</summary>
    public bool UseBackgroundObject { get; init; }

    /// <summary>A static method beside the name, which asks the server for what the scene shows first.</summary>
    public string? FirstRequest { get; init; }

    public static SceneEntryAttribute? Of(string? sceneName) => sByScene.GetValueOrDefault(sceneName ?? "");

    public void RequestFirst() => mRequest?.Invoke();

    private static Dictionary<string, SceneEntryAttribute> FindAll()
    {
        var found = new Dictionary<string, SceneEntryAttribute>();
        foreach (var type in typeof(SceneEntryAttribute).Assembly.GetTypes().Where(type => !type.IsEnum))
        foreach (var name in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly))
            if (
                name.IsLiteral
                && name.GetCustomAttribute<SceneEntryAttribute>() is { } entry
                && name.GetRawConstantValue() is string scene
            )
            {
                found.Add(scene, entry);
                if (entry.FirstRequest != null)
                    entry.mRequest = (Action)Delegate.CreateDelegate(typeof(Action), type, entry.FirstRequest);
            }
        return found;
    }
}
