namespace Vantrel.Assets;

/// <summary>Keeps the player's avatar and team ready from the menus, which build them, to the battles, which show them.</summary>
public sealed class GameObjectCacheService : IService
{
    public const string CacheTag = "GameObjectCache";

    public AvatarCache Avatar { get; } = new();
    public DollCache Doll { get; } = new();
    public bool IsLoading => Avatar.IsLoading || Doll.IsLoading;

    public void UpdateShaderLOD()
    {
        Avatar.UpdateShaderLOD();
        Doll.UpdateShaderLOD();
    }

    public void OnUnregisteredByServiceLocator()
    {
        Avatar.Dispose();
        Doll.Dispose();
        ResourceManager.Instance.RemoveAllResourcesCacheByTag(CacheTag, false);
    }
}
