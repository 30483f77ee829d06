/*
 * Stands sample figures in a scene and lets buttons change the parts of the player's avatar and
 * the mood of the dolls and avatars. The constructor prepares the scene and the buttons, then
 * requests the models, which are handed to callbacks that put them in place. A change of part
 * updates mIds and calls Dress, which requests the avatar in both builds under a new outfit
 * number. Replace compares that number with the latest, so an avatar overtaken by another change
 * is removed again.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.DevTools;

/// <summary>Every kind of figure, and the player's own in both builds with all that it can wear.</summary>
public class FiguresPage : ModelPage
{
    public const int UnknownId = 9999;

    private const int Moods = 8;
    private const int ArmedDoll = 1002;
    private const int BuiltDoll = 1060;
    private const int Enemy = 2016;
    /// <summary>
    /// The top that is worn without a bottom; Dress leaves the bottom out for it.
    /// </summary>
    private const int LongTop = 30009;

    private static readonly string[] sPartNames = ["髪", "顔", "トップス", "ボトムス", "小物"];
    private static readonly Vector3 sSeparatePlace = new(2.3f, 0, 4.6f);
    private static readonly Vector3 sMergedPlace = new(0.65f, 0, 4.6f);

    // Seen from above, hair would hide the faces.
    private static readonly Quaternion sLookingUp = Rotations.Euler(-18, 0, 0);

    /// <summary>
    /// The chosen id of each part, indexed by EAvatarPartsType as sPartNames is; 0 stands for none.
    /// </summary>
    private readonly int[] mIds;
    private int mMood;
    private int mOutfit;

    public FiguresPage()
        : base("フィギュア", "FigureGallery.swf:mcFigures")
    {
        // Comes before the first Tag, which needs the main camera to find its position on the
        // screen.
        ShowMeadow(new Vector3(0, 10.5f, 17), new Vector3(0, -0.1f, 0.4f), 42);
        var (hair, face, tops, bottom, accessory) = AvatarPartsInfo.OfPlayer;
        mIds = [hair, face, tops, bottom, accessory];
        foreach (var (part, name) in sPartNames.Index())
        {
            SetText($"mcPart{part}/txtName", name);
            BindButton($"mcPart{part}/mcBackBtn", () => Change(part, -1));
            BindButton($"mcPart{part}/mcOnBtn", () => Change(part, 1));
        }
        foreach (int mood in Enumerable.Range(0, Moods))
            BindButton($"mcMood{mood}", () => ShowMood(mood));
        Tag("パーツごと", sSeparatePlace);
        Tag("ひとつに結合", sMergedPlace);
        Dress();
        ShowOthers();
    }

    public SceneObject? Separate { get; private set; }
    public SceneObject? Merged { get; private set; }

    private List<SceneObject> Dolls { get; } = [];

    private void ShowOthers()
    {
        Resources.CreateDollAsync(ArmedDoll, Stand("バースト武器", -1.6f, 4.6f, Arm), AnimatorType.Battle, 0, false);
        DollFactory.CreateDollUnionAsync(Resources, BuiltDoll, Stand("ドールビルダー", 2.9f, -1.6f, Dolls.Add));
        Resources.CreateEnemyAsync(Enemy, Stand("エネミー", 0, -1.6f), AnimatorType.Battle, 0);
        Resources.CreateEnemyAsync(Enemy, Stand("同じエネミー", -2.9f, -1.6f), AnimatorType.Battle, 0);
        // The labels of the UnknownId figures say that there is no such model. Their results go
        // through the same callback as the others, which copes with a model that cannot be put.
        Resources.CreateDollAsync(UnknownId, Stand("ないドール", 3.8f, -9), AnimatorType.Battle, 0, false);
        Resources.CreateCoreAsync(0, Stand("コア", 0, -9));
        Resources.CreateEnemyAsync(UnknownId, Stand("ないエネミー", -3.8f, -9), AnimatorType.Battle, 0);
    }

    /// <summary>
    /// Puts up the name tag at once and returns the callback that places the model when it is
    /// handed over. The optional last step runs only for a model that Put has accepted, so Dolls
    /// receives no null.
    /// </summary>
    private Action<SceneObject?> Stand(string name, float x, float z, Action<SceneObject>? then = null)
    {
        var place = new Vector3(x, 0, z);
        Tag(name, place);
        return model =>
        {
            if (!Put(model, place))
                return;
            if (model.Get<IFace>() != null)
                model.Transform.Rotation = sLookingUp;
            then?.Invoke(model);
        };
    }

    private void Tag(string name, Vector3 place)
    {
        var tag = new FrameImage("FigureGallery.swf:mcTag");
        tag.SetText("txtName", name);
        var pixel = Camera.RequireMain().WorldToScreen(place + Vector3.UnitZ * 0.25f);
        // Turns pixels into a share of the screen and scales it to the interface's base
        // resolution. The height is turned round: on a screen 1000 pixels high, a y of 250 lands
        // at 0.75 of the height.
        tag.Position =
            new Vector2(pixel.X / App.Screen.Width, 1 - pixel.Y / App.Screen.Height) * GameConfig.BASE_SCREEN_RESOLUSION;
        AddChild(tag);
    }

    private void Arm(SceneObject doll)
    {
        Dolls.Add(doll);
        // Requested only now, because the call takes the finished doll. If no weapons come, the
        // doll stands without them.
        Resources.CreateWeaponAsync(
            ArmedDoll,
            doll,
            weapons =>
            {
                foreach (var weapon in weapons ?? [])
                    Put(weapon, doll.Transform.Position);
            },
            AnimatorType.Battle,
            0
        );
    }

    private void Change(int part, int step)
    {
        var ids = PartsOf((EAvatarPartsType)part);
        // An accessory can be left off, so 0 is offered ahead of the real ids.
        if (part == (int)EAvatarPartsType.ACCESSORY)
            ids.Insert(0, 0);
        // Wraps round at both ends: with 5 ids, a step back from position 0 gives (0 - 1 + 5) % 5
        // = 4. An id that is not in the list counts as position -1, so a step forward leads to the
        // first.
        mIds[part] = ids[(ids.IndexOf(mIds[part]) + step + ids.Count) % ids.Count];
        Dress();
    }

    private void Dress()
    {
        // Works on a copy, so the bottom dropped for the long top stays in mIds and returns with
        // the next other top.
        int[] ids = [.. mIds];
        if (ids[(int)EAvatarPartsType.TOPS] == LongTop)
            ids[(int)EAvatarPartsType.BOTTOM] = 0;
        foreach (var (part, id) in ids.Index())
            SetText($"mcPart{part}/txtId", id == 0 ? "なし" : $"{id}");

        var parts = new AvatarPartsInfo(ids[0], ids[1], ids[2], ids[3], ids[4]);
        // Kept in a local for the callbacks, as mOutfit may have moved on by the time they run.
        int outfit = ++mOutfit;
        Resources.CreateAvatarAsync(
            parts,
            avatar => Separate = Replace(Separate, avatar, sSeparatePlace, outfit),
            AnimatorType.Mypage,
            0
        );
        Resources.CreateAvatarUnionAsync(
            parts,
            avatar => Merged = Replace(Merged, avatar, sMergedPlace, outfit),
            true,
            AnimatorType.Mypage,
            0
        );
    }

    /// <summary>Returns whichever of the two stays.</summary>
    private SceneObject? Replace(SceneObject? old, SceneObject? avatar, Vector3 place, int outfit)
    {
        // The old figure stays until a new one is in place, so a failed or overtaken request
        // leaves it standing.
        if (!Put(avatar, place) || outfit != mOutfit)
        {
            Remove(avatar);
            return old;
        }
        Remove(old);
        avatar.Transform.Rotation = sLookingUp;
        // ShowMood reaches only figures that are already there, so a new avatar takes the current
        // mood here.
        avatar.Get<BaseUvFacialAnimation>()?.ChangeAnimeId(mMood);
        return avatar;
    }

    private void ShowMood(int mood)
    {
        mMood = mood;
        // Either avatar is null until its first request succeeds, and a figure without a facial
        // animation is passed over.
        foreach (var figure in Dolls.Append(Separate).Append(Merged))
            figure?.Get<BaseUvFacialAnimation>()?.ChangeAnimeId(mood);
    }
}
