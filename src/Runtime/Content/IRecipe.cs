namespace Vantrel.Runtime;

/// <summary>A written description from which an asset of another class is made, as a mesh from its shapes.</summary>
public interface IRecipe<out T>
    where T : class
{
    T Make();
}
