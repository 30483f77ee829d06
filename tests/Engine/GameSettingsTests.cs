/*
 * Checks the defaults of the player's options, the callback of a chat option and the graphics
 * quality chosen from the device model.
 */
using GameEngine.SharedData;

namespace Vantrel.Tests.Engine;

public class GameSettingsTests
{
    [Fact]
    public void OptionsHaveDefaultsAndChatOptionsTellWhenTheyChange()
    {
        using var game = new TestGame();
        ServiceLocator.RegisterService(new SharedDataManager());
        var heard = new List<bool>();
        GameSettingValue.OnChatDisplay_StampChangedCallback += heard.Add;
        Assert.Equal(
            (true, false, true),
            (GameSettingValue.Push_openAstro, GameSettingValue.Push_notice, GameSettingValue.ChatDisplay_Stamp)
        );
        GameSettingValue.ChatDisplay_Stamp = false;
        // Sets the value it already has, which raises no callback, so heard holds a single false.
        GameSettingValue.ChatDisplay_Stamp = false;
        GameSettingValue.Push_notice = true;
        Assert.Equal([false], heard);
        Assert.True(GameSettingValue.Push_notice);
        // The flag is stored as a number, and the fallback of 1 proves that a 0 was really
        // written.
        Assert.Equal(0, ServiceLocator.Require<SharedDataManager>().SaveData.Get(SharedDataKey.SaveData.ChatDisplay_Stamp, 1));
    }

    /// <summary>
    /// A listed model is found inside a longer name, as in "Maker SO-01H", but its letters must
    /// match in case: "so-01h" gets Middle.
    /// </summary>
    [Theory]
    [InlineData("SO-01L", GameConfig.GraphicQualityType.Middle)]
    [InlineData("Maker SO-01H", GameConfig.GraphicQualityType.Low)]
    [InlineData("so-01h", GameConfig.GraphicQualityType.Middle)]
    [InlineData("ASUS\u2017Z380KL", GameConfig.GraphicQualityType.Low)]
    [InlineData("PC", GameConfig.GraphicQualityType.Middle)]
    public void TheDeviceSuggestsAGraphicsQuality(string model, GameConfig.GraphicQualityType expected)
    {
        using var game = new TestGame(new Platform { DeviceModel = model });
        Assert.Equal(expected, GraphicQualityConfig.GetPreferredQuality());
    }
}
