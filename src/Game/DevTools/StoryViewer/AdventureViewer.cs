/*
 * Offers two lists, one of stories and one of tutorial steps, each with a button that acts on the
 * choice. Starting a story destroys the canvas, and Show builds it anew when the story ends.
 * Changing the step hides the canvas and leads to the top of the game, or brings the canvas back
 * with the earlier step.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.Adventure;
using Vantrel.Common;
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>Plays any story, and moves the account to any step of the tutorial.</summary>
public class AdventureViewer : DeveloperScreen
{
    private static readonly ETutorialProgress[] sProgressValueList = Enum.GetValues<ETutorialProgress>();
    /// <summary>
    /// Runs parallel to sProgressValueList: both come in the order of the enum's values, so an
    /// index in the dropdown fits either.
    /// </summary>
    private static readonly string[] sProgressNameList = Enum.GetNames<ETutorialProgress>();

    private FrameImage mCanvas = null!;
    /// <summary>
    /// Null until the first Show; afterwards the old dropdown still tells which story was chosen,
    /// so the choice outlives the canvas.
    /// </summary>
    private DropDown? mAdvNameDropdown;
    private DropDown mProgressDropdown = null!;

    /// <summary>Also after a story, which may have reset the interface.</summary>
    public override void Show()
    {
        int step = Array.IndexOf(sProgressValueList, TutorialProgressUtility.GetProgress());
        string[] stories = AdventureUtility.FindAdventureData();
        mCanvas = AddCanvas("ViewerCanvas");
        mAdvNameDropdown = DropDown.BindTo(mCanvas, "AdvNameDropdown", stories, mAdvNameDropdown?.Value ?? 0);
        mAdvNameDropdown.OnChanged = OnAdvNameSelected;
        mProgressDropdown = DropDown.BindTo(mCanvas, "ProgressDropdown", sProgressNameList, step);
        mCanvas.BindButton("mcStartBtn", OnStartClicked);
        mCanvas.BindButton("mcProgressBtn", OnProgressCliocked);
        mCanvas.BindButton("mcBackBtn", BackToMenu);
    }

    /// <summary>A story begins with the button, and not when it is chosen.</summary>
    private static void OnAdvNameSelected(int index) { }

    private void OnStartClicked()
    {
        if (mAdvNameDropdown?.Choice is not { } story)
            return;
        Gui.Root.RemoveChild(mCanvas, isDestroy: true);
        AdventureUtility.StartAdventure(story, OnAdventureFinished);
    }

    private void OnAdventureFinished()
    {
        // The screen may have been left while the story ran.
        if (IsAlive)
            Show();
    }

    private void OnProgressCliocked()
    {
        if (mProgressDropdown.Choice == null)
            return;
        // Read before the update, because TakeBack needs the step that held until then.
        var before = TutorialProgressUtility.GetProgress();
        mCanvas.IsVisible = false;
        TutorialProgressUtility.UpdateProgress(sProgressValueList[mProgressDropdown.Value], ErrorPopup.GotoTop, TakeBack);

        // Writes the old step straight into the runtime data instead of calling UpdateProgress
        // again.
        void TakeBack()
        {
            ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.TutorialProgress, (int)before);
            mCanvas.IsVisible = true;
        }
    }
}
