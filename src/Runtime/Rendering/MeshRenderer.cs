/*
 * Queues one draw item for each part of an unposed mesh, placed by the object's transform at the
 * moment of collecting; without a mesh it queues nothing and its bounds shrink to a point.
 */
namespace Vantrel.Runtime;

/// <summary>Shows a mesh as it is.</summary>
public sealed class MeshRenderer : Renderer
{
    [Authored]
    public Mesh? Mesh { get; set; }

    public override Bounds Bounds =>
        Mesh?.Bounds.Through(Transform.ToWorld) ?? new Bounds(Transform.Position, Transform.Position);

    internal override void LetGo()
    {
        base.LetGo();
        Mesh = null;
    }

    internal override void Collect(CameraView view)
    {
        if (Mesh == null)
            return;
        for (int part = 0; part < Mesh.Parts.Count; part++)
            view.Add(new DrawItem(this, MaterialOf(part), Mesh, part, Transform.ToWorld));
    }
}
