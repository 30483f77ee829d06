/*
 * Looks up title texts in the localization manager, which must be registered before the call.
 */
using Vantrel.Localize;

namespace Vantrel.Title;

/// <summary>The texts of the title.</summary>
internal static class TitleText
{
    public static string Of(TitleSceneMenuLocalizeKey key) =>
        ServiceLocator.Get<LocalizationManager>()!.GetString(LocalizeCategory.TitleSceneMenu, key);
}
