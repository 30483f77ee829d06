/*
 * Plays the widgets that appear over a battle, such as damage numbers, drive and skill banners,
 * link portraits and the burst's name and total, and checks that they go away again. Most tests
 * open a gallery page, create widgets directly, let time pass, take pictures and then wait until
 * the widgets are destroyed or their layer is empty. The burst test runs in a staged fight
 * instead. Some steps assert nothing and only have to run without an exception.
 */
using GameEngine.Resource;
using Vantrel.Assets;
using Vantrel.Battle;
using Vantrel.DevTools;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Tests.Battle.Stagehand;

namespace Vantrel.Tests.Battle;

public class CutinWalks
{
    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();
    /// <summary>
    /// Read anew from the layer at each access, so it can be polled while widgets come and go.
    /// </summary>
    private static List<AnimationWidget> Shown =>
        [.. Enumerable.Range(0, Gui.Root_CutIn.GetChildCount()).Select(Gui.Root_CutIn.GetChildAtIndex).OfType<AnimationWidget>()];

    [Fact]
    public void NumbersAndAnnouncementsGoBackToTheirPools()
    {
        using var player = Player.InGallery<WidgetsPage>();
        Gui.Root_Hud.IsVisible = false;
        var icons = Enumerable.Range(0, 25).Select(_ => DamageStatus3dIcon.Create()).ToList();
        // Icons 7 and 8 show a miss and an avoid. The others show a number: 1234567 and -50 as
        // extremes, then 7 times the cube of the index, so 56 for icon 2 and 96768 for icon 24.
        foreach (var (i, icon) in icons.Index())
        {
            if (i == 7)
                icon.PlayMiss(null);
            else if (i == 8)
                icon.PlayAvoid(null);
            else
                icon.Play(
                    i switch
                    {
                        0 => 1234567,
                        1 => -50,
                        _ => i * i * i * 7,
                    },
                    null,
                    (EGuiDamageEffectType)(i % 7)
                );
            icon.Position = new Vector2(170 + i % 2 * 300, 120 + i / 2 * 120);
        }
        // Out of range numbers are not shown as they are: 1234567 has a 9 at place 5, a digit it
        // doesn't contain, and -50 has a 0 at place 0 and frame 10 at place 1.
        Assert.Equal([9, 0, 10], [Digit(0, 5), Digit(1, 0), Digit(1, 1)]);
        var told = new List<int>();
        var words = BuffEffect3dIcon.Create();
        words.Play([.. ((int[])[100, 201, 304, 307, 402, 1, 2]).Select(id => (EArtEffectDisplayId)id)], null, told.Add);
        words.Position = new Vector2(320, 1100);
        player.Idles(0.3f);
        player.Picture("numbers", atOnce: true);
        player.Idles(0.9f);
        player.Picture("words", atOnce: true);
        player.WaitsUntil(() => words.IsDestroyed());
        // Seven ids were given, but the callback hears of only five, by their index.
        Assert.Equal([0, 1, 2, 3, 4], told);
        // No wait of their own is needed: the numbers must be gone by the time the words are.
        Assert.All(icons, icon => Assert.True(icon.IsDestroyed() && !icon.IsVisible));
        // Asks for the icons of every id; a lookup that throws fails the test.
        foreach (int id in Enum.GetValues<EArtEffectDisplayId>().Cast<int>())
        {
            ResourceManager.Instance.GetArtEffectIcon(id);
            ResourceManager.Instance.GetArtEffectIcon_Apply(id);
        }

        // The clip's number is the effect type, which equals the icon's index only below 7 because
        // of the i % 7 above.
        int Digit(int icon, int place) => icons[icon].Bind<FrameImage>($"mcDamageEffect{icon}/mcDigit{place}").CurrentFrame;
    }

    [Fact]
    public void BannersComeAndGo()
    {
        using var player = Player.InGallery<WidgetsPage>();
        Gui.Root_Hud.IsVisible = false;
        // These three types must add nothing to the cut-in layer, whereas the critical Attribute
        // drive below adds two widgets.
        foreach (var type in (EDriveType[])[EDriveType.Normal, EDriveType.Tribute, EDriveType.Impact])
            DriveCutinEffect.PlayDriveCutin(type, false);
        Assert.Empty(Shown);
        DriveCutinEffect.PlayDriveCutin(EDriveType.Attribute, isCritical: true);
        Assert.Equal(2, Shown.Count);
        player.Idles(0.4f);
        player.Picture("drive", atOnce: true);
        player.WaitsUntil(() => Shown.Count == 0);

        var banner = SkillCutinEffect.Create();
        banner.Play(1001, 0, 0, "紅蓮の一閃");
        player.Idles(0.4f);
        player.Picture("skill", atOnce: true);
        player.WaitsUntil(() => banner.IsDestroyed());
        // The finished banner is taken out and destroyed for real, and the next one created must
        // then belong to another pool.
        Gui.Root_CutIn.RemoveChild(banner, isDestroy: true);
        Assert.NotSame(banner.Pool, SkillCutinEffect.Create().Pool);
    }

    [Fact]
    public void TheDevelopersSeeEveryBanner()
    {
        using var player = Player.InGallery<CutinsPage>();
        foreach (string banner in (string[])["バースト", "スキル", "ドライブ", "オーバー", "ウェーブ"])
        {
            player.Tap(banner);
            player.Idles(0.4f);
            player.Picture(banner, atOnce: true);
            // Lets a banner run on before the next button is tapped.
            player.Idles(2);
        }
    }

    [Fact]
    public void ALinkReleasesItsPortraitsEvenIfTheyComeLate()
    {
        using var player = Player.InGallery<WidgetsPage>();
        Gui.Root_Hud.IsVisible = false;
        DriveCutinEffect.Initialize();
        // Initialize brings one link widget for each kind, and their order in the layer is used as
        // the kind below.
        player.WaitsUntil(() => Shown.Count == 3);
        for (int kind = 0; kind < 3; kind++)
        {
            var link = (DriveCutinEffect.LinkCutinWidget)Shown[kind];
            // The second call follows at once, while the first call's portraits may still be
            // loading. Those must be released too when they arrive, which the check for portrait
            // 1010 at the end proves.
            link.SetAnimationParameter([1010, 1011, 1012], [1, 1, 1], kind);
            link.SetAnimationParameter([1001, 1002, 1003, 1004], [120, 20, 30, 40], kind);
            var portrait = (SpriteWidget)link.Bind<FrameImage>($"mcImagef_Position0{kind}").GetChildAtIndex(0)!;
            player.WaitsUntil(() => portrait.TargetSprite != null);
            // Held in a local so that its disposal can still be checked once the widget has
            // finished with the sprite.
            var texture = portrait.TargetSprite!.Texture;
            link.PlayAnimation(0, FrameImage.LastFrame);
            player.Idles(0.6f);
            player.Picture($"link {kind}", atOnce: true);
            // The first number of the second call, not the 1 of the first.
            Assert.Equal("+120", link.Bind<TextField>("mcBG00/mcBGCount/tctBGCount").Text);
            player.WaitsUntil(() => texture.IsDisposed);
        }
        // Three kinds with four portraits each make twelve, hence the names 0 to 11.
        Assert.All(
            Enumerable.Range(0, 12),
            i => Assert.Null(ResourceManager.Instance.GetReferenceItem<Sprite>($"dynamic_sprite_{i}", false))
        );
        Assert.Null(ResourceManager.Instance.GetReferenceItem<Sprite>("Character/Image/Com_1010_Image_f", false));
    }

    [Fact]
    public void ABurstShowsItsNameAndItsTotalAndTakesBothAway()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        var camera = GameManager.Instance.GetCutinCamera()!;
        var layer = Gui.Root_Untouchable3d;
        // Counted before the burst: the total is on screen once the layer holds more than this,
        // and at the end the count must be back here.
        int widgets = layer.GetChildCount();
        Fight.Dolls[1].GetComponent<BurstComponent>().Trigger(Fight.Enemies[0], Fight.RandomSeed);
        stage.Film("name", () => camera.ActiveSelf);
        stage.Film("total", () => layer.GetChildCount() > widgets);
        stage.Film("end", () => IsPlayersTurn);
        Assert.Equal((false, widgets), (camera.ActiveSelf, layer.GetChildCount()));
    }

    [Fact]
    public void ArtsHaveTheirParticlesAndSounds()
    {
        using var player = Player.InGallery<WidgetsPage>();
        var world = Server.SampleWorld.Tables;
        // Arts with particle 0 have none to create. For the others, creating the particle and
        // playing the sound must not throw.
        foreach (var art in world.All<Vantrel.Server.Worlds.Art>().Where(art => art.Particle != 0))
        {
            ResourceManager.Instance.DestroyGameObject(ResourceManager.Instance.CreateBattleParticle(art.Particle));
            SystemSound.Play(art.Sound);
        }
        player.Idles(0.1f);
    }
}
