using System.Collections;

namespace Vantrel.Assets;

/// <summary>
/// Makes the portraits of link cut-ins: a part of a doll's card between two layers that go with her place in the link.
/// </summary>
public static class LinkCutinFactory
{
    private const string Shader_VantrelLinkCutin = "VantrelLinkCutin";
    private const int DollImageSize = 960;
    private const int CombineTextureSize = 512;

    /// <summary>The size and the corner of the square with her face, in shares of the card.</summary>
    private static readonly Vector4 sMaskRect = new Vector4(CombineTextureSize, CombineTextureSize, 208, 255) / DollImageSize;

    /// <summary>One doll alone, the two of a tandem, the three of a synchro drive.</summary>
    private static readonly string[] sEffectPathTable = ["A0", "B0", "B1", "C0", "C1", "C2"];

    /// <summary>The caller owns the texture.</summary>
    public static void CreateLinkCutinTextureAsync(
        this ResourceManager manager,
        int dollId,
        int effectId,
        Action<Texture> onCreated
    )
    {
        Sprite? main = null;
        Sprite? background = null;
        Sprite? effect = null;
        int category = manager.GetResourceCategory();
        var loads = new Countdown();
        manager.GetDollCardIllustNamePictureAsync(dollId, loads.Expect<Sprite?>(sprite => main = sprite));
        manager.LoadSimpleObjectAsync(LayerPath(effectId, "Bg"), loads.Expect<Sprite?>(sprite => background = sprite));
        manager.LoadSimpleObjectAsync(LayerPath(effectId, "Effect"), loads.Expect<Sprite?>(sprite => effect = sprite));
        loads.Then(() => manager.RunAsyncTask(Combine()));

        // The portraits of one link come together, and each is a large picture's first use.
        IEnumerator Combine()
        {
            while (manager.IsFrameFull())
                yield return null;
            var portrait = CreateCombineTexture(main?.Texture, background?.Texture, effect?.Texture);
            manager.FillFrame();
            using (manager.InCategory(category))
                foreach (var source in (Sprite?[])[main, background, effect])
                    manager.UnloadSimpleObject(source);
            onCreated(portrait);
        }
    }

    /// <summary>The paths of all layers, for a battle to load ahead.</summary>
    public static IEnumerable<string> LayerPaths() =>
        Enumerable
            .Range(0, sEffectPathTable.Length)
            .SelectMany(row => (string[])[LayerPath(row, "Bg"), LayerPath(row, "Effect")]);

    private static string LayerPath(int effectId, string layer) => $"Character/Image/Com_f_{sEffectPathTable[effectId]}_{layer}";

    private static Texture CreateCombineTexture(Texture? main, Texture? background, Texture? effect)
    {
        var portrait = new Texture(CombineTextureSize, CombineTextureSize, isRenderTarget: true);
        if (!App.Graphics.IsVisible)
            return portrait;
        using var empty = new Texture(1, 1);
        var material = new Material(Shader.Find(Shader_VantrelLinkCutin));
        material.Set("_BgTex", background);
        material.Set("_EffectTex", effect ?? empty);
        material.Set("_MaskRect", sMaskRect);
        App.Graphics.Paint(main ?? empty, portrait, material);
        return portrait;
    }
}
