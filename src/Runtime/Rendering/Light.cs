namespace Vantrel.Runtime;

/// <summary>Marks a source of light: a lamp at its object's place, or a sun that shines the way its object looks.</summary>
public sealed class Light : Component;
