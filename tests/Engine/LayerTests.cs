/*
 * Moves a chain of model, arm and hand to a named layer and reads back their numbers: without
 * children the model alone changes, and an empty or unknown name leaves them at 0.
 */
namespace Vantrel.Tests.Engine;

public class LayerTests
{
    [Theory]
    [InlineData("Invisible", true, "8 8 8")]
    [InlineData("Invisible", false, "8 0 0")]
    [InlineData("", true, "0 0 0")]
    [InlineData("Unknown", true, "0 0 0")]
    public void AModelMovesToALayerWithItsPartsWhenAsked(string layer, bool withChildren, string expected)
    {
        using var game = new TestGame();
        var model = new SceneObject("model");
        var hand = new SceneObject("hand", new SceneObject("arm", model));
        GameObjectUtility.SetLayer(model, layer, withChildren);
        Assert.Equal(expected, $"{model.Layer} {hand.Transform.Parent!.Object.Layer} {hand.Layer}");
    }
}
