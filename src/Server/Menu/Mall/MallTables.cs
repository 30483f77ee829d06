using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Something that can be had at a price, a limited number of times. Its currency tells where it is listed.</summary>
/// <param name="Open">None for what is always on offer. Each run of a period that recurs has the full limit.</param>
[Table("Menu/Mall/offers")]
internal sealed record Offer(
    int Id,
    Item Goods,
    Item Cost,
    [Range(1, 999)] int Limit,
    Refill Refill,
    OfferLabel Label = OfferLabel.Plain,
    Period? Open = null
)
{
    public bool IsPaidIn(Item currency) => Cost.Kind == currency.Kind && Cost.Id == currency.Id;
}

/// <summary>After what time the limit of an offer is full again.</summary>
internal enum Refill
{
    Day,
    Week,
    Month,
    Never,
}

/// <summary>How the salon makes a piece, and the main quest after which it can.</summary>
[Table("Menu/Mall/recipes")]
internal sealed record Recipe(
    int Id,
    [Unique] Clothes Piece,
    [Range(1, int.MaxValue)] int Price,
    [Length(1, 4)] Item[] Materials,
    MainQuest? After = null
);

/// <summary>What an owner in the mall may say to whoever comes in.</summary>
[Table("Menu/Mall/greetings")]
internal sealed record Greeting(int Id, MallArea Area, GreetingTopic Topic, string Text);

internal enum MallArea
{
    Exchange,
    Shop,
    Salon,
}

/// <summary>A time of day, or something that is new.</summary>
internal enum GreetingTopic
{
    Morning,
    Day,
    Evening,
    Night,
    Restocked,
    Limited,
    NewDoll,
    NewRecipe,
    Makeable,
}
