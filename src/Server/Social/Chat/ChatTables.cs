using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Social;

/// <summary>A phrase that is sent with one tap.</summary>
[Table("Social/Chat/phrases")]
internal sealed record FixedPhrase(sbyte Id, [Length(1, 100)] string Text, EChatMessageBalloonType Balloon);

/// <summary>When a resident says something.</summary>
internal enum Occasion
{
    Greeting,
    Answer,
    SmallTalk,
    Farewell,
    ParkTalk,
    Called,
    AtTheWheel,
}

/// <summary>Something that residents say; {name} is whom they speak to.</summary>
[Table("Social/Chat/lines")]
internal sealed record ResidentLine(int Id, Occasion Occasion, [Unique] string Text);
