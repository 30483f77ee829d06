/*
 * Tests how behaviour trees carry on, which drives the computer picks, and when registered AIs
 * run. Scripted leaves give fixed answers and note each run, so the order of nodes can be compared
 * as text. The drive test puts an Offer in place of the player's drive component in a BattleGame,
 * lets the real leaves choose from it and reads back the picked places. The last test calls the
 * battle's update callback by hand, one call for each frame.
 */
using Vantrel.Battle;
using Vantrel.Battle.BehaviourTrees;
using Vantrel.Records;
using static Vantrel.Battle.BehaviourTrees.ENodeReturn;

namespace Vantrel.Tests.Battle;

public class AiTests
{
    /// <summary>The answers that three nodes give in turn, then which nodes ran and the answers of the whole.</summary>
    [Theory]
    [InlineData(true, "F,RS,S", "0 1 1", "R S")]
    [InlineData(true, "F,F,F", "0 1 2", "F")]
    [InlineData(false, "S,RF,S", "0 1 1", "R F")]
    [InlineData(false, "S,S,S", "0 1 2", "S")]
    public void ANodeThatIsNotDoneGoesOnInTheNextRun(bool isSelector, string answers, string ran, string expected)
    {
        var notes = new List<int>();
        // Each part holds one node's answers, a letter for each run. With F,RS,S a selector asks
        // node 0, then node 1, which is still running. The second run goes straight to node 1,
        // which succeeds, so the notes read 0 1 1 and node 2 is never asked.
        List<Node> nodes = [.. answers.Split(',').Select((own, index) => new Scripted(own, () => notes.Add(index)))];
        Composite whole = isSelector ? new Composite_Selector { NodeList = nodes } : new Composite_Sequence { NodeList = nodes };
        var tree = new BehaviourTree { RootNode = whole };
        var results = new List<char>();
        // The first letters of Success, Failure and Running differ, so one is enough. The tree is
        // run again only while it answers Running.
        do results.Add(tree.Run().ToString()[0]);
        while (results[^1] == 'R');
        Assert.Equal((ran, expected), (string.Join(' ', notes), string.Join(' ', results)));
    }

    [Fact]
    public void ADecoratorChangesTheAnswerButNeverEndsWhatIsRunning()
    {
        // Factories and not objects, so that each answer meets a new decorator and nothing is
        // carried over from the one before.
        Func<Decorator>[] kinds =
        [
            () => new Decorator_Failer(),
            () => new Decorator_Inverter(),
            () => new Decorator_RepeatUntilFail(),
            () => new Decorator_Succeeder(),
        ];
        // Each text gives the results for a child that answers S, F and R, in the order of the
        // kinds above. The inverter makes FSR of them, and the last letter is R in all four.
        Assert.Equal(
            ["FFR", "FSR", "RFR", "SSR"],
            kinds.Select(make => string.Concat("SFR".Select(answer => Run(make(), answer))))
        );

        static char Run(Decorator decorator, char answer)
        {
            // The child has a single answer, so a decorator that asked it twice within one run
            // would fail on the empty queue.
            decorator.ChildNode = new Scripted(answer.ToString(), () => { });
            var tree = new BehaviourTree { RootNode = decorator };
            return tree.Run().ToString()[0];
        }
    }

    /// <summary>Doll numbers in the eight places on offer, of which only the first four count.</summary>
    [Theory]
    [InlineData("00010000", "0 1 2", "0 1 3", "")]
    [InlineData("01010000", "", "0 2 1", "")]
    [InlineData("02100000", "", "0 3 1", "2 1 0")] // weakest first: 560, 640, 820 attack
    [InlineData("0---1111", "", "", "")]
    [InlineData("012-0000", "", "0 1 2", "2 1 0", true)] // equals do not keep their order
    [InlineData("01230000", "", "0 1 2", "2 3 0", true)]
    public void TheComputerFindsDrivesThatFitTogether(
        string offer,
        string over,
        string tandem,
        string synchro,
        bool areEqual = false
    )
    {
        using var battle = new BattleGame(changes: setUp =>
        {
            // The filter lets through either all dolls or none. With equal attack points, the
            // order of the picks no longer follows from strength.
            foreach (var doll in setUp._PlayerData![0]._DollData!.Where(_ => areEqual))
                doll.StaticAttackableComponentData!.AtkPoint = 500;
        });
        BattleCharacter player = battle.Manager.OwnPlayer;
        // The digits are dolls, but the expected picks are places. In 0210 the synchro 2 1 0 means
        // place 2 with doll 1, place 1 with doll 2 and place 0 with doll 0.
        var drives = new Offer(
            player,
            [.. offer.Select(digit => digit == '-' ? CharacterId.None : battle.Dolls[digit - '0']._CharacterId)]
        );
        player.AddOrReplaceComponent(drives);
        Leaf[] choices = [new AiLeaf_CheckCanUseOverDrive(), new AiLeaf_CheckCanUseTandem(), new AiLeaf_CheckCanUseSyncro()];
        Assert.Equal(
            [over, tandem, synchro],
            choices.Select(choice =>
            {
                // All three choices share one Offer, so the picks of the one before must go first.
                drives.Selected.Clear();
                new BehaviourTree
                {
                    // The sequence reaches the trigger only if the check succeeds. Where no drive
                    // fits, nothing is selected and the text stays empty.
                    RootNode = new Composite_Sequence { NodeList = [choice, new AiLeaf_TriggerActionOnce()] },
                }.Run();
                return string.Join(' ', drives.Selected);
            })
        );
    }

    [Fact]
    public void WhoComesAndGoesWithinAFrameNeverRuns()
    {
        using var battle = new BattleGame();
        var manager = ServiceLocator.Require<AiManager>();
        var notes = new List<string>();
        Note staying = new(() => notes.Add("stays"));
        Note leaving = new(() => notes.Add("leaves"));
        Note returning = new(() => notes.Add("returns"));
        manager.RegisterAi(staying);
        manager.RegisterAi(leaving);
        manager.UnregisterAi(leaving);
        manager.RegisterAi(returning);
        manager.UnregisterAi(returning);
        manager.RegisterAi(returning);
        // By now one has stayed, one has come and gone, and one has come back. Only the first and
        // the last run, and the returning one runs once although it was registered twice.
        battle.Manager.OnUpdateCallback!();
        // Registering again somebody who is already in does not count double: a single
        // unregistering takes him out, so the second update adds no note.
        manager.RegisterAi(staying);
        manager.UnregisterAi(staying);
        manager.UnregisterAi(returning);
        battle.Manager.OnUpdateCallback!();
        Assert.Equal(["stays", "returns"], notes);
    }

    private sealed class Scripted(string answers, Action ran) : Leaf
    {
        private readonly Queue<char> mAnswers = new(answers);

        protected override ENodeReturn OnUpdate(BehaviourTree tree)
        {
            ran();
            // Being asked more often than scripted throws on the empty queue, which also catches a
            // node that is run again after it was done.
            return mAnswers.Dequeue() switch
            {
                'S' => Success,
                'F' => Failure,
                _ => Running,
            };
        }
    }

    private sealed class Note(Action note) : Ai
    {
        public override void Update() => note();
    }

    /// <summary>
    /// Offers fixed dolls and only records which places are selected, so no attack is played and
    /// the choice can be read back.
    /// </summary>
    private sealed class Offer(BattleCharacter player, CharacterId[] dolls) : PlayerDriveComponent(player)
    {
        public List<int> Selected { get; } = [];
        public override DriveInformation[] ViewerDrives => [.. dolls.Select(doll => new DriveInformation(doll, false))];
        public override Vantrel.Battle.DriveLane[] _DriveLane => [];
        public override Vantrel.Battle.DriveLane[] LogicDriveLane => [];
        public override bool CanUseSmash { get; set; }

        public override void TriggerNormalAttack(NormalAttackData data) { }

        public override void SelectCharacter(int driveIndex) => Selected.Add(driveIndex);

        public override void UnselectCharacter(int driveIndex) { }
    }
}
