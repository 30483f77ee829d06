using Vantrel.Adventure;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The event's notice, and those of its stories that the player has seen, to be played again over the scene.</summary>
public class EventReleaseHelpPopup : EventListPopup<EventReleaseHelpStoryItem>
{
    private const string Window = "mcHelpWin/";

    public EventReleaseHelpPopup(EventReleaseStorage storage)
        : base(storage, "mcPopupHelp", Window + "mcScrollParent02", Window + "mcBtnClose")
    {
        var banner = Bind<FrameImage>(Window + "mcHelpBanner");
        banner.MouseEnabled = true;
        // The id that was asked for may be 0, which has no notice.
        banner.OnMouseClickCallback = _ => Destination.ShowEventNotice(storage.getData.EventId);
        mcScrollParent.Rows.Add<ButtonWidget>(
            $"{EventRelease.SwfName}:mcHelpBtn00",
            (row, story) => row.SetText("txtHelpBtn", story.StoryName)
        );
        mcScrollParent.Rows.OnClicked = GoToADV;
    }

    public override void Request() =>
        Ask(Calls.GetEventHelp, help => mcScrollParent.Show(help.ItemIListList.Where(story => story.IsCleared == 1)));

    private void GoToADV(EventReleaseHelpStoryItem story)
    {
        if (!IsOpen)
            return;
        ClosePopup();
        AdventureUtility.StartAdventure(
            $"{StoryId.FromMaster(story.StoryId)}_00_00",
            () =>
            {
                OpenPopup();
                EventRelease.PlayMusic();
            }
        );
    }
}
