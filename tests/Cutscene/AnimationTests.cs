/*
 * Plays short cutscene scripts on an actor and checks which animators and faces they reach and
 * what value arrives there. Each test builds a CutsceneGame from script text, registers an actor
 * as the Attacker that the script names, and hangs parts below it before any step runs. Tests with
 * animators pass the Controller text as further content, since Part looks up "C" there. They then
 * read the parts back, either after the scene has ended or at chosen steps.
 */
using Vantrel.Cutscene;
using Vantrel.Media;

namespace Vantrel.Tests.Cutscene;

public class AnimationTests
{
    private const string Controller =
        """{"AnimatorController": {"C": {"parameters": {"State": "Int", "Speed": "Float", "Ready": "Bool"}}}}""";

    private static readonly int sState = Animator.Hash("State");

    /// <summary>The actor has an inactive part and, in its hand, a sword; the actor itself cannot move.</summary>
    [Theory]
    [InlineData("Animation_SetParameter", "sword")]
    [InlineData("Animation_SetParameter_ApplyChindren", "cape sword")]
    [InlineData("Animation_SetParameter_SpecialChild", "sword", ", \"parentIdWithChildKey\": [\"Attacker\", \"#Hand\"]")]
    [InlineData("Animation_SetParameter_SpecialChild", "", ", \"parentIdWithChildKey\": [\"Attacker\", \"#Tail\"]")]
    public void AParameterReachesThoseWhoAreMeant(string command, string reached, string more = "")
    {
        // The extra fields go in after the value's closing brace, so a row can add them to the
        // same command.
        using var game = new CutsceneGame(
            $$"""
            Controller: {"t": "{{command}}", "dynamicGameObjectId": "Attacker", "parameterId": "#State", "valueType": "Int",
              "value": {"intValue": 3}{{more}} }
            """,
            Controller
        );
        var actor = game.Actor(CutSceneScriptId.Type_Attacker);
        var cape = Part("cape", actor);
        var sword = Part("sword", actor);
        // The cape's object is off, which tells the variants apart: the plain command skips it,
        // the one for children still sets it.
        cape.Object.SetActive(false);
        // The key must match the script's "#Hand". No pair is made for "#Tail", so that row
        // expects no part to be reached.
        AuthoredMember
            .Of(typeof(SpecialBoneDictionary), "pairList")!
            .Set(
                actor.Add<SpecialBoneDictionary>(),
                new List<SpecialBoneDictionary.Pair>
                {
                    new() { Key = NameHash.Key("Hand"), Value = sword.Transform },
                }
            );
        game.Play();
        // Names come in the order cape, sword, and an empty text means that neither took the 3.
        Assert.Equal(
            reached,
            string.Join(' ', new[] { cape, sword }.Where(part => part.GetInteger(sState) == 3).Select(part => part.Object.Name))
        );
    }

    [Theory]
    [InlineData("Float", "floatValue", "0.5", "Speed", 0.5f)]
    [InlineData("Bool", "boolValue", "true", "Ready", 1)]
    [InlineData("Trigger", "intValue", "0", "Ready", 1)]
    public void AValueIsReadAsItsKindAsks(string kind, string field, string value, string parameter, float expected)
    {
        // The value sits in a field that depends on its kind. The Trigger row gives 0 and still
        // expects 1, so a trigger is set whatever its number.
        using var game = new CutsceneGame(
            $$"""
            Controller: {"t": "Animation_SetParameter", "dynamicGameObjectId": "Attacker", "parameterId": "#{{parameter}}",
              "valueType": "{{kind}}", "value": {"{{field}}": {{value}} } }
            """,
            Controller
        );
        var part = Part("part", game.Actor(CutSceneScriptId.Type_Attacker));
        game.Play();
        // GetFloat reads Bool and Trigger parameters too, as 1 when set, so one float serves all
        // rows.
        Assert.Equal(expected, part.GetFloat(Animator.Hash(parameter)));
    }

    [Theory]
    [InlineData("false", 1)]
    [InlineData("true", 2)]
    public void ASpeedStaysOnlyWhenItIsSetForGood(string isInstant, float after)
    {
        using var game = new CutsceneGame(
            $$"""
            Controller: {"t": "Animation_SetPlaySpeed", "dynamicGameObjectId": "Attacker", "speed": 2,
              "isInstantCommand": {{isInstant}}, "durationInFrames": 3}, {"t": "WaitForFrames", "durationInFrames": 5}
            """,
            Controller
        );
        var part = Part("part", game.Actor(CutSceneScriptId.Type_Attacker));
        game.Run();
        game.Step(2);
        Assert.Equal(2, part.Speed);
        // Seven steps in all, well past the command's 3 frames: the speed is back at 1 unless the
        // command was instant.
        game.Step(5);
        Assert.Equal(after, part.Speed);
    }

    [Theory]
    [InlineData("FacialAnimation", "7 0")]
    [InlineData("FacialAnimation_ApplyChildren", "7 7")]
    public void AFaceChanges(string command, string expected)
    {
        using var game = new CutsceneGame(
            $$"""Controller: {"t": "{{command}}", "dynamicGameObjectId": "Attacker", "faceId": 7}"""
        );
        var actor = game.Actor(CutSceneScriptId.Type_Attacker);
        var below = new SceneObject("Below", actor);
        // The lower face is on an inactive object, and the variant for children must change it all
        // the same.
        below.SetActive(false);
        Face[] faces = [actor.Add<Face>(), below.Add<Face>()];
        game.Play();
        Assert.Equal(expected, string.Join(' ', faces.Select(face => face.Shown)));
    }

    /// <summary>
    /// Call it after the CutsceneGame is made with the Controller text, as "C" is looked up in the
    /// running game's content.
    /// </summary>
    private static Animator Part(string name, SceneObject actor)
    {
        var animator = new SceneObject(name, actor).Add<Animator>();
        animator.Controller = App.Content.Find<AnimatorController>("C");
        return animator;
    }

    private sealed class Face : BaseUvFacialAnimation
    {
        /// <summary>
        /// Stays 0 until a command changes the face, hence the 0 in "7 0".
        /// </summary>
        public int Shown { get; private set; }

        public override void ChangeAnimeId(int animeId) => Shown = animeId;
    }
}
