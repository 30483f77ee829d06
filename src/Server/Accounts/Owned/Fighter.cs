using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>A doll as she stands in a team: with the films that she carries and the values that she fights with.</summary>
internal sealed record Fighter(OwnedDoll Doll, OwnedFilm[] Films, DollStatusDataModel Status)
{
    /// <summary>Whether she is the player's own or a guest.</summary>
    public CharacterId.ECharacterType Type { get; init; }

    /// <param name="films">Her two slots. A film in a closed one does not count.</param>
    /// <param name="clothes">The team's slots.</param>
    public static Fighter Of(World world, OwnedDoll doll, OwnedFilm?[] films, OwnedClothes?[] clothes)
    {
        OwnedFilm[] carried = [.. films.Take(Values.FilmSlots(doll)).OfType<OwnedFilm>()];
        var ofClothes = clothes.Select(piece =>
            piece == null ? default : (world.Get<Clothes>(piece.ClothesId).Role, Values.Of(world, piece))
        );
        var ofFilms = carried.Select(film => Values.Of(world, film));
        var values = TeamStrength.CalcDollStatus(
            Values.Of(world, doll),
            world.Get<Doll>(doll.DollId).Role,
            [.. ofClothes],
            ofFilms
        );
        return new(doll, carried, values);
    }
}
