using Menu;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest.Gui;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>
/// Turns a quest battle into a lesson, step by step. The screen takes no touch but the one that a step asks for. The machine
/// hangs on its battle alone, and so ends with it.
/// </summary>
public abstract partial class PrologueStateMachine
{
    private const string Pages = "Hud_QuestTutorial00.swf";
    private const string Masks = "Hud_QuestTutorial01.swf";
    private const int BlockMask = 12;

    /// <summary>Before the first step and after the last.</summary>
    private static Step NullStep { get; } = new(() => true);

    private Queue<Step> mSteps = [];
    private FrameImage? mBlockMask;
    private Step mStep = NullStep;
    private int mCounter;

    protected static QuestBattleManager Battle => QuestBattleManager.Instance;
    protected static QuestHud Hud => QuestHud.Current ?? throw new InvalidOperationException("The battle has no screen.");
    protected static Gui.QuestPanelBaseWidget Panels => Hud._PanelBase;
    protected static GuiManager Layers => ServiceLocator.Require<GuiManager>();
    protected static ActionCommandManager Commands => ServiceLocator.Require<ActionCommandManager>();

    /// <summary>Begins the lesson of the battle that has just been made, if it is one of the prologue's.</summary>
    public static void RunIfDue()
    {
        if (TutorialProgressUtility.GetProgress() >= ETutorialProgress.OP100)
            return;
        var story = SceneInitializationData.Get()?.As<QuestBattleInitializeData>().StoryId;
        if (story == StoryId.FromMaster(PrologueDataCreator.FirstBattle))
            new PrologueStateMachine1().Run();
        else if (story == StoryId.FromMaster(PrologueDataCreator.SecondBattle))
            new PrologueStateMachine2().Run();
        else if (story == StoryId.FromMaster(PrologueDataCreator.ThirdBattle))
            new PrologueStateMachine3().Run();
    }

    protected abstract IEnumerable<Step> Steps();

    protected virtual void Run()
    {
        mSteps = new(Steps());
        Layers.PreloadData(Pages);
        Layers.PreloadData(Masks);
        Battle.OnUpdateCallback += Update;
    }

    private void Update()
    {
        mCounter++;
        if (mBlockMask == null)
        {
            mBlockMask = new FrameImage($"{Masks}:TutoMask{BlockMask:D4}") { MouseEnabled = true };
            Layers.Mask.AddChild(mBlockMask);
        }
        while (mStep.IsDone())
        {
            mStep.OnExit?.Invoke();
            mStep = mSteps.Count > 0 ? mSteps.Dequeue() : NullStep;
            if (mStep == NullStep)
                return;
            mCounter = 0;
            mBlockMask.IsVisible = !mStep.IsOpen;
            BlockBattleUI(!mStep.IsOpen);
            mStep.OnEnter?.Invoke();
        }
    }

    /// <summary>The screen stays in sight, but none of its buttons takes a touch.</summary>
    private static void BlockBattleUI(bool block) => QuestHud.Current?.MouseChildrenEnabled = !block;

    /// <summary>One step of a lesson. It is asked in every update of the battle whether it is done.</summary>
    protected sealed record Step(Func<bool> IsDone)
    {
        public Action? OnEnter { get; init; }
        public Action? OnExit { get; init; }

        /// <summary>The player may touch what is on the screen.</summary>
        public bool IsOpen { get; init; }
    }
}
