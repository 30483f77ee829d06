using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime;

/// <summary>
/// Spares many games in one process from parsing the same bundles and clip libraries, modelling the same meshes and
/// painting the same pictures again. It forgets nothing, and holds only while the content does not change.
/// </summary>
public sealed class ContentMemo
{
    private readonly ConcurrentDictionary<(string Wish, int Width, int Height), Lazy<byte[]>> mPictures = [];
    private readonly ConcurrentDictionary<(string File, string Text), ContentPack> mPacks = [];
    private readonly ConcurrentDictionary<(string File, string Text), List<SourceLine>> mClips = [];
    private readonly ConditionalWeakTable<ContentNode, Lazy<Mesh>> mMeshes = [];

    internal ContentPack Parse(string file, string text) =>
        mPacks.GetOrAdd((file, text), static key => ContentPack.Parse(key.File, key.Text));

    internal List<SourceLine> ParseClips(string file, string text) =>
        mClips.GetOrAdd((file, text), static key => SourceLine.Read(key.File, key.Text));

    internal Mesh Make(ContentNode node, IRecipe<Mesh> recipe) => mMeshes.GetValue(node, _ => new(recipe.Make)).Value.Copy();

    internal Texture Paint(string wish, int width, int height, Func<Texture> paint)
    {
        var first = mPictures.GetOrAdd((wish, width, height), _ => PixelsOf(paint()));
        var copy = new Texture(width, height) { IsPremultiplied = true };
        copy.PaintAside(pixels => first.Value.CopyTo(pixels, 0));
        return copy;
    }

    private static Lazy<byte[]> PixelsOf(Texture texture) => new(() => texture.Pixels);
}
