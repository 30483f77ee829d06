namespace Vantrel.Records;

/// <summary>The kinds of things that lists of rewards and costs name by number.</summary>
public enum GenericItemType
{
    Ico_Main = 1,
    Ico_Avater,
    Ico_Face,
    Ico_Head,
    Ico_Voice,
    Ico_Food,
    Ico_Ingrediemt_Avater,
    Ico_Ingrediemt_Food,
    Ico_AwakeItem,
    Ico_EnhanceItem,
    Ico_Shop_Item,
    Cha_Icon_d,
    Cha_Icon_c,
    Fil_l,
    Fil_s,
    Stamp,
}
