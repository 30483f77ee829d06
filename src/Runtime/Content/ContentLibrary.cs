using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vantrel.Runtime;

/// <summary>
/// The content of one game: templates, scenes and other assets by path, each built from its text when first asked for.
/// </summary>
public sealed class ContentLibrary
{
    private readonly Dictionary<string, List<Entry>> mEntries = [];
    private readonly ConditionalWeakTable<object, Entry> mOrigins = [];
    private readonly ContentClasses mClasses;

    /// <summary>The assemblies hold the component classes that content may use, beside those of the engine layer.</summary>
    public ContentLibrary(params Assembly[] assemblies) => mClasses = new ContentClasses(assemblies);

    /// <summary>Every path that this library answers, scenes included.</summary>
    public IEnumerable<string> Paths => mEntries.Keys;

    public void Add(params IEnumerable<ContentPack> packs)
    {
        foreach (var pack in packs)
        foreach (var (section, things) in pack.Root.Fields)
        foreach (var (path, node) in things.Fields)
            Add(new Entry(pack, section, path, node, ProductOf(section, things)));
    }

    /// <summary>Adds what was downloaded. Where a path is taken, the newer thing is found from now on.</summary>
    internal void Mount(ContentPack pack)
    {
        // All or nothing: one section may be unknown to this version of the game.
        var products = pack.Root.Fields.ToDictionary(section => section.Key, section => ProductOf(section.Key, section.Value));
        foreach (var (section, things) in pack.Root.Fields)
        foreach (var (path, node) in things.Fields)
        {
            if (!mEntries.TryGetValue(path, out var entries))
            {
                entries = [];
                mEntries[path] = entries;
            }
            entries.Insert(0, new Entry(pack, section, path, node, products[section]));
        }
    }

    /// <summary>Forgets what was downloaded. Assets made from it live on as long as somebody uses them.</summary>
    internal void Unmount(ContentPack pack)
    {
        foreach (string path in pack.Paths)
        {
            if (!mEntries.TryGetValue(path, out var entries))
                continue;
            entries.RemoveAll(entry => entry.Pack == pack);
            if (entries.Count == 0)
                mEntries.Remove(path);
        }
    }

    /// <summary>Lets go of an asset: the next request builds it anew. Whoever still shows it can go on.</summary>
    public void Unload(object asset)
    {
        if (mOrigins.TryGetValue(asset, out var entry) && entry.Value == asset)
            entry.Value = null;
        if (asset is Texture texture)
            App.Graphics.Forget(texture);
    }

    /// <summary>Drops the pixels of pictures that were painted in advance and not shown so far.</summary>
    internal void LetGoOfPixels()
    {
        foreach (var entry in mEntries.Values.SelectMany(entries => entries))
            (entry.Value as Texture)?.LetGo();
    }

    /// <summary>Forgets what a file brought, and frees the textures made from it.</summary>
    public void Remove(ContentPack pack)
    {
        foreach (var entry in pack.Paths.SelectMany(Entries))
            if (entry.Pack == pack)
                (entry.Value as IDisposable)?.Dispose();
        Unmount(pack);
    }

    /// <summary>The template at a path, to be cloned; none for an unknown path.</summary>
    public SceneObject? Template(string path) => Find<SceneObject>(path);

    public bool IsTemplate(string path) => Entries(path).Exists(entry => entry.Section == ContentPack.Templates);

    public T? Find<T>(string path)
        where T : class => (T?)Find(path, typeof(T));

    /// <summary>The asset of a class at a path; a component is looked for on the template there.</summary>
    public object? Find(string path, Type type)
    {
        if (typeof(Component).IsAssignableFrom(type))
            return Template(path)?.Components.FirstOrDefault(type.IsInstanceOfType);
        var entry = Entries(path).FirstOrDefault(entry => type.IsAssignableFrom(entry.Product));
        return entry == null ? null : Value(entry);
    }

    /// <summary>An action that makes a scene's objects; none for an unknown name.</summary>
    public Action? Scene(string name)
    {
        var scene = Entries(name).FirstOrDefault(entry => entry.Section == ContentPack.Scenes);
        return scene == null ? null : () => new ObjectBuilder(this, mClasses).Scene(scene.Node, isLive: true);
    }

    /// <summary>
    /// The steps that make the models of a scene ahead of it: all are begun, on other threads, before any is awaited. One that
    /// is not done after the given time says so, and is to be taken again.
    /// </summary>
    internal Queue<Func<TimeSpan, bool>> ModelsOf(string scene)
    {
        var models = ModelsUnder([scene]);
        return new([
            .. models.Select(
                Func<TimeSpan, bool> (model) =>
                    _ =>
                    {
                        BeginAside(model);
                        return true;
                    }
            ),
            .. models.Select(Func<TimeSpan, bool> (model) => patience => TryMake(model, patience)),
        ]);
    }

    /// <summary>Begins to make the models of templates on other threads, and returns what to wait for.</summary>
    public Task BeginModelsOf(IEnumerable<string> templates)
    {
        var models = ModelsUnder(templates);
        models.ForEach(BeginAside);
        return Task.WhenAll(models.Select(model => model.Begun).OfType<Task>());
    }

    private List<Entry> ModelsUnder(IEnumerable<string> paths)
    {
        var models = new List<Entry>();
        var seen = new HashSet<string>();
        foreach (string path in paths)
            Visit(path);
        return models;

        void Visit(string path)
        {
            if (!seen.Add(path))
                return;
            foreach (var entry in Entries(path).Where(entry => entry.Value == null))
            {
                bool isModel = entry.Product == typeof(Mesh);
                if (
                    isModel
                        ? ClassOf(entry) == typeof(JoinedFigure)
                        : entry.Section is ContentPack.Scenes or ContentPack.Templates
                )
                    VisitAll(entry.Node.Texts());
                if (isModel)
                    models.Add(entry);
            }
        }

        void VisitAll(IEnumerable<ContentNode> mentioned)
        {
            foreach (var node in mentioned)
                Visit(node.Text.StartsWith("res:", StringComparison.Ordinal) ? node.Text[4..] : node.Text);
        }
    }

    /// <summary>Builds everything once, so that no mistake waits until somebody meets it.</summary>
    public void BuildAll()
    {
        foreach (var entry in mEntries.Values.SelectMany(entries => entries).ToList())
            if (entry.Section == ContentPack.Scenes)
                new ObjectBuilder(this, mClasses).Scene(entry.Node, isLive: false);
            else if (Value(entry) is Texture texture)
                _ = texture.Pixels; // waits for its painter
    }

    internal ContentNode TemplateText(string path, ContentNode place) =>
        Entries(path).FirstOrDefault(entry => entry.Section == ContentPack.Templates)?.Node
        ?? throw place.Error($"There is no template '{path}'.");

    private List<Entry> Entries(string path) => mEntries.GetValueOrDefault(path) ?? [];

    private void Add(Entry entry)
    {
        if (!mEntries.TryGetValue(entry.Path, out var entries))
        {
            entries = [];
            mEntries[entry.Path] = entries;
        }
        if (entries.Exists(other => other.Section == entry.Section))
            throw entry.Node.Error($"'{entry.Path}' exists already under {entry.Section}.");
        entries.Add(entry);
    }

    private object Value(Entry entry)
    {
        if (entry.Value != null)
            return entry.Value;
        if (entry.IsBusy)
            throw entry.Node.Error($"'{entry.Path}' is made of itself.");
        entry.IsBusy = true;
        try
        {
            var builder = new ObjectBuilder(this, mClasses);
            object value =
                entry.Section == ContentPack.Templates
                    ? builder.Template(entry.Path, entry.Node, made => entry.Value = made)
                    : TakeBegun(entry) ?? builder.Asset(ClassOf(entry), entry.Node);
            entry.Value = value;
            if (value is INamedAsset { Name: "" } asset)
                asset.Name = entry.Path[(entry.Path.LastIndexOf('/') + 1)..];
            mOrigins.AddOrUpdate(value, entry);
            return value;
        }
        catch
        {
            entry.Value = null;
            throw;
        }
        finally
        {
            entry.IsBusy = false;
        }
    }

    private Type ClassOf(Entry entry) => mClasses.Find(entry.Section, typeof(object), entry.Node);

    private void BeginAside(Entry model)
    {
        if (model is not { Value: null, Begun: null } || ClassOf(model) != typeof(Figure))
            return;
        try
        {
            if (new ObjectBuilder(this, mClasses).Read(typeof(Figure), model.Node) is Figure figure)
                model.Begun = Aside.Run(figure.Prepare());
        }
        catch (ContentException) { } // whoever takes the model meets the mistake again, and can say what it spoils
    }

    private bool TryMake(Entry model, TimeSpan patience)
    {
        if (model.Begun is { } begun && Task.WaitAny([begun], patience) < 0)
            return false;
        Find<Mesh>(model.Path);
        return true;
    }

    /// <summary>One that failed is made once more the usual way, which says where the mistake stands.</summary>
    private static Mesh? TakeBegun(Entry model)
    {
        if (model.Begun is not { } begun)
            return null;
        model.Begun = null;
        // One whose turn has not come is made here and now, which WaitAny would not do.
        ((Task)begun)
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing)
            .GetAwaiter()
            .GetResult();
        return begun.IsCompletedSuccessfully ? begun.Result : null;
    }

    private Type? ProductOf(string section, ContentNode things)
    {
        if (section == ContentPack.Scenes)
            return null;
        if (section == ContentPack.Templates)
            return typeof(SceneObject);
        var type = mClasses.Find(section, typeof(object), things);
        var recipe = type.GetInterfaces()
            .FirstOrDefault(face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IRecipe<>));
        return recipe?.GetGenericArguments()[0] ?? type;
    }

    private sealed record Entry(ContentPack Pack, string Section, string Path, ContentNode Node, Type? Product)
    {
        public object? Value { get; set; }
        public Task<Mesh>? Begun { get; set; }
        public bool IsBusy { get; set; }
    }
}
