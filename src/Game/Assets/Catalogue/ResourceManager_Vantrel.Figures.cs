/*
 * Creates dolls, enemies, weapons and cores through FigureKind, which takes the id as zero-padded
 * text, and loads the animators and clips they need. Weapons and cores take several steps: a
 * description or a set of clips comes first, and the figures are requested from its callback. Such
 * methods note manager.Owner at the call and restore it with manager.For in the callback, so that
 * the later loads run under the owner who asked. Missing assets reach the callers as null.
 */
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Assets;

// Dolls, enemies and what else moves in a battle. They are copies from pools, to be given back with DestroyGameObject.
public static partial class ResourceManager_Vantrel
{
    /// <summary>
    /// The number of entries also sets how many answers CreateCoreAsync waits for, so a clip can be
    /// added or removed here alone.
    /// </summary>
    private static readonly string[] sCoreClips =
    [
        "GVG00_Goal_Damage",
        "GVG00_Goal_Open",
        "GVG00_Goal_OpenBefore",
        "GVG00_Goal_wait",
    ];

    public static void LoadRuntimeAnimatorPreloadDescData(
        this ResourceManager manager,
        string path,
        Action<RuntimeAnimatorPreloadDescData?>? callback
    ) => new AnimatorPreloadDescLoadManager(path, callback).Execute();

    /// <summary>
    /// Needs no callback, as ExecuteSync returns the description itself, or null.
    /// </summary>
    public static RuntimeAnimatorPreloadDescData? LoadRuntimeAnimatorPreloadDescDataSync(
        this ResourceManager manager,
        string path
    ) => new AnimatorPreloadDescLoadManager(path, null).ExecuteSync();

    public static SceneObject? CreateDoll(
        this ResourceManager manager,
        int dollId,
        AnimatorType animatorType,
        int animatorIndex
    ) => FigureKind.Doll.Create($"{dollId:D4}", animatorType, animatorIndex);

    /// <param name="useInvisibleLayer">The doll's renderer stays on the invisible layer until the caller shows it.</param>
    public static void CreateDollAsync(
        this ResourceManager manager,
        int dollId,
        Action<SceneObject?> callback,
        AnimatorType animatorType,
        int animatorIndex,
        bool useInvisibleLayer
    ) =>
        FigureKind.Doll.CreateAsync(
            $"{dollId:D4}",
            animatorType,
            animatorIndex,
            doll =>
            {
                // The layer is set in both cases, so it does not depend on what an earlier user of
                // the pooled copy left there. Inactive children are searched too, as the renderer
                // may be switched off. If the doll or its renderer is missing, the right side is
                // not evaluated, so doll.Layer is not read from null.
                doll?.GetInChildren<SkinnedMeshRenderer>(inactiveToo: true)?.Object.Layer = useInvisibleLayer
                    ? Layers.Invisible
                    : doll.Layer;
                callback(doll);
            }
        );

    public static SceneObject? CreateEnemy(
        this ResourceManager manager,
        int enemyId,
        AnimatorType animatorType,
        int animatorIndex
    ) => FigureKind.Enemy.Create($"{enemyId:D4}", animatorType, animatorIndex);

    public static void CreateEnemyAsync(
        this ResourceManager manager,
        int enemyId,
        Action<SceneObject?> callback,
        AnimatorType animatorType,
        int animatorIndex
    ) => FigureKind.Enemy.CreateAsync($"{enemyId:D4}", animatorType, animatorIndex, callback);

    /// <summary>
    /// The weapons of a doll's burst, with a gap for each that is missing; none where nothing says how many there are.
    /// </summary>
    public static void CreateWeaponAsync(
        this ResourceManager manager,
        int dollId,
        SceneObject? parentObject,
        Action<SceneObject?[]?>? callback,
        AnimatorType animatorType,
        int animatorIndex
    )
    {
        // Read now, because by the time the description arrives the manager may be working for
        // another owner.
        var owner = manager.Owner;
        string path = $"Characters/Doll/Dol_{dollId:D4}_PreloadDesc";
        manager.LoadPrototypeAsync<DollPreloadDescData>(path, CreateAll);

        void CreateAll(DollPreloadDescData? description)
        {
            // Null tells the caller that the number of weapons is unknown, unlike an array with
            // gaps, where it is known but some weapons are missing.
            if (description == null)
            {
                App.Log.Write($"{path} is missing, so the doll has no weapons.");
                callback?.Invoke(null);
                return;
            }
            // A negative count is taken as 0, since an array cannot have a negative length.
            var weapons = new SceneObject?[Math.Max(description.weaponCount, 0)];
            var loads = new Countdown();
            using (manager.For(owner))
                foreach (int index in Enumerable.Range(0, weapons.Length))
                {
                    // Each pass has its own index, so a weapon lands in its own slot in whatever
                    // order the loads end. With a count of 2, doll 12 asks for 0012_00 and
                    // 0012_01; if the second is missing, slot 1 stays null.
                    var onCreated = loads.Expect<SceneObject?>(weapon => weapons[index] = Attach(weapon));
                    manager.CreateWeaponAsyncSimpleSubstance(dollId, index, onCreated, animatorType, animatorIndex);
                }
            // Stands after the loop, when all loads have been registered, so the array is handed
            // over complete.
            loads.Then(() => callback?.Invoke(weapons));
        }

        SceneObject? Attach(SceneObject? weapon)
        {
            // Checked when the weapon arrives, as the parent may have gone during the load. The
            // weapon is then still handed over, only without that parent.
            if (parentObject.Exists())
                weapon?.Transform.SetParent(parentObject.Transform);
            return weapon;
        }
    }

    public static void CreateWeaponAsyncSimpleSubstance(
        this ResourceManager manager,
        int dollId,
        int weaponIndex,
        Action<SceneObject?> callback,
        AnimatorType animatorType,
        int animatorIndex
    ) => FigureKind.Weapon.CreateAsync($"{dollId:D4}_{weaponIndex:D2}", animatorType, animatorIndex, callback);

    /// <summary>The heart that a side defends in a guild battle.</summary>
    public static void CreateCoreAsync(this ResourceManager manager, int coreId, Action<SceneObject?>? callback)
    {
        var owner = manager.Owner;
        // Counted from the array and not from the return value of the preload, so the count is
        // already right if an answer comes before that call returns.
        int open = sCoreClips.Length;
        manager.PreloadCoreAnimationAsync(_ =>
        {
            // With four clips, the first three answers bring open to 3, 2 and 1 and return; the
            // fourth brings it to 0 and creates the core. The clip itself is ignored, so a null
            // answer counts as well.
            if (--open > 0)
                return;
            using (manager.For(owner))
                FigureKind.Core.CreateAsync($"{coreId:D4}", core => callback?.Invoke(core));
        });
    }

    /// <summary>Answers once for each clip, and returns how many there are.</summary>
    public static int PreloadCoreAnimationAsync(this ResourceManager manager, Action<AnimationClip?>? callback)
    {
        foreach (string clip in sCoreClips)
            manager.LoadPrototypeAsync("Characters/Core/" + clip, callback);
        return sCoreClips.Length;
    }

    /// <summary>How the camera moves in a doll's burst; none where the doll has no such moves.</summary>
    public static void GetCameramanAnimatorController(
        this ResourceManager manager,
        int dollId,
        Action<AnimatorController?> callback
    ) =>
        manager.CreateObjectAsync<AnimatorController>(
            $"Cameraman/Cam_{dollId:D4}",
            controller =>
            {
                // The caller gets null and no replacement, before the log entry is written.
                callback(controller);
                if (controller == null)
                    GDebug.LogResourceMissing($"GetCameramanAnimatorController({dollId}) is null");
            }
        );

    /// <summary>
    /// The id goes into the path as it stands, so the caller pads it: "0012" finds what the other
    /// overload finds for 12. Unlike there, Cam_0000 stands in for a missing controller, and only
    /// if that is missing too is the result null.
    /// </summary>
    public static AnimatorController? GetCameramanAnimatorController(this ResourceManager manager, string id)
    {
        if (manager.CreateObject<AnimatorController>("Cameraman/Cam_" + id) is { } controller)
            return controller;
        GDebug.LogResourceMissing($"GetCameramanAnimatorController({id}) is null");
        return manager.CreateObject<AnimatorController>("Cameraman/Cam_0000");
    }
}
