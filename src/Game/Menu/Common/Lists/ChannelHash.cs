/*
 * Derives each field's number from the field's own name when the class is initialised, so the
 * names are part of the result.
 */
using System.Runtime.CompilerServices;

namespace Menu;

/// <summary>The lists whose order and filter are kept, each by the hash of its name.</summary>
public static class ChannelHash
{
    public static readonly int DollPopupSort = Key();
    public static readonly int DollPopupFilter = Key();
    public static readonly int FilmPopupSort = Key();
    public static readonly int FilmPopupFilter = Key();
    public static readonly int FilmMtPopupSort = Key();
    public static readonly int FilmMtPopupFilter = Key();
    public static readonly int SellFilmPopupFilter = Key();
    public static readonly int EditDollPopupSort = Key();
    public static readonly int EditDollPopupFilter = Key();
    public static readonly int EditFilmPopupSort = Key();
    public static readonly int EditFilmPopupFilter = Key();
    public static readonly int EditAvatarPopupSort = Key();
    public static readonly int EditAvatarPopupFilter = Key();

    /// <summary>
    /// The compiler passes the name of the field being initialised, so DollPopupSort hashes
    /// "DollPopupSort". Renaming a field changes its number, and a choice saved under the old one
    /// is no longer found.
    /// </summary>
    private static int Key([CallerMemberName] string name = "") => HashCodeUtility.GetHashCode(name);
}
