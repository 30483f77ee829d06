using System.ComponentModel.DataAnnotations;
using Vantrel.Records;

namespace Vantrel.Server;

/// <summary>A set of stamps for the chat.</summary>
/// <param name="Codes">The words of its images, from 0 on.</param>
/// <param name="Given">Whether every player has it from the start.</param>
[Table("World/wardrobe/stamps")]
internal sealed record StampSet(
    [Range(1, 99)] int Id,
    string Name,
    string Text,
    int Price,
    [Length(1, 100)] string[] Codes,
    bool Given = false
);

/// <summary>A phrase that is sent with one tap.</summary>
[Table("Social/Chat/phrases")]
internal sealed record FixedPhrase(
    sbyte Id,
    [Length(1, ChatTextMessageData.LongestText)] string Text,
    EChatMessageBalloonType Balloon
);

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
