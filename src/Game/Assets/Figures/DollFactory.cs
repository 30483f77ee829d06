/*
 * Rebuilds a doll of several materials with one mesh, one material and one atlas. Both ways of
 * creating it pass the loaded doll to Unite, which checks that all it needs is there, has a board
 * and its camera draw the pictures into the atlas, merges the mesh and sets up the facial
 * animation. The board is kept in a static slot and reused from doll to doll until
 * DestroyDollRendererObject lets it go.
 */
using Vantrel.Media;

namespace Vantrel.Assets;

/// <summary>
/// Turns a doll that has a material for each of face, body, weapon and the rest into one that is drawn at once.
/// Only the gallery has such a doll.
/// </summary>
public static class DollFactory
{
    private const int AtlasTextureSize = AvatarAtlas.AtlasTextureSize;
    private const string RendererPath = "Characters/Doll/CreateDollAtlasTexture";
    private const string MaterialPath = "Characters/Materials/Dol_Union";

    /// <summary>
    /// Both tables are indexed by MaterialType, so a change to the order of one means changing the
    /// others as well.
    /// </summary>
    private static readonly string[] sShaderIdTable = ["_FaceTex", "_BodyTex", "_OtherTex", "_WeaponTex"];
    /// <summary>
    /// Shares of the atlas, which have to agree with where the board draws each picture. The body's
    /// cell starts at 0.5, 0.5 and is half as wide and high, which makes 512 by 512 pixels from
    /// 512, 512.
    /// </summary>
    private static readonly Area[] sUvTable =
    [
        new(0, 0, 0.5f, 1),
        new(0.5f, 0.5f, 0.5f, 0.5f),
        new(0.5f, 0, 0.25f, 0.25f),
        new(0.5f, 0.25f, 0.25f, 0.25f),
    ];

    private static readonly PerGame<SceneObject?> sDollRendererObject = new();

    public enum MaterialType
    {
        Face = 0,
        Body = 1,
        Other = 2,
        Weapon = 3,
        Number = 4,
    }

    /// <summary>None where the template, or one of the materials that every doll needs, is missing.</summary>
    public static SceneObject? CreateDollUnion(ResourceManager manager, int dollId) =>
        Unite(manager, dollId, manager.CreateGameObject(PathOf(dollId)));

    public static void CreateDollUnionAsync(ResourceManager manager, int dollId, Action<SceneObject?> callback) =>
        manager.CreateGameObjectAsync(PathOf(dollId), doll => callback(Unite(manager, dollId, doll)));

    /// <summary>The board on which the pictures are laid out, with the camera that looks at it.</summary>
    public static SceneObject? CreateDollRendererObject()
    {
        // Creates the board only if there is none or the last one is gone. It is handed out
        // inactive, and is active only while an atlas is drawn.
        if (!sDollRendererObject.Value.Exists())
            sDollRendererObject.Value = ResourceManager.Instance.CreateGameObject(RendererPath);
        sDollRendererObject.Value?.SetActive(false);
        return sDollRendererObject.Value;
    }

    public static void DestroyDollRendererObject()
    {
        ResourceManager.Instance.DestroyGameObject(sDollRendererObject.Value);
        sDollRendererObject.Value = null;
    }

    /// <summary>
    /// The order of the tests decides. "Dol_0012_f" is a face although it has two underscores,
    /// "Wep_01_x" belongs to the rest because underscores are counted before "Wep_" is looked for,
    /// "Wep_01" is a weapon, and anything else, even an empty name, is the body.
    /// </summary>
    public static MaterialType GetMaterialType(string name)
    {
        if (name.Contains("_f", StringComparison.Ordinal))
            return MaterialType.Face;
        if (name.Count('_') == 2)
            return MaterialType.Other;
        return name.Contains("Wep_", StringComparison.Ordinal) ? MaterialType.Weapon : MaterialType.Body;
    }

    public static Material? FindBodyMaterial(Renderer renderer, MaterialType type) =>
        renderer.SharedMaterials.Find(material => material != null && GetMaterialType(material.Name) == type);

    private static string PathOf(int dollId) => $"Characters/Doll/Dol_{dollId:D4}_conv";

    private static SceneObject? Unite(ResourceManager manager, int dollId, SceneObject? doll)
    {
        var renderer = doll?.GetInChildren<SkinnedMeshRenderer>();
        // Tested from left to right, so the material is cloned and the board made only for a doll
        // that has a mesh and its pictures. The third picture, Other, may be missing. The clone
        // gives each doll a material of its own to carry its atlas.
        if (
            doll == null
            || renderer?.SharedMesh == null
            || GetObjectTextureList(renderer) is not [{ } face, { }, _, { }] textures
            || manager.LoadPrototype<Material>(MaterialPath)?.Clone() is not { } material
            || CreateDollRendererObject() is not { } board
        )
        {
            App.Log.Write($"{PathOf(dollId)} cannot be built: it needs a face, a body, a weapon and {RendererPath}.");
            // A doll that did load is given back here, since the caller gets only null.
            manager.DestroyGameObject(doll);
            return null;
        }
        material.MainTexture = CreateAtlasTexture(board, textures, face);
        // Has to come before SetMaterials, because Combine tells the parts of the mesh by the
        // names of the old materials.
        var corners = Combine(renderer);
        renderer.SetMaterials(material);
        doll.GetOrAdd<DestroyDollComponents>().Own(renderer.SharedMesh, material.MainTexture);

        doll.Get<FacialAnimationController>()?.Destroy();
        var expressions = doll.GetOrAdd<DynamicUvFacialAnimationController>();
        // The component may have been on the doll already, so what it held is reset before the new
        // mesh and corners are set.
        expressions.Reset();
        expressions.InitAnimationData(renderer.SharedMesh, AvatarAtlas.GetFacialPattern(face), corners);
        return doll;
    }

    /// <summary>The pictures by <see cref="MaterialType"/>.</summary>
    private static Texture?[] GetObjectTextureList(Renderer renderer) =>
        [
            .. Enumerable
                .Range(0, (int)MaterialType.Number)
                .Select(type => FindBodyMaterial(renderer, (MaterialType)type)?.MainTexture),
        ];

    // Drawn now, so that the board is free for the next doll of the same frame.
    private static Texture CreateAtlasTexture(SceneObject board, Texture?[] textures, Texture face)
    {
        board.SetActive(true);
        var layout = board.RequireInChildren<Renderer>().OwnMaterial;
        // Sets missing pictures too, as null, so that nothing of the previous doll stays on the
        // shared board.
        foreach (var (property, texture) in sShaderIdTable.Zip(textures))
            layout.Set(property, texture);
        // A face 1024 high gets the full height of the atlas and a scale of 0.5; any other gets
        // half the height and a scale of 1. GetFacialPattern chooses the pattern by the same
        // height.
        bool isTall = face.Height == AvatarAtlas.StandardFaceTextureHeight;
        layout.Set("_FaceTexRect", new Vector4(0, 0, 0.5f, isTall ? 1 : 0.5f));
        layout.Set("_FaceScaleY", isTall ? 0.5f : 1);

        var camera = board.RequireInChildren<Camera>();
        var atlas = new Texture(AtlasTextureSize, AtlasTextureSize, isRenderTarget: true);
        camera.TargetTexture = atlas;
        camera.Render();
        board.SetActive(false);
        return atlas;
    }

    /// <summary>Merges the renderer's mesh, and returns the corners of the face.</summary>
    private static CornerRange Combine(SkinnedMeshRenderer renderer)
    {
        var mesh = renderer.Mesh;
        // One type for each part of the mesh, by the material at the same index. A part without a
        // material has an empty name and so counts as body.
        var types = mesh
            .Parts.Select((_, part) => GetMaterialType(renderer.SharedMaterials.ElementAtOrDefault(part)?.Name ?? ""))
            .ToList();
        var pieces = types.Select((type, part) => new MeshPiece(MeshMerger.Extract(mesh, part), sUvTable[(int)type])).ToList();
        renderer.SharedMesh = MeshMerger.Merge(pieces, keepsParts: false);
        // The first face part's place among the pieces tells where its corners lie in the merged
        // mesh, so the list has to be the one that was merged, in the same order.
        return MeshMerger.RangeOf(pieces, types.IndexOf(MaterialType.Face));
    }
}
