namespace GameEngine.Resource;

/// <summary>For whom something is loaded: templates go with the tag, plain assets with the category.</summary>
public readonly record struct ResourceOwner(string Tag, int Category);

public partial class ResourceManager
{
    /// <summary>Work that goes on in later frames remembers this, since another screen may be loading by then.</summary>
    public ResourceOwner Owner => new(CurrentTag, GetResourceCategory());

    /// <summary>Until the result is disposed, what is loaded belongs to another owner. Never hold it across a frame.</summary>
    public OwnerScope For(ResourceOwner owner)
    {
        var scope = new OwnerScope(this, Owner);
        Become(owner);
        return scope;
    }

    public OwnerScope For(string tag) => For(Owner with { Tag = tag });

    public OwnerScope InCategory(int category) => For(Owner with { Category = category });

    private void Become(ResourceOwner owner)
    {
        CurrentTag = owner.Tag;
        SetResourceCategory(owner.Category);
    }

    public readonly ref struct OwnerScope(ResourceManager manager, ResourceOwner before)
    {
        public void Dispose() => manager.Become(before);
    }
}
