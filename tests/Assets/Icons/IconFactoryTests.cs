/*
 * Checks how a doll's icon is put together from a portrait and a rarity badge, and who owns the
 * result. The content of each game holds just the pictures that a case names, so missing ones can
 * be tried out. Each case runs through the asynchronous and the synchronous creator with the same
 * checks. The last test is about the resource category in which an icon was asked for.
 */
using Vantrel.Assets;
using Vantrel.Tests.Assets;

namespace Vantrel.Tests.Icons;

public class IconFactoryTests
{
    private const string Doll = "Character/Icon/Cha_1012_Icon_c";
    private const string NoDoll = "Character/Icon/Cha_0000_Icon_c";
    private const string Badge = "Character/Icon/rare31";
    private const string NoBadge = "Character/Icon/rare00";
    /// <summary>
    /// Not a path but a mark for the expectation that a new texture was made from both pictures.
    /// </summary>
    private const string Union = "a new picture";

    /// <summary>
    /// Missing pictures are replaced by those numbered zero, without a complaint. A missing badge
    /// leaves the bare doll with one complaint, a missing doll gives no icon even if the badge
    /// exists, and rarity 0 asks for no badge.
    /// </summary>
    [Theory]
    [InlineData(new[] { Doll, Badge }, 31, Union, 0)]
    [InlineData(new[] { Doll, Badge }, 0, Doll, 0)]
    [InlineData(new[] { NoDoll, NoBadge }, 31, Union, 0)]
    [InlineData(new[] { NoDoll }, 0, NoDoll, 0)]
    [InlineData(new[] { Doll }, 31, Doll, 1)]
    [InlineData(new[] { Badge }, 31, null, 1)]
    [InlineData(new[] { Badge }, 0, null, 1)]
    public void EveryRequestIsAnsweredOnceAndHoldsNothingButItsAnswer(
        string[] pictures,
        int rarity,
        string? expected,
        int complaints
    )
    {
        using var game = new AssetGame(TestPictures.Content(pictures));
        var answers = new List<Sprite?>();
        game.Resources.CreateBasicPinoIconAsync(1012, rarity, answers.Add);
        // Runs on well past the first answer, so that a second one would be caught by the check
        // for a single answer.
        game.Step(60);
        Check(Assert.Single(answers));
        Check(game.Resources.CreateBasicPinoIcon(1012, rarity));

        void Check(Sprite? icon)
        {
            // The query runs anew each time it is used, so the check for emptiness after the
            // release sees the state at that moment.
            var held = pictures.Where(path => game.Resources.GetReferenceItem<Sprite>(path, false) != null);
            // SingleOrDefault throws if two pictures are held. With an icon, no held picture means
            // a new one, so Union is the fallback; without an icon nothing may be held.
            Assert.Equal(expected, icon == null ? held.SingleOrDefault() : held.SingleOrDefault(Union));
            Assert.Equal(complaints, game.Log.Count);
            game.Log.Clear();
            game.Resources.UnloadSimpleObject(icon);
            Assert.Empty(held);
            if (expected == Union)
                Assert.True(icon!.Texture.IsDisposed);
        }
    }

    [Fact]
    public void AnIconGoesWithTheScreenThatAskedForIt()
    {
        using var game = new AssetGame(TestPictures.Content(Doll, Badge));
        Sprite? icon = null;
        // The slow server keeps the pictures back until the category block has ended, so the icon
        // is made outside the category it was asked for in.
        game.Server.IsSlow = true;
        using (game.Resources.InCategory(7))
            game.Resources.CreateBasicPinoIconAsync(1012, 31, made => icon = made);
        game.Server.IsSlow = false;
        game.Server.Release();
        Assert.True(game.RunUntil(() => icon != null));
        // A finished union no longer needs its parts, so the badge must have been given back by
        // now.
        Assert.Null(game.Resources.GetReferenceItem<Sprite>(Badge, false));
        game.Resources.DestroyResourceCategory(7);
        Assert.True(icon!.Texture.IsDisposed);
    }
}
