using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Tests;

/// <summary>The ways through the mall, for walks that begin somewhere in it.</summary>
internal static class MallSteps
{
    public static void ToTheMall(this Player player, DestinationType place)
    {
        Destination.To(place);
        player.Reaches("MenuMall");
    }

    /// <summary>Puts a piece into the wardrobe and tells its number.</summary>
    public static int Piece(this ServerAccount account, int clothesId, char quality = 'a') =>
        account.Get<Wardrobe>().Add(clothesId, quality).Number;

    public static void FillWardrobe(this ServerAccount account, int upTo = Wardrobe.Limit)
    {
        while (account.Get<Wardrobe>().Clothes.Count < upTo)
            account.Piece(40001);
    }
}
