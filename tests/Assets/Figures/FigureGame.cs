/*
 * Supplies the content and the helpers for tests of figures. Start serves the content to a new
 * AssetGame, if wanted with one path renamed so that it is missing. Answer turns a call with a
 * callback into a plain result by stepping the game. The remaining helpers read a built figure or
 * the current scenes, so a game has to be running before they are used.
 */
using GameEngine.Resource;
using Vantrel.Assets;

namespace Vantrel.Tests.Assets;

/// <summary>
/// Tiny figures: each part is one board of four corners, and each set of moves lifts the one bone to a height of its own.
/// </summary>
internal static class FigureGame
{
    /// <summary>
    /// Each of the four ids has its own row in the content, so none is replaced by a default.
    /// </summary>
    public static readonly AvatarPartsInfo Dressed = new(10001, 20001, 30001, 40001, 0);

    /// <summary>
    /// The tables at the end stamp out assets, one set for each row. The row ["Mypage", 2] makes
    /// the clip Clips/Mypage, which holds the hips at 2, the controller Moves/Mypage, and the
    /// descriptions that give it to both avatar bases. The second table makes a picture, a material
    /// and a template for each part; 30009 differs from the other tops in being twice as high as
    /// wide. The ids ending in 0000 are the fallbacks, so removing one breaks the replacement of
    /// missing parts. Heights and sizes are repeated as expected numbers in the tests.
    /// </summary>
    private const string Content = """
        {"templates": {
          "Bones": {"kids": [{"name": "Hips"}]},
          "Body": {"use": "Bones", "comps": ["Animator"],
            "kids": [{"name": "Mesh", "comps": [{"t": "SkinnedMeshRenderer", "mesh": "res:Board", "materials": ["res:Plain"]}]}]},
          "Characters/Avatar/Ava_Base": {"use": "Body", "comps": ["FacialAnimationController"]},
          "Characters/Avatar/Ava_BaseUnion": {"use": "Body", "comps": ["DynamicUvFacialAnimationController"]},
          "Characters/Doll/Dol_1001": {"use": "Body", "comps": ["FacialAnimationController", "Blink"]},
          "Characters/Doll/Dol_1002": {"use": "Body"},
          "Characters/Doll/Dol_dummy_1000": {"use": "Body"},
          "Characters/Doll/Wep_bur_1001_00": {"use": "Body"},
          "Characters/Doll/Wep_bur_1001_02": {"use": "Body"},
          "Characters/Core/Core_0000": {"use": "Body"},
          "Characters/Enemy/Ene_2001": {"kids": [{"name": "Model", "use": "Body"}]}},
         "Figure": {"Board": {"skeleton": "res:Bones", "shapes": [{"t": "Board", "bone": "Hips"}]}},
         "Material": {"Plain": {}},
         "DollPreloadDescData": {"Characters/Doll/Dol_1001_PreloadDesc": {"weaponCount": 3},
           "Characters/Doll/Dol_1002_PreloadDesc": {}},
         "AnimatorPreloadDescData": {
          "Characters/Doll/Dol_1001_GvG_000002_PreloadDesc": {"animatorDataList": [["Moves/Mypage", "",
            ["Clips/Mypage", "Clips/Lost"]]]},
          "Characters/Enemy/Ene_2001_Battle_000000_PreloadDesc": {"animatorDataList": [["Moves/Mypage", "Nowhere"],
            ["Moves/Battle", "Model"]]}},
         "tables": [
          {"columns": ["type", "height"], "make": {
            "AnimationClip": {"Clips/$type": {"move": {"Hips": [[0, 0, "$height", 0], [1, 1, "$height", 0]]}}},
            "AnimatorController": {"Moves/$type": {"states": {"wait": {"clip": "res:Clips/$type"}}}},
            "AnimatorPreloadDescData": {
              "Characters/Avatar/Ava_Base_$type_000000_PreloadDesc": {"animatorDataList": [["Moves/$type"]]},
              "Characters/Avatar/Ava_BaseUnion_$type_000000_PreloadDesc": {"animatorDataList": [["Moves/$type"]]}}},
           "rows": [["Battle", 1], ["Mypage", 2]]},
          {"columns": ["id", "size"], "make": {
            "PlainPicture": {"Look/$id": {"size": "$size"}},
            "Material": {"Look/$id": {"textures": {"_MainTex": "res:Look/$id"}}},
            "templates": {"Characters/Avatar/Ava_$id": {"use": "Body",
              "kids": [{"name": "Mesh", "comps": [{"t": "SkinnedMeshRenderer", "materials": ["res:Look/$id"]}]}]}}},
           "rows": [[10000, 256], [10001, 256], [20000, [512, 1024]], [20001, [512, 1024]], [30000, 256], [30001, 256], [30009,
             [256, 512]],
             [40000, 256], [40001, 256]]}]}
        """;

    /// <param name="without">The last part of a path that the server lacks.</param>
    public static AssetGame Start(string? without = null) =>
        new(without == null ? Content : Content.Replace($"/{without}\":", "/Lost\":"));

    /// <summary>Asks, waits for the answer, and sees that no second one follows.</summary>
    public static T Answer<T>(this AssetGame game, Action<Action<T>> ask)
    {
        var answers = new List<T>();
        ask(answers.Add);
        // The result is not checked here: if no answer comes in time, the list stays empty and
        // Single fails. The ten frames after it give a second answer the time to show up.
        game.RunUntil(() => answers.Count > 0);
        game.Step(10);
        return Assert.Single(answers);
    }

    /// <summary>
    /// Takes a null figure so that tests can chain it to a build, and throws if that build gave
    /// nothing. Inactive children count, since a figure may still be hidden.
    /// </summary>
    public static SkinnedMeshRenderer Skin(this SceneObject? figure) =>
        figure!.GetInChildren<SkinnedMeshRenderer>(inactiveToo: true)!;

    /// <summary>
    /// Null if the figure has an Animator but no moves.
    /// </summary>
    public static string? Moves(this SceneObject? figure) => figure!.GetInChildren<Animator>(inactiveToo: true)!.Controller?.Name;

    public static Transform Hips(this SceneObject? figure) => figure!.Transform.Child("Hips")!;

    /// <summary>
    /// Looks at the roots of scenes, not at their children, and skips destroyed or hidden ones. The
    /// name is a prefix, so Dol_100 would count Dol_1001 and Dol_1002 alike.
    /// </summary>
    public static int CountOf(string name) =>
        App
            .Scenes.All.SelectMany(scene => scene.Roots)
            .Count(root => root.IsAlive && root.ActiveSelf && root.Name.StartsWith(name));

    /// <summary>
    /// GvG and 2 match Dol_1001_GvG_000002_PreloadDesc, the one description of moves that the
    /// content has for this doll.
    /// </summary>
    public static SceneObject Doll() => ResourceManager.Instance.CreateDoll(1001, Vantrel.Engine.GameConfig.AnimatorType.GvG, 2)!;
}
