/*
 * Hands a portrait request to the thumbnail camera and readies the figure only while its picture
 * is taken. Draw notes the figure's activity and position at once; Begin and End go along as
 * callbacks and lean on those captured values. End gives back the activity and, if the figure was
 * to hide, the position, and then tells the caller.
 */
namespace Vantrel.Assets;

/// <summary>Takes the picture of a figure from head to foot, where it stands and as it moves.</summary>
internal static class WholeFigureThumbnail
{
    public const int Width = 100;
    public const int Height = 128;

    private static readonly Vector3 sCameraPlace = new(0, 1.25f, 3.5f);

    /// <param name="hides">The figure waits for its turn behind the main camera.</param>
    public static void Draw(SceneObject player, Texture texture, Action onFinished, bool hides)
    {
        var place = player.Transform;
        var sitting = new Sitting(player);
        bool wasActive = player.ActiveSelf;
        var position = place.LocalPosition;
        // Without a main camera or a skinned renderer the figure waits where it stands.
        if (
            hides
            && Camera.Main?.Transform is { } eye
            && player.GetInChildren<SkinnedMeshRenderer>(inactiveToo: true) is { } renderer
        )
            place.LocalPosition = eye.LocalPosition - eye.Forward * renderer.Bounds.Radius;

        var thumbnails = ThumbnailCameraBehaviour.ThumbCamera;
        thumbnails.Register(new(player, texture, thumbnails.SettingsFor(Width, Height), Vector2.Zero, Begin, End, onFinished));

        void Begin(Camera camera)
        {
            player.SetActive(true);
            player.GetInChildren<Animator>()?.ShowPose();
            sitting.Begin();
            // The place is 1.25 up and 3.5 ahead of the figure, so the half turn makes the camera
            // look back at it.
            camera.Transform.Position = place.Point(sCameraPlace);
            camera.Transform.Rotation = place.Rotation * Rotations.Euler(0, 180, 0);
        }

        void End(Camera camera)
        {
            sitting.End();
            player.SetActive(wasActive);
            if (hides)
                place.LocalPosition = position;
            onFinished();
        }
    }
}
