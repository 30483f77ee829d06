/*
 * Shows a grid of portraits built from avatar parts, while the player's avatar stands on the
 * meadow and is pictured twice. The constructor starts two independent paths: the loaded avatar
 * goes to Photograph, and the routine FillIn waits for the parts and then asks for one portrait
 * per frame. Both use the same thumbnail renderer, with numbers 0 to Count - 1 for the grid and
 * Count itself for the avatar, so their requests stay apart.
 */
using System.Collections;
using Vantrel.Assets;
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>
/// More portraits than one page of the atlas holds, and two pictures of a figure that stands in plain view meanwhile.
/// </summary>
public class PortraitsPage : ModelPage
{
    public const int Count = 90;

    private const ThumbnailRenderer.Type Icon = ThumbnailRenderer.Type.Icon;

    public PortraitsPage()
        : base("顔写真", "FigureGallery.swf:mcPortraits")
    {
        ShowMeadow(new Vector3(0, 5.4f, 13), new Vector3(0, 5.2f, 0), 50);
        Resources.CreateAvatarAsync(AvatarPartsInfo.OfPlayer, Photograph, GameConfig.AnimatorType.Mypage, 0);
        Run(FillIn());
    }

    private static ThumbnailRenderer Thumbnails => ServiceLocator.Require<ThumbnailRenderer>();

    protected override void OnDestroy()
    {
        Thumbnails.Clear();
        base.OnDestroy();
    }

    private void Photograph(SceneObject? avatar)
    {
        // Put refuses a missing avatar and one that arrives after the page was left, which it has
        // already removed, so neither may be pictured.
        if (!Put(avatar, Vector3.Zero))
            return;
        var whole = Resources.CreateAvatar3dThumbAsync(avatar, null, isHidePlayerToMainCamera: false);
        Show("mcWhole", new Sprite(whole, new Area(0, 0, whole.Width, whole.Height), new Vector2(0.5f)));
        Show("mcModel", Thumbnails.CreateSprite(Count, avatar, Icon, null, _ => { }, _ => { }));
    }

    private IEnumerator FillIn()
    {
        var parts = Enumerable.Range(0, AvatarFactory.MaxAvatarParts).Select(type => PartsOf((EAvatarPartsType)type)).ToList();
        // A portrait's figure is built at once, from what has been fetched.
        int open = 0;
        foreach (int id in parts.SelectMany(ids => ids))
        {
            // Counts before asking, so that a callback that comes at once still brings the number
            // back to zero.
            open++;
            Resources.LoadPrototypeAsync<SceneObject>(string.Format(AvatarFactory.ResourcePartsPath, id), _ => open--);
        }
        while (open > 0)
            yield return null;

        for (int user = 0; user < Count; user++)
        {
            // Multiplies first, then divides in whole numbers, then wraps round the list: user 10
            // with stride 22 gives 220 / 7 = 31, which in a list of 9 parts is entry 4. A list
            // without parts would fail on the remainder.
            int Pick(EAvatarPartsType type, int stride) => parts[(int)type][user * stride / 7 % parts[(int)type].Count];
            int hair = Pick(EAvatarPartsType.HEAD, 7);
            int face = Pick(EAvatarPartsType.FACE, 15);
            int tops = Pick(EAvatarPartsType.TOPS, 22);
            int bottoms = Pick(EAvatarPartsType.BOTTOM, 22);
            Show(
                $"mcCell{user}/mcPicture",
                Thumbnails.CreateSprite(user, tops, bottoms, hair, face, Pick(EAvatarPartsType.ACCESSORY, 36), Icon)
            );
            SetText("txtCount", $"{user + 1} / {Count}");
            yield return null;
        }
    }

    private void Show(string slot, Sprite? sprite) =>
        Bind<FrameImage>(slot).AddChild(new SpriteWidget(sprite, isAutoRelease: true));
}
