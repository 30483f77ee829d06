/*
 * Checks the commands that change how a scene looks: glow, post processing, image effects,
 * particles and cut-ins. Playing puts the commands of a test into the script of the attacker and
 * supplies the shared templates and profiles, which commands name with "res:". A test prepares
 * shaders, components or shared data, steps into the middle of the effect to see it at work, then
 * steps on or stops the scene to see what remains.
 */
using Vantrel.Cutscene;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Tests.Cutscene;

public class SceneEffectTests
{
    private const string Things = """
        {"templates": {
          "Ghost": {"comps": [{"t": "Particles", "rate": 30, "loops": true}]},
          "Barrier": {"comps": ["Particles",
            {"t": "SpecialBoneDictionary", "pairList": [["#barrier00", "@Inner"], ["#barrier01", "@Outer"]]}],
            "kids": [{"name": "Inner", "comps": ["Particles"]}, {"name": "Outer", "comps": ["Particles"]}]},
          "CutIn": {"comps": [{"t": "ScreenEffect_CutIn_Data", "cutInShader": "ScreenCutIn",
            "characterScaleCurve": [[0, 1], [1, 1]]}]},
          "Name_3": {"comps": [{"t": "Particles", "duration": 0.25}]}},
         "PostProcessingProfile": {"Soft": {"bloom": 1}, "Harsh": {"bloom": 2}}}
        """;

    [Theory]
    [InlineData(400, false, 450, 450)]
    [InlineData(-1, true, 350, 300)]
    [InlineData(150, true, 400, 400)]
    public void AGlowRaisesTheShadersLevelUntilItIsSwitchedOff(int level, bool isDisable, int during, int after)
    {
        using var game = Playing(
            $$"""
            {"t": "GlowAnimation", "endGlowRatio": 2, "durationInFrames": 6,
              "useCurve": true, "curve": [[0, 0], [1, 3]], "isDisable": {{(isDisable ? "true" : "false")}}}
            """
        );
        // A shader level of -1 follows this global level: 300 is raised to 350 and falls back to
        // 300. A level of 400 goes to 450 and stays, as the glow is not switched off. A level of
        // 150 goes to 400 and remains there even with isDisable.
        Shader.GlobalMaximumLevel = 300;
        Shader.Find("Toon").MaximumLevel = level;
        var shared = new Material(Shader.Find("Toon"));
        var model = game.Actor(CutSceneScriptId.Type_Attacker).Add<MeshRenderer>();
        model.SetMaterials(shared);
        game.Run();
        game.Step(2);
        Assert.Equal(during, shared.Shader.MaximumLevel);
        game.Step(8);
        // The ratio ends at endGlowRatio, 2, although the curve runs up to 3.
        Assert.Equal(
            (after, 2f, !isDisable),
            (shared.Shader.MaximumLevel, model.Material!.Float("_GlowRatio"), model.Material.Float("_GLOW_ON") > 0)
        );
        // The glow is written to the model's own copy of the material. The shared material keeps
        // its ratio, while the level belongs to the shader that both use.
        Assert.Equal(0, shared.Float("_GlowRatio"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCamerasOwnProfileComesBackAfterTwoOthers(bool hasOwn)
    {
        using var game = Playing(
            """
            {"t": "AddPostProcessing", "profile": "res:Soft"}, {"t": "AddPostProcessing", "profile": "res:Harsh"},
            {"t": "WaitForFrames", "durationInFrames": 4}
            """
        );
        var camera = new SceneObject { Tag = "MainCamera" }.Add<Camera>();
        // With an own profile the component has to survive with the very same object in it.
        // Without one the component that the commands added has to go again, and the last
        // comparison is between two nulls.
        if (hasOwn)
            camera.Object.Add<PostProcessing>().Profile = new();
        var own = camera.Get<PostProcessing>()?.Profile;
        game.Run();
        game.Step(2);
        // Both commands are active and the later one, Harsh, wins.
        Assert.Equal(2, camera.Get<PostProcessing>()!.Profile!.Bloom);
        game.Step(8);
        Assert.Equal(hasOwn, camera.Get<PostProcessing>() != null);
        Assert.Same(own, camera.Get<PostProcessing>()?.Profile);
    }

    [Fact]
    public void ASceneThatIsCutShortLeavesNoEffectBehind()
    {
        using var game = Playing(
            """
            {"t": "ScreenEffect_MotionBlur", "durationInFrames": 30},
            {"t": "FullScreenEffect_Bloom", "intensityTo": 2, "duration": 1, "disableEffectOnExit": true, "durationInFrames": 30},
            {"t": "ScreenEffect_CutIn_Command", "cutInData": "res:CutIn", "durationInFrames": 30},
            {"t": "Particle_Play", "particlePrefab": "res:Ghost", "hasParent": true, "durationInFrames": 30},
            {"t": "AfterImage", "prefab": "res:Ghost", "beginTime": 20, "endTime": 5, "durationInFrames": 30}
            """
        );
        var actor = game.Actor(CutSceneScriptId.Type_Attacker);
        // Bloom and the cut-in work on components that are already there, whereas MotionBlur is
        // found on the actor later without being added here.
        var bloom = actor.Add<Bloom>();
        var cutIn = actor.Add<ScreenEffect_CutIn>();
        var process = game.Run();
        // About half of the 30 frames have passed: bloom is near 1 on its way to 2, and the cut-in
        // is at 0.5. One of the two ghosts has already stopped emitting but still exists.
        game.Step(16);
        Assert.Equal(0.8f, actor.Get<MotionBlur>()!.BlurAmount, 0.001f);
        Assert.Equal(1, bloom.Intensity, 0.15f);
        Assert.Equal(0.5f, cutIn.Data!.Progress, 0.05f);
        Assert.Equal([true, false], actor.GetAllInChildren<Particles>().Select(effect => effect.IsPlaying));
        // The ghosts loop and their commands have frames left, so only stopping the scene can
        // remove them. The image effects may stay on the actor as long as they are disabled.
        process.Stop();
        game.Step(2);
        Assert.DoesNotContain(actor.Components, part => part is IImageEffect && part.Enabled);
        Assert.Empty(actor.GetAllInChildren<Particles>());
    }

    [Theory]
    [InlineData(EForceType.Red, "#008cff")]
    [InlineData(EForceType.Purple, "#ffffff")]
    [InlineData(null, null)]
    public void ABarrierTakesTheColoursOfItsForceWhereThereAreAny(EForceType? force, string? colour)
    {
        using var game = Playing(
            """
            {"t": "ForceBarrier_Triggered", "particlePrefab": "res:Barrier", "hasParent": true, "durationInFrames": 9}
            """
        );
        var actor = game.Actor(CutSceneScriptId.Type_Attacker);
        // The force is stored on the thread of the attacker, whose script holds the command, and
        // before the first step, so that it is there when the barrier starts.
        game.Run().FindThread(CutSceneScriptId.Type_Attacker)!.RegistSharedData(ForceBarrier_Triggered.HashKey, force);
        game.Step(2);
        // Index 1 skips the particles of the barrier's root and reaches those of a child. Without
        // a force there is no such element, which gives null on both sides.
        Assert.Equal(
            colour == null ? null : Colour.Parse(colour),
            actor.GetAllInChildren<Particles>().ElementAtOrDefault(1)?.StartColour
        );
    }

    [Fact]
    public void ABurstCutInGoesByTheTensOfTheRarityAndLastsSixtyFramesASecond()
    {
        using var game = Playing("""{"t": "PlayBurstCutinEffect", "path": "Name_", "durationInFrames": 2}""");
        // The tens of 35 are 3, which added to the path "Name_" gives the template Name_3.
        game.Run().RegistSharedData(GameEngine.SharedData.SharedDataKey.DollRarity, 35);
        // The particles last 0.25 seconds, or 15 frames. They outlive the two frames of their
        // command, are still there after 14 steps and are gone after 18.
        game.Step(14);
        Assert.Equal(Layers.Cutin, Assert.Single(Renderer.All).Object.Layer);
        game.Step(4);
        Assert.Empty(Renderer.All);
    }

    /// <summary>
    /// The line breaks are replaced because the commands of the tests begin in the first column,
    /// while a block that goes on over several lines is indented elsewhere.
    /// </summary>
    private static CutsceneGame Playing(string commands) =>
        new(
            $$"""
            Controller: {"t": "RunSubScript", "id": "Attacker"}
            Attacker: {{commands.ReplaceLineEndings(" ")}}
            """,
            Things
        );
}
