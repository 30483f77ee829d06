namespace Vantrel.Runtime;

/// <summary>Finds what a ray meets first.</summary>
public static class Physics
{
    /// <summary>The nearest object with a collider on the ray, however far away, and the point where the ray enters it.</summary>
    public static (SceneObject Object, Vector3 Point)? Raycast(Ray ray)
    {
        Collider? nearest = null;
        float nearestDistance = float.PositiveInfinity;
        foreach (var collider in Collider.All)
        {
            if (collider.Object.Layer == Layers.IgnoreRaycast)
                continue;
            var toLocal = collider.Transform.ToLocal;
            var origin = Vector3.Transform(ray.Origin, toLocal);
            var direction = Vector3.TransformNormal(ray.Direction, toLocal);
            if (collider.Hit(origin, direction) is not { } distance || distance >= nearestDistance)
                continue;
            nearest = collider;
            nearestDistance = distance;
        }
        return nearest == null ? null : (nearest.Object, ray.At(nearestDistance));
    }
}
