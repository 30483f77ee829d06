/*
 * Plays the cut scenes of arrival and departure as states of an avatar. OnStart builds a scene for
 * the kind of room and hands it to Play, which keeps the means to stop it and passes Finish as its
 * callback. Finish tells the state manager's FinishStateAction, and whoever listens there decides
 * what follows. Leaving the state stops the scene.
 */
using Vantrel.Cutscene;

namespace Vantrel.Rooms;

/// <summary>
/// An avatar that a cut scene brings or takes away: through the gateway, or through the air where there is none.
/// </summary>
internal abstract class FreeRunAvatarStatePassage(FreeRunAvatar avatar) : FreeRunAvatarState(avatar)
{
    private Action? mStopCutScene;

    protected bool IsGateway => Room.FieldManager.IsGateway;

    public override void OnDestroy() => mStopCutScene?.Invoke();

    protected Process CreateCutScene(string pattern) =>
        RoomCutScene.Create(pattern, [Model.BaseObject], hasActorScript: true, Avatar.IsLocalAvatar);

    protected void Play(Process scene) => mStopCutScene = RoomCutScene.Play(scene, Finish);

    protected void Finish() => Avatar.StateManager.FinishStateAction?.Invoke(Avatar);
}

/// <summary>The arrival. Those who were there before the player have none.</summary>
internal sealed class FreeRunAvatarStateLogin(FreeRunAvatar avatar) : FreeRunAvatarStatePassage(avatar)
{
    private const float CutSceneHeight = 20.9f;

    private static readonly int sGoalKey = HashCodeUtility.GetHashCode(
        string.Format(MoveTo_SpecificPosition.MoveTo_SpecificPositionKey, 0)
    );

    /// <summary>
    /// The placeholders stay unfilled here, since the result is a pattern for CreateCutScene.
    /// </summary>
    public static string CutSceneName(bool isGateway) =>
        isGateway ? "Lobby/LockerArrival_0000_{0}_{1:D2}" : "Lobby/LobbyArrival_0000_{0}_{1:D2}";

    public override void OnStart()
    {
        if (!Avatar.IsLocalAvatar && Avatar.Information.IsFirstCreated)
        {
            // Reports the end from within OnStart, so a listener can change the state while
            // ChangeState is still running.
            Finish();
            return;
        }
        var scene = CreateCutScene(CutSceneName(IsGateway));
        // The gateway scene is given its goal as shared data; otherwise the avatar starts 20.9
        // above its place, from 0 to 20.9 for instance.
        if (IsGateway)
            scene.RegistSharedData(sGoalKey, Room.AvatarManager.PlaceOf(Avatar).position);
        else
            Model.Position += Vector3.UnitY * CutSceneHeight;
        Play(scene);
    }
}

/// <summary>The departure.</summary>
internal sealed class FreeRunAvatarStateLogout(FreeRunAvatar avatar) : FreeRunAvatarStatePassage(avatar)
{
    public override void OnStart()
    {
        // An emotion is a cut scene on the same model and has to end before the departure begins;
        // this also hides the mug.
        Model.StopEmotion();
        Play(CreateCutScene(IsGateway ? "Lobby/LockerDeparture_0000_{0}_{1:D2}" : "Lobby/LobbyDeparture_0000_{0}_{1:D2}"));
    }
}
