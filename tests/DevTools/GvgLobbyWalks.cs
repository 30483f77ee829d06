/*
 * Plays the practice room of the GvG battle: taking a place in the lobby and fighting from it, and
 * keeping the lobby usable when the list of places is lost or malformed. The buttons show the
 * state of a place, with "(x)" for one held by another and "(*)" for the player's own. Start is
 * there only after a place has been taken. The buttons count from 1 across both teams, so button n
 * is team (n - 1) / 10 and main id (n - 1) % 10.
 */
using Vantrel.Battle.Gvg;
using Vantrel.DevTools;
using Vantrel.Records;
using Vantrel.Tests.Battle;
using Vantrel.Tests.Net;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Tests.DevTools;

/// <summary>The places of the practice room.</summary>
public sealed class GvgLobbyWalks
{
    [Fact]
    public void HeFightsFromThePlaceThatHeHasTaken()
    {
        using var player = Player.InDevMenu("veteran");
        player.Opens("GvG", DeveloperScenes.GvgLobby);
        player.Tap("(x)02.コスモス");
        player.ReadsTheRefusal("That place is taken.");
        player.SeesNo("Start");
        player.Tap("15.アース");
        player.Sees("(*)15.アース");
        player.Picture("places");
        player.Opens("Start", GvgBattleSceneManager.SceneName);
        player.Awaits(EStateType.BattleLoop, within: 120);

        // Button 15 has the index 14, which is team 1 and main id 4.
        Assert.Equal(
            (1, 4),
            (GvgBattleManager.Instance.LocalPlayer!.TeamId, GvgBattleManager.Instance.LocalPlayer._CharacterId.MainId)
        );
        player.LetsStandInPlay();
        player.WaitsUntil(() => DevSteps.Overlay.Any(line => line.StartsWith("ws ↑") && !line.Contains("↑0")));
        player.Picture("battle");
        // Four of these lines are there in the menu as well. The other nine come with the battle
        // and must be gone after the return, where 4 are counted again.
        Assert.Equal(4 + 1 + 8, DevSteps.Overlay.Count());
        player.WaitsUntil(() => player.OnServer((_, own) => own.Attacks) > 0, within: 200);

        Common.ErrorPopup.GotoTop();
        player.ComesToDevMenu();
        Assert.Equal(4, DevSteps.Overlay.Count());
    }

    [Fact]
    public void ListsThatFailOrAreOddDoNoHarm()
    {
        using var player = Player.InDevMenu();
        player.LoseRequest(Calls.ListGvgRoomUsers.Path);
        player.Opens("GvG", DeveloperScenes.GvgLobby);
        // The list was lost, so no place is known yet and the tap must do nothing.
        player.Tap("01.バラ");
        player.SeesNo("Start");
        player.Tap("Update");
        player.Sees("(x)02.コスモス");

        // The first record is of no place, the others all of the last, and there is one too many.
        var odd = Enumerable
            .Range(0, 21)
            .Select(index => new ClientGvgRoomLoginDataGenerator
            {
                _CharacterId = new CharacterId(1, index == 0 ? 15 : 9, 0, CharacterId.ECharacterType.Normal).Id,
                SnsUserId = "",
                CharacterName = "",
                SnsUserAccountId = "Empty",
            });
        var usual = player.Server.Fault;
        player.Server.Fault = NetGame.Answer(200, EnvelopeOf(new() { LoginList = [.. odd] }));
        player.Tap("Update");
        player.SeesNo("(x)02.コスモス");
        // The server must answer by itself again before place 20 is tapped, because taking a place
        // needs its real reply.
        player.Server.Fault = usual;
        player.Tap("01.バラ");
        // This covers both taps on button 01, the one without a list and the one after the odd
        // list: neither may have asked the server for a place.
        Assert.DoesNotContain(Calls.UpdateGvgRoomUser.Path, player.Calls);
        player.Tap("20.ネプチューン");
        player.Sees("(*)20.ネプチューン");
    }

    private static byte[] EnvelopeOf(ClientGvgRoomLoginListDataGenerator list) =>
        Vantrel.Server.Net.Call.Bytes(
            new HttpResponsePackageGenerator
            {
                Data = list,
                AssetVersion = "",
                AssetMinVersion = "",
                AssetLatestVersion = "",
                AppMinVersion = "",
                AppLatestVersion = "",
            }
        );
}
