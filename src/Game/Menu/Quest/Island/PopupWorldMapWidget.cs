/*
 * Asks the server for the islands, sets an icon for each on a map that slides sideways, and then
 * opens. The map picture and the icons hang on one slider, so they move together. A tap on another
 * island goes to QuestManager.ChangeIsland, whose answer closes this popup through
 * QuestUIWidget.CloseWorldMap; a refusal leaves it open.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The map of the islands that the player has reached. A tap on one sails there.</summary>
public class PopupWorldMapWidget : FrontPopupBaseWidget
{
    private const int DEFAULT_WORLD_ID = 1;
    private const float HiddenWidth = 912;

    private readonly QuestManager mManager;
    private readonly RequestGuard mRequest = new();
    /// <summary>
    /// scrollMax stays at zero, so x runs from -912 to 0 and y cannot move. At x = -900 a drag of
    /// -50 is cut to -12.
    /// </summary>
    private readonly SliderWidget mWorldMapSlider = new() { scrollMin = new Vector2(-HiddenWidth, 0) };
    private readonly EmptyWidget mIcons = new();

    public PopupWorldMapWidget(QuestManager manager)
        : base($"{MenuQuest.SwfName}:mcPopupWorldMap")
    {
        mManager = manager;
        // Its picture is waited for only where it lies in view, and without one it is a point.
        var map = new SpriteWidget { Position = new(Screen.ReferenceWidth / 2, Screen.ReferenceWidth / 2) };
        map.ShowPicture(
            done => ResourceManager.Instance.GetWorldMapImageAsync(DEFAULT_WORLD_ID, done),
            () => map.Position = map.PictureSize / 2
        );
        mWorldMapSlider.AddChild(map);
        mWorldMapSlider.AddChild(mIcons);
        Bind<FrameImage>("mcPopupBase/mcWorldMapPosition").AddChild(mWorldMapSlider);
        BindButton("mcPopupBase/mcCloseBtn", ClosePopup);
    }

    public void Request() =>
        mRequest.Send(
            Calls.GetWorldData,
            world =>
            {
                // The popup is kept between openings, so without this the icons of the last answer
                // would remain beside the new ones.
                mIcons.RemoveAllChildren(isDestroy: true);
                foreach (var island in world.IslandListList)
                    mIcons.AddChild(Icon(island));
                ShowPopup();
            }
        );

    private FrameImage Icon(IslandData island)
    {
        // While no island has been answered yet, response is null and the comparison is false.
        bool isHere = island.IslandId == mManager.response?.IslandId;
        var icon = new FrameImage($"{MenuQuest.SwfName}:mcIslandIcon")
        {
            MouseEnabled = true,
            Position = new(island.PositionX, island.PositionY),
        };
        icon.Bind<FrameImage>("mcIslandIconPosition")
            .ShowPicture(done => ResourceManager.Instance.GetIslandIconAsync(island.IslandId, done));
        icon.Bind<BadgeWidget>("mcBadge").AddNumber(island.BadgeNumber);
        icon.SetText("txtIslandName", island.IslandName);
        icon.SetVisible("mcNextIcon", island.IsNew == 1);
        icon.SetVisible("mcShipIcon", isHere);
        icon.OnMouseClickCallback += _ =>
        {
            // A drag may end on an icon as a click. WasDragged adds up the whole path, so 10 units
            // there and 10 back exceed the slack of 16.
            if (mWorldMapSlider.WasDragged || !IsOpen)
                return;
            SystemSound.Play(SystemSound.Confirm);
            if (isHere)
                HidePopup();
            else
                mManager.ChangeIsland(island.IslandId);
        };
        return icon;
    }
}
