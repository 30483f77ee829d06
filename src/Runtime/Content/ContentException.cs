namespace Vantrel.Runtime;

/// <summary>A content file says something that cannot be; the message names the file and the line.</summary>
public sealed class ContentException(string file, int line, string problem) : Exception($"{file}:{line}: {problem}");
