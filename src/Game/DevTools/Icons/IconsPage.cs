/*
 * Fills shelves of slots with doll, clothes, item and film icons and with larger pictures, and
 * refills the same slots on each press of the button. The constructor registers the icon caches,
 * loads the fixed items once and shows the first round. ShowNext derives every changing choice
 * from mRound through Doll, Film and Clothes, then advances it. The caches are registered for the
 * page's lifetime and unregistered when it is destroyed.
 */
using System.Collections;
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Records;
using static Vantrel.Assets.PinoIconFactory;
using static Vantrel.Records.GenericItemType;

namespace Vantrel.DevTools;

/// <summary>
/// Icons and pictures of every kind. Its button shows other dolls and films in the same slots, as a list would.
/// </summary>
public class IconsPage : GalleryPage
{
    /// <summary>A rarity or quality without a badge of its own, which gets the grey one.</summary>
    public const int UnknownLevel = 99;

    private const int Qualities = 4;
    private const float IconSize = 76;
    private const float ItemSize = 68;
    private const float CardSize = 220;
    private const float BackgroundSize = 1136;
    private const float BlurRadius = 3;
    private const float FadeFrames = 30;

    /// <summary>
    /// One slot is filled per entry, and the last entry is also the rarity with which the icon
    /// types are shown, so adding or moving entries changes both.
    /// </summary>
    private static readonly int[] sRarities = [UnknownLevel, 1, 2, 3, 4, 10, 11, 12, 20, 21, 22, 30, 31, 32, 40, 41, 42];

    private static readonly (GenericItemType Type, int Id)[] sItems =
    [
        (Ico_Main, 1001),
        (Ico_Avater, 30007),
        (Ico_Face, 20003),
        (Ico_Head, 10003),
        (Ico_Voice, 3001),
        (Ico_Food, 1),
        (Ico_Ingrediemt_Avater, 8),
        (Ico_Ingrediemt_Food, 1),
        (Ico_AwakeItem, 3),
        (Ico_EnhanceItem, 5),
        (Ico_Shop_Item, 9001),
        (Cha_Icon_d, 1007),
        (Cha_Icon_c, 1002),
        (Fil_l, 45),
        (Fil_s, 14),
        (Stamp, 1),
    ];

    private readonly GenericItemIconCacheService mItems = new();
    private readonly List<int> mDolls = ViewerOffers.Dolls;
    private readonly List<int> mFilms = ViewerOffers.Films;
    private int mRound;

    public IconsPage()
        : base("アイコン", "WidgetGallery.swf:mcIcons")
    {
        // The caches are registered before the first slot is filled, so that icons can find them
        // from the start. OnDestroy must unregister the same three.
        ServiceLocator.RegisterService(mItems);
        ServiceLocator.RegisterService(new AvatarSmallIconCacheService());
        ServiceLocator.RegisterService(new FilmSmallIconCacheService());
        foreach (var (i, (type, id)) in sItems.Index())
            Slot($"mcItem{i}").ShowPicture(done => mItems.Get((int)type, id, done), size: ItemSize);
        BindButton("mcNextBtn", ShowNext);
        ShowNext();
        Run(Hop(Bind<NowLoadingAnimation>("mcLoading")));
    }

    private static ResourceManager Resources => ResourceManager.Instance;

    protected override void OnDestroy()
    {
        ServiceLocator.UnregisterService<GenericItemIconCacheService>();
        ServiceLocator.UnregisterService<AvatarSmallIconCacheService>();
        ServiceLocator.UnregisterService<FilmSmallIconCacheService>();
        base.OnDestroy();
    }

    private static IEnumerator Hop(NowLoadingAnimation letters)
    {
        // Has no end of its own: it stops with the page, because Run ties it to the page's host
        // object.
        for (int frame = 0; ; frame++)
        {
            // FadeFrames is a float, so this is no whole-number division: frame 15 gives 0.5, and
            // from frame 30 on the value stays at 1.
            letters.UpdateAlpha(Math.Min(frame / FadeFrames, 1));
            letters.UpdateAnimation();
            yield return null;
        }
    }

    /// <summary>
    /// Passes a missing picture on as null. The sharp one is unloaded only after the blurred one
    /// has been made from it, and the caller gets just the latter.
    /// </summary>
    private static Sprite? Blurred(Sprite? sharp)
    {
        var soft = sharp == null ? null : GraphicsUtility.CreateGaussBlur(sharp, BlurRadius);
        Resources.UnloadSimpleObject(sharp);
        return soft;
    }

    private void ShowNext()
    {
        // Held in locals, so a picture request that runs later still uses this round's doll and
        // film, although mRound has moved on.
        int doll = Doll(0);
        int film = Film(0);
        // First one doll in each icon type but the last, then a different doll for each rarity.
        // The mcDoll shelf needs a slot for every one of them.
        Fill(
            "mcDoll",
            [
                .. Enum.GetValues<IconType>()[..^1].Select(type => Icon.Doll(doll, sRarities[^1], type)),
                .. sRarities.Select((rarity, i) => Icon.Doll(Doll(i + 1), rarity)),
            ]
        );
        // Makes 14 icons: two clothes of quality 0 and UnknownLevel, four pairs of qualities 1 to
        // 4, and two heads and two faces, of which one each changes with the round.
        Fill(
            "mcPart",
            [
                Clothes(30_000, 0),
                Clothes(40_000, UnknownLevel),
                .. Enumerable
                    .Range(1, Qualities)
                    .SelectMany(quality => new[] { Clothes(30_000, quality), Clothes(40_000, quality) }),
                Icon.Item(Ico_Head, 10_000 + mRound % 12),
                Icon.Item(Ico_Head, 19_048),
                Icon.Item(Ico_Face, 20_000 + mRound % 7),
                Icon.Item(Ico_Face, 29_041),
            ]
        );
        // Five films from the offer, then the literal ids -1 and 0, which bypass Film and so do
        // not change with the round.
        Fill("mcFilm", [.. Enumerable.Range(0, 5).Select(i => Icon.Film(Film(i))), Icon.Film(-1), Icon.Film(0)]);
        Slot("mcCard").ShowPicture(done => Resources.GetDollCardIllustNamePictureAsync(doll, done), size: CardSize);
        Slot("mcTitle").ShowPicture(done => Resources.GetDollAnotherNameImgAsync(doll, done));
        Slot("mcName").ShowPicture(done => Resources.GetDollNameImgAsync(doll, done));
        Slot("mcBlur")
            .ShowPicture(done => Resources.GetFilmBigIconAsync(film, sharp => done(Blurred(sharp))), size: BackgroundSize);
        // Comes last, so that all shelves of one press are filled from the same round.
        mRound++;
    }

    private void Fill(string shelf, Icon[] icons)
    {
        for (int i = 0; i < icons.Length; i++)
            Slot($"{shelf}{i}").ShowIcon(icons[i], size: IconSize);
    }

    /// <summary>
    /// Neighbouring slots lie three dolls apart and each round moves on by one: round 2, index 4
    /// gives 14, which among 10 dolls is entry 4. The list must not be empty.
    /// </summary>
    private int Doll(int index) => mDolls[(mRound + index * 3) % mDolls.Count];

    /// <summary>
    /// Counts from the end of the list. The remainder runs from 0 to Count - 1, and the added 1
    /// keeps it within ^1 to ^Count: round 0, index 1 among 5 films gives ^2.
    /// </summary>
    private int Film(int index) => mFilms[^(1 + (mRound + index * 11) % mFilms.Count)];

    /// <summary>
    /// Stays within nine ids from the first: in round 0, quality 4 gives 30,008 for a first id of
    /// 30,000, and quality 99 gives 198 % 9 = 0, the first id itself.
    /// </summary>
    private Icon Clothes(int first, int quality) => Icon.Clothes(first + (mRound + quality * 2) % 9, quality);

    private FrameImage Slot(string name) => Bind<FrameImage>(name);
}
