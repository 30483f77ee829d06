namespace Vantrel.Gui;

/// <summary>Asks the player something before or beside the game's own screens, and runs what the answer calls for.</summary>
public class PlatformDialog : Component
{
    private static readonly PerGame<PlatformDialog?> sInstance = new();

    private readonly IDialogInterface mDialog;
    private Action? mPositiveDelegate;
    private Action? mNegativeDelegate;

    public PlatformDialog() => mDialog = new StageDialog(OnPositive, OnNegative);

    public enum Type
    {
        SubmitOnly = 0,
        OKCancel = 1,
    }

    /// <summary>Shows a message. With a single button every way of closing it counts as that button.</summary>
    public static void Show(string message, Type buttonType, Action? positiveDelegate, Action? negativeDelegate = null)
    {
        if (!sInstance.Value.Exists())
            sInstance.Value = Make();
        var asking = sInstance.Value;
        asking.mPositiveDelegate = positiveDelegate;
        asking.mNegativeDelegate = buttonType == Type.SubmitOnly ? positiveDelegate : negativeDelegate;
        asking.mDialog.Show(message, buttonType);
    }

    private static PlatformDialog Make()
    {
        var place = new SceneObject(nameof(PlatformDialog));
        App.Scenes.Persist(place);
        return place.Add<PlatformDialog>();
    }

    private void OnPositive() => Answer(mPositiveDelegate);

    private void OnNegative() => Answer(mNegativeDelegate);

    private void Answer(Action? chosen)
    {
        mPositiveDelegate = null;
        mNegativeDelegate = null;
        chosen?.Invoke();
    }
}
