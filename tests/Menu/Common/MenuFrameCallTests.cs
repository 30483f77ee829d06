/*
 * Checks what the server answers about AP recovery, details of dolls and materials, and the flags
 * of the guild tutorial. Each test opens its own TestServer, joins a player and sends requests
 * through Calls, while player.With reaches straight into the account to prepare or read state.
 * Requests that must fail go through Refusal.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class MenuFrameCallTests
{
    [Fact]
    public async Task ApIsBoughtOnlyWithWhatIsOfferedAndHeld()
    {
        await using var server = new TestServer("ready");
        var player = await server.Join();
        Task<string> Refusal(int id) => player.Refusal(Calls.UseRecoveryItem, new Uplink_UseRecoveryItemGenerator { Id = id });
        // Takes 991 gems and the whole stock of potionS, counted at this moment. Item 1021 is then
        // offered with a count of 0, so its refusal speaks of a shortage, while 1002 is not
        // offered at all and is refused in other words.
        player.With(account =>
            account.Pay(
                Item.Gems(991),
                account.World.ParseItem("potionS") with
                {
                    Count = account.Count(account.World.ParseItem("potionS")),
                }
            )
        );
        var offer = await player.Call(Calls.GetRecoveryItem);
        Assert.Equal([1021, 1022, 1023, 1001], offer.RecoveryItemListList.Select(item => item.Id));
        Assert.Equal(0, offer.GetRecoveryItemList(0).Count);
        Assert.Contains("不足", await Refusal(1021));
        Assert.Contains("使用できません", await Refusal(1002));

        var used = await player.Call(Calls.UseRecoveryItem, new() { Id = 1001 });
        // AP is added on top of what is there, so it ends above the maximum, and the next item is
        // refused for that reason.
        Assert.Equal(offer.CurrentAP + offer.MaxAP, used.AfterAP);
        Assert.Contains("最大", await Refusal(1022));
        // Spending all AP lifts the refusal for being full, so the next one can only be about
        // means. From zero, three minutes then bring 3 AP.
        player.With(account => account.Get<Ap>().Spend(used.AfterAP));
        Assert.Contains("不足", await Refusal(1001));
        server.Pass(TimeSpan.FromMinutes(3));
        var header = await player.Call(Calls.GetPlayer);
        Assert.Equal((3, 4, -1), (header.UserApCurrentValue, header.ChageItemCount, header.ClubInfo.ClubId));
        Assert.Equal(4, (await player.Call(Calls.GetMoneyCount)).ChageItemCount);
    }

    [Fact]
    public async Task DetailsAreGivenOfEverybodysDollsAndOfNothingUnknown()
    {
        await using var server = new TestServer("ready");
        var player = await server.Join();
        // A doll of another account, to show that details are not limited to one's own.
        var stranger = player.With(account => account.Realm.Accounts.First(other => other != account).Get<Dolls>().All[0]);
        Assert.Equal(stranger.DollId, (await player.Call(Calls.GetPinoDetail, new() { UserDollId = stranger.Number })).DollId);
        Assert.Equal(1009, (await player.Call(Calls.GetNpcPinoDetail, new() { StoryId = 109990101, DollId = 1009 })).DollId);
        await player.Refusal(Calls.GetPinoDetail, new RequestDollDetailGenerator { UserDollId = 0 });
        await player.Refusal(Calls.GetNpcPinoDetail, new RequestNpcDollDetailGenerator { StoryId = 109990101, DollId = 1001 });
        await player.Refusal(Calls.GetMaterialDetail, new UpLink_MaterialDetailGenerator { Id = 999 });
        Assert.Equal(
            [400010103, 400020103, 400030101],
            (await player.Call(Calls.GetMaterialDetail, new() { Id = 3 })).StoryListList.Select(story => story.StoryId)
        );
    }

    [Fact]
    public async Task TheEndOfTheGuildTutorialIsAnnouncedOnce()
    {
        await using var server = new TestServer();
        var player = await server.Join();
        // Makes the call, then asks for the flags afresh, in the order progress, message waiting,
        // button enabled.
        async Task<(int, int, int)> After(PlainCall call)
        {
            await player.Call(call);
            var flags = (await player.Call(Calls.GetMyPageInfo)).OpenContentsInfo;
            return (flags.GvgTutorialProgress, flags.ShowMessageGvgEdit, flags.EnableButtonGvgEdit);
        }
        Assert.Equal((999, 1, 0), await After(Calls.ClearGvgTutorial));
        Assert.Equal((999, 0, 1), await After(Calls.ShowMessageGvgEdit));
        // Clearing a second time must not bring the message back.
        Assert.Equal((999, 0, 1), await After(Calls.ClearGvgTutorial));
    }
}
