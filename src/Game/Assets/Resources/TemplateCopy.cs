namespace GameEngine.Resource;

/// <summary>Makes a copy of a template look and move as on its first day, whatever its last user did to it.</summary>
internal static class TemplateCopy
{
    public static void Restore(SceneObject copy, SceneObject template)
    {
        copy.Layer = template.Layer;
        var place = copy.Transform;
        var first = template.Transform;
        place.LocalPosition = first.LocalPosition;
        place.LocalRotation = first.LocalRotation;
        place.LocalScale = first.LocalScale;
        var components = copy.Components.ToList();
        foreach (var component in template.Components)
            if (Take(components, own => own.GetType() == component.GetType()) is { } own)
                Restore(own, component);
        var children = place.Children.ToList();
        foreach (var child in template.Transform.Children)
        {
            if (Take(children, own => own.Object.Name == child.Object.Name)?.Object is not { } part)
                continue;
            part.SetActive(child.Object.ActiveSelf);
            Restore(part, child.Object);
        }
        // Last, since it writes to a renderer below.
        copy.Get<IFace>()?.Expression = template.Get<IFace>()?.Expression ?? 0;
    }

    /// <summary>Takes the first match out of a list, as several parts may be alike.</summary>
    private static T? Take<T>(List<T> parts, Predicate<T> match)
        where T : class
    {
        int index = parts.FindIndex(match);
        if (index < 0)
            return null;
        var part = parts[index];
        parts.RemoveAt(index);
        return part;
    }

    private static void Restore(Component copy, Component template)
    {
        copy.Enabled = template.Enabled;
        if (copy is Renderer renderer)
        {
            renderer.SetMaterials(((Renderer)template).SharedMaterials);
            renderer.Properties.Clear();
            if (
                renderer is SkinnedMeshRenderer skin
                && template is SkinnedMeshRenderer { SharedMesh: var mesh }
                && skin.SharedMesh != mesh
            )
                skin.SharedMesh = mesh;
        }
        else if (copy is Animator animator)
        {
            // Only a new controller begins anew.
            animator.Controller = null;
            animator.Controller = ((Animator)template).Controller;
            animator.Speed = ((Animator)template).Speed;
        }
    }
}
