using Vantrel.Localize;

namespace Vantrel.Battle;

/// <summary>Finds the text of a message over a character. Its key is named after the message's number.</summary>
public static class MiniWindowMessageUtility
{
    private static readonly Dictionary<string, MiniWindowMessageLocalizeKey> sKeys =
        Enum.GetValues<MiniWindowMessageLocalizeKey>().ToDictionary(key => key.ToString());

    public static string GetMessage(int messageId) =>
        ServiceLocator
            .Require<LocalizationManager>()
            .GetString(LocalizeCategory.MiniWindowMessage, sKeys.GetValueOrDefault($"MessageIndex_{messageId}"));
}
