using System.ComponentModel.DataAnnotations;

namespace Vantrel.Server.Worlds;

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
