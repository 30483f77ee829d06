/*
 * Records which pieces and how many of each material are chosen from one stock list, and derives
 * the item count, price and request from that. Nothing is cached, so each reading reflects the
 * latest Toggle or Add. A new list needs a new basket.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>What a sale is paid for. Nobody buys food.</summary>
public enum SELL_PRICE_TYPE
{
    AVATER = 0,
    FOOD = 1,
    MATERIAL = 2,
}

/// <summary>What is marked for sale out of one list from the server. The cells, the sum and the request all read it.</summary>
public sealed class SellBasket(UserSellItemDetails stock)
{
    private readonly Dictionary<int, SellAvatarData> mPieces = [];

    /// <summary>By the material's id.</summary>
    private readonly Dictionary<int, int> mCounts = [];

    public UserSellItemDetails Stock => stock;

    public int ItemCount => mPieces.Count + mCounts.Values.Sum();
    public int TotalPrice => Enum.GetValues<SELL_PRICE_TYPE>().Sum(PriceOf);
    public int GoldAfterwards => stock.Gold + TotalPrice;
    public bool HoldsEquipped => mPieces.Values.Any(piece => piece.EquipFlag == MallDefine.EQUIPPED_MODE);

    /// <summary>
    /// A material priced 30 with 4 chosen adds 120. Types without a case, such as FOOD, add 0 to
    /// the total.
    /// </summary>
    public int PriceOf(SELL_PRICE_TYPE type) =>
        type switch
        {
            SELL_PRICE_TYPE.AVATER => mPieces.Values.Sum(piece => piece.Price),
            SELL_PRICE_TYPE.MATERIAL => stock.MaterialListList.Sum(material => material.Price * CountOf(material)),
            _ => 0,
        };

    public bool Holds(SellAvatarData piece) => mPieces.ContainsKey(piece.Id);

    public int CountOf(SellMaterialData material) => mCounts.GetValueOrDefault(material.MaterialId);

    public void Toggle(SellAvatarData piece)
    {
        // A piece already held is removed and the test ends there. Otherwise it is added only
        // below the limit; at the limit the call changes nothing.
        if (!mPieces.Remove(piece.Id) && mPieces.Count < MallDefine.MostPiecesSold)
            mPieces[piece.Id] = piece;
    }

    /// <summary>
    /// With 5 owned, a step of 1 from 5 stays at 5, and a step of -1 from 0 stays at 0. A step of 0
    /// may store a zero entry, which GetSellData leaves out.
    /// </summary>
    public void Add(SellMaterialData material, int step) =>
        mCounts[material.MaterialId] = Math.Clamp(CountOf(material) + step, 0, material.Count);

    public UpLink_SellGenerator GetSellData() =>
        new()
        {
            AvatarIdList = [.. mPieces.Keys],
            MaterialList =
            [
                .. mCounts
                    .Where(one => one.Value > 0)
                    .Select(one => new CommonMaterialDataGenerator { Id = one.Key, Count = one.Value }),
            ],
        };
}
