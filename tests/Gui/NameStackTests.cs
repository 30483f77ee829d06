using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public sealed class NameStackTests : IDisposable
{
    private readonly GuiGame mGame = new("sym name size=100x20");

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void NamesInACrowdComeToRestAboveEachOtherAndReturnWhenItParts()
    {
        var stack = new NameStack();
        Vector2[] heads = [new(130, 490), new(100, 500), new(70, 495), new(400, 500)];
        var labels = Array.ConvertAll(heads, _ => mGame.Show<FrameImage>("name"));
        foreach (var label in labels)
            stack.Add(label, new Area(-50, -20, 100, 20));

        Assert.Equal([458, 500, 479, 500], HeightsAfterASecond());
        labels[1].IsVisible = false;
        Assert.Equal([474, 500, 495, 500], HeightsAfterASecond());
        heads[2].X = 0;
        Assert.Equal([490, 500, 495, 500], HeightsAfterASecond());

        float[] HeightsAfterASecond()
        {
            for (int frame = 0; frame < 30; frame++)
            {
                foreach (var (label, head) in labels.Zip(heads))
                    label.Position = head;
                stack.Arrange(1 / 30f);
            }
            return Array.ConvertAll(labels, label => MathF.Round(label.Position.Y));
        }
    }
}
