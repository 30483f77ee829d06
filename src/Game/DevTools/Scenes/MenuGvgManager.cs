/*
 * Shows twenty buttons, one for each place of the practice room, and fills them from the server's
 * list of users. A press claims the place for this account and then asks for the list again, so
 * what the screen shows comes from the server and not from the press itself. The Start button
 * appears only when the list holds a place of this account. Buttons and character ids are matched
 * by the button's Index.
 */
using Vantrel.Account;
using Vantrel.Battle.Gvg;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.DevTools;

/// <summary>Lets a developer take any free place of the practice room, and fight from there.</summary>
public class MenuGvgManager : DeveloperScreen
{
    /// <summary>
    /// Also the distance between the two teams in sButtonNameTable: the first ten names belong to
    /// team 0, the next ten to team 1.
    /// </summary>
    private const int PlacesOfTeam = 10;
    private const string Free = "Empty";

    private static readonly string[] sButtonNameTable =
    [
        "01.バラ",
        "02.コスモス",
        "03.チューリップ",
        "04.サクラ",
        "05.アジサイ",
        "06.アルストロメリア",
        "07.コチョウラン",
        "08.ダリア",
        "09.ジャスミン",
        "10.アネモネ",
        "11.マーキュリー",
        "12.ヴィーナス",
        "13.サン",
        "14.ムーン",
        "15.アース",
        "16.マーズ",
        "17.ジュピター",
        "18.サターン",
        "19.ユラナス",
        "20.ネプチューン",
    ];

    private readonly List<TestButton> mSelectButtonList = [];

    /// <summary>By button, from the last list; none where that had no record of use.</summary>
    private readonly int?[] mCharacterIdList = new int?[sButtonNameTable.Length];
    private TestButton mStartButton = null!;

    private static string AccountId => ServiceLocator.Require<AccountManager_Vantrel>().GetAccountID();

    public override void Show()
    {
        AddCanvas("mcGround");
        AddButton("Update", Middle, 50, RequestUpdateLoginDataList);
        mStartButton = AddButton("Start", Middle, 1080, () => GvgBattleSceneManager.Enter(GuildBattleStarter.PracticeServerId));
        mStartButton.IsVisible = false;
        foreach (var (index, name) in sButtonNameTable.Index())
        {
            int x = index < PlacesOfTeam ? LeftColumn : RightColumn;
            // The rows start again at the top for the second column: index 13 stands in the right
            // column at 150 + 90 * 3 = 420.
            int y = 150 + 90 * (index % PlacesOfTeam);
            mSelectButtonList.Add(AddButton(name, x, y, () => RequestGvgRoomUserUpdate2(index)));
            // ShowPlace stores the character id under this Index, and the click handler reads it
            // with the same number.
            mSelectButtonList[index].Index = index;
        }
        RequestUpdateLoginDataList();
    }

    private void RequestUpdateLoginDataList() => HttpRequest.Get(Calls.ListGvgRoomUsers.Url(), OnResponseUpdateLoginDataList);

    private void OnResponseUpdateLoginDataList(bool isOk, object? data)
    {
        if (!isOk || !IsAlive)
            return;
        // Old ids go before the new list is looked at, so an answer without data leaves buttons
        // that do nothing when pressed.
        Array.Clear(mCharacterIdList);
        mStartButton.IsVisible = false;
        if (data is not BinarizedData list)
            return;
        // Zip stops at the shorter side, so a short list leaves the last buttons without an id.
        foreach (var (button, place) in mSelectButtonList.Zip(list.As<ClientGvgRoomLoginListData>().LoginListList))
            ShowPlace(button, place);
    }

    private void ShowPlace(TestButton button, ClientGvgRoomLoginData place)
    {
        var id = (CharacterId)place._CharacterId;
        // A larger MainId would reach into the other team's names or past the table. Such a place
        // gets no id, and its button stays idle.
        if (id.MainId >= PlacesOfTeam)
            return;
        bool isOwn = place.SnsUserAccountId == AccountId;
        string mark =
            isOwn ? "(*)"
            : place.SnsUserAccountId == Free ? ""
            : "(x)";
        // The name follows the character id, not the button's position: TeamId 1 with MainId 3
        // gives index 13, "14.ムーン".
        button.SetText(mark + sButtonNameTable[id.MainId + PlacesOfTeam * id.TeamId]);
        mCharacterIdList[button.Index] = place._CharacterId;
        // Gathers over the whole list; a plain assignment would let a later place hide the button
        // again.
        mStartButton.IsVisible |= isOwn;
    }

    private void RequestGvgRoomUserUpdate2(int index)
    {
        if (mCharacterIdList[index] is { } id)
            Calls.UpdateGvgRoomUser.Send(
                new()
                {
                    SnsUserId = "",
                    SnsUserAccountId = AccountId,
                    _CharacterId = id,
                },
                RequestUpdateLoginDataList
            );
    }
}
