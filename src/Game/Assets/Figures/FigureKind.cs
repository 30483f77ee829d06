using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Assets;

/// <summary>
/// Where the templates of one kind of figure lie, what stands in for a missing one, and how a copy gets its moves.
/// </summary>
/// <param name="Prefix">The path of a template without its id.</param>
internal sealed record FigureKind(
    string Name,
    string Prefix,
    string? DummyId,
    Action<SceneObject, RuntimeAnimatorPreloadDescData?> Prepare
)
{
    public static readonly FigureKind Doll = new("Doll", "Characters/Doll/Dol_", "dummy_1000", PrepareDoll);
    /// <summary>
    /// An enemy's description may name several animators, so each controller is bound by the path
    /// of its object; the other kinds bind just the first.
    /// </summary>
    public static readonly FigureKind Enemy = new("Enemy", "Characters/Enemy/Ene_", "dummy_2000", BindByPath);
    public static readonly FigureKind Weapon = new("Weapon", "Characters/Doll/Wep_bur_", null, BindFirst);
    public static readonly FigureKind Core = new("Core", "Characters/Core/Core_", "0000", BindFirst);

    private static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>Without a description, a figure keeps the controller of its template.</summary>
    public static void BindFirst(SceneObject figure, RuntimeAnimatorPreloadDescData? description)
    {
        if (description?.FirstController is { } controller)
            figure.GetInChildren<Animator>(inactiveToo: true)?.Controller = controller;
    }

    public SceneObject? Create(string id, AnimatorType animatorType, int animatorIndex)
    {
        var template = Resources.LoadPrototype<SceneObject>(Prefix + id);
        if (template == null)
            GDebug.LogResourceMissing($"Create{Name}({id}) is null");
        template ??= Resources.LoadPrototype<SceneObject>(Prefix + DummyId);
        return Copy(
            id,
            template,
            Resources.LoadRuntimeAnimatorPreloadDescDataSync(DescriptionOf(id, animatorType, animatorIndex))
        );
    }

    public void CreateAsync(string id, AnimatorType animatorType, int animatorIndex, Action<SceneObject?> callback) =>
        CreateAsync(id, callback, DescriptionOf(id, animatorType, animatorIndex));

    /// <summary>The copy is made only when everything is there, so that nobody sees a figure that is half ready.</summary>
    public void CreateAsync(string id, Action<SceneObject?> callback, string? descriptionPath = null)
    {
        // The callbacks may run while another owner is current, so this one is kept and set again
        // for the later load and for the copy.
        var owner = Resources.Owner;
        var loads = new Countdown();
        SceneObject? template = null;
        RuntimeAnimatorPreloadDescData? description = null;
        if (descriptionPath != null)
            Resources.LoadRuntimeAnimatorPreloadDescData(
                descriptionPath,
                loads.Expect<RuntimeAnimatorPreloadDescData?>(loaded => description = loaded)
            );
        Resources.LoadPrototypeAsync(
            Prefix + id,
            loads.Expect<SceneObject?>(loaded =>
            {
                template = loaded;
                if (loaded != null || DummyId == null)
                    return;
                GDebug.LogResourceMissing($"Create{Name}Async({id}) passed null");
                using (Resources.For(owner))
                    Resources.LoadPrototypeAsync(Prefix + DummyId, loads.Expect<SceneObject?>(dummy => template = dummy));
            })
        );
        loads.Then(() =>
        {
            SceneObject? figure;
            using (Resources.For(owner))
                figure = Copy(id, template, description);
            // Runs outside the owner's scope, so that what the caller loads here does not count
            // for the figure's owner.
            callback(figure);
        });
    }

    private static void PrepareDoll(SceneObject doll, RuntimeAnimatorPreloadDescData? description)
    {
        doll.GetInChildren<SkinnedMeshRenderer>(inactiveToo: true)?.Enabled = true;
        doll.GetOrAdd<DestroyDollComponents>();
        BindFirst(doll, description);
    }

    private static void BindByPath(SceneObject figure, RuntimeAnimatorPreloadDescData? description)
    {
        // A null controller, an unknown path or an object without an animator is passed over, and
        // the template's controller stays.
        foreach (var (path, controller) in description?.runtimeAnimatorDataArray ?? [])
            if (controller != null)
                figure.Transform.Child(path)?.Get<Animator>()?.Controller = controller;
    }

    /// <summary>
    /// The index is padded to six digits: index 12 ends in _000012_PreloadDesc.
    /// </summary>
    private string DescriptionOf(string id, AnimatorType type, int index) => $"{Prefix}{id}_{type}_{index:D6}_PreloadDesc";

    private SceneObject? Copy(string id, SceneObject? template, RuntimeAnimatorPreloadDescData? description)
    {
        if (template == null)
        {
            App.Log.Write($"{Prefix}{id} is missing, and nothing stands in for it.");
            return null;
        }
        var figure = Resources.CreateGameObject(template);
        ShaderLevel.Raise(figure);
        // Must come before the poses below, since it binds the controllers they are taken from.
        Prepare(figure, description);
        // An animator begins with the next frame, and this one would show the figure with its arms spread.
        foreach (var animator in figure.GetAllInChildren<Animator>())
            animator.ShowPose();
        return figure;
    }
}
