using System.Text;
using CustomUrlScheme;
using Menu;
using Vantrel.Account;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Prologue;
using Vantrel.Records;
using Vantrel.Title;

namespace Vantrel.Startup;

/// <summary>Reports the link of a partner with which the game was started, tells what has come of it, and goes on.</summary>
public class UrlSchemeRewardManager : Component
{
    /// <summary>The place in an answer's envelope that tells where the piece after its data begins.</summary>
    private const int EndOfDataSlot = 16;

    private static readonly UrlSchemeReward[] sPartners = [new UrlSchemeRewardAtom(), new UrlSchemeRewardPlayBit()];

    /// <param name="finishCallback">Gets the server's word, which is empty without an answer.</param>
    public static void CreateUrlSchemeReward(Action<string> finishCallback, string queryParams) =>
        HttpRequest.Get(
            $"{HostConfig.Instance.HttpDomain}/api/webview/startup/notice?{queryParams}",
            AccountManager_Vantrel.GetToken(),
            (_, answer) => finishCallback(answer is BinarizedData data ? WordOf(data) : "")
        );

    /// <summary>The link's own pairs, the partner's name and the account's number.</summary>
    public static string QueryOf(Dictionary<string, string> link, string accountId)
    {
        var pairs = new OrderedDictionary<string, string>();
        foreach (var (key, value) in link)
            pairs[Uri.UnescapeDataString(key)] = Uri.UnescapeDataString(value);
        pairs.Remove(QuarnUrlScheme.SchemeName);
        pairs["scheme"] = link[QuarnUrlScheme.SchemeName].Replace("://", "");
        pairs["guid"] = accountId;
        return string.Join('&', pairs.Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}"));
    }

    protected override void Start()
    {
        if (!Menu.CommonUtility.CheckIsGuiManagerInitialized(Start))
            return;
        ServiceLocator.Require<Gui.GuiManager>().Root_Background.AddChild(new Gui.FrameImage("NowLoading.swf:curtain"));
        var link = QuarnUrlScheme.ParseUrlParams(QuarnUrlScheme.GetCustomUrlScheme());
        if (link == null || Array.Find(sPartners, partner => partner.Scheme == link[QuarnUrlScheme.SchemeName]) is not { } found)
            NextScene();
        else
            Report(found, QueryOf(link, ServiceLocator.Require<AccountManager_Vantrel>().GetAccountID()));
    }

    private static string WordOf(BinarizedData data)
    {
        byte[] answer = data.GetByteData();
        int end = Math.Clamp(BitConverter.ToInt32(answer, EndOfDataSlot), data.BaseOffset, answer.Length);
        return Encoding.UTF8.GetString(answer.AsSpan(data.BaseOffset..end)).Split('\0')[0];
    }

    private static void NextScene()
    {
        bool isNew = TutorialProgressUtility.GetProgress() < ETutorialProgress.OP100;
        if (!isNew)
            ServiceLocator.Require<SoundManager>().PlayMusic(TitleScene.TitleMusic);
        Menu.CommonUtility.GoTo(isNew ? PrologueScene.SceneName : TitleScene.SceneName);
    }

    private static void Report(UrlSchemeReward partner, string query) =>
        CreateUrlSchemeReward(word => partner.ShowMessage(word, () => Report(partner, query), NextScene), query);
}

/// <summary>Runs the scene of a partner's link.</summary>
public class UrlSchemeRewardSceneManager : StartUpSceneManager
{
    public const string SceneName = "SceneUrlSchemeReward";

    public override bool IsLoadingFinished() => true;
}
