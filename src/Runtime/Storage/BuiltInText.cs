namespace Vantrel.Runtime;

/// <summary>Opens the text files that are built into the program.</summary>
public static class BuiltInText
{
    /// <param name="user">Any type of the assembly that holds the file.</param>
    public static StreamReader Open(Type user, string name) =>
        new(
            user.Assembly.GetManifestResourceStream(name)
                ?? throw new FileNotFoundException($"{name} is not built into {user.Assembly.GetName().Name}.")
        );
}
