using System.ComponentModel.DataAnnotations;

namespace Vantrel.Server.Worlds;

/// <summary>
/// Makes a record the row of a table: of NAME.tsv and of all files in the folder NAME. Its first parameter is the key.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class TableAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>No two rows have the same value here, or no two of those that agree in another column.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
internal sealed class UniqueAttribute(string? within = null) : Attribute
{
    public string? Within => within;
}

/// <summary>The column holds keys of a table. For rows that point at each other, where neither can be made first.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
internal sealed class KeyOfAttribute(Type rowType) : Attribute
{
    public Type RowType => rowType;
}

/// <summary>No value of the list is lower than the one before it, as in a range from the lowest to the highest.</summary>
internal sealed class AscendingAttribute() : ValidationAttribute("The lowest comes first.")
{
    public override bool IsValid(object? value) =>
        value is not int[] numbers || numbers.Zip(numbers.Skip(1)).All(pair => pair.First <= pair.Second);
}
