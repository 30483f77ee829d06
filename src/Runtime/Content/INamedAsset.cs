namespace Vantrel.Runtime;

/// <summary>An asset that knows its own name: the last part of its path.</summary>
public interface INamedAsset
{
    string Name { get; set; }
}
