/*
 * Renders a created object through its own camera into a texture, and shows that texture in a
 * widget on the character. A tap sets mIsFinished through OnTurnEnding, after which the command
 * list calls OnEnd to take everything down. The command owns the object, the texture and the
 * widget from OnBegin to OnEnd.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Shows on a character what the camera of a moving object sees, until the player taps.</summary>
public sealed class AdvCommand_PlaySpine(AdvCharacterWidget slot, AdvCommandData_PlaySpine data) : AdvCommand
{
    public const string Folder = "Adventure/";
    public const int LargestSide = 2048;

    private SceneObject? mObject;
    private Camera? mCamera;
    private TextureWidget? mWidget;
    private bool mHasBegun;
    private bool mIsFinished;

    public override bool IsFinished => mIsFinished;

    public override void OnBegin()
    {
        mHasBegun = true;
        mObject = AdventureUtility.CreateObject(Folder + data.PrefabName);
        mCamera = mObject?.GetInChildren<Camera>();
        GDebug.Assert(mCamera != null, "failed to load: " + data.PrefabName);
        if (mCamera == null)
            return;
        // A render texture needs at least one pixel a side, so 0 becomes 1, and 5000 is cut to
        // 2048.
        int width = Math.Clamp(data.Width, 1, LargestSide);
        int height = Math.Clamp(data.Height, 1, LargestSide);
        mCamera.TargetTexture = new Texture(width, height, isRenderTarget: true) { IsPremultiplied = true };
        mWidget = new TextureWidget(mCamera.TargetTexture, false) { Position = data.Position, Scale = data.Scale };
        slot.CharacterBase.AddChild(mWidget);
    }

    // One that still waits behind another is left for the next tap.
    public override void OnTurnEnding() => mIsFinished = mHasBegun;

    public override void OnEnd()
    {
        // The widget goes first because it draws the texture disposed next.
        slot.CharacterBase.RemoveChild(mWidget, true);
        mCamera?.TargetTexture?.Dispose();
        mCamera?.TargetTexture = null;
        ResourceManager.Instance.DestroyGameObject(mObject);
    }
}
