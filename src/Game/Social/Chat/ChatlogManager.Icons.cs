using System.Collections;
using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Chat;

// The faces beside the lines: each sender is drawn once in a scene.
public abstract partial class ChatlogManager
{
    private static readonly Vector2 sIconSize = new(128);
    private static readonly Vector3 sCameraPosition = new(0, 1.88f, 1.8f);

    private readonly Dictionary<string, Sprite?> mPlayerIconList = [];

    /// <summary>Has somebody's icon drawn ahead. The callback comes in any case.</summary>
    public void CreatePlayerIconAsync(string accountId, AvatarPartsInfo parts, Action? callback) =>
        FindPlayerIcon(accountId, parts, callback);

    /// <summary>The sprite is there at once, and fills in when it has been drawn.</summary>
    public Sprite? FindPlayerIcon(string accountId, ChatPlayerModelData look) => FindPlayerIcon(accountId, PartsOf(look), null);

    protected static AvatarPartsInfo PartsOf(ChatPlayerModelData look) =>
        new(look.HairId, look.FaceId, look.UpperId, look.LowerId, look.AccessoryId);

    /// <summary>The figure of somebody who is in the scene, which spares building one.</summary>
    protected abstract SceneObject? FindPlayer(string accountId);

    protected virtual Sprite? CreateThumbnailAsync(string accountId, AvatarPartsInfo parts, Action? callback)
    {
        var resources = ResourceManager.Instance;
        var page = new ThumbnailRenderTexture(sIconSize) { mTextureSize = sIconSize, mCameraLocalPosition = sCameraPosition };
        var picture = page.Reserve(0);
        if (FindPlayer(accountId) is { } player)
            Photograph(player, callback);
        else
            resources.RunAsyncTask(Build(resources.Owner));
        return resources.CreateSprite(
            picture,
            new Area(0, 0, sIconSize.X, sIconSize.Y),
            new Vector2(0.5f),
            isCreateTexture: true
        );

        // Under a loading screen the log is shut, and what the player is about to see comes first.
        IEnumerator Build(ResourceOwner owner)
        {
            while (App.Graphics.IsVisible && App.Screen.IsCovered)
                yield return null;
            using var _ = resources.For(owner);
            // Whoever has come meanwhile may be in a pose that hides his face.
            if (ServiceLocator.Get<ChatlogManager>() == this)
                resources.CreateAvatarAsync(parts, OnBuilt, GameConfig.AnimatorType.Battle, 0);
            else
                callback?.Invoke();
        }

        void OnBuilt(SceneObject? avatar)
        {
            if (avatar == null)
            {
                callback?.Invoke();
                return;
            }
            avatar.SetActive(false);
            Photograph(
                avatar,
                () =>
                {
                    resources.DestroyObject(avatar);
                    callback?.Invoke();
                }
            );
        }

        void Photograph(SceneObject model, Action? onFinished)
        {
            bool wasActive = false;
            page.AddResourceInfoAsync(0, model, onFinished, Wake, shown => shown.SetActive(wasActive));

            void Wake(SceneObject shown)
            {
                wasActive = shown.ActiveSelf;
                shown.SetActive(true);
            }
        }
    }

    private Sprite? FindPlayerIcon(string accountId, AvatarPartsInfo parts, Action? callback)
    {
        if (!mPlayerIconList.TryGetValue(accountId, out var icon))
        {
            var sprite = CreateThumbnailAsync(accountId, parts, callback);
            mPlayerIconList[accountId] = sprite;
            return sprite;
        }
        callback?.Invoke();
        return icon;
    }
}
