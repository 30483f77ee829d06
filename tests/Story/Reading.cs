/*
 * Runs one story and taps through it by calling the click callbacks of the stage directly. The
 * constructor creates and starts the story; ReadOn then alternates between a tap and a single
 * frame, asking Choose whenever answers are on the screen. Packed and Compile supply the bytes to
 * start from, either from the game's content or from lines written in a test.
 */
using GameEngine.Resource;
using Vantrel.Adventure;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Tests.Story;

/// <summary>One story over the player's scene, read far faster than he could tap.</summary>
internal sealed class Reading
{
    public const string Rehearsal = "Main_0101_03_02_00_00";

    /// <summary>
    /// A limit for the whole reading, not for one ReadOn: mFrames is not set back between calls.
    /// </summary>
    private const int MostFrames = 20_000;

    private static readonly string sContent = Path.Combine(AppContext.BaseDirectory, "content");
    /// <summary>
    /// The content folder is read at the first Compile and the paths are then shared by later ones.
    /// </summary>
    private static readonly Lazy<string[]> sPaths = new(() =>
        [.. ContentPack.ReadFolder(sContent).SelectMany(pack => pack.Paths)]
    );

    private readonly Player mPlayer;
    private int mFrames;

    /// <summary>
    /// The callback is registered before Execute, so an end reported during the start is counted
    /// too.
    /// </summary>
    public Reading(Player player, byte[]? script, int startTurn = 0)
    {
        mPlayer = player;
        var data = AdventureInitializeData.CreateAdventureInitializeData(script, startTurn);
        data.ResistOnFinishedCallback(() => Ends++);
        var handle = AdventureUtility.CreateAdventure(data);
        Story = handle.Executor;
        handle.Execute();
    }

    public static AdvGuiManager Stage => ServiceLocator.Require<AdvGuiManager>();

    public AdventureExecutor Story { get; }

    /// <summary>How often the caller was told that it is over.</summary>
    public int Ends { get; private set; }

    /// <summary>Picks one of so many answers.</summary>
    public Func<int, int> Choose { get; set; } = count => count - 1;

    public int Turn => Story.TurnList.CurrentTurnCount;

    public static byte[] Packed(string name) => ResourceManager.Instance.LoadAdventureData(name)!;

    /// <summary>
    /// Puts the heading before the lines, so callers write only turns and commands, and returns the
    /// first script compiled.
    /// </summary>
    public static byte[] Compile(string lines)
    {
        var compiler = new StoryCompiler(
            new StoryCatalogue(sContent, Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets"), sPaths.Value)
        );
        compiler.Add("test.story", "story Sub_0001_01_01_00_00 題\n" + lines);
        return compiler.Scripts.Values.First();
    }

    /// <summary>
    /// Asks for half a frame less than the count, for example the time of 1.5 frames for Look(2).
    /// </summary>
    public void Look(int frames = 1) => mPlayer.Idles((frames - 0.5f) / Playground.FramesPerSecond, isNoted: false);

    /// <summary>Taps in every frame until the story is over or something has come about.</summary>
    public void ReadOn(Func<bool>? until = null)
    {
        // The condition is asked before the tap, so one that already holds costs neither a tap nor
        // a frame.
        while (Ends == 0 && until?.Invoke() != true)
        {
            Assert.True(mFrames++ < MostFrames, $"The story does not get past turn {Turn}.");
            Tap();
            Look();
        }
    }

    private void Tap()
    {
        if (Story.TalkController.CurrentWidget?.ChoiceListContainer is not { } choices)
        {
            Stage.BaseRoot.TouchArea.OnMouseClickCallback!(Stage.BaseRoot.TouchArea);
            return;
        }
        // Choose counts from 0 and the buttons from 1: with three answers the default picks 2,
        // which is mcChoicesBtn3.
        int count = Story.TurnList.CurrentTurn!.Data.CommandList.Count(IsChoice);
        var button = choices.Bind<ButtonWidget>($"mcChoicesBtn{Choose(count) + 1}");
        button.OnButtonClickedCallback!(button);
    }

    /// <summary>
    /// The id is a place in the command list, and one beyond its end is no choice. A jump without a
    /// button text goes on by itself and offers no answer.
    /// </summary>
    public static bool IsChoice(AdvCommandData command) =>
        AdvCommandList.CommandExecList.ElementAtOrDefault(command.Id)?.Word == "jump"
        && command.As<AdvCommandData_Jump>().ButtonText != "";
}
