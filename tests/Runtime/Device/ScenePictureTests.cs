/*
 * Draws small scenes and textures with the real graphics device and checks the bytes read back, or
 * the flaws reported to the log. Show places a coloured ball, Plain makes a texture of one colour,
 * and Read and At turn a 32 by 32 target into hexadecimal pixels. The shadow tests share LookDown,
 * which sets up a camera over a white ground, and LightIn, which steps the game and sums the
 * picture's bytes. Tests about memory count how often a painter runs, some of them on a
 * WindowGraphics of their own with Plenty at 0.
 */
using Vantrel.Media;
using Vantrel.Runtime.Device;

namespace Vantrel.Tests;

/// <summary>What the graphics card makes of cameras, models and pictures made of pictures.</summary>
[Collection("Window")] // there is one window at a time
public sealed class ScenePictureTests : IDisposable
{
    private const int Size = 32;

    /// <summary>
    /// Initializers run in the order they are written, so this must stay above mGame, whose
    /// graphics need the window.
    /// </summary>
    private readonly DesktopWindow mWindow = DesktopWindow.Open("test");

    // The process of the tests is larger than any game.
    private readonly TestGame mGame = new(new Platform { Graphics = new WindowGraphics { Plenty = long.MaxValue } });

    public void Dispose()
    {
        mGame.Dispose();
        mWindow.Dispose();
    }

    private static byte[] Read(Texture target)
    {
        var pixels = new byte[Size * Size * 4];
        App.Graphics.Read(target, 0, 0, Size, Size, pixels);
        return pixels;
    }

    /// <summary>
    /// Gives red, green, blue and alpha as eight digits. Row 0 is the bottom of a camera's picture,
    /// so (24, 24) lies up and to the right.
    /// </summary>
    private static string At(byte[] pixels, int x, int y) => Convert.ToHexString(pixels, (y * Size + x) * 4, 4);

    private static Texture Plain(uint colour)
    {
        var texture = new Texture(2, 2);
        // The shift runs through 24, 16, 8 and 0, so 0x402010FF is stored as the bytes 40, 20, 10,
        // FF for each of the four pixels.
        for (int i = 0; i < texture.Pixels.Length; i++)
            texture.Pixels[i] = (byte)(colour >> (24 - i % 4 * 8));
        texture.Apply();
        return texture;
    }

    private static MeshRenderer Show(string name, Vector3 place, uint colour, Vector3 size)
    {
        var renderer = new SceneObject(name).Add<MeshRenderer>();
        renderer.Transform.Position = place;
        // The palette can be empty because the colour comes from the material's texture.
        var builder = new MeshBuilder(new Palette(new Dictionary<string, Colour>()));
        new Ball { Size = size, Power = 20 }.Build(builder);
        renderer.Mesh = builder.Build();
        renderer.SetMaterials(new Material { MainTexture = Plain(colour) });
        return renderer;
    }

    [Fact]
    public void AWayToDrawThatNobodyRehearsedIsAFlaw()
    {
        var flaws = new List<string>();
        App.Log.OnFlaw = flaws.Add;
        var camera = new SceneObject("camera").Add<Camera>();
        camera.TargetTexture = new Texture(Size, Size, isRenderTarget: true);
        var thing = Show("thing", new Vector3(0, 0, 5), 0xFF0000FF, Vector3.One);
        // Show's material is replaced by a transparent one with the Particle shader, the
        // combination that has to be reported as not rehearsed.
        var material = new Material(Shader.Find("Particle")) { Queue = Material.Transparent, MainTexture = new Texture(4, 4) };
        thing.SetMaterials(material);
        mGame.Step();
        // One step must give exactly one flaw, and its text must name both the shader and the
        // blending.
        Assert.Contains("Particle", Assert.Single(flaws));
        Assert.Contains("SrcAlpha", flaws[0]);
    }

    [Theory]
    [InlineData("Toon")]
    [InlineData("Edges")]
    public void WhatStandsInForARefusedProgramCompiles(string program)
    {
        while (program != ShaderPasses.Nothing)
        {
            program = ShaderPasses.StandInFor(program);
            new GlProgram(program, Omitted.Nothing).Delete();
        }
    }

    [Fact]
    public void WhatABattlePaintsOverTheWindowIsRehearsed()
    {
        var flaws = new List<string>();
        App.Log.OnFlaw = flaws.Add;
        var view = new SceneObject("camera");
        // The camera has no target texture, so the effects added here paint over the window
        // itself.
        view.Add<Camera>();
        view.Add<MotionBlur>();
        view.Add<Bloom>();
        var cutIn = new ScreenEffect_CutIn_Data
        {
            CutInShader = Shader.Find("ScreenCutIn"),
            BackgroundTexture = new Texture(4, 4),
            CharacterTexture = new Texture(4, 4),
            BorderTexture = new Texture(4, 4),
            SkillLabelTexture = new Texture(4, 4),
        };
        view.Add(new ScreenEffect_CutIn { Data = cutIn });
        mGame.Step();
        Assert.Empty(flaws);
    }

    [Fact]
    public void ACameraSeesNearThingsBeforeFarOnesAndTheRightOnTheRight()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.IsOrthographic = true;
        // Half the height of the view, so the picture spans -1 to 1 and a point at 0.5 falls on
        // pixel (0.5 + 1) / 2 * 32 = 24.
        camera.OrthographicSize = 1;
        camera.Background = Colour.Black;
        camera.TargetTexture = new Texture(Size, Size, isRenderTarget: true);
        // The size counts from the centre outwards, so this one reaches from -0.9 to 0.9 and
        // leaves the corner pixel to the background. The near one covers 0.1 to 0.9, the upper
        // right quarter alone.
        Show("far", new Vector3(0, 0, 9), 0x0000FFFF, new Vector3(0.9f, 0.9f, 0.1f));
        Show("near, up and right", new Vector3(0.5f, 0.5f, 5), 0xFF0000FF, new Vector3(0.4f, 0.4f, 0.1f));
        // Green must not appear at the pixels checked below, since this one stands at the camera's
        // back.
        Show("behind", new Vector3(0, 0, -5), 0x00FF00FF, Vector3.One);
        mGame.Step();
        var pixels = Read(camera.TargetTexture);
        Assert.Equal("FF0000FF", At(pixels, 24, 24));
        Assert.Equal("0000FFFF", At(pixels, 8, 8));
        Assert.Equal("0000FFFF", At(pixels, 24, 8));
        Assert.Equal("000000FF", At(pixels, 0, 0));
        // Edges are mixed from several samples.
        Assert.Contains(Enumerable.Range(0, Size), x => pixels[(24 * Size + x) * 4] is > 0 and < 255);
    }

    [Theory]
    [InlineData("Image", 0, "402010FF")]
    [InlineData("CustomAdventureMonotone", 0, "252525FF")]
    [InlineData("CustomPinoIcon", 0, "00FF00FF")]
    [InlineData("VantrelLinkCutin", 0, "402010FF")]
    [InlineData("CustomMaskTexture", 1, "FF00FF00")]
    [InlineData("Vantrel/AdventureGaussBlur", 2, "402010FF")]
    [InlineData("CustomAdventureCharacter", 0, "0000FFFF")]
    public void PicturesAreMadeOfPictures(string shader, int pass, string corner)
    {
        var material = new Material(Shader.Find(shader));
        // One set of properties serves all the cases, whichever of them a shader reads.
        material.Set("_RarityTex", Plain(0x00FF00FF));
        material.Set("_RarityRect", new Vector4(0, 0, 2, 2));
        material.Set("_BgTex", Plain(0xFFFFFFFF));
        material.Set("_EffectTex", Plain(0xFFFFFF00));
        material.Set("_MaskRect", new Vector4(0.5f, 0.5f, 0.2f, 0.2f));
        material.Set("_Color", new Colour(1, 0, 1));
        (string Name, float Value)[] sizes = [("_BaseWidth", Size), ("_BaseHeight", Size), ("_BodyUvX", 0.25f)];
        foreach (var (name, value) in sizes)
            material.Set(name, value);
        material.Set("_MaskVector", new Vector4(0, 0, 8, 8));
        material.Set("_FacialTex", Plain(0x0000FFFF));
        material.Set("_FacialVector", new Vector4(0, 0, 1, 1));
        material.Set("_SizeRatioVector", new Vector4(0.75f, 0.75f, 0.25f, 0.25f));
        var target = new Texture(Size, Size, isRenderTarget: true);
        App.Graphics.Paint(Plain(0x402010FF), target, material, pass);
        var pixels = Read(target);
        // The source is 402010FF. Monotone gives the mean, (64 + 32 + 16) / 3 = 37 or 0x25, in
        // three channels. The blur must return a plain colour unchanged, which it does only if its
        // weights add up to one.
        Assert.Equal(corner, At(pixels, 3, 3));
        // Both places have the magenta of _Color and the alpha tells them apart: 00 at the corner,
        // FF here.
        if (shader is "CustomMaskTexture")
            Assert.Equal("FF00FFFF", At(pixels, 20, 20));
        // These two lay a second texture over the corner, so the source must still show at the far
        // end.
        if (shader is "CustomPinoIcon" or "CustomAdventureCharacter")
            Assert.Equal("402010FF", At(pixels, 25, 25));
    }

    [Fact]
    public void APaintedPictureOutlastsTheDevicesCopyWithoutBeingPaintedAgain()
    {
        int paintings = 0;
        var picture = new Texture(2, 2);
        var target = new Texture(Size, Size, isRenderTarget: true);
        // The painter fills in a higher value on each run, so the colour tells which run is seen:
        // 0x40 for the first, 0x41 for the second.
        picture.PaintAside(pixels => pixels.AsSpan().Fill((byte)(0x40 + paintings++)), canRepeat: true);
        for (int round = 0; round < 2; round++)
        {
            App.Graphics.Paint(picture, target, new Material());
            // The second round comes after a call of ForgetUnused and must still show the first
            // painting.
            Assert.Equal("40404040", At(Read(target), 3, 3));
            mGame.Step(3);
            App.Graphics.ForgetUnused();
        }
        App.Graphics.Paint(picture, target, new Material());
        // By now the painter has run a second time, so the pixels in memory were not kept from the
        // first run, although the device went on showing it.
        Assert.Equal(0x41, picture.Pixels[0]);
    }

    [Fact]
    public void APictureThatWasGivenUpForWantOfMemoryIsPaintedAgain()
    {
        // With Plenty at 0, ForgetUnused gives up a copy that the game's own graphics, with the
        // largest value, would keep.
        var graphics = new WindowGraphics { Plenty = 0 };
        int paintings = 0;
        var picture = new Texture(2, 2);
        var target = new Texture(Size, Size, isRenderTarget: true);
        picture.PaintAside(pixels => pixels.AsSpan().Fill((byte)(0x40 + paintings++)), canRepeat: true);
        graphics.Paint(picture, target, new Material());
        // The picture goes unused for three whole frames before ForgetUnused is called, and the
        // next Paint has to run the painter again, which gives 41.
        for (int frame = 0; frame < 3; frame++)
        {
            graphics.BeginFrame(App.Screen);
            graphics.EndFrame();
        }
        graphics.ForgetUnused();

        graphics.Paint(picture, target, new Material());

        var pixel = new byte[4];
        graphics.Read(target, 3, 3, 1, 1, pixel);
        Assert.Equal("41414141", Convert.ToHexString(pixel));
    }

    [Fact]
    public void WhatComesIntoViewIsPaintedAheadOnlyIfTheDeviceHasNoCopy()
    {
        int[] paintings = [0, 0];
        // ToArray matters: a lazy Select would make new textures each time it is walked through,
        // and the painters would hang on others than those shown.
        var pictures = paintings.Select(_ => new Texture(2, 2)).ToArray();
        var things = pictures.Select(_ => Show("thing", Vector3.Zero, 0, Vector3.One)).ToArray();
        for (int i = 0; i < 2; i++)
        {
            // The loop's variable is shared by the lambdas and ends at 2, beyond the array, so a
            // painter that runs later needs its own copy.
            int own = i;
            pictures[i].PaintAside(_ => Interlocked.Increment(ref paintings[own]), canRepeat: true);
            App.Graphics.Prepare(pictures[i]);
            things[i].SetMaterials(new Material { MainTexture = pictures[i] });
            things[i].Enabled = false;
        }
        // Both were painted once by Prepare. Now the second has lost its copy on the device and
        // the first still has one.
        App.Graphics.Forget(pictures[1]);

        foreach (var thing in things)
            thing.Enabled = true;

        // Nothing steps the game here, so enabling the renderer must itself start the painting. It
        // may run on another thread, hence the wait of up to ten seconds and the volatile read.
        Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref paintings[1]) == 2, TimeSpan.FromSeconds(10)));
        // Checked after the wait, so a needless painting of the first, which was enabled earlier,
        // has had time to show.
        Assert.Equal(1, paintings[0]);
    }

    [Fact]
    public void WhatOnlyTheDeviceHasOutlastsAWantOfMemory()
    {
        var graphics = new WindowGraphics { Plenty = 0 };
        var avatar = Plain(0x402010FF);
        var page = new Texture(2, 2) { IsOnlyShown = true };
        // Set after Plain has filled the pixels. From here on both pictures depend on the copy
        // that Prepare puts on the device.
        avatar.IsOnlyShown = true;
        page.Add(new TexturePatch(0, 0, 2, 2, Plain(0x102030FF).Pixels));
        graphics.Prepare(avatar);
        graphics.Prepare(page);

        // Neither an explicit Forget nor four rounds of ForgetUnused, three with the window
        // covered and one without, may cost a picture its colours.
        graphics.Forget(avatar);
        foreach (bool isCovered in new[] { true, true, true, false })
        {
            graphics.BeginFrame(new Screen(Size, Size) { IsCovered = isCovered });
            graphics.EndFrame();
            graphics.ForgetUnused();
        }

        Assert.Equal(("402010FF", "102030FF"), (Shown(avatar), Shown(page)));

        string Shown(Texture picture)
        {
            var pixel = new byte[4];
            graphics.Read(picture, 1, 1, 1, 1, pixel);
            return Convert.ToHexString(pixel);
        }
    }

    [Fact]
    public void AShadowFadesWithItsFigure()
    {
        var camera = LookDown();
        // Placed against the direction of the light, so its shadow falls on the origin, where the
        // camera looks.
        var figure = Show("figure above the camera", -8 * Surroundings.Current.Light, 0xFFFFFFFF, Vector3.One);
        int bright = Brightness(0, isThere: false);

        Assert.Equal(bright, Brightness(0, isThere: true));
        // Half transparent must lie between the full shadow and none, at least 1000 from either.
        // The sum can reach 32 * 32 * 4 * 255 = 1044480, so the margin is small.
        Assert.InRange(Brightness(0.5f, isThere: true), Brightness(1, isThere: true) + 1000, bright - 1000);

        int Brightness(float alpha, bool isThere)
        {
            figure.CastsShadow = isThere;
            figure.Material!.Set("_GlobalAlpha", alpha);
            return LightIn(camera);
        }
    }

    [Fact]
    public void AFigureKeepsItsShadowHoweverManyStandOutOfView()
    {
        var camera = LookDown();
        var light = new Vector3(1, -1, -1);
        new SceneObject("air").Add<Surroundings>().Light = light;
        // From (-6, 6, 6) the light travels six times (1, -1, -1) and meets the ground at the
        // origin, in the middle of the picture.
        var figure = Show("figure out of the picture", -6 * light, 0xFFFFFFFF, Vector3.One);
        for (int i = 0; i < 9; i++)
            Show("other", new Vector3(40, 0, 0), 0xFFFFFFFF, Vector3.One).CastsShadow = true;
        // Measured when the nine others already cast shadows, so a darker picture afterwards is
        // due to this figure's shadow.
        int bright = LightIn(camera);

        figure.CastsShadow = true;

        Assert.InRange(LightIn(camera), 0, bright - 1000);
    }

    [Fact]
    public void AShadowRestsWhileSomebodyElseWalks()
    {
        var camera = LookDown();
        var light = new Vector3(1, -1, -1);
        new SceneObject("air").Add<Surroundings>().Light = light;
        for (int i = 0; i < 3; i++)
            Show("figure out of the picture", -6 * light, 0xFFFFFFFF, Vector3.One).CastsShadow = true;
        var walker = Show("walker behind the ground", default, 0xFFFFFFFF, Vector3.One);
        walker.CastsShadow = true;

        // Nine pictures must give one and the same sum. If the walker's steps shifted how the
        // resting shadows are drawn, the sums would differ.
        Assert.Single(Enumerable.Range(0, 9).Select(LightAfter).Distinct());

        int LightAfter(int steps)
        {
            // The camera looks along (0, -1, 1), so the walker moves on its line of sight, from 25
            // to 25.4 times that vector, hidden behind the ground.
            walker.Transform.Position = new Vector3(0, -1, 1) * (25 + 0.05f * steps);
            return LightIn(camera);
        }
    }

    private int LightIn(Camera camera)
    {
        mGame.Step();
        return Read(camera.TargetTexture!).Sum(part => part);
    }

    private static Camera LookDown()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 3, -3);
        camera.Transform.LookAt(Vector3.Zero);
        camera.TargetTexture = new Texture(Size, Size, isRenderTarget: true);
        // Centred at -0.1 and reaching 0.1 up, the ground has its top at height 0. The Field
        // shader takes the place of the default one here, and the shadow tests read the shadows
        // off this ground.
        Show("ground", new Vector3(0, -0.1f, 0), 0xFFFFFFFF, new Vector3(9, 0.1f, 9)).Material!.Shader = Shader.Find("Field");
        return camera;
    }

    [Fact]
    public void EveryShaderCompilesAndDrawsSomething()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.ClearMode = ClearMode.Skybox;
        // Black differs from the sky's colour, so the corner check below also proves that the sky
        // was drawn and not the background.
        camera.Background = Colour.Black;
        new SceneObject("air").Add<Surroundings>().Sky = Plain(0x102030FF);
        camera.TargetTexture = new Texture(Size, Size, isRenderTarget: true);
        var thing = Show("thing", new Vector3(0, 0, 4), 0xC08040FF, Vector3.One);
        thing.CastsShadow = true;
        foreach (string shader in new[] { "Plain", "Toon", "Field", "Cloud", "Water", "Grass", "Particle", "unknown" })
        {
            thing.SetMaterials(new Material(Shader.Find(shader)) { MainTexture = Plain(0xC08040FF) });
            mGame.Step();
            var pixels = Read(camera.TargetTexture);
            // The corner must keep the sky and the centre must differ from it, so a shader that
            // draws nothing fails, and so does one that covers the whole picture.
            Assert.Equal("102030FF", At(pixels, 0, 0));
            Assert.NotEqual("102030FF", At(pixels, 16, 16));
        }
    }
}
