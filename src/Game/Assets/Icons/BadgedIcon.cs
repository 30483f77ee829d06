namespace Vantrel.Assets;

/// <summary>One kind of icon, and the badge that is painted into a corner of it.</summary>
/// <param name="Rect">Turns a place in the icon into one in the badge: an offset, then a scale.</param>
internal sealed record BadgedIcon(AssetKind Picture, BadgedIcon.BadgeKind? Badge = null, Vector4 Rect = default)
{
    /// <summary>A level below 1 has no badge.</summary>
    public Sprite? Create(ResourceManager manager, int iconId, int level)
    {
        var icon = ResourceManager_Vantrel.Get<Sprite>(manager, Picture, iconId);
        return Badge == null || level < 1
            ? Bare(icon)
            : Join(manager, Badge, icon, ResourceManager_Vantrel.Get<Sprite>(manager, Badge.Picture, level));
    }

    /// <summary>Answers exactly once, with an icon that counts for the category that asked.</summary>
    public void CreateAsync(ResourceManager manager, int iconId, int level, Action<Sprite?>? onCreated)
    {
        var kind = level >= 1 ? Badge : null;
        int category = manager.GetResourceCategory();
        int waiting = kind == null ? 1 : 2;
        Sprite? icon = null;
        Sprite? badge = null;
        ResourceManager_Vantrel.GetAsync(manager, Picture, loaded => Arrive(out icon, loaded), iconId);
        if (kind != null)
            ResourceManager_Vantrel.GetAsync(manager, kind.Picture, loaded => Arrive(out badge, loaded), level);

        void Arrive(out Sprite? part, Sprite? loaded)
        {
            part = loaded;
            if (--waiting > 0)
                return;
            Sprite? made;
            using (manager.InCategory(category))
                made = kind == null ? Bare(icon) : Join(manager, kind, icon, badge);
            onCreated?.Invoke(made);
        }
    }

    /// <summary>Paints both into a new sprite, whose texture goes with it.</summary>
    public Sprite CreateUnionIcon(ResourceManager manager, BadgeKind kind, Sprite icon, Sprite badge)
    {
        var material = new Material(Shader.Find(kind.Shader));
        material.Set(kind.TextureProperty, badge.Texture);
        material.Set(kind.RectProperty, Rect);
        using var canvas = new Texture((int)icon.Rect.Width, (int)icon.Rect.Height, isRenderTarget: true);
        App.Graphics.Paint(icon.Texture, canvas, material);
        return GraphicsUtility.Keep(manager, canvas);
    }

    private Sprite? Join(ResourceManager manager, BadgeKind kind, Sprite? icon, Sprite? badge)
    {
        if (icon == null)
        {
            manager.UnloadSimpleObject(badge);
            return Bare(icon);
        }
        if (badge == null)
        {
            Report(kind.Picture);
            return icon;
        }
        var union = CreateUnionIcon(manager, kind, icon, badge);
        manager.UnloadSimpleObject(icon);
        manager.UnloadSimpleObject(badge);
        return union;
    }

    private Sprite? Bare(Sprite? icon)
    {
        if (icon == null)
            Report(Picture);
        return icon;
    }

    private static void Report(AssetKind kind) => App.Log.Write($"The placeholder {kind.Placeholder} is missing.");

    /// <summary>Where the badges of one kind lie, and the shader that paints them.</summary>
    internal sealed record BadgeKind(AssetKind Picture, string Shader, string TextureProperty, string RectProperty);
}
