/*
 * Steps animators by hand and checks the state, pose, face and behaviours that come out. Most
 * tests share one small content pack: Game loads it into a library and starts a game on it, and
 * Model clones the animated figure from App.Content, so Game has to be called first. Parameters
 * are set by the hash of their name and lead to another state at the next Step.
 */
namespace Vantrel.Tests.Runtime;

public class AnimatorTests
{
    /// <summary>
    /// Moves are offsets from the rest, each key being time, x, y and z. A rule's last list names
    /// the states it may leave; the rule for hit has none, so it can also interrupt run.
    /// </summary>
    private const string Content = """
        {"AnimationClip": {
           "Wait": {"length": 2, "loops": true, "move": {"Hip": [[0, 0, 0, 0], [1, 0, 1, 0]]}},
           "Hit": {"length": 1, "turn": {"Arm*": [[0, 0, 0, 0], [1, 0, 0, 90]]}},
           "Other": {"length": 4, "move": {"Hip": [[0, 9, 0, 0]]}}},
         "AnimatorController": {"Test": {
           "parameters": {"state": "Int", "speed": "Float", "armed": "Bool", "hit": "Trigger"},
           "states": {
             "wait": {"clip": "res:Wait", "behaviours": [{"t": "Diary"}]},
             "run": {"clip": "res:Wait", "speedBy": "speed"},
             "hit": {"clip": "res:Hit", "next": "wait", "fade": 0, "tag": "busy"}},
           "rules": [["hit & armed", "hit", 0], ["state=5 & speed>0.5", "run", 0.2, ["wait"]], ["state<5", "wait", 0, ["run"]]]}},
         "templates": {"Model": {"comps": [{"t": "Animator", "controller": "res:Test"}], "kids": [
           {"name": "Hip", "pos": [0, 5, 0], "kids": [{"name": "ArmR"}, {"name": "ArmL"}]}]}}}
        """;

    private static TestGame Game()
    {
        // The test assembly is handed over so that the content can find Diary by its name.
        var library = new ContentLibrary(typeof(AnimatorTests).Assembly);
        library.Add(ContentPack.Parse("test.json", Content));
        return new TestGame(new Platform { Content = library });
    }

    private static Animator Model() => App.Content.Template("Model")!.Clone().Get<Animator>()!;

    private static string StateOf(Animator animator) =>
        new[] { "wait", "run", "hit" }.Single(name => animator.CurrentState.IsName(name));

    [Fact]
    public void ParametersLeadFromStateToState()
    {
        using var game = Game();
        var animator = Model();
        int state = Animator.Hash("state");
        int speed = Animator.Hash("speed");
        int armed = Animator.Hash("armed");
        int hit = Animator.Hash("hit");
        // The trigger set without armed stays pending and fires once armed is true. Hit lasts 1
        // second: 0.5 and 0.4 leave it running at 0.9, and the next 0.2 ends it and leads to wait.
        // State 0 in the last step keeps the rule for run from holding again.
        var steps = new (Action Change, float Seconds, string State)[]
        {
            (() => { }, 0, "wait"),
            (() => animator.SetInteger(state, 5), 0, "wait"),
            (() => animator.SetFloat(speed, 1), 0, "run"),
            (() => animator.SetTrigger(hit), 0, "run"),
            (() => animator.SetBool(armed, true), 0.5f, "hit"),
            (() => animator.SetInteger(Animator.Hash("unknown"), 7), 0.4f, "hit"),
            (() => { }, 0.2f, "wait"),
            (() => animator.SetInteger(state, 0), 0, "wait"),
        };
        foreach (var (change, seconds, expected) in steps)
        {
            change();
            animator.Step(seconds);
            Assert.Equal(expected, StateOf(animator));
        }
        // A trigger is used up when its rule fires, and setting an unknown parameter leaves
        // nothing behind.
        Assert.Equal(0, animator.GetInteger(hit));
        Assert.Equal(0, animator.GetInteger(Animator.Hash("unknown")));
    }

    [Fact]
    public void ATriggerStartsItsStateAgain()
    {
        using var game = Game();
        var animator = Model();
        animator.SetBool(Animator.Hash("armed"), true);
        // Hit is 1 second long, so normalized time equals the seconds stepped. The second trigger
        // comes at 0.6, and the step of 0 must then show 0 and not 0.6.
        foreach (float seconds in new[] { 0.6f, 0 })
        {
            animator.SetTrigger(Animator.Hash("hit"));
            animator.Step(seconds);
            Assert.Equal((Animator.Hash("busy"), seconds), (animator.CurrentState.TagHash, animator.CurrentState.NormalizedTime));
        }
    }

    [Fact]
    public void ClipsMoveTheModelFromItsRestOnBothSides()
    {
        using var game = Game();
        var animator = Model();
        var hip = animator.Transform.Child("Hip")!;
        animator.Step(1);
        Assert.Equal(6, hip.LocalPosition.Y, 3);
        // Stops just short of 2 seconds, the end of the loop, where the hip has come back from 6
        // to its rest at 5.
        animator.Step(0.9999f);
        Assert.Equal(5, hip.LocalPosition.Y, 2);
        // Halfway through Hit the turn of 90 degrees stands at 45; the left arm gets it mirrored,
        // and -45 reads as 315.
        animator.Play("hit", 0.5f);
        animator.Step(0);
        Assert.Equal([45, 315], new[] { "ArmR", "ArmL" }.Select(arm => MathF.Round(hip.Child(arm)!.LocalEulerAngles.Z)));
        Assert.Equal(5, hip.LocalPosition.Y, 3);
    }

    [Fact]
    public void AModelThatMovesBeforeItIsSeenHasItsFullSizeAtOnce()
    {
        using var game = Game();
        var animator = Model();
        animator.SetInteger(Animator.Hash("state"), 5);
        animator.SetFloat(Animator.Hash("speed"), 1);
        // The very first step already changes the state, before any step has posed the model in
        // wait; its scale has to be one even so.
        animator.Step(0.1f);
        Assert.Equal("run", StateOf(animator));
        Assert.Equal(Vector3.One, animator.Transform.Child("Hip")!.LocalScale);
    }

    [Theory]
    [InlineData(true, "2 5 3 2 2 5")]
    [InlineData(false, "2 5 3 3 3 3")]
    public void TheFaceChangesWithTheClipAndStaysAfterItsEnd(bool loops, string faces)
    {
        using var game = new TestGame();
        var model = new SceneObject("Doll");
        var face = model.Add<Vantrel.Media.FacialAnimationController>();
        var animator = model.Add<Animator>();
        // The six steps end at 0.3 to 1.8. Looping each second, 1.2, 1.5 and 1.8 fall on 0.2, 0.5
        // and 0.8 and show 2, 2 and 5; without the loop the last face, 3, stays.
        var clip = new AnimationClip { Loops = loops, Faces = [new(0, 2), new(0.55f, 5), new(0.85f, 3)] };
        animator.Controller = new AnimatorController { States = { ["talk"] = new AnimatorState { Clip = clip } } };
        var shown = new List<int>();
        for (int i = 0; i < 6; i++)
        {
            animator.Step(0.3f);
            shown.Add(face.FaceId);
        }
        Assert.Equal(faces, string.Join(' ', shown));
    }

    [Fact]
    public void AReplacedClipPlaysInstead()
    {
        using var game = Game();
        var animator = Model();
        var own = new AnimatorOverrideController(animator.Controller!);
        own.ApplyOverrides([KeyValuePair.Create(own.Base.Clips[0], App.Content.Find<AnimationClip>("Other")!)]);
        // The list keeps the base's names although Other now plays for Wait, and names Wait once
        // though two states use it.
        Assert.Equal(["Wait", "Hit"], own.Clips.Select(clip => clip.Name));
        animator.Controller = own;
        animator.Step(0);
        Assert.Equal(9, animator.Transform.Child("Hip")!.LocalPosition.X);
        Assert.Equal(4, animator.CurrentState.Length);
    }

    [Fact]
    public void ModelsWithOneControllerHaveBehavioursOfTheirOwn()
    {
        using var game = Game();
        var animator = Model();
        var other = Model();
        // Both models have to enter wait first; Play then leaves it on one alone, and the exit is
        // noted without a further step.
        game.Step();
        animator.Play("hit");
        Assert.Equal(["in", "out"], animator.GetBehaviours<Diary>().Single().Lines);
        Assert.Equal(["in"], other.GetBehaviours<Diary>().Single().Lines);
        Assert.Same(other, other.GetBehaviours<Diary>().Single().Animator);
    }

    private sealed class Diary : StateBehaviour
    {
        public List<string>? Lines { get; private set; }

        public override void OnStateEnter(AnimatorStateInfo state) => (Lines ??= []).Add("in");

        public override void OnStateExit(AnimatorStateInfo state) => Lines!.Add("out");
    }
}
