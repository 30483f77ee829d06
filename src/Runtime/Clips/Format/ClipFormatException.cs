namespace Vantrel.Runtime.Clips;

/// <summary>
/// A clip library says something that cannot be understood; the message names file, line and what was expected.
/// </summary>
public sealed class ClipFormatException(string file, int line, string problem) : Exception($"{file}:{line}: {problem}");
