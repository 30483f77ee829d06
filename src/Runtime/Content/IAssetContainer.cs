namespace Vantrel.Runtime;

/// <summary>An asset with named assets inside, as a sheet of sprites.</summary>
public interface IAssetContainer
{
    object? Find(string name);
}
