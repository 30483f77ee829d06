namespace Vantrel.Media;

/// <summary>Holds the game's account at the offer wall, which comes from its settings.</summary>
public class KivethHandler : Component
{
    public static string consumer_key => App.Services.Setting("OfferWallConsumerKey");
    public static string secret_key => App.Services.Setting("OfferWallSecretKey");

    /// <summary>What the player has done once the game has connected.</summary>
    public static string action_id => App.Services.Setting("OfferWallActionId");
    public static bool KivethDebug => App.Services.Setting("OfferWallDebug") == "1";
}
