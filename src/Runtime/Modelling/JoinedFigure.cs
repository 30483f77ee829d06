namespace Vantrel.Runtime;

/// <summary>One mesh of several figures, each of which is drawn with a material of its own.</summary>
public sealed class JoinedFigure : IRecipe<Mesh>
{
    [Authored]
    public List<Mesh> Parts { get; set; } = [];

    public Mesh Make() => MeshMerger.Merge(Parts.ConvertAll(part => new MeshPiece(part)), keepsParts: true);
}
