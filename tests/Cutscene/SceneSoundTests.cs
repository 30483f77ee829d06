/*
 * Checks how long a sound started by a cut scene can be heard, by reading samples from the mixer.
 * The script is built from text, run after a short silence, and listened to once early and once
 * after its end.
 */
using Vantrel.Cutscene;

namespace Vantrel.Tests.Cutscene;

public class SceneSoundTests
{
    /// <summary>
    /// A plain sound outlives its scene of three frames. With stopOnFinished it ends with the
    /// scene, and with useDuration it ends by its own duration although the scene waits for 99
    /// frames.
    /// </summary>
    [Theory]
    [InlineData("", 3, true)]
    [InlineData(""", "stopOnFinished": true""", 3, false)]
    [InlineData(""", "useDuration": true, "duration": 3""", 99, false)]
    public void ASoundLastsAsLongAsItsSceneWants(string more, int frames, bool isHeardLater)
    {
        var content = new ContentLibrary(typeof(Manager).Assembly);
        content.Add(
            ContentPack.Parse(
                "sound.json",
                $$$"""
                {"templates": {"Cheers": {"comps": [{"t": "Script", "commands": [
                  {"t": "Sound_PlaySe", "id": 118{{{more}}} }, {"t": "WaitForFrames", "durationInFrames": {{{frames}}} }]}]} }}
                """
            )
        );
        using var game = new TestGame(
            new Platform
            {
                Content = content,
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
            }
        );
        App.Scenes.Load(RootScene.Name);
        game.Step(3);
        // Silence beforehand proves that what is heard later comes from the script.
        Assert.False(IsHeard());
        Manager.Instance.RunScript(content.Find<Script>("Cheers"), CutSceneScriptId.Type_Controller, false);
        game.Step(2);
        Assert.True(IsHeard());
        game.Step(6);
        // Even a sound that was cut off leaves an echo.
        for (int i = 0; i < 5; i++)
            IsHeard();
        Assert.Equal(isHeardLater, IsHeard());
    }

    /// <summary>
    /// Each call reads on in the mixer and so uses up 8000 samples; it is not a query that can be
    /// repeated freely. The threshold lets a faint remainder count as silence.
    /// </summary>
    private static bool IsHeard()
    {
        var samples = new float[8000];
        App.Audio.Mixer.Read(samples);
        return samples.Max() > 0.02f;
    }
}
