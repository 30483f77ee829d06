/*
 * Plays a seeded Tapper on three popups until the given number of taps is reached, bringing the
 * popup back whenever the taps have closed it.
 */
using Menu;
using Vantrel.Records;
using Vantrel.Tests.Menu;

namespace Vantrel.Tests.Social;

/// <summary>The popups of friends, profiles and the takeover, used wildly.</summary>
public class SocialEnduranceWalks
{
    [Theory]
    [InlineData(DestinationType.Header_FriendPopup, 200)]
    [InlineData(DestinationType.ProfilePopup, 150)]
    [InlineData(DestinationType.Header_EtcPopup_AccountChangePopup, 80)]
    public void TheTapperFindsNoFault(DestinationType popup, int taps)
    {
        using var player = Player.Start("veteran");
        player.IsAtHome();
        var tapper = new Tapper(player, seed: 5);
        while (tapper.Taps < taps)
        {
            if (HomeSteps.IsAwake && !Sight.IsBusy && !new Sight().Popups.Any())
            {
                Destination.To(popup);
                player.Idles(0.5f);
            }
            // Asks for one tap more than so far, so the check above comes between taps.
            tapper.Play(tapper.Taps + 1);
        }
    }
}
