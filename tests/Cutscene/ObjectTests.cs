/*
 * Checks how long objects made by a scene last, how they fade, and what a scene puts back when it
 * ends. Most tests make the Star template by command, step to a chosen frame and then look at the
 * active stars or at the values of their material. The expected numbers hang on the step counts,
 * so a change to a duration in a script means new counts below it. The last test uses renderers
 * below an actor in place of stars.
 */
using GameEngine.Resource;
using Vantrel.Cutscene;

namespace Vantrel.Tests.Cutscene;

public class ObjectTests
{
    /// <summary>
    /// Queue 3100 differs from the 3000 used during a fade, so a test can see whether the
    /// material's own value returns.
    /// </summary>
    private const string Star = """
        {"Material": {"Star": {"queue": 3100}},
         "templates": {"Star": {"comps": [{"t": "MeshRenderer", "materials": ["res:Star"]}]}}}
        """;

    /// <summary>
    /// Left without its closing brace so that a test can add fields, such as those of a fade.
    /// </summary>
    private const string Create =
        """{"t": "CreateGameObject", "prefab": "res:Star", "objectHash": "#Star", "localPosition": [1, 0, 0]""";

    /// <summary>
    /// Finds stars at the root of a scene and leaves out inactive ones, so a star that is switched
    /// off counts as gone.
    /// </summary>
    private static SceneObject[] Stars() =>
        [.. App.Scenes.All.SelectMany(scene => scene.Roots).Where(root => root is { Name: "Star(Clone)", ActiveSelf: true })];

    /// <summary>Which of the stars made at step 1 and later are there after step 2, and after the end.</summary>
    [Theory]
    [InlineData(Create + "}, ", 1, 0)]
    [InlineData(Create + "}, " + Create + "}, ", 2, 0)]
    [InlineData(Create + """}, {"t": "DestroyGameObject", "objectHash": "#Star"}, """, 0, 0)]
    [InlineData(Create + "}, " + Create + """}, {"t": "DestroyGameObject", "objectHash": "#Star"}, """, 1, 1)]
    [InlineData("""{"t": "CreateGameObjectWithAnimation", "prefab": "res:Star"}, """, 1, 1)]
    [InlineData("""{"t": "CreateGameObject"}, {"t": "DestroyGameObject", "isFadeOut": true}, """, 0, 0)]
    public void AMadeObjectLastsAsLongAsItShould(string commands, int during, int after)
    {
        // The wait keeps the scene running at step 2, and by step 7 it is over. Each row's
        // commands end in a comma to lead up to it.
        using var game = new CutsceneGame($$"""Controller: {{commands}}{"t": "WaitForFrames", "durationInFrames": 5}""", Star);
        game.Run();
        game.Step(2);
        Assert.Equal(during, Stars().Length);
        game.Step(5);
        Assert.Equal(after, Stars().Length);
        // A recovering run takes away what it made, so the count stays at what the first run left.
        // That holds also for two stars under one key, of which a single destroy removes just one.
        game.Play(recovers: true);
        Assert.Equal(after, Stars().Length);
    }

    [Fact]
    public void AnObjectFadesInMovesByItsKeyAndFadesOut()
    {
        using var game = new CutsceneGame(
            $$"""
            Controller: {{Create}}, "isFadeIn": true, "fadeInTime": 10},
              {"t": "MoveBy", "dynamicGameObjectId": "#Star", "vector": [0, 3, 0]}, {"t": "WaitForFinish"},
              {"t": "MoveBy", "dynamicGameObjectId": "#Star", "vector": [0, 3, 0]},
              {"t": "DestroyGameObject", "objectHash": "#Star", "isFadeOut": true, "fadeOutTime": 10}
            """,
            Star
        );
        game.Run();
        // At step 6 the fade has done 5 of its 10 frames, hence the alpha of 0.5 with transparent
        // settings.
        game.Step(6);
        var star = Assert.Single(Stars());
        var material = star.Get<Renderer>()!.Material!;
        Assert.Equal(
            (0.5f, 3000, "Transparent", 5f),
            (MathF.Round(material.Float("_GlobalAlpha"), 3), material.Queue, material.Tag("Queue"), material.Float("_SrcBlend"))
        );
        // At step 11 the fade is complete and the material has its own queue, tag and blending
        // again.
        game.Step(5);
        Assert.Equal(
            (1f, 3100, "Geometry", 1f),
            (material.Float("_GlobalAlpha"), material.Queue, material.Tag("Queue"), material.Float("_SrcBlend"))
        );
        game.Step(6);
        // Both moves have run by now: (1, 0, 0) plus twice (0, 3, 0). The second one waited for
        // the fade-in, and the fade-out is under way.
        Assert.Equal(new Vector3(1, 6, 0), star.Transform.Position);
        Assert.InRange(material.Float("_GlobalAlpha"), 0.3f, 0.7f);
        game.Step(6);
        Assert.Empty(Stars());
        Assert.Single(game.Notes);
    }

    [Theory]
    [InlineData("CreateGameObject", 0, "AlphaTest")]
    [InlineData("CreateGameObjectWithAnimation", 1, "TransparentCutout")]
    public void OnlyAnAnimatedObjectStaysCutOutWhileItFadesIn(string command, float isCutOut, string lastTag)
    {
        // The replacement puts the keywords in right after the queue number, which makes the
        // star's material a cut-out one.
        using var game = new CutsceneGame(
            $$"""
            Controller: {"t": "{{command}}", "prefab": "res:Star", "isFadeIn": true, "fadeInTime": 10},
              {"t": "WaitForFrames", "durationInFrames": 20}
            """,
            Star.Replace("3100", """2450, "keywords": ["_ALPHATEST_ON"]""")
        );
        game.Run();
        game.Step(6);
        var material = Assert.Single(Stars()).Get<Renderer>()!.Material!;
        // Queue and blending are the same for both commands during the fade; the cut-out switch is
        // what differs, 0 for the plain one and 1 for the animated one.
        Assert.Equal((3000, 5f, isCutOut), (material.Queue, material.Float("_SrcBlend"), material.Float("_ALPHATEST_ON")));
        // Step 12 lies past the 10 frames: the values agree again, but the RenderQueue tag still
        // depends on the command.
        game.Step(6);
        Assert.Equal((2450, 1f, 1f), (material.Queue, material.Float("_SrcBlend"), material.Float("_ALPHATEST_ON")));
        Assert.Equal(lastTag, material.Tag("RenderQueue"));
    }

    [Fact]
    public void ATemplateUsedAgainLooksNewAndBelongsToItsNewUser()
    {
        using var game = new CutsceneGame(
            $$"""
            Controller: {{Create}}}, {"t": "MoveBy", "dynamicGameObjectId": "#Star", "vector": [0, 3, 0]},
              {"t": "DestroyGameObject", "objectHash": "#Star", "isFadeOut": true, "fadeOutTime": 2},
              {"t": "WaitForFrames", "durationInFrames": 9}
            """,
            Star
        );
        game.Run(recovers: true);
        game.Step(4);
        // Asked for while the scene still runs but after its star has had time for the 2-frame
        // fade-out, so the manager may hand out that same object.
        var star = ResourceManager.Instance.CreateGameObject(App.Content.Template("Star")!);
        Assert.Equal(
            1f,
            star.Get<Renderer>()!.Material!.TryGet(ShaderValues.Id("_GlobalAlpha"), out Vector4 alpha) ? alpha.X : 1
        );
        star.Transform.Position = new Vector3(7, 0, 0);
        // The scene ends and recovers within these steps, and that must neither move nor hide the
        // star, which now has another user.
        game.Step(9);
        Assert.Single(game.Notes);
        Assert.Equal((true, 7), (star.ActiveSelf, star.Transform.Position.X));
    }

    [Fact]
    public void WhatASceneHidesIsShownAgainButOnlyWhatItHid()
    {
        using var game = new CutsceneGame(
            """
            Controller: {"t": "SetVisible", "targetIdWithChildKey": ["Attacker"]},
              {"t": "SetVisible", "targetIdWithChildKey": ["Attacker"], "isEnabled": true},
              {"t": "SetVisible", "targetIdWithChildKey": ["Attacker"]}, {"t": "WaitForFrames", "durationInFrames": 2}
            """
        );
        var actor = game.Actor(CutSceneScriptId.Type_Attacker);
        var parts = new[] { true, false, true }.Select(enabled => Part(actor, enabled)).ToArray();
        // Its renderer is enabled but its object is off, and the command is expected to leave it
        // alone.
        parts[2].Object.SetActive(false);
        game.Run(recovers: true);
        game.Step();
        // All three commands have run in this one step, and the last of them hides again.
        Assert.Equal([false, false, true], parts.Select(part => part.Enabled));
        game.Step();
        // Recovery goes back to the state before the first command, so the part that was disabled
        // from the start stays so.
        Assert.Equal([true, false, true], parts.Select(part => part.Enabled));
    }

    private static MeshRenderer Part(SceneObject actor, bool enabled)
    {
        var part = new SceneObject("Part", actor).Add<MeshRenderer>();
        part.Enabled = enabled;
        return part;
    }
}
