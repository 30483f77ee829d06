/*
 * Plays the sample cut scene from the content folder twice, once to its end and once skipped half
 * way, on a platform that is given nothing but content and scenes. The root scene is loaded first,
 * then the sample scene, whose objects and camera are registered with the Manager before the
 * controller script runs. Positions are checked at fixed steps, and at the end everything must be
 * back in place because the script was started with isRecoverState.
 */
using Vantrel.Cutscene;

namespace Vantrel.Tests.Cutscene;

public class SampleSceneTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheSampleScenePlaysWithoutAWindowAndPutsEverythingBack(bool isSkipped)
    {
        var content = new ContentLibrary(typeof(Manager).Assembly);
        content.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        using var game = new TestGame(
            new Platform
            {
                Content = content,
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
            }
        );
        App.Scenes.Load(RootScene.Name);
        game.Step();
        App.Scenes.LoadAsync("CutScene_Sample");
        // LoadAsync does not deliver the scene at once; a step has to pass before it can be looked
        // up.
        game.Step();
        var scene = App.Scenes.Get("CutScene_Sample")!;
        App.Scenes.SetActive(scene);
        var doll = App.Scenes.Find("Doll")!;
        var slime = App.Scenes.Find("Slime")!.Transform;
        var camera = Camera.Main!.Transform;
        // A position chosen by the test, so that the final comparison shows a real return.
        camera.Position = new Vector3(0, 1, 9);
        Manager.Instance.RegistScene(scene);
        Manager.Instance.RegistDynamicTarget(CutSceneScriptId.Type_Camera, camera.Object);

        bool isOver = false;
        // Counted after loading and before the run, as the number to which the scene has to
        // return.
        int things = Things();
        var process = Manager.Instance.RunScript(CutSceneScriptId.Type_Controller, isRecoverState: true);
        process.OnFinished += _ => isOver = true;
        game.Step(31);
        Assert.Equal(1, doll.Transform.Position.Z, 0.001f);
        Assert.Equal(Animator.Hash("run"), doll.Get<Animator>()!.CurrentState.NameHash);
        // This makes 90 steps in all. The slime is now far from its resting place at 3.6, so its
        // return is worth checking.
        game.Step(59);
        Assert.Equal(2, doll.Transform.Position.Z, 0.001f);
        Assert.InRange(slime.Position.Z, 15, 30);
        if (isSkipped)
            process.ChangeRunState(Process.ERunState.Skip);
        else
        {
            game.Step(60);
            // The camera should look at a point slightly above the chest. A dot product within
            // 0.01 of 1 allows about eight degrees between the two directions.
            var towards = Vector3.Normalize(
                doll.Transform.Child("Hips/Spine/Chest")!.Position + new Vector3(0, 0.25f, 0) - camera.Position
            );
            Assert.Equal(1, Vector3.Dot(towards, camera.Forward), 0.01f);
            Assert.InRange(camera.Position.Z, 4, 6);
            Assert.Contains(doll.Transform.Children, child => child.Object.Name.StartsWith("Star"));
        }

        // A skipped scene has to be over almost at once, within 2 instead of 90.
        Assert.True(game.Runtime.RunUntil(() => isOver, isSkipped ? 2 : 90));
        game.Step();
        Assert.Equal((Vector3.Zero, 3.6f, new Vector3(0, 1, 9)), (doll.Transform.Position, slime.Position.Z, camera.Position));
        Assert.Equal(things, Things());

        // Counts active objects in all loaded scenes, so a forgotten star raises the number and a
        // doll left hidden lowers it.
        int Things() =>
            App
                .Scenes.All.SelectMany(loaded => loaded.Roots)
                .SelectMany(root => root.Subtree())
                .Count(thing => thing.ActiveInHierarchy);
    }
}
