using Vantrel.Logo;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.DevTools;

/// <summary>The menu from which every other scene of the developers is reached.</summary>
public class DebugMenuManager : DeveloperScreen
{
    private static readonly (string Name, Action Callback)[] sCallbackTable =
    [
        ("Main", LogoManager.ShowTitle),
        ("QuestViewer", Opens(DeveloperScenes.BattleViewer)),
        ("GvG", Opens(DeveloperScenes.GvgLobby)),
        ("AdvViewer", Opens(DeveloperScenes.StoryViewer)),
        ("Register", Opens(Menu.MenuUserRegister.SceneName)),
        ("WebViewTest", Opens(DeveloperScenes.WebView)),
        ("ErrorPopup", Opens(DeveloperScenes.ErrorPopups)),
        ("WebviewPopup", Opens(DeveloperScenes.WebViewPopup)),
        ("Reset", RequestReset),
    ];

    public override void Show() => CraeteDebugMenu();

    private void CraeteDebugMenu()
    {
        AddCanvas("mcMenu");
        AddButtons(sCallbackTable);
    }

    private static Action Opens(string scene) => () => Menu.CommonUtility.GoTo(scene);

    // The game's own copy of the progress stays as it is until the next start.
    private static void RequestReset() => Calls.UpdateProgress.Send(new() { Progress = (int)ETutorialProgress.OP0 });
}
