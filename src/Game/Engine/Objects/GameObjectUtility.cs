namespace Vantrel.Engine;

/// <summary>Puts scene objects on a render layer, as models are hidden and shown.</summary>
public static class GameObjectUtility
{
    public static class Layer
    {
        public static readonly int Invisible = Layers.Index("Invisible");
    }

    public static void SetLayer(SceneObject? thing, int layer, bool isNeedChildrens)
    {
        if (!thing.Exists())
            return;
        thing.Layer = layer;
        if (!isNeedChildrens)
            return;
        foreach (var child in thing.Transform.Children)
            SetLayer(child.Object, layer, true);
    }

    /// <summary>An empty or unknown name changes nothing.</summary>
    public static void SetLayer(SceneObject? thing, string layerName, bool isNeedChildrens)
    {
        int layer = Layers.Index(layerName);
        if (layer >= 0)
            SetLayer(thing, layer, isNeedChildrens);
    }
}
