/*
 * Gives the walks through the park their names of buttons and objects, and adds steps to Player
 * that each end in a settled state. Most finish with IsFreeInPark, so the next step can begin at
 * once. ServiceLocator answers for the game that moved last, so a step has to act on its player
 * before it reads from there.
 */
using Menu;
using Vantrel.Lobby;
using Vantrel.Records;
using Vantrel.Rooms;
using Vantrel.Tests.Menu;

namespace Vantrel.Tests.Rooms;

/// <summary>What the walks through the park have in common.</summary>
internal static class LobbySteps
{
    public const string Wheel = "roulette_hover";
    public const string Station = "floater_01";
    public const string RoomsButton = "mcBtnMove00";
    public const string CallButton = "mcBtnCall";
    public const string Bell = "mcIconCallAnime00";
    public const string LeaveButton = "mcBtnHome";
    public const string PlayWheel = "ホイールをプレイ！";
    public const string PlayStation = "回収所をプレイ！";
    public const string Reward = "mc06_Popup";

    /// <summary>The lobby of whoever has taken the last step.</summary>
    public static LobbyService ParkVisit => ServiceLocator.Require<LobbyService>();

    /// <summary>
    /// Get may find no lobby, during a change of room for instance. The pattern then gives false,
    /// where ParkVisit would throw.
    /// </summary>
    public static bool IsStrolling => RoomSteps.IsFree && ServiceLocator.Get<LobbyService>() is { IsFree: true };

    extension(Player player)
    {
        public void EntersPark()
        {
            player.IsAtHome();
            Destination.To(DestinationType.MenuPark);
            player.IsFreeInPark();
        }

        /// <summary>Also waits for the camera to come back behind him.</summary>
        public void IsFreeInPark()
        {
            player.WaitsUntil(() => IsStrolling);
            player.Idles(0.6f);
        }

        /// <summary>Does what leads into another room, and waits until he has landed there.</summary>
        public void MovesBy(Action deed)
        {
            // Lets no time pass, but makes this player the last to act, so that the service read
            // next is his.
            player.Idles(0);
            var before = ServiceLocator.Get<FreeRunService>();
            deed();
            // Each room has a service object of its own, so a different one means that the old
            // room has been left.
            player.WaitsUntil(() => ServiceLocator.Get<FreeRunService>() != before);
            player.IsFreeInPark();
        }

        public void ReadsNotice(string words)
        {
            player.Sees(words);
            player.Tap("mcPopupVerify/mcCloseBtn");
            player.SeesNo("mcPopupVerify");
        }

        public void TakesReward()
        {
            player.Tap($"{Reward}/mcCloseBtn");
            player.IsFreeInPark();
        }

        public void MakesVipRoom()
        {
            player.Tap(RoomsButton);
            player.Tap("mc00Btn00_Blue01");
            player.Tap("mcAdvanceBtn");
            // Closing the notice is what takes him into the new room, so it has to be the deed
            // that MovesBy watches.
            player.MovesBy(() => player.ReadsNotice("VIPルームを作成しました。"));
        }
    }
}
