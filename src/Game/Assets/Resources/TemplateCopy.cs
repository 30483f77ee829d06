namespace GameEngine.Resource;

/// <summary>Makes a copy of a template look and move as on its first day, whatever its last user did to it.</summary>
internal static class TemplateCopy
{
    public static void Restore(SceneObject copy, SceneObject template)
    {
        copy.Layer = template.Layer;
        var (place, first) = (copy.Transform, template.Transform);
        (place.LocalPosition, place.LocalRotation, place.LocalScale) = (first.LocalPosition, first.LocalRotation, first.LocalScale);
        foreach (var component in template.Components)
            if (copy.Components.FirstOrDefault(own => own.GetType() == component.GetType()) is { } own)
                Restore(own, component);
        foreach (var child in template.Transform.Children)
        {
            if (place.Child(child.Object.Name)?.Object is not { } part) continue;
            part.SetActive(child.Object.ActiveSelf);
            Restore(part, child.Object);
        }
    }

    private static void Restore(Component copy, Component template)
    {
        copy.Enabled = template.Enabled;
        if (copy is Renderer renderer)
        {
            renderer.SharedMaterials = ((Renderer)template).SharedMaterials;
            renderer.Properties.Clear();
        }
        else if (copy is Animator animator)
        {
            // Only a new controller begins anew.
            animator.Controller = null;
            animator.Controller = ((Animator)template).Controller;
        }
    }
}
