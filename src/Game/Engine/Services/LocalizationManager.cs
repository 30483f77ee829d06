namespace Vantrel.Engine;

/// <summary>Makes the table of display texts: one array a category, one text a key.</summary>
public interface ILocalizeDataFactory
{
    string[][] Generate();
}

/// <summary>Finds the fixed texts of the screens by category and key.</summary>
public class LocalizationManager : IService
{
    private string[][] mStringDictionary = [];

    public void Initialize(ILocalizeDataFactory factory) => mStringDictionary = factory.Generate();

    public string GetString(int category, int key) => mStringDictionary[category][key];

    /// <summary>The same for enumeration values; anything but a 32-bit integer is an invalid cast.</summary>
    public string GetString<TCategory, TKey>(TCategory category, TKey key)
        where TCategory : notnull
        where TKey : notnull => GetString((int)(object)category, (int)(object)key);
}
