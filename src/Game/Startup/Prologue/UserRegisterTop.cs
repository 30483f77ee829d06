/*
 * Shows a name box filled with a random suggestion and registers the name that the player
 * confirms. OnAllBtn asks for confirmation, RequestRegisterInfo sends the name, and
 * RegisterInfoRes stores it, calls OnRegistered and sends an attribution event. Step TU060 is then
 * recorded and a story starts, whose end leads to GoToGacha, which records TU070 and opens the
 * gacha scene.
 */
using Vantrel.Adventure;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Asks for the player's name and suggests one. Whether a name will do is for the server to say.</summary>
public class UserRegisterTop : FrameImage
{
    private const int LongestName = 8;
    private const int DecisionSound = 103;

    private static readonly string[] sDefaultNameList =
    [
        "アルフレッド",
        "バート",
        "エリオット",
        "ギル",
        "ハリー",
        "イシュメル",
        "ジュドー",
        "カイル",
        "ライナス",
        "ノア",
        "パトリック",
        "レックス",
        "ヴァージル",
        "ユーグ",
        "エリック",
        "マース",
        "マルコ",
        "ファルマン",
        "ゲイリー",
        "コニー",
    ];

    private readonly InputWidget mUserNameText;

    public UserRegisterTop()
        : base("UserRegister.swf:mcMain")
    {
        mUserNameText = InputWidget.BindBox(this, "mcPopupWin/mcInputTouchArea/txtUserName", LongestName);
        mUserNameText.Text = App.Random.OneOf(sDefaultNameList);
        BindButton("mcPopupWin/mcAllBtn", DecisionSound, OnAllBtn);
    }

    public Action? OnRegistered { get; set; }

    private static void GoToGacha() =>
        TutorialProgressUtility.UpdateProgress(ETutorialProgress.TU070, () => CommonUtility.GoTo(MenuGacha.SceneName));

    private void OnAllBtn()
    {
        // The input is closed before its text is read. The text is kept in a local, so the
        // question and the request use the same name.
        mUserNameText.OnTriggerClose();
        string name = mUserNameText.Text;
        Messages.Ask("確認", $"「{name}」\nこのニックネームで\nよろしいですか？\n", () => RequestRegisterInfo(name));
    }

    private void RequestRegisterInfo(string name)
    {
        // Blocks a second press while the request runs. Only the failure callback gives the mouse
        // back, since success leads away from this form.
        MouseChildrenEnabled = false;
        Calls.UpdateLoginName.Send(
            new() { RegisterUserName = name },
            answer => RegisterInfoRes(name, answer),
            () => MouseChildrenEnabled = true
        );
    }

    private void RegisterInfoRes(string name, DownLink_RegisterInfo answer)
    {
        PlayerNames.Set(name, club: "");
        // Comes before the story is started; MenuUserRegister uses it to stop its cutscene.
        OnRegistered?.Invoke();
        App.Services.Attribution.Call(
            "sendEvent",
            "af_accountregistry",
            new Dictionary<string, string> { ["af_customer_user_id"] = answer.QuerinGameUserId }
        );
        TutorialProgressUtility.UpdateProgress(
            ETutorialProgress.TU060,
            () => AdventureUtility.StartSceneAdventure("Tutorial_0001_02_00_00", GoToGacha)
        );
    }
}
