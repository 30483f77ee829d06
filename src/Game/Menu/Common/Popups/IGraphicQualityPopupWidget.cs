/*
 * Ties three buttons to the graphics quality held by CommonUtility, for a popup that implements
 * the interface. Initialize marks the current choice and adds the click handlers; a click sets and
 * saves the new quality, updates the buttons and has the cached objects follow. Choices pairs each
 * button with its quality for both the marking and the clicks.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using GraphicQualityType = Vantrel.Engine.GameConfig.GraphicQualityType;

namespace Menu;

/// <summary>A popup in which the player chooses the graphics quality.</summary>
public interface IGraphicQualityPopupWidget
{
    ButtonWidget HighQualityButton { get; }
    ButtonWidget MiddleQualityButton { get; }
    ButtonWidget LowQualityButton { get; }
}

/// <summary>The three buttons of that choice. The chosen one cannot be pressed.</summary>
public static class IGraphicQualityPopupWidgetExtention
{
    public static void Initialize(this IGraphicQualityPopupWidget popup) =>
        popup.Initialize(Vantrel.Common.CommonUtility.Instance.GraphicQuality);

    public static void Initialize(this IGraphicQualityPopupWidget popup, GraphicQualityType quality)
    {
        popup.UpdateButtons(quality);
        // Handlers are added, not replaced, so a second Initialize on the same popup would make
        // one click run them twice.
        foreach (var (button, choice) in popup.Choices())
            button.OnButtonClickedCallback += _ =>
            {
                Vantrel.Common.CommonUtility.Instance.SetGraphicQuality(choice, true, true);
                Vantrel.Common.CommonUtility.Instance.SaveGraphicQualitySettings();
                // Reads the quality back from CommonUtility instead of taking the button's own
                // choice.
                popup.UpdateButtons();
                UpdateShaderLOD();
            };
    }

    public static void UpdateButtons(this IGraphicQualityPopupWidget popup) =>
        popup.UpdateButtons(Vantrel.Common.CommonUtility.Instance.GraphicQuality);

    public static void UpdateButtons(this IGraphicQualityPopupWidget popup, GraphicQualityType quality)
    {
        // A value outside the enum leaves the buttons as they were; it would match no choice and
        // so enable all three.
        if (!Enum.IsDefined(quality))
            return;
        foreach (var (button, choice) in popup.Choices())
            button.IsButtonEnabled = choice != quality;
    }

    /// <summary>Characters that are kept for later take the new quality on as well.</summary>
    public static void UpdateShaderLOD() => ServiceLocator.Require<GameObjectCacheService>().UpdateShaderLOD();

    private static (ButtonWidget, GraphicQualityType)[] Choices(this IGraphicQualityPopupWidget popup) =>
        [
            (popup.HighQualityButton, GraphicQualityType.High),
            (popup.MiddleQualityButton, GraphicQualityType.Middle),
            (popup.LowQualityButton, GraphicQualityType.Low),
        ];
}
