using System.Runtime.CompilerServices;
using Vantrel.DevTools;
using Vantrel.Records;

namespace Vantrel.Assets;

/// <summary>
/// Knows where every kind of asset lies and finds it by id. A missing one is replaced by the placeholder of its kind;
/// where that is missing too, there is none.
/// </summary>
public static partial class ResourceManager_Vantrel
{
    private const string ArtIcons = "Art/Icon/ArtIcon";
    private const string ArtEffects = "Art/Image/ArtEffect";

    /// <summary>A new camera man, who holds the camera in battles.</summary>
    public static SceneObject? CreateCameraman(this ResourceManager manager) =>
        manager.CreateGameObject("Cameraman/Cameraman_base");

    public static SceneObject? CreateBattleParticle(this ResourceManager manager, int particleId) =>
        manager.CreateGameObject(Particle(particleId))
        ?? manager.CreateGameObject(Missing($"CreateBattleParticle({particleId}) is null", Particle(0)));

    public static SceneObject? LoadUserBirthdayDropdown(this ResourceManager manager) =>
        manager.CreateGameObject("Menu/Common/UserBirthdayDropDown");

    public static PostProcessingProfile? GetPostProcessingProfile(this ResourceManager manager, string resourceName) =>
        manager.LoadSimpleObject<PostProcessingProfile>("PostEffects/" + resourceName);

    /// <summary>The small sign of a battle effect by its display id.</summary>
    public static Sprite? GetArtEffectIcon(this ResourceManager manager, int id) =>
        manager.LoadPrototype<Sprite>(ArtIcons, ArtIcon(id))
        ?? manager.LoadPrototype<Sprite>(ArtIcons, MissingArt($"load art icon failed: {id}", "GetArtEffectIcon", id, ArtIcon(0)));

    /// <summary>The picture with which a battle effect is announced.</summary>
    public static Sprite? GetArtEffectIcon_Apply(this ResourceManager manager, int id) =>
        manager.LoadPrototype<Sprite>(ArtEffects, ArtEffect(id))
        ?? manager.LoadPrototype<Sprite>(
            ArtEffects,
            MissingArt($"load art failed: {id}", "GetArtEffectIcon_Apply", id, ArtEffect(0))
        );

    public static void TryPreloadArtEffectIcon(this ResourceManager manager, int id) =>
        manager.LoadPrototypeAsync<Sprite>(ArtIcons, ArtIcon(id), null);

    public static void TryPreloadArtEffectIcon_Apply(this ResourceManager manager, int id) =>
        manager.LoadPrototypeAsync<Sprite>(ArtEffects, ArtEffect(id), null);

    /// <summary>The bytes of one piece of a story, or none. The id is known by its text form.</summary>
    public static byte[]? LoadAdventureData(this ResourceManager manager, object storyId, int sequenceId, int order) =>
        manager.LoadAdventureData(AdventureName(storyId, sequenceId, order));

    public static byte[]? LoadAdventureData(this ResourceManager manager, string advName) =>
        manager.LoadTextAsset_Binary(AdventurePath(advName));

    public static void LoadAdventureDataAsync(
        this ResourceManager manager,
        object storyId,
        Action<byte[]?>? onLoaded,
        int sequenceId,
        int order
    ) => manager.LoadAdventureDataAsync(AdventureName(storyId, sequenceId, order), onLoaded);

    public static void LoadAdventureDataAsync(this ResourceManager manager, string advName, Action<byte[]?>? onLoaded) =>
        manager.LoadTextAsset_BinaryAsync(AdventurePath(advName), onLoaded);

    /// <summary>The short messages of the small window, or none.</summary>
    public static MiniWindowMessageMasterData? GetMiniWindowMessageMasterData(this ResourceManager manager) =>
        manager.LoadTextAsset_Binary("MiniWindowMessage.message_bin") is { } bytes
            ? new MiniWindowMessageMasterData(bytes, 0)
            : null;

    /// <summary>Shaders come with the program and are compiled when they first draw, so there is nothing to load.</summary>
    public static void LoadShaderVariantCollectionAsync(
        this ResourceManager manager,
        EShaderVariantCollectionType svcType,
        Action? onLoadedCallback
    ) => onLoadedCallback?.Invoke();

    /// <summary>Packs two shares of a colour into a number; any blue makes it negative.</summary>
    public static int ConvertColorToPosition(Colour color)
    {
        int position = (int)(color.R * 255) << 8 | (int)(color.G * 255);
        return color.B == 0 ? position : -position;
    }

    /// <param name="getter">Filled in by itself: who asks is what a missing asset is reported with.</param>
    internal static T? Get<T>(
        ResourceManager manager,
        AssetKind kind,
        object id,
        object? second = null,
        [CallerMemberName] string getter = ""
    )
        where T : class =>
        manager.LoadSimpleObject<T>(kind.Of(id, second))
        ?? manager.LoadSimpleObject<T>(Missing($"{Call(getter, id, second)} is null: {kind.Of(id, second)}", kind.Placeholder));

    internal static void GetAsync(
        ResourceManager manager,
        AssetKind kind,
        Action<Sprite?>? callback,
        object id,
        object? second = null,
        [CallerMemberName] string getter = ""
    )
    {
        int category = manager.GetResourceCategory();
        manager.LoadSimpleObjectAsync<Sprite>(
            kind.Of(id, second),
            sprite =>
            {
                if (sprite != null)
                {
                    callback?.Invoke(sprite);
                    return;
                }
                // The player may be in another menu by now, and the placeholder belongs to the one that asked.
                using (manager.InCategory(category))
                    manager.LoadSimpleObjectAsync(
                        Missing($"{Call(getter, id, second)} passed null: {kind.Of(id, second)}", kind.Placeholder),
                        callback
                    );
            },
            isAwaited: callback != null
        );
    }

    private static string Call(string getter, object id, object? second) =>
        second == null ? $"{getter}({id})" : $"{getter}({id}, {second})";

    private static string Missing(string report, string placeholder)
    {
        GDebug.LogResourceMissing(report);
        return placeholder;
    }

    private static string MissingArt(string line, string getter, int id, string placeholder)
    {
        ScreenLog.Log(line);
        return Missing($"{getter}({id}) is null", placeholder);
    }

    private static string Particle(int id) => $"Effects/ef_{id:D4}";

    private static string ArtIcon(int id) => $"Art_{id:D3}_Icon_a";

    private static string ArtEffect(int id) => $"ArtEffect_{id:D3}";

    private static string AdventureName(object storyId, int sequenceId, int order) => $"{storyId}_{sequenceId:D2}_{order:D2}";

    private static string AdventurePath(string name) => $"Adventure/{name}.advbin";
}
