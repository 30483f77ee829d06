/*
 * Builds a visit to the lobby from two services, the room's and then the lobby's, which works on
 * top of it, and starts the login once both are initialized. Both ways out, unloading and
 * destruction, lead to EndVisit, where a flag lets the services be unregistered once per start.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>The lobby's scene. It is uncovered at once, and shows its own sky until the field is there.</summary>
public class LobbySceneManager : MenuSceneManager
{
    [SceneEntry(ESceneCategory.Menu, "LobbyBase.swf", "LobbyPopup.swf", "ChatFooter.swf")]
    public const string SceneName = "MenuLobby";

    private bool mHasServices;

    public override bool IsUnloadingFinished()
    {
        EndVisit();
        return base.IsUnloadingFinished();
    }

    protected override void OnStart()
    {
        base.OnStart();
        ResourceManager.Instance.SetResourceCategory((int)EResourceCategory.MenuLobby);
        var room = new FreeRunService();
        ServiceLocator.RegisterService(room);
        room.Initialize();
        var lobby = new LobbyService(room);
        ServiceLocator.RegisterService(lobby);
        lobby.Initialize();
        mHasServices = true;
        room.StateManager.ChangeStateAction += state =>
        {
            if (state == FreeRunStateManager.StateType.MainLoop)
                Get<Surroundings>()?.Enabled = false;
        };
        // The login comes last, because the lobby's state manager and the handler above must
        // already be listening when the room's state begins to change.
        room.RunLogin();
        ServiceLocator.Require<GuiManager>().ResetPreloadSwfList();
    }

    // A return to the logo may sweep the scene away without asking.
    protected override void OnDestroyInternal()
    {
        EndVisit();
        ServiceLocator.Get<GuiManager>()?.Reset();
        ResourceManager.Instance.DestroyResourceCategory((int)EResourceCategory.MenuLobby);
    }

    private void EndVisit()
    {
        if (!mHasServices)
            return;
        mHasServices = false;
        // The lobby goes first: while it is destroyed, its managers still take their handlers off
        // the room's state manager.
        ServiceLocator.UnregisterService<LobbyService>();
        ServiceLocator.UnregisterService<FreeRunService>();
    }
}
