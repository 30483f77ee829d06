using System.Diagnostics.CodeAnalysis;
using Vantrel.Assets;

namespace Vantrel.DevTools;

/// <summary>A page of the gallery with a meadow behind it, on which figures stand as long as the page is shown.</summary>
public abstract class ModelPage(string title, string symbol) : GalleryPage(title, symbol)
{
    private readonly List<SceneObject> mShown = [];
    private bool mIsLeft;

    protected static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>The ids of all parts of one kind that the server offers.</summary>
    protected static List<int> PartsOf(EAvatarPartsType type)
    {
        var ids = AssetBundleManager
            .Instance.BundleNames.Where(name => name.StartsWith("characters/avatar/ava_", StringComparison.Ordinal))
            .Select(name => int.TryParse(Path.GetFileNameWithoutExtension(name).Split('_')[1], out int id) ? id : 0);
        return [.. ids.Where(id => id / 10000 == (int)type + 1).Order()];
    }

    protected void ShowMeadow(Vector3 eye, Vector3 middle, float fieldOfView)
    {
        var camera = Camera.RequireMain();
        camera.ClearMode = ClearMode.Skybox;
        camera.FieldOfView = fieldOfView;
        camera.Transform.Position = eye;
        camera.Transform.LookAt(middle);
        Resources.CreateGameObjectAsync("Field/Gallery", meadow => Put(meadow, Vector3.Zero));
    }

    /// <summary>False where there is nothing to show, or the page was left while it was on its way.</summary>
    protected bool Put([NotNullWhen(true)] SceneObject? model, Vector3 place)
    {
        if (model == null)
            return false;
        mShown.Add(model);
        model.Transform.Position = place;
        if (mIsLeft)
            Remove(model);
        return !mIsLeft;
    }

    protected void Remove(SceneObject? model)
    {
        if (model == null || !mShown.Remove(model))
            return;
        if (model.Get<ResourceManager.PoolableObjectComponent>() != null)
            Resources.DestroyGameObject(model);
        else
            model.Destroy();
    }

    protected override void OnDestroy()
    {
        mIsLeft = true;
        while (mShown.Count > 0)
            Remove(mShown[^1]);
        base.OnDestroy();
    }
}
