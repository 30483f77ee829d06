namespace CustomUrlScheme;

/// <summary>The address with which the game was started, such as from an invitation, and what it says.</summary>
public static class QuarnUrlScheme
{
    /// <summary>Under this name the values hold the scheme itself.</summary>
    public const string SchemeName = "schemeName";

    private static readonly PerGame<string> sLaunchUrl = new(() => "");

    /// <summary>The address of this run; empty when the game was started by itself.</summary>
    public static string GetCustomUrlScheme() => sLaunchUrl.Value != "" ? sLaunchUrl.Value : GetCustomUrlSchemeAndroid();

    public static string GetCustomUrlSchemeAndroid()
    {
        string url = App.Services.LaunchUrl;
        sLaunchUrl.Value = url;
        return url;
    }

    /// <summary>The values behind the question mark by their names; none where there are none.</summary>
    public static Dictionary<string, string>? ParseUrlParams(string url)
    {
        if (url.Split('?') is not [var scheme, var query, ..])
            return null;
        var values = new Dictionary<string, string>();
        // The address stays for the whole run, so a name that comes twice must not fail: the first one counts.
        foreach (string piece in query.Split('&'))
            if (piece.Split('=') is [var name, var value, ..] && name != SchemeName)
                values.TryAdd(name, value);
        if (values.Count == 0)
            return null;
        values[SchemeName] = scheme;
        return values;
    }
}
