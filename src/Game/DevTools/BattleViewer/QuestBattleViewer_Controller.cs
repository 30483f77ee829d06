/*
 * Fills a screen with drop-downs and rows, and on a tap of the start button asks the server for a
 * battle made of them. Show binds the controls, so it must run before anything is read. The field
 * and the ids go out in the request, while the camera pattern and the entered values wait in a
 * ViewerBattle, which works them into the answer. The result becomes the set-up of the battle
 * scene.
 */
using Menu;
using Vantrel.Assets;
using Vantrel.Battle.Quest;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.DevTools;

/// <summary>Puts a quest battle together of any field, dolls, enemies and values, and starts it for practice.</summary>
public class QuestBattleViewer_Controller : DeveloperScreen
{
    private const int DollRows = 5;
    private const int EnemyRows = 6;
    private const int DefaultField = 1001;

    /// <summary>
    /// The order is that of the places 1 to 5 in ViewerOffers.AvatarPartList. Each name also begins
    /// the name of a control, so its spelling must agree with the canvas.
    /// </summary>
    private static readonly string[] sAvatarParts = ["Hair", "Face", "Top", "Buttom", "Accessory"];

    private readonly RequestGuard mRequest = new();
    private List<CharacterSetting> mDollSettingList = [];
    private List<CharacterSetting> mEnemySettingList = [];
    private List<DropDown> mAvatarSetting = [];
    private DropDown mBackgroundSetting = null!;
    private DropDown mPatternList = null!;

    public override void Show()
    {
        var canvas = AddCanvas("mcBattleViewer");
        mBackgroundSetting = DropDown.BindTo(canvas, "BackgroundDropdown", ViewerOffers.FieldList);
        mPatternList = DropDown.BindTo(canvas, "CameraDropDown", ViewerOffers.CameraPatterns);
        mDollSettingList = [.. Enumerable.Range(1, DollRows).Select(row => CharacterSetting.DollSetting(canvas, row))];
        mEnemySettingList = [.. Enumerable.Range(1, EnemyRows).Select(row => CharacterSetting.EnemySetting(canvas, row))];
        mAvatarSetting =
        [
            .. sAvatarParts.Select(
                (part, index) => DropDown.BindTo(canvas, $"{part}Dropdown", ViewerOffers.AvatarPartList(index + 1))
            ),
        ];
        canvas.BindButton("BattleStart", OnBattleStartButtonClicked);
    }

    private static void GotoQuestBattleScene(QuestBattleInitializeData setUp)
    {
        // Nothing of the menus or of an earlier quest belongs in this battle.
        QuestEntry.Drop();
        QuestSceneDataService.ResetQuestSceneData();
        ServiceLocator.Require<GameObjectCacheService>().Doll.Dispose();
        // Stored after the old data is cleared and before the scene changes.
        SceneInitializationData.Set(setUp);
        CommonUtility.GoTo(QuestBattleSceneManager.SceneName);
    }

    private void OnBattleStartButtonClicked()
    {
        try
        {
            GenerateQuestBattleData();
        }
        catch (FormatException error)
        {
            App.Log.Write($"Generate quest data failed: {error.Message}");
        }
    }

    private void GenerateQuestBattleData()
    {
        // The rows are read here, once. What is entered while the answer is on its way does not
        // reach this battle.
        var battle = new ViewerBattle(
            mPatternList.Value,
            CharacterSetting.Read(mDollSettingList),
            CharacterSetting.Read(mEnemySettingList)
        );
        // The field "Fie_2003" is sent as 2003; without a readable choice DefaultField is sent.
        // The ids keep the order of the rows, by which the answer is matched later.
        var request = new BattleViewerRequestDataGenerator
        {
            Field = int.TryParse(mBackgroundSetting.Choice?.Replace("Fie_", ""), out int field) ? field : DefaultField,
            DollId = [.. battle.Dolls.Select(doll => doll.Id)],
            EnemyId = [.. battle.Enemies.Select(enemy => enemy.Id)],
            AvatarId = [.. mAvatarSetting.Select(part => int.Parse(part.Choice ?? ""))],
        };
        mRequest.Send(Calls.RequestViewerBattle, request, answer => GotoQuestBattleScene(battle.InitializeBattleData(answer)));
    }
}
