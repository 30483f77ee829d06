/*
 * Shows one island as a picture that slides sideways, with an icon for each place. SetView clears
 * the previous island, sets the scroll limits from the picture and the screen, adds the icons and
 * centres on one of them. It returns that place to the caller, and SelectPlace marks an icon as
 * chosen. Taps on search places are reported through OnSearchPlaceTapped.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The picture of an island with an icon on each of its places.</summary>
public class IslandWidget : SliderWidget
{
    private readonly SpriteWidget mIslandSprite = new();
    private readonly List<PlaceIconWidget> mIcons = [];

    public IslandWidget() => AddChild(mIslandSprite);

    public Action<PlaceDataModel>? OnSearchPlaceTapped { get; init; }

    /// <summary>Shows an island around the wanted place, or around its first, and returns that place.</summary>
    public PlaceDataModel? SetView(IslandTop top, int wantedPlaceId)
    {
        Reset();
        mIslandSprite.ShowPicture(done => done(ResourceManager.Instance.GetIslandTopImage(top.IslandId)));
        var picture = mIslandSprite.PictureSize;
        mIslandSprite.Position = picture / 2;
        ClipRect = new Area(0, 0, picture.X, picture.Y);
        var screen = MovieClipOverlayCameraBehaviour.ScreenRectToUi();
        // A picture 2000 wide on a screen from 0 to 960 may slide from -1040 to 0, so neither edge
        // of it moves inside the screen.
        scrollMin = new Vector2(screen.Right - picture.X, 0);
        scrollMax = new Vector2(screen.X, 0);

        // Story places take precedence: search places are used only if there are none. In either
        // case a place whose BattleFlag is 0 becomes ADV.
        bool hasStory = top.MainQuestPlaceListCount != 0;
        var battleType = hasStory ? QuestType.MAIN : QuestType.SEARCH;
        foreach (var place in hasStory ? top.MainQuestPlaceList : top.SearchQuestPlaceListList)
            AddIcon(new(place.Story.BattleFlag == 0 ? QuestType.ADV : battleType, place));

        // An unknown id falls back to the first icon. An island without places gives null, and the
        // view is then worked out from 0.
        var focus = mIcons.Find(icon => icon.placeDataModel.placeData.PlaceId == wantedPlaceId) ?? mIcons.FirstOrDefault();
        float middle = focus?.Position.X ?? 0;
        // Moves the focused icon towards the middle of the screen: with a middle of 480 and an
        // icon at 700 the shift is -220. This relies on Reset having put Position back to zero.
        Position += CalculateBorder(new Vector2(screen.X + screen.Width / 2 - middle, 0));
        return focus?.placeDataModel;
    }

    public void SelectPlace(int placeId)
    {
        // Every icon is set again, so the former choice is cleared. An id that matches none leaves
        // no icon selected.
        foreach (var icon in mIcons)
            icon.SetState(icon.placeDataModel.placeData.PlaceId == placeId ? PlaceState.SELECT : PlaceState.REREASE);
    }

    private void Reset()
    {
        ResetFlick();
        Position = Vector2.Zero;
        foreach (var icon in mIcons)
            RemoveChild(icon, isDestroy: true);
        mIcons.Clear();
    }

    private void AddIcon(PlaceDataModel place)
    {
        var icon = new PlaceIconWidget(place);
        icon.OnMouseClickCallback += _ =>
        {
            // Letting go after a slide also counts as a click on the icon below, and must not
            // choose it.
            if (WasDragged)
                return;
            SystemSound.Play(SystemSound.Confirm);
            if (place.type == QuestType.SEARCH)
                OnSearchPlaceTapped?.Invoke(place);
        };
        mIcons.Add(icon);
        AddChild(icon);
    }
}
