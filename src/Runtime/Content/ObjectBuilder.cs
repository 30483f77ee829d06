/*
 * Turns written nodes into scene objects and assets. Template and Scene first run Shape over the
 * tree: it applies a used template, then the object's own values, components and children, and
 * queues each component with its node and scope in mToFill. Fill then hands the queue to a
 * ValueReader, when the objects a reference can name are there. Assets skip the queue: they are
 * created and filled at once, and a recipe is made into what it describes. The queue is kept after
 * Fill, so one builder serves one template or scene.
 */
namespace Vantrel.Runtime;

/// <summary>
/// Builds the objects of one template or scene from their text: first all objects and components, then their fields,
/// so that a field may refer to anything.
/// </summary>
internal sealed class ObjectBuilder
{
    private const int DeepestUse = 20;

    private readonly ContentLibrary mLibrary;
    private readonly ContentClasses mClasses;
    private readonly ValueReader mValues;
    /// <summary>
    /// A used template's entries come before those of its user, so the user's fields are set last
    /// and win.
    /// </summary>
    private readonly List<(Component Component, ContentNode Node, ContentScope Scope)> mToFill = [];
    private int mUses;

    public ObjectBuilder(ContentLibrary library, ContentClasses classes)
    {
        mLibrary = library;
        mClasses = classes;
        mValues = new ValueReader(library, classes);
    }

    /// <summary>Builds a template; it is announced before its fields are read, since they may lead back to it.</summary>
    public SceneObject Template(string path, ContentNode node, Action<SceneObject> announce)
    {
        var root = SceneObject.Template(path[(path.LastIndexOf('/') + 1)..]);
        // A use inside takes the other template's text, not its announced object, so a loop of
        // uses is ended by the count in Use.
        Shape(root, node, new ContentScope([root], IsTemplate: true));
        announce(root);
        Fill();
        return root;
    }

    /// <summary>Builds a scene's objects, live or, to try them out, as templates.</summary>
    public void Scene(ContentNode node, bool isLive)
    {
        node.Allow("A scene", "roots");
        var roots = new List<SceneObject>();
        // The scope holds the list itself: still empty here, it has all roots by the time Fill
        // looks up references.
        var scope = new ContentScope(roots, IsTemplate: false);
        foreach (var written in ListOf(node, "roots"))
        {
            var root = isLive ? new SceneObject() : SceneObject.Template("");
            roots.Add(root);
            Shape(root, written, scope);
        }
        Fill();
    }

    public object Asset(Type type, ContentNode node)
    {
        var made = Read(type, node);
        // IRecipe is covariant, so a recipe for any class matches here; anything else is the
        // finished asset.
        if (made is not IRecipe<object> recipe)
            return made;
        try
        {
            // Only meshes go through the platform's memo, and only while a game runs; otherwise
            // the recipe is made directly.
            return recipe is IRecipe<Mesh> model && GameRuntime.IsRunning && GameRuntime.Current.Platform.Memo is { } memo
                ? memo.Make(node, model)
                : recipe.Make();
        }
        catch (FormatException error)
        {
            throw node.Error(error.Message);
        }
    }

    /// <summary>The asset as it is written, which may be only its recipe.</summary>
    public object Read(Type type, ContentNode node)
    {
        var made = ValueReader.Create(type, node);
        mValues.Fill(made, node, ContentScope.None);
        return made;
    }

    private void Fill()
    {
        foreach (var (component, node, scope) in mToFill)
            mValues.Fill(component, node, scope);
    }

    private void Shape(SceneObject thing, ContentNode node, ContentScope scope)
    {
        node.Allow("An object", "use", "name", "tag", "layer", "off", "pos", "rot", "scale", "comps", "kids");
        // The template goes first, so that what this node says itself overrides it.
        if (node["use"] is { } use)
            Use(thing, use);
        Place(thing, node, scope);
        AddComponents(thing, node, scope);
        AddChildren(thing, node, scope);
    }

    private void Use(SceneObject thing, ContentNode use)
    {
        // Counts the uses that are open within each other, not all of them: the 21st level is
        // taken for a loop.
        if (++mUses > DeepestUse)
            throw use.Error($"'{use.Text}' uses itself.");
        // An object without a name takes the last part of the path, "Door" for "World/Door"; a
        // "name" in the template or the node still replaces it in Place.
        if (thing.Name == "")
            thing.Name = use.Text[(use.Text.LastIndexOf('/') + 1)..];
        // The template's own references start at this object, wherever it stands in the scene.
        Shape(thing, mLibrary.TemplateText(use.Text, use), new ContentScope([thing], IsTemplate: true));
        mUses--;
    }

    private void Place(SceneObject thing, ContentNode node, ContentScope scope)
    {
        // A field that is not written keeps the given value, which may come from a used template.
        T Value<T>(string field, T otherwise) =>
            node[field] is { } written ? (T)mValues.Read(written, typeof(T), scope)! : otherwise;

        thing.Name = Value("name", thing.Name);
        thing.Tag = Value("tag", thing.Tag);
        thing.Layer = node["layer"] is { } layer ? LayerOf(layer) : thing.Layer;
        // "off" is the opposite of active, so it is turned round twice: unwritten, the state stays
        // as it was.
        thing.SetActive(!Value("off", !thing.ActiveSelf));
        var place = thing.Transform;
        if (node["pos"] != null)
            place.LocalPosition = Value("pos", Vector3.Zero);
        if (node["rot"] != null)
            place.LocalRotation = Value("rot", Quaternion.Identity);
        if (node["scale"] != null)
            place.LocalScale = Value("scale", Vector3.One);
    }

    // What the used template brought is changed; everything else is new.
    private void AddComponents(SceneObject thing, ContentNode node, ContentScope scope)
    {
        // The first component is left out, so no entry under "comps" can match it.
        var present = thing.Components.Skip(1).ToList();
        foreach (var written in ListOf(node, "comps"))
        {
            var name = written.IsText ? written : written["t"] ?? throw written.Error("A component needs its class as \"t\".");
            var type = mClasses.Find(name.Text, typeof(Component), name);
            // The class must be exactly the same. A match leaves the list, so with one Light from
            // the template and two written, the first changes it and the second is added.
            var component = present.Find(old => old.GetType() == type);
            if (component == null)
                component = thing.Add((Component)ValueReader.Create(type, written));
            else
                present.Remove(component);
            mToFill.Add((component, written, scope));
        }
    }

    private void AddChildren(SceneObject thing, ContentNode node, ContentScope scope)
    {
        var present = thing.Transform.Children.ToList();
        foreach (var written in ListOf(node, "kids"))
        {
            // Children are matched by name, and only with those there before this list; one
            // without a name is always new.
            var child = written["name"] is { } name ? present.Find(old => old.Object.Name == name.Text)?.Object : null;
            Shape(child ?? new SceneObject("", thing), written, scope);
        }
    }

    private static List<ContentNode> ListOf(ContentNode node, string field)
    {
        if (node[field] is not { } list)
            return [];
        return list.IsList ? list.Items : throw list.Error($"'{field}' is a list, in [ ].");
    }

    private static int LayerOf(ContentNode node)
    {
        // A layer is written by name or by number, from 0 to 31.
        int layer = node.IsText ? Layers.Index(node.Text) : int.Parse(node.Text);
        return layer is >= 0 and < 32 ? layer : throw node.Error($"There is no layer '{node.Text}'.");
    }
}

/// <summary>The objects among which a reference is looked up.</summary>
internal sealed record ContentScope(List<SceneObject> Roots, bool IsTemplate)
{
    /// <summary>
    /// With no roots and no Home, every reference looked up here fails, as it does for assets.
    /// </summary>
    public static readonly ContentScope None = new([], IsTemplate: false);

    /// <summary>The object that carries the component being read.</summary>
    public SceneObject? Home { get; init; }

    /// <summary>The object at a path: below the root of a template, or from the roots of a scene on.</summary>
    public SceneObject? Find(string path)
    {
        if (IsTemplate)
            return Roots[0].Transform.Child(path)?.Object;
        // The rest keeps its slash: "Yard/Gate/Bolt" gives "Yard" and "/Gate/Bolt", and "Yard"
        // alone gives an empty rest. Of several roots with one name, the first is taken.
        var (first, rest) = path.IndexOf('/') is >= 0 and var cut ? (path[..cut], path[cut..]) : (path, "");
        return Roots.Find(root => root.Name == first)?.Transform.Child(rest)?.Object;
    }
}
