/*
 * Derives what a recipe's row shows from the server's record at each read, with the numbers as
 * plain text and the flags as booleans.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>A recipe as its row shows it.</summary>
public sealed record AvatarRecipeItemModel(SalonProductionRecipeData recipe)
{
    public int recipeId => recipe.SalonProductionRecipeId;
    public int avatarId => recipe.CommonViewAvatarItem.AvatarId;
    /// <summary>
    /// Any value but 0 counts as set.
    /// </summary>
    public bool isShortageMarkVisible => recipe.MaterialShortageFlg != 0;
    public bool isNewVisible => recipe.IsNew != 0;
    public string strTitle => recipe.CommonViewAvatarItem.AvatarName;
    public string strDetail => recipe.AvatarSkillDescription;
    public string strGold => $"{recipe.Price}";
    public string strAtk => $"{recipe.AvatarAtk}";
    public string strDef => $"{recipe.AvatarDef}";
}
