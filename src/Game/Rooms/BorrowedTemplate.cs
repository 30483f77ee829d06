namespace Vantrel.Rooms;

/// <summary>A template that is loaded in the background, and may be given back before it has come.</summary>
internal sealed class BorrowedTemplate(string path)
{
    private readonly int mCategory = ResourceManager.Instance.GetResourceCategory();
    private SceneObject? mTemplate;
    private bool mIsReleased;

    /// <param name="onDone">Runs also when the template is missing.</param>
    public void Load(Action onDone) =>
        ResourceManager.Instance.LoadSimpleObjectAsync<SceneObject>(
            path,
            template =>
            {
                mTemplate = template;
                if (mIsReleased)
                    Release();
                else
                    onDone();
            }
        );

    /// <summary>None without the template.</summary>
    public SceneObject? CloneInto(SceneObject parent) => mTemplate?.Clone(parent);

    public void Release()
    {
        mIsReleased = true;
        if (mTemplate == null)
            return;
        using (ResourceManager.Instance.InCategory(mCategory))
            ResourceManager.Instance.UnloadSimpleObject(mTemplate);
        mTemplate = null;
    }
}
