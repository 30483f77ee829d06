using Vantrel.Cutscene;

namespace Vantrel.Tests.Cutscene;

public class SampleSceneTests
{
    [Fact]
    public void TheSampleScenePlaysWithoutAWindowAndPutsEverythingBack()
    {
        var content = new ContentLibrary(typeof(Manager).Assembly);
        content.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        using var game = new TestGame(new Platform { Content = content, Scenes = new SceneTable { [RootScene.Name] = RootScene.Build } });
        App.Scenes.Load(RootScene.Name);
        game.Step();
        App.Scenes.LoadAsync("CutScene_Sample");
        game.Step();
        var scene = App.Scenes.Get("CutScene_Sample")!;
        App.Scenes.SetActive(scene);
        var doll = App.Scenes.Find("Doll")!;
        var camera = Camera.Main!.Transform;
        camera.Position = new Vector3(0, 1, 9);
        Manager.Instance.RegistScene(scene);
        Manager.Instance.RegistDynamicTarget(CutSceneScriptId.Type_Camera, camera.Object);

        bool isOver = false;
        int things = doll.Subtree().Count();
        Manager.Instance.RunScript(CutSceneScriptId.Type_Controller, isRecoverState: true).OnFinished += _ => isOver = true;
        game.Step(26);
        Assert.Equal(0.6f, doll.Transform.Position.Z, 0.001f);
        Assert.Equal(Animator.Hash("run"), doll.Get<Animator>()!.CurrentState.NameHash);
        game.Step(70);
        Assert.Equal(1.2f, doll.Transform.Position.Z, 0.001f);
        Assert.Equal(things + 1, doll.Subtree().Count());
        var towards = Vector3.Normalize(doll.Transform.Child("Hips/Spine/Chest")!.Position - camera.Position);
        Assert.Equal(1, Vector3.Dot(towards, camera.Forward), 0.001f);
        Assert.InRange(camera.Position.Z, -9, -5);

        Assert.True(game.Runtime.RunUntil(() => isOver, 150));
        game.Step();
        Assert.Equal((Vector3.Zero, new Vector3(0, 1, 9), things), (doll.Transform.Position, camera.Position, doll.Subtree().Count()));
    }
}
