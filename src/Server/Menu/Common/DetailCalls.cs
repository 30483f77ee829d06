/*
 * Answers three requests for details without changing anything: a doll that some account owns, the
 * helper doll of a quest, and a material. The doll lookups end in DollRecords.Detail, while
 * Material builds its own answer from the goods table and the quests. An id that leads nowhere is
 * refused.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>A closer look at a doll or a material.</summary>
internal sealed class DetailCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(
            Calls.GetPinoDetail,
            (account, asked) => DollRecords.Detail(account.World, AnybodysDoll(account, asked.UserDollId))
        );
        api.On(Calls.GetNpcPinoDetail, (account, asked) => DollRecords.Detail(account.World, LentDoll(account.World, asked)));
        api.On(Calls.GetMaterialDetail, (account, asked) => Material(account, asked.Id));
    }

    private static Refused NoSuchDoll() => new("このピノは見つかりませんでした。");

    /// <summary>
    /// The asker's dolls are searched first and the search stops at the first match, so the other
    /// accounts are read only when the doll is not his. He comes up again among all accounts, which
    /// changes nothing.
    /// </summary>
    private static OwnedDoll AnybodysDoll(Account asker, int number) =>
        asker
            .Realm.Accounts.Prepend(asker)
            .SelectMany(owner => owner.Get<Dolls>().All)
            .FirstOrDefault(doll => doll.Number == number)
        ?? throw NoSuchDoll();

    /// <summary>
    /// The doll must be the helper of the very quest named, because the quest supplies its level.
    /// The doll is built for this answer and belongs to nobody.
    /// </summary>
    private static OwnedDoll LentDoll(World world, RequestNpcDollDetail asked) =>
        world.FindQuest(asked.StoryId) is { Helper: { } helper } quest && helper.Id == asked.DollId
            ? DollRecords.Unowned(world, helper.Id, quest.HelperLevel)
            : throw NoSuchDoll();

    private static MaterialDetailDataGenerator Material(Account account, int id)
    {
        var material =
            account.World.FindGoods(GenericItemType.Ico_Ingrediemt_Avater, id)
            ?? throw new Refused("この素材は見つかりませんでした。");
        // Keeps the quests where the material can be found, except those of kind Unlisted, so the
        // player is not pointed to them.
        var sources = account
            .World.All<Quest>()
            .Where(quest => quest.Findable.Any(material.Is))
            .Where(quest => account.World.KindOf(quest.Id) != QuestKind.Unlisted);
        return new()
        {
            MaterialName = material.Name,
            SellingPrice = material.Price,
            Count = new()
            {
                Id = id,
                Count = account.Count(material.Times(1)),
                IconPath = AvatarRecords.MaterialIcon(id),
            },
            StoryList = [.. sources.Select(quest => QuestRecords.Story(account, quest))],
        };
    }
}
