using Vantrel.Assets;
using Vantrel.Records;

namespace Menu;

/// <summary>What the dress-up has icons for.</summary>
public enum DressUpIconType
{
    Avatar = 0,
    Head = 1,
    Face = 2,
    Accessory = 3,
    Voice = 4,
}

/// <summary>Finds the icons of the dress-up.</summary>
public static class DressUpUtil
{
    /// <summary>Accessories have none.</summary>
    public static Icon GetDressUpIcon(DressUpIconType type, int id) =>
        type switch
        {
            DressUpIconType.Avatar => Icon.Item(GenericItemType.Ico_Avater, id),
            DressUpIconType.Head => Icon.Item(GenericItemType.Ico_Head, id),
            DressUpIconType.Face => Icon.Item(GenericItemType.Ico_Face, id),
            DressUpIconType.Voice => Icon.Item(GenericItemType.Ico_Voice, id),
            _ => Icon.None,
        };
}
