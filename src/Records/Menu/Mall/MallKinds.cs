namespace Vantrel.Records;

/// <summary>The two lists of the exchange.</summary>
public enum ExchangeType
{
    ASTRO = 7,
    ARCHIVE = 8,
}

/// <summary>The items with which the two lists of the exchange are paid.</summary>
public enum ExchangePaymentItemId
{
    ASTRO = 1004,
    ARCHIVE = 1005,
}

/// <summary>The tag on an offer of the shop.</summary>
public enum OfferLabel
{
    Plain,
    Sale,
    Limited,
}

/// <summary>What game and server agree on about selling.</summary>
public static class MallDefine
{
    public const int NOT_EQUIPPED_MODE = 0;
    public const int EQUIPPED_MODE = 1;

    /// <summary>The most clothes in one sale.</summary>
    public const int MostPiecesSold = 100;
}
