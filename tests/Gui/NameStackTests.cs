/*
 * Checks how a stack of name labels spreads them when their heads are close together. Over creates
 * and registers the labels; PlayASecond then puts each label back on its head and calls Arrange in
 * every frame, so the stack has to work out the lift anew from there.
 */
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public sealed class NameStackTests : IDisposable
{
    private readonly GuiGame mGame = new("sym name size=100x20");
    private readonly NameStack mStack = new();

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void NamesInACrowdComeToRestAboveEachOtherAndReturnWhenItParts()
    {
        Vector2[] heads = [new(130, 485), new(100, 500), new(70, 495), new(400, 500)];
        var labels = Over(heads);

        // Labels are 20 high and rest 21 apart: the lowest head keeps 500, the next gets 479 and
        // the third 458, while the one at x 400 overlaps nobody. With label 1 hidden, 495 is free
        // again and label 0 follows to 474.
        Assert.Equal([458, 500, 479, 500], HeightsAfterASecond());
        labels[1].IsVisible = false;
        Assert.Equal([474, 500, 495, 500], HeightsAfterASecond());
        heads[2].X = 0;
        Assert.Equal([485, 500, 495, 500], HeightsAfterASecond());

        float[] HeightsAfterASecond()
        {
            PlayASecond(labels, heads);
            return Array.ConvertAll(labels, label => MathF.Round(label.Position.Y));
        }
    }

    [Fact]
    public void ANameFadesFarFromItsHeadAndTheFavouriteKeepsHis()
    {
        Vector2[] heads = [new(100, 500), new(100, 499), new(100, 498), new(100, 497)];
        var labels = Over(heads);

        PlayASecond(labels, heads);
        // The second label rests at 479, 20 above its head, and stays opaque; the third would be
        // at 458, 40 above its head, and has faded.
        Assert.Equal([1, 1, 0, 0], labels.Select(label => label.Color.A));
        mStack.Favourite = labels[3];
        PlayASecond(labels, heads);
        Assert.Equal([1, 0, 0, 1], labels.Select(label => label.Color.A));
        Assert.Equal(heads[3], labels[3].Position);
    }

    private FrameImage[] Over(Vector2[] heads)
    {
        var labels = Array.ConvertAll(heads, _ => mGame.Show<FrameImage>("name"));
        foreach (var label in labels)
            mStack.Add(label, new Area(-50, -20, 100, 20));
        return labels;
    }

    private void PlayASecond(FrameImage[] labels, Vector2[] heads)
    {
        for (int frame = 0; frame < 30; frame++)
        {
            foreach (var (label, head) in labels.Zip(heads))
                label.Position = head;
            mStack.Arrange(1 / 30f);
        }
    }
}
