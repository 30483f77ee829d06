/*
 * Samples the pointer on each update between press and release, then compares the oldest and
 * newest sample still held. Only the press handler stays subscribed; it adds the update and
 * release handlers, and the release removes them again. One stroke can raise both callbacks, since
 * the second merely drops the condition on where it began.
 */
namespace Vantrel.Engine;

/// <summary>Recognises a quick stroke when the finger is lifted, from where it was during the last frames.</summary>
public class FlickManager
{
    /// <summary>The stroke began near the press.</summary>
    public Action<Vector3, Vector3>? OnFlickCallback;
    public Action<Vector3, Vector3>? OnFlickIgnoreStartPositionCallback;
    /// <summary>
    /// Squared pixels, to match DistanceSquared: 1600 means 40 pixels, and 100 below means 10.
    /// </summary>
    public readonly float cFlickStartMaxDistanceSqr = 1600;
    public readonly float cFlickMinDistanceSqr = 100;
    /// <summary>
    /// The ring holds one less than its size, so 19 samples remain.
    /// </summary>
    public readonly int cPositionListSize = 20;
    private readonly RingBuffer<Vector3> mPositionList;

    public FlickManager(InputManager manager)
    {
        mPositionList = new RingBuffer<Vector3>(cPositionListSize);
        manager.OnMouseDownAnyCallback += OnMouseDown;
    }

    private Vector3 First => mPositionList[0];
    private Vector3 Last => mPositionList[mPositionList.Length - 1];

    /// <summary>Pixels from the bottom left as pixels from the top left.</summary>
    public static Vector3 ConvertScreenPositionToSwfPosition(Vector3 position) =>
        position with
        {
            Y = App.Screen.Height - position.Y,
        };

    /// <summary>
    /// In a long drag the early samples have dropped out, so First may lie far from the press and
    /// the flick is refused.
    /// </summary>
    public bool IsFlickValid(InputManager manager) =>
        IsFlickIgnoreStartPositionValid(manager)
        && Vector3.DistanceSquared(First, manager.LastButtonDownPositionAny) < cFlickStartMaxDistanceSqr;

    /// <summary>
    /// The length is tested first because a release before any update leaves no sample to read.
    /// </summary>
    public bool IsFlickIgnoreStartPositionValid(InputManager manager) =>
        mPositionList.Length > 0 && Vector3.DistanceSquared(First, Last) > cFlickMinDistanceSqr;

    private void OnMouseDown(InputManager manager)
    {
        manager.OnUpdate += Update;
        manager.OnMouseUpAnyCallback += OnMouseUp;
    }

    private void Update(InputManager manager) => mPositionList.AddLast(new Vector3(App.Input.Pointer.Position, 0));

    private void OnMouseUp(InputManager manager)
    {
        if (IsFlickValid(manager))
            Multicast.Raise(OnFlickCallback, First, Last);
        if (IsFlickIgnoreStartPositionValid(manager))
            Multicast.Raise(OnFlickIgnoreStartPositionCallback, First, Last);
        // Must follow the checks and callbacks, which read the samples; the next press then starts
        // empty.
        mPositionList.Clear();
        manager.OnUpdate -= Update;
        manager.OnMouseUpAnyCallback -= OnMouseUp;
    }
}
