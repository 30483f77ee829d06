using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A place of an island and the kind of its quest.</summary>
public sealed record PlaceDataModel(QuestType type, PlaceData placeData);

/// <summary>The frames of a place's icon.</summary>
public enum PlaceState
{
    SELECT = 0,
    REREASE = 1,
}

/// <summary>A place on the island. The ship hovers over the chosen one.</summary>
public class PlaceIconWidget : FrameImage
{
    private const int Open = 0;
    private const int Cleared = 1;
    private const int Locked = 2;

    public PlaceIconWidget(PlaceDataModel model)
        : base($"{MenuQuest.SwfName}:mcPlaceIcon")
    {
        placeDataModel = model;
        var place = model.placeData;
        var story = place.Story;
        MouseEnabled = true;
        Position = new Vector2(place.PositionX, place.PositionY);
        SetText("txtPlaceName", place.PlaceName);
        SetFrame(
            "mcPlaceMark",
            story.IsUnLock == 0 ? Locked
                : story.IsCleared != 0 ? Cleared
                : Open
        );
        SetVisible("mcBadge", CheckExclamation());
    }

    public PlaceDataModel placeDataModel { get; }

    public void SetState(PlaceState state) => CurrentFrame = (int)state;

    public bool CheckExclamation() =>
        placeDataModel is { type: QuestType.SEARCH, placeData.Story: { IsUnLock: not 0, IsCleared: 0 } };
}
