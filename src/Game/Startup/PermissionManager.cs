/*
 * Asks for the missing permissions one at a time and loads the next scene once none is left.
 * Update runs whatever step mUpdateAction holds: UpdateRequest works for one frame and puts
 * UpdateWait in its place, and the player's answer brings UpdateRequest back. mRequestIndex moves
 * on only after a grant, so a plain refusal leads to the same question again.
 */
using GameEngine.Permission;

namespace Vantrel.Permission;

/// <summary>Asks for every missing permission and then starts the game.</summary>
public class PermissionManager : Component
{
    private const string TransitionSceneName = LoadingManager.SceneGameManagerName;

    private Action mUpdateAction = UpdateWait;
    private string[] mRequestArray = [];
    private int mRequestIndex;
    private bool mIsInitRequest;

    protected override void Start() => InitializeRequestPermission();

    protected override void Update() => mUpdateAction();

    // The player may have been in the system's settings.
    protected override void OnPause(bool paused)
    {
        // While a round of questions runs, mIsInitRequest is true, so a mere return to the game
        // does not restart it. After DeniedForGood it is false, and the return checks the
        // permissions afresh.
        if (!paused && !mIsInitRequest)
            InitializeRequestPermission();
    }

    private void InitializeRequestPermission()
    {
        mUpdateAction = UpdateRequest;
        mRequestArray = PermissionUtility.CheckPermissionArray();
        mRequestIndex = 0;
        mIsInitRequest = true;
    }

    private void UpdateRequest()
    {
        // Set before the dialogue opens, or the next frame would open a second one.
        mUpdateAction = UpdateWait;
        if (mRequestIndex >= mRequestArray.Length)
        {
            App.Scenes.Load(TransitionSceneName);
            return;
        }
        string permission = mRequestArray[mRequestIndex];
        PermissionUtility.ShowPermissionMessage(() => PermissionUtility.RequestPermission(permission, OnResponse));
    }

    private static void UpdateWait() { }

    /// <summary>An answer that nobody knows counts as a no, and the question comes again.</summary>
    private void OnResponse(PermissionAnswer answer)
    {
        if (answer == PermissionAnswer.DeniedForGood)
        {
            mIsInitRequest = false;
            App.Permissions.OpenSettings();
            return;
        }
        if (answer == PermissionAnswer.Granted)
            mRequestIndex++;
        mUpdateAction = UpdateRequest;
    }
}
