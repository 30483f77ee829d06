/*
 * Plays a particle effect that follows the pointer and keeps its camera on only while there is
 * something to show. A press switches the camera on and starts the effect, a release stops it, and
 * Update switches the camera off once no particle is alive. If either object is missing, the
 * constructor returns before it subscribes, so the handlers never meet the null fields.
 */
namespace Vantrel.Engine;

/// <summary>Lets an effect follow the finger. Without the effect or its camera in the root scene touches show nothing.</summary>
public class TapEffectManager
{
    private readonly Particles mTapEffect = null!;
    private readonly Camera mTapEffectCamera = null!;

    public TapEffectManager(InputManager manager)
    {
        var place = App.Scenes.Find("TapEffectCamera");
        if (place?.Get<Camera>() is not { } camera || place.Transform.Child("ef_Tap_star")?.Get<Particles>() is not { } effect)
        {
            App.Log.Write("The root scene has no TapEffectCamera with an ef_Tap_star, so touches show no effect.");
            return;
        }
        mTapEffectCamera = camera;
        mTapEffect = effect;
        manager.OnMouseDownAnyCallback += OnMouseDown;
        manager.OnMouseUpAnyCallback += OnMouseUp;
        manager.OnUpdate += Update;
        mTapEffect.Object.SetActive(true);
        mTapEffect.Stop();
    }

    private void OnMouseDown(InputManager manager)
    {
        mTapEffectCamera.Object.SetActive(true);
        // Moved before Play, so that the effect starts under the finger and not where it was last.
        Follow();
        mTapEffect.Play();
    }

    private void Update(InputManager manager)
    {
        if (!mTapEffectCamera.Object.ActiveSelf)
            return;
        Follow();
        if (!mTapEffect.IsAnyAlive)
            mTapEffectCamera.Object.SetActive(false);
    }

    /// <summary>
    /// Leaves the camera on, so that particles still alive stay visible until Update finds none.
    /// </summary>
    private void OnMouseUp(InputManager manager) => mTapEffect.Stop();

    private void Follow() => mTapEffect.Transform.Position = mTapEffectCamera.ScreenRay(App.Input.Pointer.Position).Origin;
}
